/*
 * Checks which notifications the game leaves with the device, at what second and under which id.
 * The clock is replaced by the fixture's own count of seconds, so every expected time can be
 * worked out from noon. A test signs somebody in, sends through NotificationContext and reads the
 * device's list with Planned(). Start() puts a new service in place of the old one, which shows
 * what is kept on disk for a player and what is taken back when the game runs again.
 */
#include <gmock/gmock.h>

#include "app/notices/BarqueNotification.h"
#include "framework/base/TimeEventManager.h"
#include "model/account/UserData_Account.h"
#include "model/tournaments/UserData_TournamentInfo.h"
#include "net/records/Login.h"
#include "platform/assets/Preferences.h"
#include "support/AccountPlayer.h"
#include "support/ExpectedExceptions.h"
#include "support/TimeZone.h"
#include "util/Files.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
using eTime = BarqueNotification::NotificationTimeType;
using eContent = BarqueNotification::NotificationContentType;

constexpr int64_t c_noon = 1'514'808'000;  // 2018-01-01 12:00
constexpr int c_minute = 60, c_hour = 3600;

// One whose device tells him what happens while the game is closed. He lives where clocks show universal time.
class Notifications : public testing::Test {
 protected:
  Notifications() {
    // The first function gives the time in ticks and the second the distance from universal time,
    // here none. The first one holds on to this fixture, so the destructor has to take it out
    // again before the next test reads the clock.
    Clock::Replace([this] { return Clock::c_unixEpoch + now * Clock::c_ticksPerSecond; },
                   [](int64_t) { return int64_t{0}; });
    SceneObject::Create("clock").Add<TimeEventManager>();
    SignIn(12);
    Start();
  }
  ~Notifications() override { Clock::Replace({}); }

  static void SignIn(int64_t userNo) { UserData_Account::Recv_Rpy_GS_Login({.lUserNo = userNo}); }
  // Stands for a new run of the game. The old service is destroyed at once, so that two never live
  // side by side, and the device keeps its notifications as a real one would. Somebody should be
  // signed in before, because the stored list belongs to a player.
  void Start() {
    if (service) service->Owner().DestroyNow();
    service = &SceneObject::Create("notifications").Add<BarqueNotification>();
    SetTime(now);
  }
  // The device's clock and the server's are moved together, since times are counted from both. The
  // frame afterwards lets the service store its list, which the tests that start again depend on.
  void SetTime(int64_t seconds) {
    now = seconds;
    TimeEventManager::SetServerTime(now, false);
    player.Step();  // and all that happened is written
  }

  // "3: 14:05:00 It begins", in the order of their ids.
  std::vector<std::string> Planned() const {
    std::vector<std::string> all;
    // The ids come from the map in ascending order, so the expected lists depend on the id and not
    // on the time.
    for (const auto& [id, each] : player.device.notifications)
      all.push_back(Format("{0}: {1:dd HH:mm:ss} {2}", id, each.fireTime, each.text));
    return all;
  }

  int64_t now = c_noon;
  Preferences preferences;
  AccountPlayer player{{{"User_Level_Table.csv", "PID,expBegin,expNext,Force,BP,WP\n1,0,100,20,5,5"},
                        {"Text_Table.csv",
                         "PID,text\nPUSH10000,Game\nPUSH10001,force\nPUSH10002,power\nPUSH10003,war power\nPUSH10004,"
                         "start\nPUSH10005,end\nPUSH10006,base\nPUSH10007,first\nPUSH10008,match\nPUSH10009,deck\n"
                         "PUSH10010,over"}}};
  Ref<BarqueNotification> service;
};

// It is enough that one exists: while it does, the player counts as being on the war map.
struct OnMap : WarContext {
  bool IsOnMap() const override { return true; }
};

// The second of three rounds, whose parts take ten minutes, twenty and half an hour.
UserData_TournamentInfo Tournament(ETOURNAMENT_STATE state, int64_t endsIn = c_minute) {
  UserData_TournamentInfo info({.lTournamentUID = 7});
  info.State = state;
  info.TargetTime = TimeUtil::DateTimeToUnixTimestamp() + endsIn;
  info.CurRound = 2;
  info.MaxRound = 3;
  info.PushMatchingTimeMin = 10;
  info.PushReadyTimeMin = 20;
  info.PushBattleTimeMin = 30;
  return info;
}
}  // namespace

