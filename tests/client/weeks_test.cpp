#include <gtest/gtest.h>

#include "client/CuriousPlayer.h"
#include "data/CardPackTables.h"
#include "data/DailyTables.h"
#include "framework/tutorial/NavigationSystemBase.h"
#include "model/content/UserData_Attendance.h"
#include "net/links/NetGS.h"
#include "net/protocol/GameProtocol.h"
#include "net/records/Battle.h"
#include "server/Answers.h"

namespace {
// As the server has it when he has chosen his first cards.
void BeginAnew(Member& member) {
  member.db.Do("UPDATE player SET step = ?, navigation = 0 WHERE no = ?", EMEMBER_CHECK_SUCCESS_CARD_PICK, member.no);
  Rpy_Card_Pick reply;
  Answer(member, Req_Card_Pick{.byCardPackPID = 1}, reply);
}

// GP that come on one day of a sheet.
int GiftOf(EATTENDANCE_TYPE track, int day) {
  const auto* sheet = MasterTable_Attendance::Find([=](const auto& row) { return row.track == track; });
  for (const auto& gift : sheet->gifts)
    if (gift.day == day && gift.pid == EITEM_PID_GP) return gift.qty;
  return 0;
}
}  // namespace

TEST(Newcomer, FindsHisWayThroughTheFirstWeek) {
  CuriousPlayer ann(BeginAnew);
  for (int day = 1; day <= 7; ++day) {
    SCOPED_TRACE(day);
    EXPECT_TRUE(ann.Play(300)) << "he isn't done yet";
    int days = 0;
    UserData_Attendance::GetAttendanceList(EATTENDANCE_NEW_USER, days);
    EXPECT_EQ(days, day);
    EXPECT_FALSE(UserData_Attendance::CanRecvNewUserAttendance());
    if (day < 7) ann.ComeBackTomorrow();
  }
  EXPECT_GT(UserData_Account::barqueLevel(), 2);
  EXPECT_FALSE(NavigationSystemBase::instance()->isPlayingNavi());
}

// He does his daily quests, and each day the reply to something else is lost.
TEST(Regular, GetsEachGiftOnceForFourWeeks) {
  using Replies = GameS2C::Common;
  constexpr int c_lost[] = {Replies::P_Rpy_Attendance_List, Replies::P_Rpy_All_Quest_Complete,
                            Replies::P_Rpy_Quest_Complete};
  constexpr int c_week = 7, c_weeks = 4, c_sumOfDay = 50;
  const auto doQuests = [](Member& member) {
    member.Report(eDeed::Won, EGAME_MAP_NORMAL_DUNGEON, 3);
    member.Report(eDeed::Fought, EGAME_MAP_ARENA);
    member.Report(eDeed::EnhancedCard);
    member.Report(eDeed::Summoned);
  };
  EachNoon clock;
  KnownPlayer ann([&](Member& member) {
    member.Report(eDeed::Attended, 0, c_week);
    doQuests(member);
  });
  // A lost reply is asked for again; he may have to say yes to it.
  const auto press = [&](const std::string& what) {
    GamePlayer& game = ann.Game();
    for (int tenths = 0; tenths < 600 && !(game.Sees(what) && game.CanPress(what)); ++tenths) {
      game.Wait(0.1);
      if (game.Sees("Message/First") && game.CanPress("Message/First")) game.Press("Message/First");
    }
    ann.Press(what);
  };
  int money = 0;
  for (int day = 1; day <= c_week * c_weeks; ++day) {
    SCOPED_TRACE(day);
    clock.NextDay();
    bool isLost = false;
    ann.ComeBack(doQuests, [&] {
      NetGS::instance()->netbase->Client().faultFor = [&, lost = c_lost[day % std::size(c_lost)]](uint16_t id) {
        return id == lost && !std::exchange(isLost, true) ? eMailFault::Drop : eMailFault::None;
      };
    });
    const int gifts = 1 + (day % 5 == 0);
    for (int i = 0; i < gifts; ++i) press("Gift/Done");
    press("Attendance/Done");
    press("AttendanceSpecial/Done");
    press("Buttons/Quests");
    press("Quests/TakeAll");
    press("Rewards/Done");
    press("Quests/SumTake");
    press("Gift/Done");
    EXPECT_FALSE(ann.Game().CanPress("Quests/TakeAll"));
    EXPECT_FALSE(ann.Game().CanPress("Quests/SumTake"));
    EXPECT_TRUE(isLost);
    money += GiftOf(EATTENDANCE_DAILY, day) + GiftOf(EATTENDANCE_ACCUMULATION, day) + c_sumOfDay;
    EXPECT_EQ(UserData_Account::MoneyGP_Total(), money);
  }
}
