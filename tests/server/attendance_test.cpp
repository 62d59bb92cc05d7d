/*
 * Lets a player come back day after day and checks that the server's attendance reply, the lobby
 * badge and the client's own model agree. Come() plays one day: it winds the clock on, asks for
 * the list, feeds the reply to UserData_Attendance and has Stamp() collect the gifts. The model is
 * reached through static calls, so a reply must be fed to it before Stamp() asks what can be
 * received.
 */
#include "data/DailyTables.h"
#include "model/content/UserData_Attendance.h"
#include "server/KnownAccount.h"
#include "server/LocalDay.h"

namespace {
class AttendanceTest : public AccountTest {
 protected:
  // Stamp() goes through the tracks in this order and stamped keeps it, which is why a test may
  // expect the daily track at stamped[0].
  static constexpr EATTENDANCE_TYPE c_inOrder[] = {EATTENDANCE_NEW_USER, EATTENDANCE_DAILY, EATTENDANCE_ACCUMULATION,
                                                   EATTENDANCE_SPECIAL_DAILY, EATTENDANCE_SPECIAL_ACCUMULATION};

  bool HasBadge() {
    caller.Ask(Req_C2S_Sync{});
    return IsUp();
  }
  // Alarms count from 1, so alarm n is bit n - 1. The header is that of the last reply, hence the
  // Sync in HasBadge().
  bool IsUp() const { return caller.header.iAlarm & 1 << (EALARM_ATTENDANCE - 1); }

  // As the lobby does it: one popup after the other hands its gifts on.
  void Come() {
    day.WindOnTo(12);
    EXPECT_TRUE(HasBadge());
    reply = caller.Ask(Req_Attendance_List{});
    EXPECT_FALSE(IsUp()) << "or the player would be sent out again";
    UserData_Attendance::Recv_Rpy_Attention_List(reply);
    Stamp();
    ExpectToKnowWhatTheServerHas(*this);
  }
  void Stamp() {
    stamped.clear();
    for (const auto track : c_inOrder) {
      int today = 0;
      const auto days = UserData_Attendance::GetAttendanceList(track, today);
      if (!UserData_Attendance::CanRecv(track)) continue;
      EXPECT_EQ(std::ranges::count(days, today, &TAttendance_Info::iDay), 1) << "no cell for " << track;
      stamped.push_back(track);
      UserData_Attendance::RecvAttendanceReward(track);
    }
  }

  LocalDay day{time};
  Rpy_Attendance_List reply;
  std::vector<EATTENDANCE_TYPE> stamped;
};
}  // namespace

TEST_F(AttendanceTest, FirstComesTheNewPlayersWeekThenEachDayHasItsGift) {
  ReadLists();
  for (int i = 1; i <= 7; ++i) {
    Come();
    EXPECT_EQ(reply.byDayofNewUserAttendance, i);
    EXPECT_THAT(stamped, testing::ElementsAre(EATTENDANCE_NEW_USER));
  }
  // The daily track starts again after 28 visits while the accumulated count runs on: visit 29 is
  // day 1 again, visit 80 is day 24. Every fifth visit stamps a second track.
  for (int i = 1; i <= 80; ++i) {
    Come();
    EXPECT_EQ(reply.byDayofDailyAttendance, (i - 1) % 28 + 1);
    EXPECT_EQ(reply.iDayofAccumulationAttendance, i);
    ASSERT_FALSE(stamped.empty());
    EXPECT_EQ(stamped[0], EATTENDANCE_DAILY);
    EXPECT_EQ(stamped.size(), i % 5 ? 1u : 2u);
  }
}

TEST_F(AttendanceTest, ADaysGiftComesOnceAlsoWhenItsReplyWasLost) {
  day.WindOnTo(12);
  const auto first = caller.Ask(Req_Attendance_List{});
  const int had = Ann().Have(EITEM_PID_PP);
  EXPECT_GT(had, 0);
  caller.heard = {};
  caller.Say(Req_Attendance_List{});
  EXPECT_EQ(caller.heard.Find<Rpy_Attendance_List>()->lst_newuser_attendance_reward.size(), 1u) << "it is still shown";
  const auto second = caller.Ask(Req_Attendance_List{});
  EXPECT_TRUE(second.lst_newuser_attendance_reward.empty());
  EXPECT_EQ(second.byDayofNewUserAttendance, first.byDayofNewUserAttendance);
  EXPECT_EQ(Ann().Have(EITEM_PID_PP), had);
}

TEST_F(AttendanceTest, APassLastsForTwentyEightDaysOnWhichItsOwnerComes) {
  ReadLists();
  for (int i = 1; i <= 10; ++i) Come();
  EXPECT_EQ(caller.Ask(Req_Attendance_Special_Buy{}).byRet, ECOMMON_RESULT_NOT_ENOUGH_GP);
  for (int round = 0; round < 2; ++round) {
    EXPECT_FALSE(reply.bySpecialLogin);
    Ann().Give(EITEM_PID_GP, 3000);
    ReadLists();
    UserData_Attendance::Recv_Rpy_Attention_List(caller.Ask(Req_Attendance_List{}));
    const auto bought = caller.Ask(Req_Attendance_Special_Buy{});
    UserData_Account::Recv_Rpy_Attendance_Special_Buy(bought);
    UserData_Attendance::Recv_Rpy_Attendance_Special_Buy(bought);
    EXPECT_TRUE(bought.bySpecialLogin);
    EXPECT_EQ(bought.byDayofSpecialDailyAttendanceCount, 1);
    // Stamp() and not Come(), since the pass already counts on the day it is bought and Come()
    // would wind on to the next.
    Stamp();
    EXPECT_THAT(stamped, testing::Contains(EATTENDANCE_SPECIAL_DAILY));
    ExpectToKnowWhatTheServerHas(*this);
    EXPECT_EQ(caller.Ask(Req_Attendance_Special_Buy{}).byRet, ESHOP_RESULT_OVER_PURCHASE_CNT);
    // The purchase was day 1, so 27 more visits use the pass up and the visit after them finds it
    // gone. The special accumulation outlives the pass: the second round ends at 28 + 28 = 56.
    for (int i = 2; i <= 28; ++i) {
      Come();
      EXPECT_TRUE(reply.bySpecialLogin);
      EXPECT_EQ(reply.byDayofSpecialDailyAttendanceCount, i);
      EXPECT_EQ(reply.iDayofSpecialAccumulationAttendance, round * 28 + i);
      EXPECT_THAT(stamped, testing::Contains(EATTENDANCE_SPECIAL_DAILY));
    }
    Come();
    EXPECT_THAT(stamped, testing::Not(testing::Contains(EATTENDANCE_SPECIAL_DAILY)));
  }
}
