#pragma once

#include "server/Database.h"
#include "server/ServerTime.h"

// What happens by itself. The numbers are stored: new ones go to the end.
enum class eDue : uint8_t { NewDay, NeighboursAnswer, NeighbourVisits };

// All that will happen by itself, each at its moment. What fell due while no server ran happens at the next start, in
// the same order.
class Calendar {
 public:
  Calendar(Database& database, ServerTime& time);

  static void Plan(Database& database, int64_t moment, eDue what, int64_t subject = 0);
  void CatchUp();

  // When the day after this moment begins, at midnight where the server runs.
  static int64_t NextDay(int64_t moment);

 private:
  Database& m_db;
  ServerTime& m_time;
  int64_t m_last = 0;  // when it was looked at
};
