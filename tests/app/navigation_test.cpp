/*
 * Plays tutorials from a small JSON table through NavigationSystem and checks where they stand,
 * what can be pressed meanwhile and when the server hears of them. A tutorial begins either by
 * Start(), with two callbacks as a page would give them, or by itself when a window with the right
 * tag opens and Know() has said what is done already. Presses, windows, battle events and
 * ForceNextStep() then move it on. The fixture's string collects the callbacks in their order,
 * Where() gives tutorial and step, and Reported() lets three frames pass before it looks for the
 * completion request.
 */
#include <gmock/gmock.h>

#include "app/guide/NavigationSystem.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/tutorial/EventCheckSystem.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/WinKinds.h"
#include "framework/windows/WindowManager.h"
#include "net/links/NetGS.h"
#include "net/records/Login.h"
#include "support/AccountPlayer.h"
#include "support/GameTalk.h"

using testing::ElementsAre;

namespace {
class Harbour : public WinPopupBase {
  // Step 5 of tutorial 6 asks for help, and this number has to arrive in Helper::opened.
  int helpPID() const override { return 7; }
  SCENE_FIELDS(WinPopupBase)
};
class Market : public WinPopupBase {
  SCENE_FIELDS(WinPopupBase)
};
class WinPanelMission : public WinPopupBase {
  SCENE_FIELDS(WinPopupBase)
};
REGISTER_SCENE_CLASS(Harbour)
REGISTER_SCENE_CLASS(Market)
REGISTER_SCENE_CLASS(WinPanelMission)

class Helper : public HelpManagerBase {
 public:
  void openHelpBox(int helpPID) override { opened = helpPID; }
  int opened = 0;
  SCENE_FIELDS(HelpManagerBase)
};

REGISTER_SCENE_CLASS(Helper)

struct Fight : RefTarget, IGuidedBattle {
  int currTurn() const override { return turn; }
  void EnableSpeedButton() override { told += "speed "; }
  // Focus on card 9 is written as "+9 " and its end as "-9 ", in the same string as the speed
  // button, so one comparison checks the order of the calls too.
  void SetFocusEfx(int cardPID, bool enable) override { told += Format("{0}{1} ", enable ? "+" : "-", cardPID); }
  int turn = 1;
  std::string told;
};

struct WarMap : GuidedWarMap {
  // An active island leaves its number and an inactive one a dash, so the string also tells how
  // often this was called.
  void SetIslandButtonActive(int island, bool isActive) override { told += isActive ? std::to_string(island) : "-"; }
  std::string told;
};

// The stories in these tables don't exist, so each is over as soon as it begins.
constexpr const char* c_tutorials = R"([
  {"PID": 1, "lstNavigationData": [{"step": 1, "eDirectType": "PLAY_SCENARIO"}, {"step": 2, "eDirectType": "SET_NICKNAME"}]},
  {"PID": 3, "lstNavigationData": [{"step": 1, "eDirectType": "PLAY_SCENARIO"}, {"step": 2, "eDirectType": "TUTO_INGAME"},
    {"step": 3, "eDirectType": "ON_FOCUS_CARD", "inGameActCardPID": 9, "locationType": -2, "conditionType": 3, "inGameTurn": 2},
    {"step": 4, "eDirectType": "ENABLE_TUTO_SPEED_BUTTON", "locationType": -2, "conditionType": 3, "inGameTurn": 3},
    {"step": 5, "eDirectType": "OFF_FOCUS_CARD", "locationType": -2, "conditionType": 1}]},
  {"PID": 4, "lstNavigationData": [{"step": 1, "eDirectType": "PLAY_SCENARIO"}, {"step": 2, "eDirectType": "SELECT_CARD"},
    {"step": 3, "eDirectType": "FORCE_CLOSE"}]},
  {"PID": 5},
  {"PID": 6, "locationType": "LOBBY", "endTiming": 2, "endStep": 3, "lstNavigationData": [
    {"step": 1, "pickingObjectPID": 11, "locationType": 1}, {"step": 2, "pickingObjectPID": 12, "locationType": 1},
    {"step": 3, "pickingObjectPID": 13, "pickingObjectIndex": 1, "locationType": 20},
    {"step": 4, "eDirectType": "ON_INDICATOR", "locationType": 20}, {"step": 5, "eDirectType": "OPEN_HELP"}]},
  {"PID": 9, "locationType": "LOBBY", "endTiming": 0, "eConditionType": "MORE_LEVEL", "conditionValue": 2,
    "lstNavigationData": [{"step": 1, "eDirectType": "PLAY_SCENARIO"}]},
  {"PID": 11, "locationType": "SHOP", "endTiming": 1, "lstNavigationData": [
    {"step": 1, "pickingObjectPID": 13, "eDirectType": "SELECT_WAR_ISLAND", "pickingObjectIndex": 3}]}
])";

