/*
 * Turns moments into day numbers and back, and finds where weeks, months and four-week turns
 * begin, by plain arithmetic on the day number.
 */
#include "server/Days.h"

#include <chrono>

#include "framework/base/TimeUtil.h"

using std::chrono::days, std::chrono::months, std::chrono::sys_days, std::chrono::year_month_day;

namespace {
constexpr int c_week = 7;
constexpr int c_firstMonday = 4;  // 1970 began on a Thursday

int FirstOfMonth(int day, months later) {
  const year_month_day date{sys_days{days{day}}};
  // Months are added to the 1st, which exists in every month, and December runs over into the next
  // year.
  return sys_days{date.year() / date.month() / 1 + later}.time_since_epoch().count();
}
}  // namespace

int Days::Of(int64_t moment) {
  return TimeUtil::UNIXSecToDay(moment).Days();
}

int64_t Days::BeginOf(int day) {
  return TimeUtil::DateTimeToUnixTimestamp(TimeUtil::s_baseDateTime + TimeSpan::FromDays(day));
}

int Days::FirstOf(ESHOP_UPDATE_CYCLE cycle, int day) {
  switch (cycle) {
    case ENONE_UPDATE:
      return 0;
    case EDAY:
      return day;
    case EWEEK:
      // Day 10 is a Sunday: (10 - 4) % 7 is 6, so its week began on day 4.
      return day - (day - c_firstMonday) % c_week;
    case EMONTH:
      return FirstOfMonth(day, months(0));
  }
  return 0;
}

std::optional<int> Days::Began(int firstDay, int days, int today) {
  constexpr int c_turn = 4 * c_week;
  // With firstDay 7, three days and today 40, 57 % 28 gives 1 day passed, so it began on day 39.
  const int passed = (today - c_firstMonday - firstDay + c_turn) % c_turn;
  if (passed >= days) return std::nullopt;
  return today - passed;
}

int Days::FirstAfter(ESHOP_UPDATE_CYCLE cycle, int day) {
  switch (cycle) {
    case ENONE_UPDATE:
      return 0;
    case EDAY:
      return day + 1;
    case EWEEK:
      return FirstOf(EWEEK, day) + c_week;
    case EMONTH:
      return FirstOfMonth(day, months(1));
  }
  return 0;
}
