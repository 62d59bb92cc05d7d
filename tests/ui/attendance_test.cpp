/*
 * Feeds attendance replies into the account data, opens the popups over a lobby player and
 * compares what then shows, what money he has and what the server was asked. Where a test uses a
 * reply, it goes in before the player is linked or the window opened, because the window is
 * expected to show what has arrived by then. The sheets in those replies are built by one helper,
 * which decides how many days count as taken.
 */
#include <gmock/gmock.h>

#include "framework/lists/UIScrollCell.h"
#include "framework/windows/NamedWindows.h"
#include "net/records/Event.h"
#include "ui/LobbyPlayer.h"

namespace {
const std::string c_attendanceWindows =
    "<objectData guid='1' path='window/attendance' type='WinAttendancePopup'/>"
    "<objectData guid='2' path='window/attendance-special' type='WinAttendanceSpecialPopup'/>"
    "<objectData guid='3' path='window/attendance-pass' type='WinAttendanceSpecialPurchasePopup'/>"
    "<objectData guid='4' path='window/first-week' type='WinNewUserAttendancePopup'/>"
    "<objectData guid='5' path='window/purchase' type='WinShopPurchaseResultPopup'/>"
    "<objectData guid='6' path='window/gift' type='WinAttendanceRewardPopup'/>";

constexpr int c_coins = 700;

// Days are numbered from 1, and those up to taken are marked as received: with count 28 and taken
// 1, day 1 has been fetched and 27 are left. With taken equal to count nothing is left to fetch.
std::vector<TAttendance_Info> Days(EATTENDANCE_TYPE track, int count, int taken) {
  std::vector<TAttendance_Info> days;
  for (int day = 1; day <= count; ++day)
    days.push_back({.byAttendanceType = static_cast<uint8_t>(track),
                    .iDay = day,
                    .byRecv = day <= taken,
                    .tReward = {.iReward_PID = EITEM_PID_PP, .iReward_Cnt = c_coins}});
  return days;
}
// iReward_Cnt is the total after the gift and iReward_DeltaCnt the gift alone, so a reply that
// carries this twice still ends at 13,000 and not at 26,000.
const std::vector<TReward> c_gift{{.iReward_PID = EITEM_PID_PP, .iReward_Cnt = 13'000, .iReward_DeltaCnt = c_coins}};
}  // namespace

// Nothing can be stamped, and the lobby doesn't send him back again and again.
TEST(Attendance, GiftsWhoseDayIsNotOnTheSheetAreGivenAllTheSame) {
  LobbyPlayer player(c_attendanceWindows);
  UserData_Attendance::Recv_Rpy_Attention_List({.byDayofNewUserAttendance = 7,
                                                .byDayofDailyAttendance = 40,
                                                .iDayofAccumulationAttendance = 40,
                                                .lst_attendance = Days(EATTENDANCE_DAILY, 5, 5),
                                                .lst_daily_attendance_reward = c_gift,
                                                .lst_accumulation_attendance_reward = c_gift});
  player.Link();
  player.Wait(2);
  EXPECT_TRUE(player.Sees("Attendance"));
  EXPECT_FALSE(player.Sees("Gift"));
  EXPECT_EQ(UserData_Account::MoneyPP(), 13'000);
  for (const char* window : {"Attendance", "AttendanceSpecial"}) {
    player.Press(std::string(window) + "/Done");
    player.Wait(1);
    EXPECT_FALSE(player.Sees(window));
  }
  EXPECT_TRUE(player.Sees("Bubble"));
}

// Whoever plays on past midnight hears of his days once more. On the last day of a sheet another one begins.
TEST(Attendance, TheNewestSheetIsShown) {
  LobbyPlayer player(c_attendanceWindows);
  const auto come = [](int day) {
    UserData_Attendance::Recv_Rpy_Attention_List({.byDayofNewUserAttendance = 7,
                                                  .byDayofDailyAttendance = static_cast<uint8_t>(day),
                                                  .lst_attendance = Days(EATTENDANCE_DAILY, 28, day)});
  };
  // The window is opened again for each count, so that it has to fill its cells from the newest
  // reply. Stamps left over from the sheet before would give 28 instead of 1.
  const auto stamps = [&] {
    NamedWindows::Open("WinAttendancePopup");
    player.Wait(1);
    return std::ranges::count_if(player.Find("Month").FindAllInChildren<UIScrollCell>(), [](const UIScrollCell* day) {
      return day->Owner().FindInside("Stamped")->IsActive();
    });
  };
  come(28);
  EXPECT_EQ(stamps(), 28);
  come(1);
  EXPECT_EQ(stamps(), 1);
}

TEST(Attendance, APassIsBoughtByWhoCanPayForIt) {
  // One coin short of the price, then exactly the price: the request may go out at 3000 but not at
  // 2999.
  for (const int money : {2999, 3000}) {
    SCOPED_TRACE(money);
    LobbyPlayer player(c_attendanceWindows, {.lUserNo = 12, .iNormalGP = money, .byCountry = 2});
    NamedWindows::Open("WinAttendanceSpecialPurchasePopup");
    player.Wait(1);
    player.Press("AttendancePass/Buy");
    player.Wait(0.5);
    const bool isAsked = player.server.Asked().find("Attendance_Special_Buy") != std::string::npos;
    EXPECT_EQ(isAsked, money >= 3000);
    EXPECT_EQ(player.Sees("Purchase/Short"), money < 3000) << "he reads what is missing";
  }
}
