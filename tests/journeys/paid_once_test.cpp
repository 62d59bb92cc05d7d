/*
 * Makes each purchase in c_paidOnce under each kind of trouble in c_troubles and checks that it is
 * carried out exactly once. For every purchase the test first prepares what is needed, then notes
 * the newest reply in the server's database, arms the trouble and taps a button until nothing is
 * pending. Replies with a higher id than the noted one belong to this purchase, and exactly one of
 * them may answer its request. All purchases of a run share one account and one journey, so each
 * finds what the earlier ones left behind.
 */
#include "data/CardGrowthTables.h"
#include "framework/pages/AppMain.h"
#include "framework/windows/UIManager.h"
#include "journeys/Journey.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_ExploreStage.h"
#include "model/battles/UserData_MyBattle.h"
#include "model/growth/UserData_Enhance.h"
#include "model/growth/UserData_LimitBreak.h"
#include "net/records/Mail.h"
#include "platform/ui/Button.h"

namespace {
using Requests = GameC2S::Common;
constexpr int c_card = 101;

// What costs something. Made ready, it is asked for with the last call.
struct Paid {
  const char* name;
  int question, answer;
  // Works in two stages: the outer function picks cards or a stage while the network still
  // behaves, and the one it returns does nothing but send. The trouble is armed between the two.
  std::function<std::function<void()>()> prepare;
};
// For purchases that need no preparation. The macro is variadic because the commas inside a braced
// request would otherwise split it into several arguments. They are pasted into the inner lambda,
// so ForcePID() is asked at the tap and not while the table is being built.
#define PAID(name, ...)                                          \
  {#name, Requests::P_Req_##name, GameS2C::Common::P_Rpy_##name, \
   [] { return [] { NetManager_GS::Send_Req_##name(__VA_ARGS__); }; }}
std::function<void()> PrepareEnhance() {
  // Shared, because the returned function outlives this one and std::function demands that what it
  // holds can be copied.
  const auto enhance = std::make_shared<UserData_Enhance>();
  enhance->SetBaseCard(UserData_Account::GetCurrBattleDeckCardList().at(0));
  bool isNeeded = false;
  EXPECT_TRUE(enhance->SetRecommendMtrlCards(isNeeded));
  return [enhance] { UserData_Account::DoCardEnhance(*enhance); };
}
std::function<void()> PrepareLimitBreak() {
  UserData_MyCardList::GroupList groups = UserData_Account::GetAllCardGroupList();
  const auto breaking = std::make_shared<UserData_LimitBreak>();
  // The card with the most copies is the base, as the other copies are what a limit break can use
  // up. The fixture gives 40 of c_card for this.
  breaking->SetBaseCard((*std::ranges::max_element(groups, {}, &UserData_MyCardGroup::haveCount))->haveCard0());
  bool isNeeded = false;
  EXPECT_TRUE(breaking->SetRecommendMtrlCards(isNeeded));
  return [breaking] { UserData_Account::DoCardLimitBreak(*breaking); };
}
// Both the fixture, which hands out the materials, and PrepareEvolution, which names the recipe,
// go through here, so that what she is given fits what she asks for.
const MasterData_CardEvolRecipe& Recipe() {
  return *MasterTable_Card::GetData(c_card)->masterEvolRecipeList()[0];
}
std::function<void()> PrepareEvolution() {
  const auto cards = UserData_Account::GetHaveCardList(false);
  const auto changing = std::ranges::find(cards, c_card, &UserData_MyCard::PID);
  // The copy is chosen now and its UID kept by value, so the request names the same card whenever
  // it is sent. At least one copy of c_card must be left over from the purchases before.
  const TDeckSlot slot{.lUID = (*changing)->UID(), .iPID = c_card};
  return [slot] {
    NetManager_GS::Send_Req_Card_Evolution(
        {.iRecepiePID = Recipe().PID, .byEvolutionCardCnt = 1, .lst_source_card = {slot}});
  };
}
std::function<void()> PrepareBattle() {
  const auto stage = UserData_Account::GetChapterStageList(1)->Item(0)->Item(0);
  BattleData::SetBattleStageData(stage);
  return [stage] { stage->SendStart(UserData_Account::GetDeckByIndex(0, false)->deckID()); };
}
// The order counts, since all of these draw on the same gifts: a new entry must be covered by what
// the fixture gives, or bring its own in prepare.
const Paid c_paidOnce[] = {
    PAID(Deck_Buy),
    PAID(Stamina_Buy, {.iItemPID = Journey::ForcePID()}),
    PAID(Gacha, {.iGachaPID = 103, .byPayType = EGACHA_PAY_TYPE_GP}),
    PAID(Shop_Buy, {.lShopUID = 102, .byShopType = EPP_SHOP, .iPurchaseCount = 1}),
    PAID(Item_Use, {.iItemPID = 1010, .lItemUID = 1010, .iItemUseCnt = 1}),
    {"Card_Enhance", Requests::P_Req_Card_Enhance, GameS2C::Common::P_Rpy_Card_Enhance, PrepareEnhance},
    {"Card_LimitBreak", Requests::P_Req_Card_LimitBreak, GameS2C::Common::P_Rpy_Card_LimitBreak, PrepareLimitBreak},
    {"Card_Evolution", Requests::P_Req_Card_Evolution, GameS2C::Common::P_Rpy_Card_Evolution, PrepareEvolution},
    {"Game_Start", Requests::P_Req_Game_Start, GameS2C::Common::P_Rpy_Game_Start, PrepareBattle}};

// What happens to the question or the answer, and what else while he waits.
struct Trouble {
  const char* name;
  Journey::Mishap mishap;
  // Called within the tap, right after the request was sent. It does nothing by default, so Tap
  // needs no check for null.
  void (*meanwhile)() = [] {};
};
// Differs from "Late" only in the last number, 12 instead of 5.
constexpr Journey::Mishap c_tooLate{Journey::c_none, eMailFault::HoldBack, false, 12};
void GetRefusal() {
  NetManager_GS::Send_Req_Mail_Read({.lMailUID = -1});
}
void OpenQuestion() {
  AppMain::QuitAppMsgBox();
}
void ChangePage() {
  AppMain::ChangePage({}, "page/start", true);
}
constexpr Trouble c_troubles[] = {{"None", {}},
                                  {"Lost", {Journey::c_none, Journey::c_lost}},
                                  {"Twice", {Journey::c_none, eMailFault::Duplicate}},
                                  {"Late", {Journey::c_none, eMailFault::HoldBack, false, 5}},
                                  {"TooLate", c_tooLate},
                                  {"BrokenBefore", {Journey::c_lost, Journey::c_none, true}},
                                  {"BrokenAfter", {Journey::c_none, Journey::c_lost, true}},
                                  {"RefusalMeanwhile", c_tooLate, GetRefusal},
                                  {"RefusalAndBroken", {Journey::c_none, Journey::c_lost, true}, GetRefusal},
                                  {"QuestionMeanwhile", c_tooLate, OpenQuestion},
                                  {"QuestionAndBroken", {Journey::c_lost, Journey::c_none, true}, OpenQuestion},
                                  {"PageMeanwhile", c_tooLate, ChangePage},
                                  {"PageAndBroken", {Journey::c_none, Journey::c_lost, true}, ChangePage}};
// GoogleTest finds this by the type's namespace. Without it a failing test would print the bytes
// of the struct instead of its name.
void PrintTo(const Trouble& trouble, std::ostream* out) {
  *out << trouble.name;
}

// Somebody who can afford it, and knows no patience.
class PaidOnce : public testing::TestWithParam<Trouble> {
 protected:
  // The first sign-in yields the number under which the server can be told to give her things. The
  // gifts go straight to the server, so she signs in once more for the game to learn of them.
  PaidOnce() {
    journey.Start(ann);
    journey.Arrive();
    journey.Servers().game.Let(journey.No(), [](Member& member) {
      member.GiveBoughtGP(100'000);
      member.Give(1010, 20);
      for (int i = 0; i < 40; ++i) member.GiveCard(c_card);
      for (const auto& item : Recipe().mtrlItems) member.Give(item.pid, item.qty);
    });
    journey.Start(ann);
    journey.Arrive();
    journey.Do("shop", [] { NetManager_GS::Send_Req_Shop_List({.byShopType = EPP_SHOP}); });
  }

  // Taps with two fingers at once, again and again, until nothing is under way any more, and says yes to each message.
  void Tap(const std::function<void()>& ask) {
    SceneObject& button = journey.player.Place("<Button name='Pay' rect='bottom-left 8 8 160 48'><add.Image/></Button>",
                                               UIManager::GetSafeAreaRectTransform());
    int asked = 0;
    journey.player.Get<Button>("Pay").onClick.Add([&] {
      // Counts the taps that got through to the button, not those that were made. It must stay at
      // one, so the first request has to keep all further taps away.
      ++asked;
      ask();
      GetParam().meanwhile();
    });
    const Vec2 at = journey.player.PointOn("Pay");
    Input& input = journey.player.app.GetInput();
    const double end = Time::RealNow() + 60;
    // Before the first tap nothing is pending either, so the loop would end at once without the
    // look at asked. The 60 seconds are real ones and only end a run that never settles.
    while (Time::RealNow() < end && (!asked || NetGS::instance()->netbase->PendingCount())) {
      // Both fingers go down before either is lifted, within the same step.
      for (const int finger : {0, 1}) input.Press(finger, at);
      for (const int finger : {0, 1}) input.Release(finger, at);
      journey.Step();
      if (!journey.Message().empty() && journey.player.CanPress("Message/First")) journey.player.Press("Message/First");
    }
    EXPECT_EQ(asked, 1);
    // The click handler refers to variables of this function, so the button must be gone before it
    // returns. The next purchase also places one of the same name.
    button.DestroyNow();
  }
  // Gives 0 while there are no replies, so that "id > 0" then covers all of them.
  int Last() { return journey.Servers().db.Get<int>("SELECT coalesce(max(id), 0) FROM reply"); }

  const Pages::Guest ann{.secret = "ann"};
  Journey journey;
};
// The names become part of the test names, so they must be unique and consist of letters, digits
// and underscores.
INSTANTIATE_TEST_SUITE_P(With, PaidOnce, testing::ValuesIn(c_troubles),
                         [](const auto& trouble) { return std::string(trouble.param.name); });
}  // namespace

TEST_P(PaidOnce, HoweverOftenHeTaps) {
  for (const Paid& paid : c_paidOnce) {
    SCOPED_TRACE(paid.name);
    const auto ask = paid.prepare();
    // Read after the preparation, so that replies caused by it aren't counted.
    const int last = Last();
    journey.Prepare(paid.question, paid.answer, GetParam().mishap);
    Tap(ask);
    journey.Arrive();
    // The server keeps whatever it has changed for him.
    EXPECT_EQ(
        journey.Servers().db.Get<int>("SELECT count(*) FROM reply WHERE id > ? AND request = ?", last, paid.question),
        1);
    journey.ExpectToKnowAll(paid.name);
  }
}
