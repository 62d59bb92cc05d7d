#pragma once

#include <cstdint>

class Database;

struct Rankings {
  // 1 is the best. 0 for a union that has learnt nothing yet, or stands too far down to be counted.
  static int PlaceOfUnion(Database& database, int64_t no);
};