class Navigation : public testing::Test {
 protected:
  Navigation() {
    auto made = std::make_unique<NavigationSystem>();
    // The plain pointer has to be taken before the move, which leaves the unique_ptr empty.
    system = made.get();
    SceneObject::Create("Events").Add<EventCheckSystem>().Init(std::move(made));
    helper = &SceneObject::Create("Help").Add<Helper>();
    server.Open(player);
    NetGS::Connect_GS();
    player.Step(6);
    // What the sign-in asked for is read and dropped here, so that the first Reported() of a test
    // answers for the test alone.
    server.Asked();
  }

  // From now on these are done.
  static void Know(int lastPID) {
    // Tutorials up to this number count as done, so after Know(9) only 11 is left. No experience
    // is given, which leaves the player at level 1.
    UserData_Account::Recv_Rpy_GS_Login({.lUserNo = 12, .byLastNavigationPID = static_cast<uint8_t>(lastPID)});
  }
  // Without a running tutorial both numbers are -1.
  std::string Where() const { return Format("{0}/{1}", system->currnetNaviPID(), system->currentNaviStep()); }
  // The tutorial that the server was told to be done.
  int Reported() {
    player.Step(3);
    // Asked() uses up what it tells, so a report is seen once: a second call returns 0 unless
    // another tutorial was reported in between. Any other request counts as 0 too.
    const auto* request =
        server.Asked() == "Navigation_Complete" ? server.requests.Find<Req_Navigation_Complete>() : nullptr;
    return request ? request->byNavigationPID : 0;
  }
  void Start(int tutorial) {
    system->StartTutorial(tutorial, [this] { told += "step "; }, [this] { told += "end "; });
  }

