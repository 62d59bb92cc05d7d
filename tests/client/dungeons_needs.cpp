/*
 * Gives the window test the states in which it shows the dungeon windows, with the server's answer
 * handed straight to the account.
 */
#include "client/WindowNeeds.h"
#include "model/account/UserData_Account.h"
#include "net/records/Battle.h"
#include "ui/decks/dungeons/UILimitDungeonButton.h"
#include "ui/decks/dungeons/WinLimitDungeonDetail.h"

namespace {
void OpenAllDungeons() {
  CreateSeasonedPlayer();
  // The times are seconds: 15'150 are 4 h 12 min 30 s, and 290'000 are 3 days 8 h 33 min 20 s.
  UserData_Account::Recv_Rpy_LimitDungeon_Info(
      {.lst_LimitDungeonInfo = {{.iDungeonType = 1, .byTrycnt = 3},
                                {.iDungeonType = 2, .byTrycnt = 2, .lDungeonEndRemainTime = 15'150},
                                {.iDungeonType = 3, .byTrycnt = 99, .lDungeonEndRemainTime = 290'000}}});
}

const WindowNeeds c_dungeonsNeeds{
    {"Dungeons", OpenAllDungeons},
    {"Dungeons", OpenAllDungeons, 1.2,
     [](SceneObject& window) { window.FindInChildren<UILimitDungeon_EventDungeon>()->OnClick(); }},
    {"Dungeon",
     []() -> OpenArgs {
       OpenAllDungeons();
       return std::make_shared<WinLimitDungeonDetailOpenParam>(2);
     }},
};
}  // namespace
