#include "framework/base/TimeUtil.h"

#include <cmath>

#include "framework/base/TimeEventManager.h"
#include "util/Format.h"

DateTime TimeUtil::UNIXtoDateTime(int64_t seconds) {
  return DateTime(Clock::ToLocal(UNIXtoDateTimeNotLocal(seconds).ticks));
}

int64_t TimeUtil::DateTimetoUNIX(DateTime date) {
  return std::llrint(static_cast<double>((date - s_baseDateTime).ticks) / TimeSpan::c_second);  // halves to even
}

int64_t TimeUtil::DateTimeToUnixTimestamp(DateTime date) {
  return (DateTime(Clock::ToUtc(date.ticks)) - s_baseDateTime).ticks / TimeSpan::c_second;
}

int64_t TimeUtil::DateTimeToUnixTimestamp() {
  return (TimeEventManager::universalTime() - s_baseDateTime).ticks / TimeSpan::c_second;
}

int64_t TimeUtil::DataTimeToUnitTimeStamp(int AddDay, int AddHour, int AddMin, int AddSeconds) {
  return DateTimeToUnixTimestamp() + ((AddDay * int64_t{24} + AddHour) * 60 + AddMin) * 60 + AddSeconds;
}

DateTime TimeUtil::OnDeviceIn(TimeSpan span) {
  return DateTime(Clock::ToLocal(Clock::UtcNow() + span.ticks));
}

std::string TimeUtil::MakeTimeSpanString_HHMMSS(int h, int m, int s) {
  return Format("{0:D2}:{1:D2}:{2:D2}", h, m, s);
}
std::string TimeUtil::MakeTimeSpanString_HHMMSS(TimeSpan span) {
  return MakeTimeSpanString_HHMMSS(span.Days() * 24 + span.Hours(), span.Minutes(), span.Seconds());
}
std::string TimeUtil::MakeTimeSpanString_HHMM(TimeSpan span) {
  return Format("{0:D2}:{1:D2}", span.Days() * 24 + span.Hours(), span.Minutes());
}
std::string TimeUtil::MakeTimeSpanString_MMSS(TimeSpan span) {
  return Format("{0:D2}:{1:D2}", span.Hours() * 60 + span.Minutes(), span.Seconds());
}
std::string TimeUtil::MakeTimeSpanString_DD(int days, std::string_view dayLanguageText) {
  return Format("{0}{1}", days, dayLanguageText);
}
std::string TimeUtil::MakeTimeSpanString_DD(TimeSpan span, std::string_view dayLanguageText) {
  return MakeTimeSpanString_DD(span.Days(), dayLanguageText);
}
std::string TimeUtil::MakeTimeSpanString_DDHHMMSS(TimeSpan span, std::string_view dayLanguageText) {
  return MakeTimeSpanString_DD(span, dayLanguageText) + " " +
         MakeTimeSpanString_HHMMSS(span.Hours(), span.Minutes(), span.Seconds());
}
