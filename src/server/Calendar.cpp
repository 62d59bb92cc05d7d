#include "server/Calendar.h"

#include "framework/base/TimeUtil.h"

DateTime Calendar::At(int64_t now) {
  return TimeUtil::UNIXtoDateTime(now);
}

int64_t Calendar::EndOf(ESHOP_UPDATE_CYCLE cycle, int64_t now) {
  const DateTime::Fields today = At(now).Split();
  DateTime::Fields start{.year = today.year, .month = today.month, .day = today.day};
  int days = 1;
  if (cycle == ENONE_UPDATE) return 0;
  if (cycle == EWEEK) days = 7 - (today.weekday + 6) % 7;  // weeks begin on Monday
  if (cycle == EMONTH) {
    start.day = 1;
    start.year += today.month / 12;
    start.month = today.month % 12 + 1;
    days = 0;
  }
  return TimeUtil::DateTimeToUnixTimestamp(DateTime::From(start).value_or(DateTime()) + TimeSpan::FromDays(days));
}
