/*
 * Supplies the window test with both windows about a card: for one the player owns, one he doesn't
 * have, and one in battle, and with another tab or side turned up.
 */
#include "app/open/CardWindows.h"
#include "client/WindowNeeds.h"
#include "model/account/UserData_Account.h"
#include "model/cards/UserData_SkillEffectCheckedList.h"
#include "platform/ui/Toggle.h"
#include "support/CardInBattle.h"

namespace {
// One of a seasoned player's cards, about whose skills he hasn't read yet.
std::shared_ptr<UserData_MyCard> OwnCard(int pid) {
  CreateSeasonedPlayer();
  UserData_SkillEffectCheckedList::Load(12);
  return UserData_Account::GetCardGroup(pid)->haveCard0();
}
OpenArgs Whole(std::shared_ptr<UserData_Card> card) {
  return std::make_shared<WinCardInfoOpenParam>(std::move(card), true, Action(), false);
}
OpenArgs Beside(bool isOnLeft) {
  return std::make_shared<WinCardInfoSimpleOpenParam>(OwnCard(107), Action(), isOnLeft, true);
}
// The name is that of an object around the toggle, which is searched for inside it.
std::function<void(SceneObject&)> Turn(const char* name) {
  return [name](SceneObject& window) { window.FindInside(name)->FindInChildren<Toggle>()->SetOn(true); };
}

const WindowNeeds c_infoNeeds{
    {"CardInfo", [] { return Whole(OwnCard(107)); }},
    {"CardInfo", [] { return Whole(OwnCard(310)); }, 1.2, Turn("ProfileTab")},
    {"CardInfo",
     [] {
       CreateSeasonedPlayer();  // of whom nobody has told this one
       // A group made from the table alone stands for a card without any copy.
       return Whole(std::make_shared<UserData_MyCardGroup>(MasterTable_Card::GetData(209)));
     }},
    {"CardInfo",
     [] {
       // Static, so that the battle outlives this function while the window shows its card. The
       // next call replaces it.
       static std::unique_ptr<CardInBattle> s_battle;
       s_battle = std::make_unique<CardInBattle>();
       return Whole(s_battle->card);
     }},
    {"CardBeside", [] { return Beside(false); }},
    {"CardBeside", [] { return Beside(true); }, 1.2, Turn("Side")},
};
}  // namespace
