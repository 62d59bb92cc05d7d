#include "app/replies/ReplyRouting.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/windows/WindowManager.h"
#include "model/account/AccountContext.h"
#include "model/account/PlayerPrefManager.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_TowerofGod.h"
#include "net/records/Battle.h"
#include "platform/draw/ScreenArea.h"
#include "platform/draw/Text.h"
#include "ui/decks/MadeDeck.h"
#include "ui/decks/stages/WinDeckBattleReady.h"
#include "ui/decks/tower/UITowerCell.h"
#include "ui/decks/tower/WinMenuTower.h"
#include "ui/growth/GrowingPlayer.h"

namespace {
constexpr char c_towerWindows[] = R"(
  <objectData guid='LobbyTop' path='window/lobby' type='WinLobbyTop'/>
  <objectData guid='Tower' path='window/tower' type='WinMenuTower'/>
  <objectData guid='BattleReady' path='window/battle-ready' type='WinDeckBattleReady'/>)";

class TowerPage : public testing::Test {
 protected:
  TowerPage() {
    PlayerPrefManager::SaveOpenContentHelpPopup(401);
    UserData_Account::Recv_Rpy_GS_Login({.lUserNo = 12, .strNickname = "Wren", .lUserExp = 100'000, .byCountry = 2});
  }
  ~TowerPage() override { BattleData::Release(); }

  // He has won on all floors below this one, where he has come to that difficulty.
  void Open(int floor, int difficulty, uint8_t tries = 4) {
    Rpy_TowerofGod_Info info{.byRet = EINGAME_RESULT_SUCCESS,
                             .byTowerTryCnt = tries,
                             .lst_towerofgod_info = {{.byFloor = 1,
                                                      .strUserNickName = "Hawk",
                                                      .byClearTurn = 7,
                                                      .byDifficultyLevel = 12,
                                                      .strUnionName = "Gulls"},
                                                     {.byFloor = 2, .strUserNickName = "Nobody yet"}}};
    for (int below = 1; below < floor; ++below)
      info.lst_towerofgod_stage.push_back({.iStagePID = StageOf(below), .byStarCount = 2, .iClearCount = 1});
    info.lst_towerofgod_stage.push_back(
        {.iStagePID = StageOf(floor), .byStarCount = 1, .byDifficultyLevel = static_cast<uint8_t>(difficulty)});
    player.server.replies.Put(info);
    WindowManager::CloseWindow<WinMenuTower>();
    player.Wait(1);
    WindowManager::OpenWindow<WinMenuTower>();
    player.Wait(2);
    NameCells();
  }
  static int StageOf(int floor) { return MasterTable_TowerOfGod::GetData(floor)->stagePID; }

  // Cells show now this, now that.
  void NameCells() {
    player.Get<UIScrollContent>("Floors").IterateCells(
        [](UIScrollCell& cell) {
          const auto& floor = dynamic_cast<UITowerCell&>(cell).towerInfo();
          cell.Owner().SetName(floor ? Format("Floor_{0}", floor->floor()) : "None");
        },
        eInactive::Include);
    int line = 0;
    for (UIScrollCell* cell : player.Get<UIScrollContent>("FloorRewards").GetVisibleScrollCellsAll())
      cell->Owner().SetName(Format("Line_{0}", line++));
  }
  void Choose(int floor) {
    player.Press(Format("Floor_{0}/Face", floor));
    player.Wait(1);
    NameCells();
  }
  std::string Chosen() {
    std::string floors;
    for (int floor = 1; floor <= MasterTable_TowerOfGod::Count(); ++floor)
      if (player.Sees(Format("Floor_{0}/Chosen", floor))) floors += std::to_string(floor) + " ";
    return floors + "- " + player.Read("RewardTitle");
  }

  GrowingPlayer player{c_towerWindows,
                       {{.lUID = 1, .iPID = 108}},
                       {.byLastUseDeckIndex = 1, .byDeckMaxCount = 1, .lst_deck = {MadeDeck(1, "Watch", {{1, 108}})}}};
  ReplyRouting replies;
  AccountContext context;
};
}  // namespace

TEST_F(TowerPage, TellsWhichRewardsHeHasComeTo) {
  const struct {
    int floor, difficulty;
    std::string done, coming;  // steps on the way
    int last;
    std::string lit;  // lines that stand out
  } c_cases[] = {{1, 1, "", "5, 10, 15", 15, ""},     {1, 2, "", "5, 10, 15", 15, "0"},
                 {1, 5, "", "5, 10, 15", 15, "0"},    {1, 6, "5", ", 10, 15", 15, "0"},
                 {1, 15, "5, 10", ", 15", 15, "02"},  {5, 30, "10, 20", ", 30", 35, "0"},
                 {5, 31, "10, 20, 30", "", 35, "01"}, {5, 35, "10, 20, 30", "", 35, "012"}};
  for (const auto& [floor, difficulty, done, coming, last, lit] : c_cases) {
    SCOPED_TRACE(Format("floor {0} at {1}", floor, difficulty));
    Open(floor, difficulty);
    EXPECT_EQ(player.Read("Difficulty"), std::to_string(difficulty));
    EXPECT_EQ(player.Read("Line_0/Title1"), "Every time");
    EXPECT_FALSE(player.Sees("Line_0/Title2"));
    EXPECT_EQ(player.Get<Text>("Line_1/TitleText").GetText(),
              "Difficulty <color=#FFFFFF>" + done + "</color><color=#868686>" + coming + "</color>");
    EXPECT_EQ(player.Get<Text>("Line_2/TitleText").GetText(),
              Format("Difficulty <color={0}>{1}</color>", last == difficulty ? "#FFFFFF" : "#868686", last));
    std::string seen;
    for (const char line : {'0', '1', '2'})
      if (player.Sees(std::string("Line_") + line + "/Lit")) seen += line;
    EXPECT_EQ(seen, lit);
  }
}

TEST_F(TowerPage, ShowsTheCardAtTheEndOfTheRewards) {
  Open(2, 1);
  const auto& rewards = MasterTable_Reward::GetData(MasterTable_TowerOfGod::GetData(2)->last_RewardPID)->data;
  ASSERT_EQ(rewards.back().type, MasterData_Reward::ObjectType::Card);
  const auto cells = player.Get<UIScrollContent>("Line_2/CertainOnes").GetVisibleScrollCellsAll();
  cells.front()->Owner().SetName("First");
  cells.back()->Owner().SetName("Last");
  EXPECT_EQ(player.Read("Line_2/First/Items"), Format("x{0}", rewards.front().qty));
  EXPECT_LE(ScreenArea(player.Find("Line_2/Last")).max.x, ScreenArea(player.Find("Line_2/Certain")).max.x);
}

TEST_F(TowerPage, ShowsTheChosenFloorHoweverItIsHeld) {
  for (const Vec2 screen : {Vec2{1280, 720}, {720, 1280}}) {
    player.SetScreen(screen);
    for (const int floor : {1, 4, 5, 10}) {
      Open(floor, 1);
      EXPECT_TRUE(player.CanPress(Format("Floor_{0}/Face", floor))) << floor << " at " << screen.x;
    }
  }
}

TEST_F(TowerPage, LetsHimFightAsFarUpAsHeHasCome) {
  Open(3, 1);
  EXPECT_EQ(Chosen(), "3 - Floor 3 gives");
  EXPECT_EQ(player.Read("Tries"), "4 / 5");
  const struct {
    int floor;
    bool isOpen;
    const char *holder, *turns;
  } c_floors[] = {{4, false, "---", "---"}, {2, true, "---", "---"}, {1, true, "Hawk", "7"}, {3, true, "---", "---"}};
  for (const auto& [floor, isOpen, holder, turns] : c_floors) {
    Choose(floor);
    EXPECT_EQ(Chosen(), Format("{0} - Floor {0} gives", floor));
    EXPECT_EQ(player.CanPress("Tower/Start"), isOpen) << floor;
    EXPECT_EQ(player.Read("Holder"), holder) << floor;
    EXPECT_EQ(player.Read("HolderTurns"), turns) << floor;
  }
  player.Look("tower");

  // He comes back to where he has fought.
  Choose(2);
  player.Press("Tower/Start");
  player.Wait(1);
  ASSERT_TRUE(WindowManager::IsOpenWindow<WinDeckBattleReady>());
  EXPECT_EQ(player.Read("BattleReady/StageName"), MasterTable_TextBase::GetText("TOWER_02"));
  UserData_Account::SetLastPlayFloorByStagePID(StageOf(2));
  WindowManager::CloseWindow<WinDeckBattleReady>();
  player.Wait(1);
  NameCells();
  EXPECT_EQ(Chosen(), "2 - Floor 2 gives");
  Open(3, 1);
  EXPECT_EQ(Chosen(), "3 - Floor 3 gives") << "when he comes anew, to where he can go on";
}

TEST_F(TowerPage, KeepsThoseOutWhoHaveNoTriesOrTooSmallAShip) {
  Open(1, 1, 0);
  EXPECT_EQ(player.Read("Tries"), "0 / 5");
  player.Press("Tower/Start");
  player.Wait(0.5);
  EXPECT_TRUE(player.SeesText("You have no tries left today."));
  EXPECT_FALSE(WindowManager::IsOpenWindow<WinDeckBattleReady>());

  Open(3, 1, 0);
  Choose(2);
  player.Press("Tower/Start");
  player.Wait(0.5);
  NameCells();
  EXPECT_EQ(Chosen(), "2 - Floor 2 gives") << "though the server was asked again";

  UserData_Account::Recv_Rpy_GS_Login({.lUserNo = 12, .strNickname = "Wren", .byCountry = 2});
  Open(1, 1);
  player.Press("Tower/Start");
  player.Wait(0.5);
  EXPECT_TRUE(player.SeesText("Your ship must reach level 3 first."));
  EXPECT_FALSE(WindowManager::IsOpenWindow<WinDeckBattleReady>());
}
