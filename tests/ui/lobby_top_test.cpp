/*
 * Drives the lobby's top bar and its queue of events through LobbyPlayer. The first tests link the
 * lobby with different settings and look at which parts appear or which requests reach the server.
 * The event tests mostly put attendance and notices into the shared data with Bring, link the
 * lobby, let the menu slide in and then see which window, greeting or request comes. Bring has to
 * come before the menu has arrived where a test wants to see those windows, as the queue starts
 * then.
 */
#include <gmock/gmock.h>

#include "app/pictures/UserData_Banner.h"
#include "app/replies/ReplyRouting.h"
#include "data/NavigationTable.h"
#include "framework/assets/ResourceLoader.h"
#include "framework/tutorial/EventCheckSystem.h"
#include "framework/windows/WindowManager.h"
#include "net/records/Event.h"
#include "net/records/WarMap.h"
#include "platform/draw/Image.h"
#include "platform/draw/Sprite.h"
#include "ui/LobbyPlayer.h"

REGISTER_SCENE_CLASS(WinOther)
REGISTER_SCENE_CLASS(WinOtherPage)

namespace {
// The same class under the name of a window that may not exist yet.
template <const char* name>
const ClassInfo& Named() {
  // One record for each name, made on the first call and kept until the program ends, so the
  // reference handed out stays valid.
  static const ClassInfo info = [] {
    ClassInfo made = WinOther::StaticClass();
    made.name = name;
    return made;
  }();
  return info;
}
// An array of its own, as a string literal can't be a template argument.
constexpr char c_rankUp[] = "WinWarRankUp";
// The class is registered by initialising this constant, before the tests run. Its value isn't
// read.
const bool s_isNamed = ClassInfo::Register(&Named<c_rankUp>);

const std::string c_events =
    "<objectData guid='Day' path='window/other' type='WinAttendancePopup'/>"
    "<objectData guid='Rank' path='window/rank' type='WinWarRankUp'/>"
    "<objectData guid='Web' path='window/web' type='WinWebView'/>";

// What is waiting for him, as the server says.
void Bring(const std::vector<std::string>& notices, bool isNewDay = false) {
  Rpy_Attendance_List days{.byRet = EATTENDANCE_RESULT_SUCCESS};
  // One reward with nothing in it is enough to make it a new day.
  if (isNewDay) days.lst_daily_attendance_reward = {TReward()};
  UserData_Attendance::Recv_Rpy_Attention_List(days);
  Rpy_Popup_Notice news;
  for (const std::string& url : notices) news.lst_popup_notice.push_back({.strLinkAddr = url});
  UserData_Notice::Recv_Rpy_Popup_Notice(news);
}
}  // namespace

TEST(LobbyTop, ShowsWhatTheWindowInFrontAsksFor) {
  LobbyPlayer player("<objectData guid='News' path='window/other' type='WinMenuPopup'/>");
  // Names the visible parts in the order of this list, not in that of contentsMoney: 'GP, PP' is
  // seen as "PP GP".
  const auto sees = [&] {
    std::string seen;
    for (const char* part : {"Home", "Account", "Bar", "Title", "Money", "HomeButton", "MenuButton", "Buttons", "Force",
                             "BattlePower", "WarPower", "Rings", "PP", "GP"})
      if (player.Sees(part)) seen += std::string(seen.empty() ? "" : " ") + part;
    return seen;
  };
  struct Case {
    const char *linker, *seen;
  };
  // The cases build on each other. The last one asks for PP but says NoChange, so the GP of the
  // case before must still stand there.
  const Case cases[] = {
      {"openType='LobbyMain' contentsMoney='GP, PP'", "Home Account Bar Money MenuButton Buttons PP GP"},
      {"", "Bar Title Money HomeButton MenuButton Force BattlePower WarPower"},
      {"openType='ChatContents' contentsMoney='FormRing' showMenuButton='false'", "Bar Title Money HomeButton Rings"},
      {"openType='MoneyOnly' contentsMoney='GP'", "Money MenuButton GP"},
      {"openType='NoChange' contentsMoney='PP'", "Money MenuButton GP"}};
  for (const Case& one : cases) {
    player.Link(one.linker);
    player.Wait(0.6);
    EXPECT_EQ(sees(), one.seen) << one.linker;
  }
}

// Whoever has long been aboard never sees the gifts of the first week, not even until the server has told of his days.
TEST(LobbyTop, KnowsWhoIsNew) {
  LobbyPlayer player("<objectData guid='Week' path='window/other' type='WinNewUserAttendancePopup'/>");
  for (const char* linker : {"openType='LobbyMain'", "", "openType='LobbyMain'"}) {
    player.Link(linker);
    player.Step(2);
    EXPECT_FALSE(player.Sees("Gifts")) << linker;
  }
  // On day 3 the gifts are there. On day 7 they must be gone again, although the same lobby has
  // just shown them.
  for (const uint8_t days : {3, 7}) {
    UserData_Attendance::Recv_Rpy_Attention_List({.byDayofNewUserAttendance = days});
    WinLobbyTop::CheckLobbyEvent();
    EXPECT_EQ(player.Sees("Gifts"), days < 7);
  }
}

