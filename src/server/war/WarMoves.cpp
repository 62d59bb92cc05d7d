#include "server/war/WarMoves.h"

#include <algorithm>

#include "server/Packed.h"
#include "server/unions/Unions.h"

namespace {
EWAR_RESULT CheckAttack(const WarFront& map, const BaseInWar& base, int side, int64_t now) {
  const auto& times = map.GetWar().Table().warTime;
  if (base.owner == side) return EWAR_RESULT_CAN_NOT_DECLARE_ATK_SAME_COUNTRY;
  if (!map.HasBaseBeside(side, base.pid)) return EWAR_RESULT_NOT_CONNECT;
  if (base.IsContested()) return EWAR_RESULT_ALREADY_DECLARE_ATTACK;
  if (base.state != EBASE_POS_PEACE && base.WhoMayAttackAgain() != side)
    return EWAR_RESULT_CAN_DECLARE_ATK_ONLY_PEACE_STATE;
  const int64_t over = now + times.battleReadyAtk + map.GetWar().Plan().battle;
  return over > map.GetWar().Ends() ? EWAR_RESULT_NOT_ENOUGH_BATTLE_TIME : EWAR_RESULT_SUCCESS;
}

// First come those whose base it is.
EWAR_RESULT CheckDefence(const WarFront& map, const BaseInWar& base, int side, int64_t now) {
  if (base.battle.Defence().side && base.IsContested()) return EWAR_RESULT_ALREADY_DECLARE_DEFENCE;
  if (base.state != EBASE_POS_ATK) return EWAR_RESULT_CAN_DECLARE_DEF_ONLY_ATK_STATE;
  if (base.battle.Attack().side == side) return EWAR_RESULT_CAN_NOT_DECLARE_DEF_SAME_COUNTRY;
  if (base.owner == side) return EWAR_RESULT_SUCCESS;
  if (!map.HasBaseBeside(side, base.pid)) return EWAR_RESULT_CAN_NOT_DECLEAT_DEF_COUNTYR_BASEPOS;
  return now < map.OthersMayDefend(base) ? EWAR_RESULT_DECLARE_DEF_COUNTRY_REG_TIME : EWAR_RESULT_SUCCESS;
}

// Once a battle is open to all, a third side may help either of the two, but nobody against his own base.
EWAR_RESULT CheckJoin(const BaseInWar& base, int side, EWAR_BATTLE_TYPE party) {
  const bool isAttack = party == EWAR_BATTLE_ATK;
  if (!base.IsJoinable() || (!isAttack && base.state == EBASE_POS_ATK))
    return isAttack ? EWAR_RESULT_CAN_NOT_AKT_JOIN_BASEPOS_STATE : EWAR_RESULT_CAN_NOT_DEF_JOIN_BASEPOS_STATE;
  if (base.state != EBASE_POS_BATTLE_JOIN && base.battle.parties[party].side != side)
    return isAttack ? EWAR_RESULT_NATION_MATCH_IS_ONLY_JOIN_COUNTRY_THAT_DECLARE_ATK
                    : EWAR_RESULT_NATION_MATCH_IS_ONLY_JOIN_COUNTRY_THAT_DECLARE_DEF;
  if (base.battle.parties[isAttack ? EWAR_BATTLE_DEF : EWAR_BATTLE_ATK].side == side)
    return isAttack ? EWAR_RESULT_CAN_NOT_ATK_JOIN_IN_DEF_DELCARE_COUNTRY
                    : EWAR_RESULT_CAN_NOT_DEF_JOIN_IN_ATK_DELCARE_COUNTRY;
  if (isAttack && base.owner == side) return EWAR_RESULT_CAN_NOT_DECLARE_ATK_SAME_COUNTRY;
  return base.battle.parties[party].decks < WarDefine::WAR_BATTLE_JOIN_USER_MAX ? EWAR_RESULT_SUCCESS
                                                                                : EWAR_RESULT_MAX_USER_REG;
}
}  // namespace

