#include "server/Allowance.h"

#include "server/Calendar.h"
#include "server/Player.h"

int Allowance::Used(const Player& player) const {
  return player.db.Get<int>(
      "SELECT count FROM purchase WHERE player = ? AND what = ? AND subject = ? AND (until = 0 OR until > ?)",
      player.no, what, subject, player.now);
}

void Allowance::Use(Player& player, int count) const {
  player.db.Do("INSERT OR REPLACE INTO purchase(player, what, subject, count, until) VALUES(?, ?, ?, ?, ?)", player.no,
               what, subject, Used(player) + count, Calendar::EndOf(cycle, player.now));
}

int64_t Allowance::RemainTime(const Player& player) const {
  return cycle == ENONE_UPDATE ? 0 : Calendar::EndOf(cycle, player.now) - player.now;
}
