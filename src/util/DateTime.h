#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// A moment on the calendar, in 100 ns ticks since the start of year 1. Whether it is local or universal time is up to
// its owner.
struct DateTime {
  struct Fields {
    int year = 1, month = 1, day = 1;
    int hour = 0, minute = 0, second = 0;
    int fraction = 0;  // of the second, in ticks
    int weekday = 0;   // Sunday is 0
  };

  int64_t ticks = 0;

  constexpr DateTime() = default;
  constexpr explicit DateTime(int64_t ticks) : ticks(ticks) {}
  static std::optional<DateTime> From(const Fields& fields);  // none for a date that doesn't exist
  Fields Split() const;

  // What people and servers write: 12/31/2018 11:05 PM, 2018-12-31T23:05:00, 31 Dec 2018. A time with a zone becomes
  // local time.
  static std::optional<DateTime> Parse(std::string_view text);

  friend constexpr auto operator<=>(DateTime, DateTime) = default;
};

// By a pattern such as yyyy.MM.dd HH:mm:ss; an empty one stands for MM/dd/yyyy HH:mm:ss.
void AppendDate(std::string& out, DateTime date, std::string_view pattern);