EWAR_RESULT WarMove::Check(const WarFront& map, int side, int64_t now) const {
  const BaseInWar* at = map.Find(base);
  if (!at) return EWAR_RESULT_INVALID_BASEPOS_INFO;
  if (!map.KindOf(base).isDeclareWar) return EWAR_RESULT_CAN_NOT_BATTLE_AREA;
  switch (type) {
    case EWAR_BATTLE_DECLARE_ATK:
      return CheckAttack(map, *at, side, now);
    case EWAR_BATTLE_DECLARE_DEF:
      return CheckDefence(map, *at, side, now);
    case EWAR_BATTLE_ATK_JOIN:
    case EWAR_BATTLE_DEF_JOIN:
      return CheckJoin(*at, side, Party());
    default:
      return EWAR_RESULT_FAILED;
  }
}

std::vector<WarMove> WarMove::Possible(const WarFront& map, const BaseInWar& base, int side, int64_t now) {
  std::vector<WarMove> all;
  for (const auto type : {EWAR_BATTLE_DECLARE_ATK, EWAR_BATTLE_DECLARE_DEF, EWAR_BATTLE_ATK_JOIN, EWAR_BATTLE_DEF_JOIN})
    if (const WarMove move{type, base.pid}; move.Check(map, side, now) == EWAR_RESULT_SUCCESS) all.push_back(move);
  return all;
}

EWAR_RESULT WarMove::CheckPlayer(Database& database, const WarFront& map, int64_t player) const {
  const WarDuties duties(database, map, player);
  if (std::ranges::count(duties.bases, base)) return EWAR_RESULT_ALREADY_REG_DECK;
  switch (type) {
    case EWAR_BATTLE_DECLARE_ATK:
      return duties.attacks < WarDefine::WAR_DECLARE_ATK_COUNT_MAX ? EWAR_RESULT_SUCCESS
                                                                   : EWAR_RESULT_ALREADY_DECLARED_ATTACK_BASEPOS;
    case EWAR_BATTLE_DECLARE_DEF:
      return duties.defences < WarDefine::WAR_DECLARE_DEF_COUNT_MAX ? EWAR_RESULT_SUCCESS
                                                                    : EWAR_RESULT_ALREADY_DECLARED_DEFENCE_BASEPOS;
    default:
      return duties.Joins() < WarDefine::WAR_JOIN_BATTLE_COUNT_MAX ? EWAR_RESULT_SUCCESS
                                                                   : EWAR_RESULT_OVER_DECK_REG_CNT;
  }
}

void WarMove::Make(Database& database, const WarFront& map, int side, int64_t player, const SentDeck& deck,
                   int strength, int64_t now) const {
  const War& war = map.GetWar();
  const auto& times = war.Table().warTime;
  BaseInWar at = *map.Find(base);
  if (type == EWAR_BATTLE_DECLARE_ATK) {
    database.Do(
        "INSERT INTO war_battle(war, base, number, owner, hp_before, hp_after, attacker, attack_by) "
        "VALUES(?, ?, ?, ?, ?, ?, ?, ?)",
        war.uid, base, at.battle.number + 1, at.owner, at.hp, at.hp, side, player);
    at.battle.uid = database.LastId();
    at.state = EBASE_POS_ATK;
    at.clock = now + times.battleReadyAtk;
    at.Store(database, war.uid);
  } else if (type == EWAR_BATTLE_DECLARE_DEF) {
    database.Do("UPDATE war_battle SET defender = ?, defence_by = ? WHERE uid = ?", side, player, at.battle.uid);
    at.state = war.IsOfNations() ? EBASE_POS_DEF : EBASE_POS_BATTLE_JOIN;
    at.clock = std::min(now + times.battleReadyDef, war.Ends() - war.Plan().battle);
    at.Store(database, war.uid);
  }
  database.Do(
      "INSERT INTO war_deck(war, battle, defends, player, union_no, side, strength, deck) "
      "VALUES(?, ?, ?, ?, ?, ?, ?, ?)",
      war.uid, at.battle.uid, Party(), player, Unions::Of(database, player), side, strength, Pack(deck));
}

WarDuties::WarDuties(Database& database, const WarFront& map, int64_t player) {
  const auto battles =
      database.All<int64_t>("SELECT battle FROM war_deck WHERE war = ? AND player = ?", map.GetWar().uid, player);
  for (const BaseInWar& base : map.Bases()) {
    if (!base.IsContested() || !std::ranges::count(battles, std::tuple(base.battle.uid))) continue;
    bases.push_back(base.pid);
    attacks += base.battle.Attack().declaredBy == player;
    defences += base.battle.Defence().declaredBy == player;
  }
}
