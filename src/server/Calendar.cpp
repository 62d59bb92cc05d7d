#include "server/Calendar.h"

#include "server/Days.h"
#include "server/Storage.h"
#include "server/neighbours/Calls.h"
#include "util/Log.h"

namespace {
constexpr int c_daysKept = 60;                  // what players have done on each; no quest or event lasts longer
constexpr int64_t c_longestPause = 7 * 86400;   // in which a lost reply may still be wanted
constexpr int64_t c_longestCycle = 32 * 86400;  // a month, and an hour when the clocks change

// Time goes on from when a player last came or left, and nothing is paid twice, if the machine's clock is up to a day
// behind (it has been corrected, or shows the time of another place) or tells a date from before this game (its battery
// is empty). A clock that is further behind was wrong before.
void NeverGoBack(Database& database, ServerTime& time) {
  constexpr int64_t c_day = 86400, c_december2026 = 1'796'083'200;
  const int64_t behind = database.Get<int64_t>("SELECT max(last_login) FROM player") - time.Now();
  if (behind > 0 && (behind <= c_day || time.Now() < c_december2026)) time.WindOn(behind);
}

// The machine's clock may have been wrong when the servers last ran. Nobody waits for a time that only it has shown.
void ForgetWrongTimes(Database& database, int64_t now) {
  // Also the offers of today, for whoever was here on a later day.
  database.Do("DELETE FROM purchase WHERE until > ? AND player IN (SELECT no FROM player WHERE last_login >= ?)", now,
              Calendar::NextDay(now));
  for (const char* correct : {"UPDATE item SET moment = ?1 WHERE moment > ?1",
                              "UPDATE player SET begun = min(begun, ?1), last_login = min(last_login, ?1) "
                              "WHERE begun > ?1 OR last_login > ?1"})
    database.Do(correct, now);
  database.Do("DELETE FROM purchase WHERE until > ?", now + c_longestCycle);
  // What was done on days that are still to come counts for yesterday, so that those days bring what they should.
  const int today = Days::Of(now);
  database.Do(
      "INSERT INTO deed(player, deed, day, subject, count) SELECT player, deed, ?1 - 1, subject, sum(count) FROM deed "
      "WHERE day > ?1 GROUP BY player, deed, subject ON CONFLICT DO UPDATE SET count = count + excluded.count",
      today);
  database.Do("DELETE FROM deed WHERE day > ?", today);
  // Neighbours answer and talk within the hour. Wars look after their own end.
  database.Do("UPDATE due SET moment = ?1 WHERE moment > ?1 + 3600 AND what NOT IN (?2, ?3)", now, eDue::NewDay,
              eDue::WarCloses);
}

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
  NeverGoBack(database, time);
  ForgetWrongTimes(database, time.Now());
  const int64_t nextDay = NextDay(time.Now());
  if (!database.Do("UPDATE due SET moment = min(moment, ?) WHERE what = ?", nextDay, eDue::NewDay))
    Plan(database, nextDay, eDue::NewDay);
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