TEST_F(Notifications, TellWhenStrengthIsBackWhileThePlayerIsAway) {
  // Force lacks one point of 20, which comes in 40 seconds, so it is full at 12:00:40. Battle
  // power is full at 5 already and nothing is planned for it, which leaves id 1 out.
  UserData_Account::Recv_Rpy_GS_Login({.lUserNo = 12,
                                       .iForce = 19,
                                       .lForceRemainTime = 40,
                                       .iBattlePower = 5,
                                       .iWarPower = 3,
                                       .lWarPowerRemainTime = 90});
  // Two points of war power are lacking: the first comes after the 90 seconds that are left, the
  // second takes a whole refill.
  const int64_t warPowerFull = 90 + CBDefine::WARPOWER_REFILL_TIME;
  BarqueNotification::SendContentsStaminaMaxNotification();
  EXPECT_THAT(Planned(), ElementsAre("0: 01 12:00:40 force", Format("2: {0:dd HH:mm:ss} war power",
                                                                    TimeUtil::UNIXtoDateTime(now + warPowerFull))));
  EXPECT_EQ(player.device.notifications[0].title, "Game");
  EXPECT_TRUE(player.device.channels.contains(player.device.notifications[0].channel));

  Start();  // the game runs again
  EXPECT_THAT(Planned(), IsEmpty());
}

