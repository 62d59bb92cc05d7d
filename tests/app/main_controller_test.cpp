/*
 * Tests the main controller from the question for storage rights to the logout. Most tests use
 * MainPlayer, which has loaded the tables and signed in a guest, and read the result from the
 * device, the windows or the texts on the screen. The road into the game also needs a server that
 * answers, and the last test follows the work queue, in which jobs and routines run one after
 * another.
 */
#include <gtest/gtest.h>

#include "app/BarqueMultiThread.h"
#include "app/CloudbarqueMain.h"
#include "app/MainPlayer.h"
#include "app/open/ContestWindows.h"
#include "app/pages/UIPermissionPopup.h"
#include "data/LevelTables.h"
#include "framework/pages/PageBase.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/WinKinds.h"
#include "model/account/PlayerPrefManager.h"
#include "net/records/Login.h"
#include "platform/assets/Preferences.h"
#include "support/ExpectedExceptions.h"
#include "support/GameTalk.h"

namespace {
// Empty windows under the names that the controller opens. A test still has to name them to
// MainPlayer, which lists them in the game's windows.
class WinMenuWar : public WinPopupBase {
  SCENE_FIELDS(WinPopupBase)
};
class WinItemInfo : public WinPopupBase {
  SCENE_FIELDS(WinPopupBase)
};
REGISTER_SCENE_CLASS(WinMenuWar)
REGISTER_SCENE_CLASS(WinItemInfo)

void SetShipLevel(int level) {
  // Gives exactly the experience with which the level begins, so levels 9 and 10 lie right on
  // either side of the war's limit.
  UserData_Account::Recv_Rpy_GS_Login({.lUserNo = 5, .lUserExp = MasterTable_BarqueLevel::GetData(level)->expBegin});
}
}  // namespace

TEST(MainController, BeginsOnceItMayReadTheDevicesStorage) {
  for (const bool isGiven : {true, false}) {
    GamePlayer player({}, R"(
        <CloudbarqueMain appDataPath='config/game' uiPermissionPopup='@Ask'><UIPermissionPopup name='Ask'/></CloudbarqueMain>)");
    player.device.willPermit = isGiven;
    auto& popup = *player.app.FindAny<UIPermissionPopup>();
    EXPECT_FALSE(PageBase::Current());
    popup.OnClickButton1();
    player.Wait(0.5);
    // A refusal must neither open a page nor quit yet. Only the second press, after the refusal,
    // quits.
    EXPECT_EQ(PageBase::Current() != nullptr, isGiven);
    EXPECT_FALSE(player.app.WantsToQuit());
    if (isGiven) continue;
    popup.OnClickButton1();  // he has refused for good
    EXPECT_TRUE(player.app.WantsToQuit());
  }
}

TEST(MainController, KeepsTheDeviceAsThePlayerWantsIt) {
  MainPlayer player;
  EXPECT_EQ(player.device.sleep, eScreenSleep::Never) << "unless he says otherwise";
  CloudbarqueMain::ChangeSleepModeUse(true);
  EXPECT_EQ(player.device.sleep, eScreenSleep::System);

  CloudbarqueMain::Vibrate();
  CloudbarqueMain::ChangeVibrationModeUse(false);
  CloudbarqueMain::Vibrate();
  // Of the two calls only the first counts, as vibration was switched off before the second.
  EXPECT_EQ(player.device.vibrations, 1);

  // These settings belong to the account: another one begins with the defaults, and the guest
  // finds his own again.
  UserData_Account::Create("another");
  EXPECT_FALSE(CloudbarqueMain::GetSleepModeSettings());
  EXPECT_TRUE(CloudbarqueMain::GetVibrationModeSettings());
  UserData_Account::Create("guest");
  EXPECT_TRUE(CloudbarqueMain::GetSleepModeSettings());
  EXPECT_FALSE(CloudbarqueMain::GetVibrationModeSettings());
}

