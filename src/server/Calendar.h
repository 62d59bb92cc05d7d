#pragma once

#include <functional>
#include <map>

#include "server/Database.h"
#include "server/ServerTime.h"

// What happens by itself. The numbers are stored: new ones go to the end.
enum class eDue : uint8_t { NewDay, NeighboursAnswer, NeighbourVisits, Chatter, WarTalk, WarCloses };

// All that will happen by itself, each at its moment:
//
//   Calendar::Plan(member.db, member.now + 3600, eDue::Chatter, whom);
//
// What it then does is said once, by On. What fell due while no server ran happens at the next start, in the same
// order.
class Calendar {
 public:
  Calendar(Database& database, ServerTime& time);

  static constexpr int64_t c_any = -1;
  static void Plan(Database& database, int64_t moment, eDue what, int64_t subject = 0);
  static bool IsPlanned(Database& database, eDue what, int64_t subject = c_any);
  using Happening = std::function<void(int64_t moment, int64_t subject)>;
  void On(eDue what, Happening happening) { m_happenings[what] = std::move(happening); }
  void CatchUp();

  // When the day after this moment begins, at midnight where the server runs.
  static int64_t NextDay(int64_t moment);

 private:
  Database& m_db;
  ServerTime& m_time;
  std::map<eDue, Happening> m_happenings;
  int64_t m_last = 0;  // when it was looked at
};