// Two hours after half past one it is half past four.
TEST_F(Notifications, KeepTheirTimeWhenClocksArePutForward) {
  // It has to live as long as the test, and the clock below is replaced without a second function,
  // so that the distance from universal time comes from this zone.
  const TimeZone zone;
  Clock::Replace([this] { return Clock::c_unixEpoch + now * Clock::c_ticksPerSecond; });
  SetTime(1'806'193'800);
  UserData_Account::Recv_Rpy_GS_Login(
      {.lUserNo = 12, .iForce = 19, .lForceRemainTime = 2 * c_hour, .iBattlePower = 5, .iWarPower = 5});
  BarqueNotification::SendContentsStaminaMaxNotification();
  NotificationContext::Current().SendWarNotification(
      {.state = 2, .remainTime = 2 * c_hour, .endTime = "2027-03-28 01:55:00"});
  // The end is told ten minutes after endTime. Here 01:55 and ten minutes would be 02:05, an hour
  // that the clocks leap over, so it reads 03:05.
  EXPECT_THAT(Planned(), ElementsAre("0: 28 04:30:00 force", "3000: 28 04:30:00 start", "4000: 28 03:05:00 end"));
}

TEST_F(Notifications, ComeOnlyWhenThePlayerWantsThem) {
  // Tells whether a war that starts in so many seconds is announced. The device's list is emptied
  // first, so that an earlier answer doesn't count, and an endTime that is no date keeps the
  // notification of the end out of it.
  const auto planned = [&](int64_t time, int64_t in) {
    SetTime(time);
    player.device.notifications.clear();
    NotificationContext::Current().SendWarNotification({.state = 2, .remainTime = in, .endTime = "never"});
    return !Planned().empty();
  };
  // Night begins at 20:00 sharp: 19:59:59 still comes with the night switched off, 20:00:00
  // doesn't. At the other end 07:59:59 still belongs to the night.
  const int64_t evening = c_noon + 8 * c_hour;
  EXPECT_TRUE(planned(c_noon, 9 * c_hour));
  EXPECT_FALSE(planned(c_noon, 0)) << "it is past";

  BarqueNotification::SetActiveNotification(eTime::NIGHT, false);
  EXPECT_TRUE(planned(c_noon, 8 * c_hour - 1));
  EXPECT_FALSE(planned(c_noon, 8 * c_hour)) << "it would wake him";
  EXPECT_FALSE(planned(evening, c_hour));

  BarqueNotification::SetActiveNotification(eTime::NIGHT, true);
  BarqueNotification::SetActiveNotification(eTime::DAYTIME, false);
  EXPECT_FALSE(planned(c_noon, c_hour));
  EXPECT_TRUE(planned(evening, 12 * c_hour - 1));

  BarqueNotification::SetActiveNotification(eContent::JOINED_WAR_START, false);
  EXPECT_FALSE(planned(evening, c_hour));
  // The switches belong to an account, so the one that was just turned off doesn't hold for the
  // next player.
  SignIn(13);
  UserData_Account::Create("another");
  EXPECT_TRUE(planned(evening, c_hour)) << "others want what they want";
}

TEST_F(Notifications, TellOfWars) {
  NotificationContext& notifications = NotificationContext::Current();
  // The type is added to the id: type 1 gets 3001 for its start and 4001 for its end. State 5
  // below plans just the end, and state 6 nothing, or 4000 would show the fifth of January.
  notifications.SendWarNotification({.type = 1, .state = 2, .remainTime = c_hour, .endTime = "2018-01-02 10:00:00"});
  notifications.SendWarNotification({.type = 0, .state = 5, .remainTime = c_hour, .endTime = "2018-01-01 22:00:00"});
  notifications.SendWarNotification({.type = 0, .state = 6, .remainTime = c_hour, .endTime = "2018-01-05 10:00:00"});
  // Nothing comes of this one, because the player isn't on the map yet.
  notifications.SendWarBaseBattleNotification(60);
  EXPECT_THAT(Planned(), ElementsAre("3001: 01 13:00:00 start", "4000: 01 22:10:00 end", "4001: 02 10:10:00 end"));

  const OnMap war;
  // The notification comes three minutes after the given seconds, so 60 makes 12:04:00. There are
  // ten ids, from 5000 to 5009: the tenth call takes 5009 for 12:04:09 and the eleventh overwrites
  // it with 12:04:10.
  for (int i = 0; i < 11; ++i) notifications.SendWarBaseBattleNotification(60 + i);
  EXPECT_EQ(player.device.notifications.size(), 3 + 10U);
  EXPECT_EQ(Planned()[3], "5000: 01 12:04:00 base");
  EXPECT_EQ(Planned()[12], "5009: 01 12:04:10 base") << "the last one gives way";

  // Switching something off also takes back what is planned already: the bases go by their
  // content, and the end at 22:10 by its hour.
  BarqueNotification::SetActiveNotification(eContent::JOINED_WAR_BASE_BATTLE_END, false);
  BarqueNotification::SetActiveNotification(eTime::NIGHT, false);
  EXPECT_THAT(Planned(), ElementsAre("3001: 01 13:00:00 start", "4001: 02 10:10:00 end"));
}

TEST_F(Notifications, TellHowATournamentGoesOn) {
  // Everything comes two seconds before its moment. In the first case joining ends at 12:01 and
  // matching ten minutes later, which gives 12:10:58. Rounds 2 and 3 take an hour each, so all is
  // over at 14:01, told at 14:00:58. Who has lost hears of the end only, and in the last round no
  // further match is announced.
  const struct {
    ETOURNAMENT_STATE state;
    ETOURNAMENT_READY_STATE ready;
    int round;
    std::vector<std::string> planned;
  } cases[] = {
      {ETOURNAMNET_STATE_JOIN, ETOURNAMENT_DO_NOT_READY, 2, {"12:10:58 match", "12:25:58 deck", "14:00:58 over"}},
      {ETOURNAMNET_STATE_JOIN, ETOURNAMENT_DO_NOT_READY, 1, {"12:10:58 first", "12:25:58 deck"}},
      {ETOURNAMNET_STATE_MATCHING, ETOURNAMENT_DO_NOT_READY, 2, {"12:00:58 match", "12:15:58 deck", "13:50:58 over"}},
      {ETOURNAMENT_STATE_READY, ETOURNAMNET_READY, 2, {"12:40:58 match", "13:30:58 over"}},
      {ETOURNAMENT_STATE_READY, ETOURNAMENT_DO_NOT_READY, 2, {"13:30:58 over"}},
      {ETOURNAMNET_STATE_BATTLE, ETOURNAMENT_DO_NOT_READY, 2, {"12:10:58 match", "12:25:58 deck", "13:00:58 over"}},
      {ETOURNAMNET_STATE_BATTLE, ETOURNAMNET_READY, 3, {"12:00:58 over"}},
      {ETOURNAMNET_STATE_BATTLE, ETOURNAMNET_LOSE, 2, {"13:00:58 over"}},
      {ETOURNAMNET_STATE_RESULT_MAINTAIN, ETOURNAMENT_DO_NOT_READY, 2, {}}};
  NotificationContext& notifications = NotificationContext::Current();
  for (const auto& [state, ready, round, planned] : cases) {
    UserData_TournamentInfo info = Tournament(state);
    info.ReadyState = ready;
    info.CurRound = static_cast<uint8_t>(round);
    notifications.SendTournamentMatchFinishNotification(info);
    notifications.SendTournamentDeckNoRegistNotification(info);
    notifications.SendTournamentEndNotification(info);
    std::vector<std::string> told;
    // Cuts off the id and the day: in "10000: 01 12:10:58 match" the first blank is at 6, and the
    // time begins at 10.
    for (const std::string& each : Planned()) told.push_back(each.substr(each.find(' ') + 4));
    EXPECT_EQ(told, planned) << state << " " << round;
    // Takes back all three kinds at once, so that the next case begins with an empty device.
    notifications.CancelTournamentNotification(info);
    EXPECT_THAT(Planned(), IsEmpty());
  }

  // Five minutes into the time for choosing a deck, when that has not come yet.
  notifications.SendTournamentDeckNoRegistNotification(Tournament(ETOURNAMENT_STATE_READY, 18 * c_minute));
  // The twenty minutes end at 12:18, so they began at 11:58. Five minutes later it is 12:03, less
  // the two seconds.
  EXPECT_THAT(Planned(), ElementsAre("10000: 01 12:02:58 deck"));
}

TEST_F(Notifications, OfTournamentsAreKnownAfterAStart) {
  NotificationContext& notifications = NotificationContext::Current();
  const auto send = [&](int64_t uid, int64_t endsIn) {
    UserData_TournamentInfo info = Tournament(ETOURNAMNET_STATE_MATCHING, endsIn);
    info.UID = uid;
    // The context is asked for anew at each call, because Start() replaces the service in between.
    NotificationContext::Current().SendTournamentMatchFinishNotification(info);
  };
  // Two seconds are added to the ten minutes to make up for those that are taken off, so the times
  // come out round.
  send(1, 602);
  send(2, 1202);
  EXPECT_THAT(Planned(), ElementsAre("10000: 01 12:10:00 match", "10001: 01 12:20:00 match"));
  // Cancelling goes by the tournament's UID, so the second one stays, and stays under its id.
  notifications.CancelTournamentNotification([] {
    UserData_TournamentInfo info = Tournament(ETOURNAMNET_STATE_MATCHING);
    info.UID = 1;
    return info;
  }());

  Start();
  send(2, 1202);  // known
  send(2, 902);   // earlier than what is known
  EXPECT_THAT(Planned(), ElementsAre("10001: 01 12:20:00 match"));
  // The new time takes the lowest free id, 10000, and the old entry under 10001 is removed, so one
  // tournament never rings twice.
  send(2, 1802);
  EXPECT_THAT(Planned(), ElementsAre("10000: 01 12:30:00 match")) << "the later one takes its place, wherever it is";

  // Another player of this device doesn't take away what the first one waits for, nor does a game without a player.
  Start();
  SignIn(13);
  // Player 13 has a list of his own in which tournament 2 is unknown, so even this earlier time is
  // accepted. It gets 10001, since 10000 is still in use on the device.
  send(2, 302);
  EXPECT_THAT(Planned(), ElementsAre("10000: 01 12:30:00 match", "10001: 01 12:05:00 match"));
  SignIn(0);
  send(3, 302);
  EXPECT_EQ(Planned().size(), 2U);

  SignIn(12);
  BarqueNotification::SetActiveNotification(eContent::JOINED_TOURNAMENT_MATCH_FINISH, false);
  EXPECT_THAT(Planned(), ElementsAre("10001: 01 12:05:00 match"));
  BarqueNotification::SetActiveNotification(eContent::JOINED_TOURNAMENT_MATCH_FINISH, true);
  // The time is the same as before. If the list still held it, it would pass for known and nothing
  // would be planned.
  send(2, 1802);
  EXPECT_EQ(Planned()[0], "10000: 01 12:30:00 match") << "what was taken back can be planned again";
}

TEST_F(Notifications, SurviveADamagedList) {
  size_t planned = 0;
  for (const char* text : {"", "{", R"({"m_lstNotification":[{"notificationID":-5,"fireTime":"soon"}]})"}) {
    // Lets the service write what it has to write first, or it could overwrite the damaged file
    // before the new start reads it.
    player.Step();
    ::Files::Replace(player.device.folder / "Notify/12_NoticationData.json", std::string_view(text));
    const ExpectedExceptions expected;
    Start();
    NotificationContext::Current().SendTournamentMatchFinishNotification(Tournament(ETOURNAMNET_STATE_MATCHING));
    // Each start forgets the list but not what the device holds, so the same tournament is planned
    // once more under a further id and the number grows by one.
    EXPECT_EQ(Planned().size(), ++planned) << text;
  }
}