TEST(MainController, SpeaksLikeTheComputerUntilALanguageIsSaved) {
  MainPlayer player;
  const Preferences fresh;
  // The region after the language is ignored, and the first language that the game has wins:
  // French is passed over and Korean comes before Japanese. If none fits, it is English.
  const std::pair<std::vector<std::string>, SystemLanguage> c_cases[] = {{{"ja_JP"}, SystemLanguage::Japanese},
                                                                         {{"fr", "ko", "ja"}, SystemLanguage::Korean},
                                                                         {{"de_CH"}, SystemLanguage::English},
                                                                         {{}, SystemLanguage::English}};
  for (const auto& [spoken, language] : c_cases) {
    player.device.languages = spoken;
    EXPECT_EQ(UserData_Account::GetLanguageType(), language) << testing::PrintToString(spoken);
  }
  // Unlike the sleep and vibration settings, a saved language also holds for the next account.
  PlayerPrefManager::SaveLanguageType(SystemLanguage::Korean);
  UserData_Account::Create("another");
  EXPECT_EQ(UserData_Account::GetLanguageType(), SystemLanguage::Korean) << "he has read the title in it";
}

TEST(MainController, LeadsToTheWarOnlyWhoIsReadyForIt) {
  MainPlayer player({"WinMenuWar"});
  SetShipLevel(9);
  CloudbarqueMain::OpenWindow(CBDefine::ELINK::WAR_TEAM);
  EXPECT_FALSE(NamedWindows::Find("WinMenuWar"));
  EXPECT_TRUE(player.SeesText("Your ship must reach level 10 first."));

  SetShipLevel(10);
  CloudbarqueMain::OpenWindow(CBDefine::ELINK::WAR_COUNTRY);
  WinBase* war = NamedWindows::Find("WinMenuWar");
  // Ends the test here if there is no window, as the next line reads its arguments.
  ASSERT_TRUE(war);
  EXPECT_EQ(std::dynamic_pointer_cast<WinMenuWarOpenParam>(war->openArgs())->toggleType,
            WinMenuWarOpenParam::ToggleType::Country);
}

TEST(MainController, ShowsOnlyItemsThatExist) {
  MainPlayer player({"WinItemInfo"});
  // None of these may open a window: no item has such a number, while 1 has one.
  for (const int pid : {0, -1, 987654}) CloudbarqueMain::OpenWinItemInfo(pid);
  EXPECT_FALSE(NamedWindows::Find("WinItemInfo"));
  CloudbarqueMain::OpenWinItemInfo(1);
  EXPECT_TRUE(NamedWindows::Find("WinItemInfo"));
}

TEST(MainController, AsksForAReviewOnce) {
  MainPlayer player;
  int isGoneOn = 0;
  // Whatever the answer, the callback must run once for each call, because the game waits for it
  // to go on. Without an answer no button is pressed, so it has to come by itself.
  const auto ask = [&](const char* answer) {
    CloudbarqueMain::OpenReviewMsgBox([&] { ++isGoneOn; });
    player.Wait(0.5);
    if (answer) player.Press(answer);
    player.Wait(0.5);
  };
  ask(nullptr);
  EXPECT_EQ(isGoneOn, 1) << "a desktop has no market";
  player.device.platform = "Android";
  ask("Second");
  EXPECT_EQ(isGoneOn, 2) << "later";
  // After "later" the question comes again. This answer settles it, so the last call goes on
  // without asking.
  ask("Third");
  EXPECT_EQ(isGoneOn, 3);
  ask(nullptr);
  EXPECT_EQ(isGoneOn, 4) << "without a question";
}

