#include "server/war/WarFront.h"

#include <algorithm>

#include "server/Visitor.h"

namespace {
// With how many have joined each side, and what they have scored.
std::vector<WarBattle> Select(Database& db, const std::string& where, const auto&... args) {
  std::vector<WarBattle> all;
  for (const auto& [uid, war, base, number, owner, hpBefore, hpAfter, attacker, attackBy, defender, defenceBy, winner,
                    finished] :
       db.All<int64_t, int64_t, int, int, int, int, int, int, int64_t, int, int64_t, int, int64_t>(
           "SELECT uid, war, base, number, owner, hp_before, hp_after, attacker, attack_by, defender, defence_by, "
           "winner, finished FROM war_battle WHERE " +
               where,
           args...))
    all.push_back({uid,
                   war,
                   base,
                   number,
                   owner,
                   hpBefore,
                   hpAfter,
                   {{attacker, attackBy}, {defender, defenceBy}},
                   winner,
                   finished});
  for (const auto& [uid, defends, decks, score] : db.All<int64_t, size_t, int, int>(
           "SELECT battle, defends, sum(player > 0), sum(max(score, 0)) FROM war_deck WHERE battle IN "
           "(SELECT uid FROM war_battle WHERE " +
               where + ") GROUP BY battle, defends",
           args...)) {
    WarParty& party = std::ranges::find(all, uid, &WarBattle::uid)->parties[defends];
    party.decks = decks;
    party.score = score;
  }
  return all;
}
}  // namespace

std::optional<WarBattle> WarBattle::Find(Database& database, int64_t war, int base, int number) {
  const auto found = Select(database, "war = ? AND base = ? AND number = ?", war, base, number);
  return found.empty() ? std::nullopt : std::optional(found.front());
}
std::vector<WarBattle> WarBattle::Of(Database& database, int64_t war, int base) {
  return Select(database, "war = ? AND base = ? AND winner >= 0 ORDER BY number", war, base);
}
std::vector<WarBattle> WarBattle::OfPlayer(Database& database, int64_t war, int64_t player) {
  return Select(database,
                "winner >= 0 AND uid IN (SELECT battle FROM war_deck WHERE war = ? AND player = ?) ORDER BY uid", war,
                player);
}

void BaseInWar::Store(Database& database, int64_t war) const {
  database.Do("UPDATE war_base SET owner = ?, state = ?, hp = ?, clock = ?, battle = ? WHERE war = ? AND pid = ?",
              owner, state, hp, clock, battle.uid, war, pid);
}

WarFront::WarFront(Database& database, War war) : m_war(war), m_places(war.Table()) {
  const auto battles = Select(database, "uid IN (SELECT battle FROM war_base WHERE war = ?)", war.uid);
  for (const auto& [pid, owner, state, hp, clock, uid] :
       database.All<int, int, EWAR_BASEPOS_STATE, int, int64_t, int64_t>(
           "SELECT pid, owner, state, hp, clock, battle FROM war_base WHERE war = ? ORDER BY pid", war.uid)) {
    const auto battle = std::ranges::find(battles, uid, &WarBattle::uid);
    if (m_places.GetWarBasePos(pid))
      m_bases.push_back({pid, owner, state, hp, clock, battle == battles.end() ? WarBattle() : *battle});
  }
}

void WarFront::Draw(Database& database, const War& war) {
  const WarFront map(database, war);
  for (const auto& [pid, place] : war.Table().m_masterWarBasePositionTable->m_dicWarBasePos) {
    const MasterData_WarBase& kind = map.KindOf(pid);
    database.Do("INSERT INTO war_base(war, pid, owner, state, hp) VALUES(?, ?, ?, ?, ?)", war.uid, pid,
                place.initNation, kind.isDeclareWar ? EBASE_POS_PEACE : EBASE_POS_NATION_HOME, kind.hp);
  }
  for (int side = 1; side <= War::c_sides; ++side)
    database.Do("INSERT INTO war_side(war, side) VALUES(?, ?)", war.uid, side);
}

const BaseInWar* WarFront::Find(int base) const {
  const auto found = std::ranges::find(m_bases, base, &BaseInWar::pid);
  return found == m_bases.end() ? nullptr : &*found;
}

const MasterData_WarBase& WarFront::KindOf(int base) const {
  const auto* place = m_places.GetWarBasePos(base);
  const auto* kind = place ? MasterTable_WarBase::GetData(place->baseType) : nullptr;
  if (!kind) Refuse(EWAR_RESULT_INVALID_BASEPOS_INFO);
  return *kind;
}

bool WarFront::HasBaseBeside(int side, int base) const {
  const auto* place = m_places.GetWarBasePos(base);
  return place && std::ranges::any_of(place->connectBase, [&](int other) {
           const BaseInWar* neighbour = Find(other);
           return neighbour && neighbour->owner == side;
         });
}

int64_t WarFront::BattleBegins(const BaseInWar& base) const {
  return base.IsJoinable() ? base.clock : base.state == EBASE_POS_DURING_BATTLE ? base.clock - m_war.Plan().battle : 0;
}
// Half of the time belongs to those whose base it is.
int64_t WarFront::OthersMayDefend(const BaseInWar& base) const {
  return base.state == EBASE_POS_ATK && base.owner ? base.clock - m_places.warTime.battleReadyAtk / 2 : 0;
}
