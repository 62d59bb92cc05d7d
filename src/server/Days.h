#pragma once

#include <cstdint>

#include "net/records/Shop.h"

// Days, weeks and months as the clock at the server's wall shows them. A day is known by its number, counted from 1970.
struct Days {
  static int Of(int64_t moment);
  static int64_t BeginOf(int day);  // its midnight

  // The day with which its week or month began, and the one with which the next begins. Weeks begin on Monday. What
  // never begins anew has done so on day 0.
  static int FirstOf(ESHOP_UPDATE_CYCLE cycle, int day);
  static int FirstAfter(ESHOP_UPDATE_CYCLE cycle, int day);
};
