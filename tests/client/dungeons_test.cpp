/*
 * Plays the limited dungeons and the change of day as a player meets them, by pressing buttons and
 * reading texts. The fixture signs in a prepared player and offers helpers: one opens the list of
 * dungeons, one waits for a text, and one puts another answer in place of the server's. One test
 * fights a level and compares the tries left, one lets short closing times run out, and the last
 * moves the clock past midnight while a window is open.
 */
#include <gtest/gtest.h>

#include "client/EachNoon.h"
#include "client/KnownPlayer.h"
#include "framework/windows/NamedWindows.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_LimitDungeon.h"
#include "net/records/Battle.h"
#include "platform/ui/Button.h"
#include "server/daily/Events.h"
#include "server/offers/Allowance.h"

namespace {
// His ship is good enough for the second level of a dungeon, but not for the third.
class Dungeons : public testing::Test {
 protected:
  static void Give(Member& member) {
    member.Give(MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Barque)->PID, 4'150);
    member.Give(MasterTable_Item::GetStaminaItem(Item::eTypeSub_Stamina::Force)->PID, 20);
    // Old hands, whom nobody in the first level can stop.
    member.db.Do("INSERT INTO deck(player, idx) VALUES(?, 1)", member.no);
    // Five cards fill cells 0 to 4 of deck 1, each by the id that GiveCard returns for the new
    // copy.
    for (int cell = 0; cell < 5; ++cell)
      member.db.Do("INSERT INTO deck_cell(player, deck, cell, card) VALUES(?, 1, ?, ?)", member.no, cell,
                   static_cast<int64_t>(member.GiveCard(107, 100'000).lReward_UID));
  }
  // What the server says about one dungeon, with seconds until it closes. It has closed all others.
  void Tell(int dungeon, int64_t closesIn) {
    UserData_Account::Recv_Rpy_LimitDungeon_Info(
        {.lst_LimitDungeonInfo = {{.iDungeonType = dungeon, .byTrycnt = 2, .lDungeonEndRemainTime = closesIn}}});
  }
  // As soon as it is there.
  std::string Read(std::string_view name) {
    // Waits at most 100 times 0.1, ten seconds, and then reads whether or not the name has
    // appeared.
    for (int i = 0; i < c_patience && !game.Sees(name); ++i) game.Wait(0.1);
    return game.Read(name);
  }
  // From the menu, as the server opens them.
  void GoToDungeons() {
    ASSERT_TRUE(NamedWindows::Open("WinMenuExplore"));
    wren.Press("ToLimitDungeons");
    Read("Ways/PP");
  }

  static constexpr int c_patience = 100;  // tenths of a second
  // Has to stand before game, which is a reference taken from it.
  KnownPlayer wren{Give};
  GamePlayer& game = wren.Game();
};
}  // namespace

TEST_F(Dungeons, LeadLevelByLevelToTheBattle) {
  GoToDungeons();
  wren.Press("Ways/PP");
  EXPECT_EQ(Read("Info/StageName"), "Back Door");
  EXPECT_FALSE(game.CanPress("level_2/Face")) << "for larger ships";

  const auto dungeon = UserData_Account::GetLimitDungeonUserData_FromDungeonPID(1);
  const int wins = dungeon->RemainClearCount();
  // Only the client's count is cleared. The server still has the tries, so its next answer brings
  // wins back.
  dungeon->SetRemainClearCount(0);
  wren.Press("level_1/Face");
  EXPECT_EQ(Read("Info/StageName"), "Cellar");
  wren.Press("Info/Start");
  EXPECT_TRUE(game.SeesText("You have no tries left today."));
  wren.Press("Message/First");
  for (int i = 0; i < c_patience && !dungeon->RemainClearCount(); ++i) game.Wait(0.1);
  EXPECT_EQ(dungeon->RemainClearCount(), wins) << "the server was asked once more";

  wren.Press("level_0/Face");
  wren.Press("Info/Start");
  EXPECT_EQ(Read("BattleReady/StageName"), "Back Door");
  // Comes before the press that starts the battle, since Read waits ten seconds at most for the
  // result.
  BattleData::SetBattleCompleteByPlayStart(true);
  wren.Press("BattleReady/Start");
  EXPECT_EQ(Read("StageResult/Stage"), "Back Door");
  wren.Press("StageResult/Next");
  EXPECT_EQ(Read("Info/StageName"), "Cellar") << "the next level";
  // The refused attempt on level_1 has cost nothing; only the battle counts.
  EXPECT_EQ(dungeon->RemainClearCount(), wins - 1);
  EXPECT_GT(dungeon->GetStage(2000001)->currStarCount(), 0);
}

TEST_F(Dungeons, CloseWithTheirPagesWhenTheirTimeHasRunOut) {
  GoToDungeons();
  // Whether the event is open depends on the calendar, so the button is compared with that and not
  // with a fixed answer.
  EXPECT_EQ(game.Get<Button>("Ways/Event").IsInteractable(),
            LiveEvent::OpenUntil(ServerTime().Now(), EGAME_MAP_EVENT_DUNGEON) > 0);
  Tell(2, 6);
  wren.Press("Ways/Day");
  EXPECT_EQ(Read("View/Name"), "Tide Pools");
  EXPECT_TRUE(game.Sees("View/Left") && !game.Sees("View/Closed"));
  // Eight seconds outlast the six that were told, so the open window must change from Left to
  // Closed by itself.
  game.Wait(8);
  EXPECT_TRUE(game.Sees("View/Closed") && !game.Sees("View/Left"));

  Tell(2, 12);
  // The window is still open from before, so the test calls this by hand once the new time has
  // come in.
  NamedWindows::Find("WinLimitDungeon")->OnRestoreFocus(nullptr);
  game.Wait(0.5);
  wren.Press("View/Banner");
  EXPECT_EQ(Read("Info/StageName"), "Ankle-deep");
  game.Wait(14);
  EXPECT_FALSE(game.Sees("Dungeon/Info"));
  EXPECT_TRUE(game.Sees("View/Closed")) << "he is back at the list";
}

// What is counted by days begins anew at midnight, whatever page he has left open.
TEST(ANewDay, IsNoticedWhereAllWasUsedUp) {
  constexpr const char* c_newDay = "A new day has begun in the game. Log in again to sail on.";
  EachNoon clock;
  KnownPlayer wren([](Member& member) {
    member.Give(MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Barque)->PID, 4'150);
    Allowance{eAllowance::Tower, 0, EDAY}.Use(member, CBDefine::TOWER_OF_GOD_MAX_TRY_COUNT);
  });
  GamePlayer& game = wren.Game();
  PlayerPrefManager::SaveOpenContentHelpPopup(401);
  ASSERT_TRUE(NamedWindows::Open("WinMenuTower"));
  wren.Press("Tower/Start");
  EXPECT_TRUE(game.SeesText("You have no tries left today."));
  game.Wait(5);
  // The window stays open meanwhile: the same press that told of no tries must now tell of the new
  // day.
  clock.NextDay();
  wren.Press("Tower/Start");
  EXPECT_TRUE(game.SeesText(c_newDay));

  // Twelve hours are 43'200 seconds; 43'080 leave 120 of them.
  clock.WindOn(43'080);  // two minutes before the next one
  wren.ComeBack([](Member& member) { member.Report(eDeed::Attended); });
  ASSERT_TRUE(NamedWindows::Open("WinShop"));
  // 150 waits of one second reach past the 120 that are left. Game() is asked anew because the
  // reference above was taken before ComeBack.
  for (int i = 0; i < 150 && !wren.Game().SeesText(c_newDay); ++i) wren.Game().Wait(1);
  EXPECT_TRUE(wren.Game().SeesText(c_newDay));
}
