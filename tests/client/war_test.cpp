#include <gtest/gtest.h>

#include "client/EachNoon.h"
#include "client/KnownPlayer.h"
#include "data/ItemTables.h"
#include "data/LevelTables.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "model/war/UserData_War.h"
#include "ui/decks/info/WinDeckInfo.h"
#include "war/map/WarManager.h"

namespace {
// Somebody with a ship of level 10 and one good deck, who has never seen a war.
void PrepareForWar(Member& member) {
  member.GainShipExp(MasterTable_BarqueLevel::GetData(10)->expBegin);
  member.db.Do("INSERT INTO deck_skill(player, pid, exp) VALUES(?, 1, 100)", member.no);
  member.db.Do("INSERT INTO deck(player, idx, skill, skill_turn) VALUES(?, 1, 1, 2)", member.no);
  int cell = 0;
  for (const int pid : {407, 105, 202, 403, 206, 103, 501})
    member.db.Do("INSERT INTO deck_cell(player, deck, cell, card) VALUES(?, 1, ?, ?)", member.no, cell++,
                 static_cast<int64_t>(member.GiveCard(pid, 2000).lReward_UID));
  member.Give(MasterTable_Item::GetStaminaItem(Item::eTypeSub_Stamina::WarPower)->PID, 20);
  member.db.Do("UPDATE player SET deck = 1 WHERE no = ?", member.no);
}

class FirstWar : public testing::Test {
 protected:
  static bool IsOn(std::string_view page) { return PageBase::Current() && PageBase::Current()->Class().name == page; }
  void Look() {
    static const char* const s_folder = std::getenv("LOOK");
    if (s_folder) ann.Game().TakePicture(Format("{0}/{1:0000}.png", std::string(s_folder), ++m_looks));
  }
  // Stories and lessons come first.
  void Press(std::string_view what) {
    GamePlayer& game = ann.Game();
    for (int tenths = 0; tenths < 400 && !(game.Sees(what) && game.CanPress(what)); ++tenths) {
      game.Wait(0.1);
      for (const char* first : {"SkipQuestion/Leave", "Story/Skip", "TutorialPopup/Close"})
        if (game.Sees(first) && game.CanPress(first)) {
          game.Press(first);
          break;
        }
    }
    Look();
    ann.Press(what);
    Look();
  }

  bool Sees(std::string_view what) {
    for (int tenths = 0; tenths < 100 && !ann.Game().Sees(what); ++tenths) ann.Game().Wait(0.1);
    return ann.Game().Sees(what);
  }
  void WaitFor(std::string_view page) {
    for (int tenths = 0; tenths < 200 && !IsOn(page); ++tenths) ann.Game().Wait(0.1);
    ASSERT_TRUE(IsOn(page));
  }
  void GoToMap() {
    Press("Info/Start");
    WaitFor("PageWar");
    ann.Game().Wait(2);
    WarManager::GetDisplayLyer(WarDefine::WAR_DISPLAY_LAYER::ISLAND)->Child(4).SetName("IslandInTheMiddle");
    WarManager::GetWarBase(18)->BaseTransform()->SetName("Target");
  }
  // From an island over the map and the menu to the lobby.
  void Leave() {
    for (int tenths = 0; tenths < 100 && IsOn("PageWar"); ++tenths) {
      ann.Game().Key(eKey::Back);
      ann.Game().Wait(1);
    }
    WaitFor("PageLobby");
    Press("Wars/Nations");
    ann.Game().Key(eKey::Back);
  }

  EachNoon clock;
  KnownPlayer ann{PrepareForWar};

 private:
  int m_looks = 0;
};
}  // namespace

TEST_F(FirstWar, LeadsFromTheLobbyToTheClaimedReward) {
  GamePlayer& game = ann.Game();
  clock.Hold();  // or somebody else attacks his base first
  Press("Buttons/War");
  Press("Info/Start");
  Press("Message/First");  // he is sure
  Press("Message/First");  // and has joined
  GoToMap();

  // He attacks a base that nobody holds, next to his own.
  Press("Fight");
  Press("Done");
  Press("IslandInTheMiddle");
  Press("Target/Touch");
  Press("Attack/Do");
  Press("DeckMenu/Manage");
  WinDeckInfo::Open(0);
  Press("DeckInfo/Test");
  Press("TestBattle/Start");
  EXPECT_TRUE(Sees("TestBattle/Again"));
  EXPECT_FALSE(game.Sees("TestBattle/Watch")) << "it wouldn't lead back to the map";
  for (const char* seen : {"TestBattle/Again", "TestBattle", "Decks"}) {
    EXPECT_TRUE(Sees(seen));
    game.Key(eKey::Back);
    game.Wait(1);
  }
  Press("WarDeck/Go");
  EXPECT_EQ(UserData_War::CurBattleJoinCnt(), 1);
  clock.GoOn();
  Press("WarBase/Close");

  // While he is away it is fought. When he comes back he is told how it was.
  Leave();
  clock.WindOn(300);
  game.Wait(10);
  Press("Buttons/War");
  GoToMap();
  EXPECT_TRUE(Sees("WarNews"));
  Press("WarNews/Done");
  Leave();

  clock.WindOn(1200);
  game.Wait(20);
  Press("Buttons/War");
  Press("Info/Start");
  const int points = UserData_Account::warRankData()->warPoint();
  Press("WarResult/Claim");
  EXPECT_TRUE(Sees("Taken"));
  EXPECT_GT(UserData_Account::warRankData()->warPoint(), points);
}