// The road of a player who has an account, as far as the controller goes with him.
TEST(MainController, LeadsIntoTheGameAndBackAfterAPause) {
  MainPlayer player;
  GrantingServer server;
  server.replies.Put(Rpy_Login{.byRet = 1, .lUserNo = 5});
  NetGS::instance()->Owner().DestroyNow();  // the links know only servers that were there before them
  server.Open(player);
  NetGS::Connect_GS();
  player.Step(6);
  CloudbarqueMain::Send_Req_GS_Login();
  EXPECT_TRUE(player.Sees("Wait"));
  player.Step(10);
  EXPECT_TRUE(CloudbarqueMain::isSettingUserDataList());
  player.Step(30);
  EXPECT_FALSE(CloudbarqueMain::isSettingUserDataList());
  EXPECT_EQ(UserData_Account::userNo(), 5);
  EXPECT_FALSE(player.Sees("Wait"));

  // Empties the list of what was asked during the login, so that only the pauses count below.
  server.Asked();
  for (const bool isPaused : {true, false, true, false}) player.app.SetPaused(isPaused);
  player.Wait(0.2);
  EXPECT_EQ(server.Asked(), "C2S_Sync") << "once, what time it is";

  UserData_Account::Create("another");  // not in the game yet
  // The account has changed but hasn't entered the game, so coming back from a pause must send
  // nothing.
  for (const bool isPaused : {true, false}) player.app.SetPaused(isPaused);
  player.Wait(0.2);
  EXPECT_EQ(server.Asked(), "");
}

TEST(MainController, LogsOutWithOrWithoutComingBack) {
  MainPlayer player;
  PlayerPrefManager::SaveLastLoginData("guest", 2);
  AppMain::DoLogOut(false);
  EXPECT_EQ(UserData_Account::userID(), "");
  EXPECT_TRUE(Preferences::Current().Has("lastLoginID")) << "he is signed in again by himself";
  // Only this kind of logout also forgets the saved login.
  AppMain::DoLogOut(true);
  EXPECT_FALSE(Preferences::Current().Has("lastLoginID"));
  player.Wait(1);
}

namespace {
std::string s_done;
// Writes one letter at once and one a frame later, so the order of letters shows whether two
// routines overlapped. The strings are taken by value because the routine outlives the call that
// started it.
Routine Note(std::string first, std::string second) {
  s_done += first;
  co_await NextFrame();
  s_done += second;
}
Routine NoteAndLeadOn() {
  s_done += "e";
  // The new routine has to wait for this one to end: "efgh" is right, while "egfh" would mean that
  // they ran side by side.
  BarqueMultiThread::RunRoutine(Note("g", "h"));
  co_await NextFrame();
  s_done += "f";
}
}  // namespace

TEST(WorkQueue, KeepsTheOrder) {
  MainPlayer player;
  s_done.clear();
  const ExpectedExceptions exceptions;
  BarqueMultiThread::Enqueue([] { s_done += "1"; });
  BarqueMultiThread::Enqueue([] { throw std::runtime_error("broken"); });
  BarqueMultiThread::Enqueue([] { s_done += "3"; });
  EXPECT_EQ(s_done, "");
  player.Step();
  EXPECT_EQ(s_done, "1") << "one a frame";
  // The job that throws uses up a frame of its own but doesn't hold up the queue: "1" comes in the
  // first frame, nothing in the second and "3" in the third.
  player.Step(2);
  EXPECT_EQ(s_done, "13");
  EXPECT_EQ(exceptions.Texts().size(), 1U);

  s_done.clear();
  BarqueMultiThread::RunRoutine(Note("a", "b"));
  BarqueMultiThread::RunRoutine(Note("c", "d"));
  // The first routine begins within the call. The second waits, or its "c" would be here already.
  EXPECT_EQ(s_done, "a");
  player.Step(4);
  EXPECT_EQ(s_done, "abcd") << "each to its end";
  BarqueMultiThread::RunRoutine(NoteAndLeadOn());
  player.Step(4);
  EXPECT_EQ(s_done, "abcdefgh") << "also one that comes from the one before";

  // Still waiting when the player logs out, so it must be dropped and not run for the next one.
  BarqueMultiThread::Enqueue([] { s_done += "?"; });
  AppMain::DoLogOut(false);
  player.Step(2);
  EXPECT_EQ(s_done, "abcdefgh") << "the next player has nothing to do with it";
}
