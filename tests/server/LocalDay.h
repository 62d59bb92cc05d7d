#pragma once

#include "server/ServerTime.h"
#include "util/Clock.h"
#include "util/DateTime.h"

// A test decides how late it is on the server's wall.
class LocalDay {
 public:
  explicit LocalDay(ServerTime& time) : m_time(time) {}

  // To when it is this hour next; a whole day when it is that now.
  void WindOnTo(int hour) {
    const int64_t clock = m_time.Now() % c_day;
    m_time.WindOn(hour * int64_t{3600} - clock + (hour * 3600 > clock ? 0 : c_day));
  }
  // To noon of that day; Sunday is 0.
  void WindOnToWeekday(int weekday) {
    do WindOnTo(12);
    while (Today().weekday != weekday);
  }
  void WindOnToFirstMonday() {
    do WindOnToWeekday(1);
    while (Today().day > 7);
  }

 private:
  DateTime::Fields Today() const {
    return DateTime(Clock::c_unixEpoch + m_time.Now() * Clock::c_ticksPerSecond).Split();
  }

  static constexpr int64_t c_day = 86400;
  ServerTime& m_time;
};
