#pragma once

#include <string>
#include <string_view>

#include "util/Clock.h"
#include "util/TimeSpan.h"

// Servers count seconds since the start of 1970 in universal time; players read dates and countdowns in their own.
// "Now" is the server's clock.
class TimeUtil {
 public:
  static constexpr DateTime s_baseDateTime{Clock::c_unixEpoch};

  static DateTime UNIXtoDateTime(int64_t seconds);  // local
  static DateTime UNIXtoDateTimeNotLocal(int64_t seconds) { return s_baseDateTime + TimeSpan::FromSeconds(seconds); }
  static TimeSpan UNIXSecToDay(int64_t seconds) { return UNIXtoDateTime(seconds) - s_baseDateTime; }
  static int64_t DateTimetoUNIX(DateTime date);           // without a change of zones
  static int64_t DateTimeToUnixTimestamp(DateTime date);  // from a local date
  static int64_t DateTimeToUnixTimestamp();
  static int64_t DataTimeToUnitTimeStamp(int AddDay, int AddHour, int AddMin, int AddSeconds);  // from now

  // What the device's clock will show then.
  static DateTime OnDeviceIn(TimeSpan span);

  static int64_t GetDiffSeconds(int64_t sec1, int64_t sec2) { return sec1 - sec2; }
  static int64_t GetDiffHours(int64_t sec1, int64_t sec2) { return (sec1 - sec2) / 3600; }
  static int64_t GetDiffSecondsFromCurrTime(int64_t sec) { return DateTimeToUnixTimestamp() - sec; }
  static int64_t GetDiffHoursFromCurrTime(int64_t sec) { return GetDiffSecondsFromCurrTime(sec) / 3600; }

  // Days count as hours, except where they have their own place.
  static std::string MakeTimeSpanString_HHMMSS(int h, int m, int s);
  static std::string MakeTimeSpanString_HHMMSS(TimeSpan span);
  static std::string MakeTimeSpanString_HHMM(TimeSpan span);
  static std::string MakeTimeSpanString_MMSS(TimeSpan span);  // whole days are left out
  static std::string MakeTimeSpanString_DD(int days, std::string_view dayLanguageText);
  static std::string MakeTimeSpanString_DD(TimeSpan span, std::string_view dayLanguageText);
  static std::string MakeTimeSpanString_DDHHMMSS(TimeSpan span, std::string_view dayLanguageText);
};