// It says so on a button, for as long as the list says.
TEST(LobbyTop, AsksWhatBecomesOfTheWar) {
  LobbyPlayer player;
  const ReplyRouting replies;
  player.server.header.lServerTime = 1'514'808'000;
  // Sets the alarm in the header of the server's replies and the war list it gives when asked: one
  // war, in this state, with this many seconds left.
  const auto tell = [&](EALARM alarm, EDEF_WAR_STATE state, int seconds) {
    player.server.header.iAlarm = AlarmManager::BitOf(alarm);
    player.server.replies.Put(
        Rpy_War_List{.byRet = EWAR_RESULT_SUCCESS,
                     .lst_war = {{.lWarUID = 1, .byWarState = static_cast<uint8_t>(state), .lRemainTime = seconds}}});
  };
  AlarmManager::SetAlarm(AlarmManager::BitOf(EALARM_WAR_PLAYING), false);
  tell(EALARM_WAR_PLAYING, EWAR_PLAYING, 20);
  player.Link();
  player.Wait(15);
  // Opening the lobby may ask for other things as well, so only a part is compared. Asked tells
  // what has come since the last look, so from here on the whole text has to match.
  EXPECT_THAT(player.server.Asked(), testing::HasSubstr("War_List"));
  tell(EALARM_WAR_COUNTING_RESULTS, EWAR_COUNTING_RESULTS, 3);
  // With the 15 seconds before, these 8 go past the 20 that the war had left, so the list is
  // fetched once more.
  player.Wait(8);
  EXPECT_EQ(player.server.Asked(), "War_List");
  EXPECT_TRUE(AlarmManager::GetAlarm(EALARM_WAR_COUNTING_RESULTS));
  tell(EALARM_RESULT_MAINTAIN, EWAR_RESULT_MAINTAIN, 20);
  // Far longer than the 20 seconds left, so a second request would show up here.
  player.Wait(60);
  EXPECT_EQ(player.server.Asked(), "War_List") << "no more, now that it is over";
}

// One after another, each when the one before is closed; then somebody greets.
TEST(LobbyEvents, ComeInTheirOrderAndNoneIsLost) {
  // A war grade that has gone from 13 to 14 is what brings the rank window.
  LobbyPlayer player(c_events,
                     {.lUserNo = 12, .byCountry = 2, .byWarGrade = 14, .byBefore_WarGrade = 13, .byCur_WarGrade = 14});
  Bring({"https://one.example", "https://two.example"}, true);
  player.Link();
  // A greeting is looked for only when no window is open, so a bubble behind a window isn't
  // reported.
  const auto shown = [&] {
    player.Step(3);
    const WinBase* top = WindowManager::GetTopWindow();
    return top ? top->winPath() : player.Sees("Bubble") ? "a greeting" : "nothing";
  };
  const auto close = [] { WindowManager::GetTopWindow()->OnClickClose(); };
  EXPECT_EQ(shown(), "nothing") << "the menu is still on its way";
  player.Wait(1);
  EXPECT_EQ(shown(), "window/rank");
  WinLobbyTop::CheckLobbyEvent();
  EXPECT_EQ(shown(), "window/rank") << "a second trigger doesn't push the first one aside";
  close();
  EXPECT_EQ(shown(), "window/other");
  // The day's reward is received while its window is still open, so the check after closing goes
  // on to the notices.
  UserData_Attendance::RecvAttendanceReward(EATTENDANCE_DAILY);
  close();
  WinLobbyTop::CheckLobbyEvent();  // as that window does when it closes
  for (const char* address : {"https://one.example", "https://two.example"}) {
    EXPECT_EQ(shown(), "window/web") << address;
    // Asking again while a notice is open mustn't skip to the next address.
    WinLobbyTop::CheckLobbyEvent();
    // The cast throws if the window was opened with another kind of parameter.
    EXPECT_EQ(dynamic_cast<const WinWebViewOpenParam&>(*WindowManager::GetTopWindow()->openArgs()).url, address);
    close();
  }
  EXPECT_EQ(shown(), "a greeting");
}

