#include "server/offers/Allowance.h"

#include "framework/base/TimeUtil.h"
#include "server/Member.h"

namespace {
// When this day, week or month is over on the clock at the server's wall. 0 for what never begins anew.
int64_t EndOf(ESHOP_UPDATE_CYCLE cycle, int64_t now) {
  const DateTime::Fields today = TimeUtil::UNIXtoDateTime(now).Split();
  DateTime::Fields start{.year = today.year, .month = today.month, .day = today.day};
  int days = 1;
  if (cycle == ENONE_UPDATE) return 0;
  if (cycle == EWEEK) days = 7 - (today.weekday + 6) % 7;  // weeks begin on Monday
  if (cycle == EMONTH) {
    start = {.year = today.year + today.month / 12, .month = today.month % 12 + 1, .day = 1};
    days = 0;
  }
  return TimeUtil::DateTimeToUnixTimestamp(DateTime::From(start).value_or(DateTime()) + TimeSpan::FromDays(days));
}
}  // namespace

int Allowance::Used(const Member& member) const {
  return member.db.Get<int>(
      "SELECT count FROM purchase WHERE player = ? AND what = ? AND subject = ? AND (until = 0 OR until > ?)",
      member.no, what, subject, member.now);
}

void Allowance::Use(Member& member, int count) const {
  member.db.Do("INSERT OR REPLACE INTO purchase(player, what, subject, count, until) VALUES(?, ?, ?, ?, ?)", member.no,
               what, subject, Used(member) + count, EndOf(cycle, member.now));
}

int64_t Allowance::RemainTime(const Member& member) const {
  return cycle == ENONE_UPDATE ? 0 : EndOf(cycle, member.now) - member.now;
}
