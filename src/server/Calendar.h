#pragma once

#include "net/records/Shop.h"
#include "util/DateTime.h"

// Days, weeks and months, as the clock on the server's wall shows them.
class Calendar {
 public:
  static DateTime At(int64_t now);
  // When this day, week or month is over. 0 for what never begins anew.
  static int64_t EndOf(ESHOP_UPDATE_CYCLE cycle, int64_t now);
};
