#include "server/neighbours/Somebody.h"

#include "data/ItemTables.h"
#include "data/LevelTables.h"
#include "net/records/Login.h"
#include "server/Member.h"
#include "server/neighbours/Neighbour.h"
#include "server/war/WarGrades.h"

namespace {
constexpr int64_t c_day = 86400, c_stay = 2 * 3600;

// Neighbours come once a day, each at a time of his own.
Somebody Describe(const Neighbour& neighbour, const Member& asker) {
  const int64_t now = asker.now;
  const int64_t since = (now + neighbour.strength * 5000) % c_day;
  const auto* ship = MasterTable_BarqueLevel::GetData(neighbour.shipLevel);
  return {.no = neighbour.no,
          .name = neighbour.name,
          .country = neighbour.country,
          .shipExp = ship ? ship->expBegin : 0,
          .battlePoint = neighbour.battlePoint,
          .warPoint = neighbour.warPoint,
          .warGrade = WarGrades(asker.db).Of(neighbour.warPoint),
          .wins = neighbour.battlePoint / 12,
          .draws = neighbour.battlePoint / 200,
          .losses = neighbour.battlePoint / 20,
          .lastLogin = now - since,
          .isHere = since < c_stay};
}
}  // namespace

Somebody Somebody::Find(const Member& asker, int64_t no) {
  if (const auto neighbour = Neighbour::Find(no)) return Describe(*neighbour, asker);
  const auto row = asker.db.First<std::string, uint8_t, int64_t, bool, int32_t, int32_t, int32_t>(
      "SELECT name, country, last_login, is_here, coalesce(wins, 0), coalesce(draws, 0), coalesce(losses, 0) "
      "FROM player LEFT JOIN arena ON arena.player = no WHERE no = ? AND step = ?",
      no, EMEMBER_CHECK_SUCCESS);
  if (!row) return {};
  Somebody found{.no = no};
  std::tie(found.name, found.country, found.lastLogin, found.isHere, found.wins, found.draws, found.losses) = *row;
  const Member member = asker.Other(no);
  found.shipExp = member.HaveOf(Item::eTypeSub_Exp::Barque);
  found.battlePoint = member.HaveOf(Item::eTypeSub_Exp::Battle);
  found.warPoint = member.HaveOf(Item::eTypeSub_Exp::War);
  found.warGrade = WarGrades(asker.db).Of(found.warPoint);
  return found;
}

int Somebody::ShipLevel() const {
  const auto* level = MasterTable_BarqueLevel::GetLevelData(shipExp);
  return level ? level->level() : 0;
}
int Somebody::BattleLevel() const {
  const auto* level = MasterTable_BattleLevel::GetLevelData(battlePoint);
  return level ? level->level() : 0;
}
