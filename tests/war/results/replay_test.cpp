/*
 * Checks the way from a base's list of fights into a replay and back. The fixture goes to the
 * map's page and opens the list with one fight, number 101. One test watches the replay to its end
 * and returns; the other gets a reply without a defending deck and has to stay where it is.
 */
#include "app/pages/PageOpenParams.h"
#include "battle/view/page/PageInGame.h"
#include "data/CardTables.h"
#include "framework/pages/LoadingScreen.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_ReplayBattle.h"
#include "platform/draw/Text.h"
#include "war/map/PageWar.h"
#include "war/results/WarResultsPlayer.h"
#include "war/results/WinUserBattleLog.h"

class WarReplay : public WarResultsTest {
 protected:
  WarReplay() {
    const auto map = std::make_shared<PageWarOpenParam>();
    map->warUID = c_war;
    map->warID = 1;
    AppMain::ChangePage<PageWar>(false, map);
    WaitFor<PageWar>();
    // Put before the window opens, because opening it asks for the fights.
    player.server.replies.Put(Rpy_War_User_BattleLog{
        .byRet = EWAR_RESULT_SUCCESS, .lst_user_battle_log = {{.lLogUID = 101, .strAtkUserName = "Tallow"}}});
    Open<WinUserBattleLogOpenParam>("WinUserBattleLog", TWar_BasePos_BattleLog{.iBasePosPID = 8, .iBattleSeq = 3});
  }
  // Battle data is held statically and would otherwise outlast the test.
  ~WarReplay() override { BattleData::Release(); }

  // Waits up to 100 times 0.1 seconds, until the page is there and the loading screen is gone. A
  // failed ASSERT leaves only this function, not the test that called it.
  template <class Page>
  void WaitFor() {
    for (int i = 0; i < 100 && !(dynamic_cast<Page*>(PageBase::Current()) && !LoadingScreenMgr::IsVisible()); ++i)
      player.Wait(0.1);
    ASSERT_TRUE(dynamic_cast<Page*>(PageBase::Current()));
    Rest();
  }
  // The first cards that there are, in the front row.
  static TBattle_Deck Deck(int64_t uid, size_t firstCard) {
    // Nine places, of which the first three get cards and the others PID 0. Deck(1, 0) takes rows
    // 0 to 2 of the card table, Deck(2, 3) rows 3 to 5.
    TBattle_Deck deck{.lUserNo = uid, .lDeckUID = uid, .strUserName = "Deck " + std::to_string(uid), .lst_card = {}};
    for (size_t i = 0; i < 9; ++i)
      deck.lst_card.push_back({.iCardPID = i < 3 ? MasterTable_Card::GetAsDataList()[firstCard + i]->PID : 0});
    return deck;
  }
};

TEST_F(WarReplay, LeadsBackToTheWindowsAboveTheMap) {
  player.server.replies.Put(Rpy_War_Battle_Replay{.byRet = EWAR_RESULT_SUCCESS,
                                                  .lLogUID = 101,
                                                  .iBattle_RandomSeed = 7,
                                                  .tAtk_Deck = Deck(1, 0),
                                                  .tDef_Deck = Deck(2, 3)});
  player.Press("Watch");
  WaitFor<PageInGame>();
  EXPECT_EQ(std::dynamic_pointer_cast<UserData_WarStage>(BattleData::GetBattleStageData())->warUID(), c_war);
  // Gives the battle about 20 seconds, skipping whenever the button can be pressed.
  for (int i = 0; i < 100 && !player.Sees("ReplayResult/Exit"); ++i) {
    if (player.Sees("Skip") && player.CanPress("Skip")) player.Press("Skip");
    player.Wait(0.2);
  }
  player.Press("ReplayResult/Exit");
  WaitFor<PageWar>();
  EXPECT_EQ(WarManager::WarUID(), c_war);
  EXPECT_TRUE(WindowManager::IsOpenWindow<WinUserBattleLog>());
  EXPECT_TRUE(player.SeesText("Tallow"));  // its fights have been asked for again
}

TEST_F(WarReplay, WithoutCardsIsNone) {
  player.server.replies.Put(
      Rpy_War_Battle_Replay{.byRet = EWAR_RESULT_SUCCESS, .lLogUID = 101, .tAtk_Deck = Deck(1, 0)});
  Press("Watch");
  EXPECT_EQ(player.server.requests.Find<Req_War_Battle_Replay>()->lLogUID, 101);
  // Time in which a change of page would show.
  player.Wait(2);
  EXPECT_TRUE(WindowManager::IsOpenWindow<WinUserBattleLog>());
}
