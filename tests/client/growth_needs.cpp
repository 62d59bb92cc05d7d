/*
 * Supplies the window test with the pages on which cards grow and with the windows that tell the
 * result. Nothing is asked of a server: answers and experience are put straight into the account,
 * and the results are made by hand.
 */
#include "client/WindowNeeds.h"
#include "model/account/UserData_Account.h"
#include "model/growth/ComposeResults.h"
#include "net/records/Card.h"
#include "ui/growth/evolution/WinCardEvolution.h"

namespace {
// Looks the card up at each call, so a player who owns one must have been created before.
std::shared_ptr<UserData_MyCard> Knight() {
  return UserData_Account::GetCardGroup(107)->haveCard0();
}
void HaveItems() {
  CreateSeasonedPlayer();
  UserData_Account::Recv_Rpy_Item_List({.lst_item = {{.iPID = 312, .iCnt = 999}, {.iPID = 313, .iCnt = 7}}});
}
// The page with a card on it.
void ShowKnight(SceneObject& page) {
  page.Get<WinCardComposeBase>()->SetBaseCard(Knight());
}
// Ten at once, which takes most room.
void ShowTenKnights(SceneObject& page) {
  Knight()->SetExp(0, false);
  ShowKnight(page);
  // The page starts at one, so nine clicks make ten.
  for (int more = 0; more < 9; ++more) page.Get<WinCardEvolution>()->OnClickReqComposeCountInc();
}

template <class Result>
OpenArgs Tell(Result result) {
  // The type of the result chooses the type of the open parameter, so one function serves all
  // three windows.
  return std::make_shared<WinCardComposeResultOpenParam<Result>>(std::make_shared<Result>(std::move(result)));
}

const WindowNeeds c_growthNeeds{
    {"CardEnhance", CreateSeasonedPlayer},
    {"CardEnhance", CreateSeasonedPlayer, 1.2,
     [](SceneObject& page) {
       // The limit is raised first, to make room for the experience that follows.
       Knight()->Recv_Rpy_Card_LimitBreak(5);
       Knight()->AddExp(320'000, false);  // he has learnt all he can
       ShowKnight(page);
     }},
    {"CardEvolution", HaveItems},
    {"CardEvolution", HaveItems, 1.2, ShowTenKnights},
    {"CardLimitBreak", CreateSeasonedPlayer},
    {"CardLimitBreak", CreateSeasonedPlayer, 1.2, ShowKnight},
    {"CardEnhanceResult",
     [] {
       CreateSeasonedPlayer();
       // Made before the experience is added, from the card as it was.
       UserData_EnhanceResult result(Knight(), 250'000);
       Knight()->AddExp(250'000, false);
       return Tell(result);
     }},
    {"CardEvolutionResult",
     [] {
       CreateSeasonedPlayer();
       UserData_EvolutionResult result(UserData_Account::GetCardGroup(111)->haveCard0(), 3);
       result.SetBaseCardName(Knight().get());
       return Tell(result);
     }},
    {"CardLimitBreakResult",
     [] {
       CreateSeasonedPlayer();
       Knight()->Recv_Rpy_Card_LimitBreak(10);
       return Tell(UserData_LimitBreakResult(Knight(), 49));
     }},
};
}  // namespace