TEST(LobbyEvents, BeginWithALessonWhenOneIsDue) {
  // A tutorial that claims the lobby and no other window, so the lobby has to give way to it.
  struct Teacher : NavigationSystemBase {
    bool isPlayingNavi() const override { return false; }
    int currnetNaviPID() const override { return -1; }
    int currentNaviStep() const override { return -1; }
    void StartTutorial(int, Action, Action) override {}
    bool ObserveChangeWindow(int winTag) override { return winTag == static_cast<int>(EWINDOW_TAG::LOBBY); }
    bool CheckWindowEvent(int) override { return false; }
    bool CheckInGameEvent(int, int, int) override { return false; }
    void ForceNextStep() override {}
  };
  LobbyPlayer player;
  Bring({});
  // In place before the lobby is linked, so that the lesson gets its turn before the greeting. The
  // system takes over the teacher.
  SceneObject::Create("Lessons").Add<EventCheckSystem>().Init(std::make_unique<Teacher>());
  player.Link();
  player.Wait(1);
  EXPECT_FALSE(player.Sees("Bubble")) << "somebody else has the word";
  EXPECT_TRUE(EventCheckSystem::instance()->CheckLobbyEvent(*WinLobbyTop::instance()));
  // The teacher would still claim the lobby, so the refusal has to come from the main lobby no
  // longer being in front.
  player.Link("");
  EXPECT_FALSE(EventCheckSystem::instance()->CheckLobbyEvent(*WinLobbyTop::instance())) << "he is elsewhere";
}

// The page opens while the menu is still sliding in. The attendance window must then stay away but
// not be lost: the next check brings it.
TEST(LobbyEvents, DoNotFollowWhoeverLeaves) {
  LobbyPlayer player(c_events + "<objectData guid='Page' path='window/page' type='WinOtherPage'/>");
  Bring({}, true);
  player.Link();
  WindowManager::OpenWindow<WinOtherPage>();
  player.Wait(2);  // the menu has slid in meanwhile
  EXPECT_TRUE(player.Sees("OtherPage"));
  EXPECT_FALSE(player.Sees("Other"));
  WinLobbyTop::CheckLobbyEvent();
  EXPECT_TRUE(player.Sees("Other"));
}

// This player is given no windows, so the attendance popup can't open, and the greeting must come
// all the same.
TEST(LobbyEvents, WhatHasNoWindowKeepsNothingElseWaiting) {
  LobbyPlayer player;
  Bring({}, true);
  player.Link();
  player.Wait(1);
  EXPECT_TRUE(player.Sees("Bubble"));
}

TEST(LobbyEvents, AreAskedForOnTheFirstVisitAndOnANewDay) {
  LobbyPlayer player;
  player.Link();
  player.Wait(1);
  EXPECT_THAT(player.server.Asked(), testing::HasSubstr("Attendance_List"));
  Bring({});
  // After this the list from Bring no longer counts: the next check asks the server again and
  // holds the greeting back.
  AlarmManager::SetAlarm(AlarmManager::BitOf(EALARM_ATTENDANCE), false);
  WinLobbyTop::CheckLobbyEvent();
  player.Step(3);
  EXPECT_THAT(player.server.Asked(), testing::HasSubstr("Attendance_List"));
  EXPECT_FALSE(player.Sees("Bubble"));
}

// The game never stays behind the wait screen.
TEST(LobbyEvents, WaitForBannersAsLongAsThereIsALobby) {
  LobbyPlayer player;
  Bring({});
  UserData_Banner::Create();
  UserData_Banner::Recv_Rpy_Login({TBanner_UserInfo()});
  // Without a download under way the wait screen would prove nothing, so the test stops here.
  ASSERT_TRUE(UserData_Banner::IsDonwloading());
  player.Link();
  player.Wait(1);
  EXPECT_TRUE(player.Sees("Wait"));
  EXPECT_FALSE(player.Sees("Bubble"));
  // The lobby goes while it is still waiting, and the wait screen has to go with it.
  WinLobbyTop::instance()->Owner().DestroyNow();
  player.Step(2);
  EXPECT_FALSE(player.Sees("Wait"));
  // Created by this test, so released by it.
  UserData_Banner::Release();
}

// The stage of his first battle is there before he has chosen one.
TEST(NationPicture, FollowsThePlayersChoice) {
  LobbyPlayer player;
  // Nation 0 means that none has been chosen yet.
  UserData_Account::Recv_Rpy_Country_Pick(0);
  player.Place("<Image name='Harbour' rect='fill' UINationPicture.path='Image/Background/country_BG_{0:D2}'/>");
  auto& harbour = player.Get<Image>("Harbour");
  EXPECT_FALSE(harbour.IsEnabled()) << "it would be white";
  // Off and on again, so that the picture looks up the nation anew. For 3 the path ends in 03, as
  // D2 fills up to two digits.
  harbour.Owner().SetActive(false);
  UserData_Account::Recv_Rpy_Country_Pick(3);
  harbour.Owner().SetActive(true);
  EXPECT_TRUE(harbour.IsEnabled());
  EXPECT_EQ(harbour.GetSprite(), ResourceLoader::Load<Sprite>("Image/Background/country_BG_03"));
}
