#include "server/offers/Allowance.h"

#include "server/Days.h"
#include "server/Member.h"

namespace {
// 0 for what never begins anew.
int64_t EndOf(ESHOP_UPDATE_CYCLE cycle, int64_t now) {
  return cycle == ENONE_UPDATE ? 0 : Days::BeginOf(Days::FirstAfter(cycle, Days::Of(now)));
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
