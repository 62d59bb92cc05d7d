/*
 * Represents a signed length of time as a tick count, splits it into whole days, hours, minutes
 * and seconds, and links it to DateTime, whose differences it holds.
 */
#pragma once

#include <compare>
#include <cstdint>

#include "util/DateTime.h"

// A length of time in 100 ns ticks. Its parts all have its sign.
struct TimeSpan {
  static constexpr int64_t c_second = 10'000'000;

  int64_t ticks = 0;

  static constexpr TimeSpan FromSeconds(int64_t seconds) { return {seconds * c_second}; }
  static constexpr TimeSpan FromDays(int64_t days) { return FromSeconds(days * 86400); }

  // Days is the whole count; the other parts are remainders. Division drops fractions towards
  // zero, so 25 hours are 1 day and 1 hour, and -90 seconds are -1 minute and -30 seconds.
  constexpr int Days() const { return static_cast<int>(ticks / c_second / 86400); }
  constexpr int Hours() const { return static_cast<int>(ticks / c_second / 3600 % 24); }
  constexpr int Minutes() const { return static_cast<int>(ticks / c_second / 60 % 60); }
  constexpr int Seconds() const { return static_cast<int>(ticks / c_second % 60); }

  friend constexpr TimeSpan operator+(TimeSpan a, TimeSpan b) { return {a.ticks + b.ticks}; }
  friend constexpr TimeSpan operator-(TimeSpan a, TimeSpan b) { return {a.ticks - b.ticks}; }
  friend constexpr auto operator<=>(TimeSpan, TimeSpan) = default;
};

constexpr TimeSpan operator-(DateTime a, DateTime b) {
  return {a.ticks - b.ticks};
}
constexpr DateTime operator+(DateTime a, TimeSpan b) {
  return DateTime(a.ticks + b.ticks);
}
