#include "server/Calendar.h"

#include "server/Days.h"
#include "server/Storage.h"
#include "server/neighbours/Calls.h"
#include "util/Log.h"

namespace {
constexpr int c_daysKept = 60;                  // what players have done on each; no quest or event lasts longer
constexpr int64_t c_longestPause = 7 * 86400;   // in which a lost reply may still be wanted
constexpr int64_t c_longestCycle = 32 * 86400;  // a month, and an hour when the clocks change

void BeginDay(Database& database, int64_t moment) {
  database.Do("DELETE FROM purchase WHERE until BETWEEN 1 AND ?", moment);
  database.Do("DELETE FROM deed WHERE day BETWEEN 1 AND ?", Days::Of(moment) - c_daysKept);
  // Whoever has been away for so long asks for none of these again.
  database.Do("DELETE FROM reply WHERE player IN (SELECT no FROM player WHERE NOT is_here AND last_login < ?)",
              moment - c_longestPause);
  for (const char* forget : {"DELETE FROM transfer WHERE until < ?", "DELETE FROM union_request WHERE until < ?"})
    database.Do(forget, moment);
  Calendar::Plan(database, Calendar::NextDay(moment), eDue::NewDay);
}
}  // namespace

Calendar::Calendar(Database& database, ServerTime& time) : m_db(database), m_time(time) {
  On(eDue::NewDay, [&database](int64_t moment, int64_t) { BeginDay(database, moment); });
  On(eDue::NeighboursAnswer, [&database](int64_t moment, int64_t whom) { Calls::Answer(database, whom, moment); });
  On(eDue::NeighbourVisits, [&database](int64_t moment, int64_t whom) { Calls::Visit(database, whom, moment); });
  // The machine's clock may have been wrong, and the next day far away.
  const int64_t nextDay = NextDay(time.Now());
  if (!database.Do("UPDATE due SET moment = min(moment, ?) WHERE what = ?", nextDay, eDue::NewDay))
    Plan(database, nextDay, eDue::NewDay);
  // Strength and offers don't wait for a time that only a wrong clock has shown.
  database.Do("UPDATE item SET moment = ?1 WHERE moment > ?1", time.Now());
  database.Do("DELETE FROM purchase WHERE until > ?", time.Now() + c_longestCycle);
}

void Calendar::Plan(Database& database, int64_t moment, eDue what, int64_t subject) {
  database.Do("INSERT INTO due(moment, what, subject) VALUES(?, ?, ?)", moment, what, subject);
}

bool Calendar::IsPlanned(Database& database, eDue what, int64_t subject) {
  return database.Get<bool>("SELECT 1 FROM due WHERE what = ?1 AND (?2 < 0 OR subject = ?2)", what, subject);
}

void Calendar::CatchUp() {
  if (m_last == m_time.Now()) return;
  m_last = m_time.Now();
  while (const auto next = m_db.First<int64_t, int64_t, eDue, int64_t>(
             "SELECT id, moment, what, subject FROM due WHERE moment <= ? ORDER BY moment, id LIMIT 1", m_last)) {
    const auto [id, moment, what, subject] = *next;
    const bool hasHappened = Guarded("doing what is due", [&] {
      Transaction transaction(m_db);
      m_db.Do("DELETE FROM due WHERE id = ?", id);
      m_happenings.at(what)(moment, subject);
      transaction.Keep();
    });
    if (!hasHappened) m_db.Do("UPDATE due SET moment = ? WHERE id = ?", m_time.NextTry(), id);
  }
}

int64_t Calendar::NextDay(int64_t moment) {
  return Days::BeginOf(Days::Of(moment) + 1);
}
