#pragma once

#include <cstdint>
#include <limits>
#include <optional>

#include "net/records/Shop.h"

// Days, weeks and months as the clock at the server's wall shows them. A day is known by its number, counted from 1970.
struct Days {
  // Both belong to it.
  struct Period {
    int first = 0, last = 0;
    static Period Since(int day) { return {day, std::numeric_limits<int>::max()}; }
  };

  static int Of(int64_t moment);
  static int64_t BeginOf(int day);  // its midnight

  // The day with which its week or month began, and the one with which the next begins. Weeks begin on Monday. What
  // never begins anew has done so on day 0.
  static int FirstOf(ESHOP_UPDATE_CYCLE cycle, int day);
  static int FirstAfter(ESHOP_UPDATE_CYCLE cycle, int day);

  // Much is planned for four weeks, and comes back with them. When it began this time, if it begins on that day of the
  // four weeks (0 is their first Monday), lasts for so many and is on today.
  static std::optional<int> Began(int firstDay, int days, int today);
};
