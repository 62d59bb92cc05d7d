#include "server/offers/Allowance.h"

#include "server/Days.h"
#include "server/Member.h"

namespace {
// 0 for what never begins anew.
int64_t EndOf(const Allowance& allowance, int64_t now) {
  const int day = allowance.untilDay ? allowance.untilDay : Days::FirstAfter(allowance.cycle, Days::Of(now));
  return day ? Days::BeginOf(day) : 0;
}
}  // namespace

int Allowance::Used(const Member& member) const {
  return member.db.Get<int>(
      "SELECT count FROM purchase WHERE player = ? AND what = ? AND subject = ? AND (until = 0 OR until > ?)",
      member.no, what, subject, member.now);
}

void Allowance::Use(Member& member, int count) const {
  member.db.Do("INSERT OR REPLACE INTO purchase(player, what, subject, count, until) VALUES(?, ?, ?, ?, ?)", member.no,
               what, subject, Used(member) + count, EndOf(*this, member.now));
}

int64_t Allowance::RemainTime(const Member& member) const {
  const int64_t end = EndOf(*this, member.now);
  return end ? end - member.now : 0;
}