  // Members are built in this order and before the constructor's body, so the player is there when
  // the scene objects are created. The pid in a window's data is what a step's pickingObjectPID
  // looks for: 11 is Lamp, 12 is Door and 13 is Stall. Within Stall, pickingObjectIndex counts
  // from zero, so index 1 is Soup.
  AccountPlayer player{
      {{"Text_Table.csv", "PID,text\nMSG00001,Hi"},
       {"User_Level_Table.csv", "PID,expBegin,expNext\n1,0,100\n2,100,200"},
       {"Navigation_Master_Table.json", c_tutorials}},
      {{"config/windows.xml", R"(<AppDataWindow><objectData guid="h" path="window/h" type="Harbour"/>
          <objectData guid="m" path="window/m" type="Market"/>
          <objectData guid="p" path="window/p" type="WinPanelMission"/></AppDataWindow>)"},
       {"window/p.xml", "<WinPanelMission name='Missions' rect='fill'/>"},
       {"window/h.xml",
        R"(<Harbour name="Harbour" rect="fill" modalScreenType="None"><add.WindowTag eWindowTag="LOBBY"/>
          <VTButtonTag name="Lamp" rect="left 0 0 200 80"><data pid="11"/><Button rect="fill"><Image rect="fill"/></Button></VTButtonTag>
          <VTButtonTag name="Door" rect="right 0 0 200 80"><data pid="12"/><Button rect="fill"><Image rect="fill"/></Button></VTButtonTag>
        </Harbour>)"},
       {"window/m.xml", R"(<Market name="Market" rect="fill" modalScreenType="None"><add.WindowTag eWindowTag="SHOP"/>
          <VTRootTag name="Stall" rect="center 0 0 300 200"><data pid="13" objectType="ROOT_SCROLL"/>
            <Button name="Rope" rect="top-fill 0 0 0 80"><Image rect="fill"/></Button>
            <Button name="Soup" rect="bottom-fill 0 0 0 80"><Image rect="fill"/></Button></VTRootTag>
        </Market>)"}}};
  GrantingServer server;
  NavigationSystem* system;
  Helper* helper;
  std::string told;
};
}  // namespace

TEST_F(Navigation, ANewPlayersPageDoesItsPartOnTheWay) {
  // Neither step of tutorial 1 makes the page wait, so the step callback stays silent and only the
  // end is told.
  Start(1);
  EXPECT_EQ(std::exchange(told, {}), "end ");
  EXPECT_FALSE(system->isPlayingNavi());

  // The scenario is over at once and SELECT_CARD waits, which the step callback tells. Opening a
  // window doesn't answer it, and the next step, FORCE_CLOSE, ends the tutorial.
  Start(4);
  EXPECT_EQ(std::exchange(told, {}), "step ");
  EXPECT_TRUE(EventCheckSystem::IsNavigationPlaying());
  WindowManager::OpenWindow<Market>();
  EXPECT_EQ(Where(), "4/2") << "it waits for the choice";
  system->ForceNextStep();
  EXPECT_EQ(std::exchange(told, {}), "end ");

  system->ForceNextStep();
  EXPECT_EQ(told, "") << "the page is told once";
  EXPECT_EQ(Reported(), 0) << "it reports these itself";
  // Numbers 1 and 4 are gone but 3 is still there: playing one takes out just that one, unlike
  // Know(), which covers those before it as well.
  EXPECT_THAT(UserData_Account::GetListNaviPID(), ElementsAre(3, 5, 6, 9, 11));
}

TEST_F(Navigation, WhoLeftInTheMiddleBeginsAnew) {
  Start(4);
  // These calls replace the account and load again, as when somebody signs out. They have to drop
  // the tutorial that still waits at its second step.
  UserData_Account::Create("guest");
  UserData_Account::CreateIncludeTableData();
  LoadingManager::BackGroundLoadingStart();
  player.Step(5);
  EXPECT_FALSE(system->isPlayingNavi()) << "he can leave the title page";
  EXPECT_EQ(Where(), "-1/-1");
  told.clear();
  Start(4);
  EXPECT_EQ(told, "step ");
  told.clear();
  Start(2);
  EXPECT_EQ(told, "end ") << "one that the table doesn't have keeps nobody out";
}

// Whoever signs out while one waits for him is led by the next all the same.
TEST_F(Navigation, ThatWasLeftHoldsUpNoOther) {
  Start(4);
  UserData_Account::Create("guest");
  UserData_Account::CreateIncludeTableData();
  LoadingManager::BackGroundLoadingStart();
  player.Step(5);
  // With 4 done the next is 5, which has no steps and is passed over, so 6 begins as soon as a
  // window with the LOBBY tag opens.
  Know(4);
  WindowManager::OpenWindow<Harbour>();
  ASSERT_EQ(Where(), "6/1");
  player.Step(2);
  player.Press("Lamp");
  EXPECT_EQ(Where(), "6/2");
}

TEST_F(Navigation, LeadsFromButtonToButton) {
  Know(4);
  WindowManager::OpenWindow<Market>();
  // Tutorial 11 belongs to the SHOP and would fit this window, but 6 comes before it and wants the
  // LOBBY. The order of the table goes before the place.
  EXPECT_EQ(Where(), "-1/-1") << "the next one begins elsewhere, and those behind it wait";
  WindowManager::CloseAllWindows();
  WindowManager::OpenWindow<Harbour>();
  ASSERT_EQ(Where(), "6/1") << "one without steps holds up nobody";
  player.Step(2);
  EXPECT_TRUE(player.Sees("Finger"));
  EXPECT_TRUE(player.CanPress("Lamp") && !player.CanPress("Door"));
  player.Press("Lamp");
  EXPECT_EQ(Where(), "6/2");
  player.Step(2);
  EXPECT_TRUE(player.CanPress("Door") && !player.CanPress("Lamp"));
  player.Press("Door");
  EXPECT_EQ(Where(), "6/2") << "the next step is in another window";
  EXPECT_EQ(Reported(), 0);

  // Step 3 has another locationType than the two before it, and Market's tag answers it. With
  // endTiming 2 the report goes out at endStep, here 3, although two more steps follow.
  WindowManager::OpenWindow<Market>();
  EXPECT_EQ(Where(), "6/3");
  EXPECT_EQ(Reported(), 6);
  player.Step(2);
  EXPECT_TRUE(player.CanPress("Soup") && !player.CanPress("Rope"));

  // Step 4 puts up the indicator, and as long as it is there a window event is refused. Step 5
  // takes it away and opens the help.
  system->ForceNextStep();
  player.Step();
  EXPECT_TRUE(NetIndicatorScreen::IsVisible());
  EXPECT_FALSE(system->CheckWindowEvent(static_cast<int>(EWINDOW_TAG::SHOP)));
  system->ForceNextStep();
  EXPECT_EQ(helper->opened, 7);
  EXPECT_FALSE(NetIndicatorScreen::IsVisible());
  EXPECT_EQ(Where(), "6/5");
  EXPECT_FALSE(system->ObserveChangeWindow(0));
  EXPECT_EQ(Where(), "-1/-1") << "played to its end, it goes with the next window";
  EXPECT_FALSE(player.Sees("Finger"));
  EXPECT_TRUE(UIManager::IsEnableTouch());
}

TEST_F(Navigation, BeginsWhenThePlayerIsReady) {
  Know(6);
  WindowManager::OpenWindow<Harbour>();
  EXPECT_FALSE(player.Sees("Missions")) << "at level 1";
  // A tutorial is tried when a window opens, so Harbour has to be closed and opened again for
  // another try.
  WindowManager::CloseAllWindows();
  // In the level table 100 is where level 2 begins, and MORE_LEVEL with the value 2 is content
  // with exactly that level.
  UserData_Account::Recv_Rpy_GS_Login({.lUserNo = 12, .lUserExp = 100, .byLastNavigationPID = 6});
  system->EnableIgnoreWindowOpenEvent(true);
  WindowManager::OpenWindow<Harbour>();
  EXPECT_FALSE(player.Sees("Missions"));
  system->EnableIgnoreWindowOpenEvent(false);
  WindowManager::CloseAllWindows();
  WindowManager::OpenWindow<Harbour>();
  EXPECT_TRUE(player.Sees("Missions")) << "what the last lesson leads to";
  EXPECT_EQ(Reported(), 9);
  EXPECT_THAT(UserData_Account::GetListNaviPID(), ElementsAre(11));
}

TEST_F(Navigation, ABattleWaitsForIt) {
  Fight battle;
  Start(3);
  EXPECT_EQ(told, "step ");
  // The arguments are compared with the turn, the card and the result. Step 3 wants turn 2 and
  // card 9, so this call has the wrong card and the next one the wrong turn.
  EXPECT_FALSE(system->CheckInGameEvent(2, 1, -1)) << "another card's turn";
  EXPECT_FALSE(system->CheckInGameEvent(1, 9, -1));
  // The steps that follow act on this battle, so it has to be made known before an event is
  // accepted.
  NavigationSystem::NotifyInGameManagerActive(battle, true);
  EXPECT_TRUE(system->CheckInGameEvent(2, 9, -1));
  EXPECT_TRUE(system->CheckInGameEvent(3, 0, -1));
  // The event before has finished step 4, and step 5 has another conditionType, so the same turn
  // doesn't count twice.
  EXPECT_FALSE(system->CheckInGameEvent(3, 0, -1));
  EXPECT_FALSE(system->CheckInGameEvent(9, 0, 0)) << "waits for a victory";
  EXPECT_TRUE(system->CheckInGameEvent(9, 0, 1));
  // Step 5 names no card. The 9 that loses the focus is remembered from step 3.
  EXPECT_EQ(battle.told, "+9 speed -9 ");
  EXPECT_FALSE(system->CheckInGameEvent(9, 0, 1));
  EXPECT_EQ(told, "step end ");
}

TEST_F(Navigation, AnIslandIsChosenOnTheMapAndThenAllIsFree) {
  Know(9);
  // Nobody hands the map over: that it exists is enough for the system to find it, so it has to be
  // built before Market opens.
  WarMap map;
  WindowManager::OpenWindow<Market>();
  // Five islands are set in turn and only the one in pickingObjectIndex, 3, stays active.
  EXPECT_EQ(map.told, "---3-");
  EXPECT_EQ(Reported(), 11) << "when it begins";
  EXPECT_TRUE(player.Sees("Finger"));
  EXPECT_FALSE(UIManager::IsEnableTouch());
  // Leaving the shop ends the tutorial, and both the finger and the lock on touches have to go
  // with it, or the player would be stuck in the next window.
  WindowManager::OpenWindow<Harbour>();
  EXPECT_FALSE(player.Sees("Finger"));
  EXPECT_TRUE(UIManager::IsEnableTouch());
  EXPECT_EQ(Reported(), 0);
}
