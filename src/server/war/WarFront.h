#pragma once

#include "net/records/WarBattle.h"
#include "server/war/War.h"

// Those who attack a base in one battle, or defend it.
struct WarParty {
  int side = 0;            // who has declared it; 0 for nobody
  int64_t declaredBy = 0;  // a player's number
  int decks = 0;           // garrisons don't count
  int score = 0;           // once the battle is over
};

// A battle for one base: declared, then joined, then fought by many decks in pairs.
struct WarBattle {
  static constexpr int c_open = -1;

  int64_t uid = 0, war = 0;
  int base = 0, number = 0;  // the first of each base is 1
  int owner = 0;             // before it
  int hpBefore = 0, hpAfter = 0;
  WarParty parties[2];  // by EWAR_BATTLE_TYPE
  int winner = c_open;  // an EDEF_BATTLE_WIN_TYPE once it is over
  int64_t finished = 0;

  const WarParty& Attack() const { return parties[EWAR_BATTLE_ATK]; }
  const WarParty& Defence() const { return parties[EWAR_BATTLE_DEF]; }
  bool HasTaken() const { return winner == EDEF_ATK_WIN && !hpAfter; }

  static std::optional<WarBattle> Find(Database& database, int64_t war, int base, int number);
  // The first ones come first.
  static std::vector<WarBattle> Of(Database& database, int64_t war, int base);
  static std::vector<WarBattle> OfPlayer(Database& database, int64_t war, int64_t player);
};

// One base of a war as it is now.
struct BaseInWar {
  int pid = 0;
  int owner = 0;
  EWAR_BASEPOS_STATE state = EBASE_POS_PEACE;
  int hp = 0;
  int64_t clock = 0;  // when its state ends; 0 for one that lasts
  WarBattle battle;   // the last one that was declared, also when it is long over

  bool IsJoinable() const { return state == EBASE_POS_ATK || state == EBASE_POS_DEF || state == EBASE_POS_BATTLE_JOIN; }
  bool IsContested() const { return IsJoinable() || state == EBASE_POS_DURING_BATTLE; }
  // In a truce only who has won, but not taken the base, may attack it.
  int WhoMayAttackAgain() const {
    const bool may = state == EBASE_POS_TRUCE && battle.winner == EDEF_ATK_WIN && !battle.HasTaken();
    return may ? battle.Attack().side : 0;
  }
  void Store(Database& database, int64_t war) const;
};

// All bases of one war.
class WarFront {
 public:
  WarFront(Database& database, War war);
  // As it is at the beginning.
  static void Draw(Database& database, const War& war);

  const War& GetWar() const { return m_war; }
  const std::vector<BaseInWar>& Bases() const { return m_bases; }
  const BaseInWar* Find(int base) const;
  // What never changes about a base.
  const MasterData_WarBase& KindOf(int base) const;
  bool HasBaseBeside(int side, int base) const;
  // The second moment is when others than the owner may call for its defence, too.
  int64_t BattleBegins(const BaseInWar& base) const;
  int64_t OthersMayDefend(const BaseInWar& base) const;

 private:
  const War m_war;
  const MasterData_War& m_places;
  std::vector<BaseInWar> m_bases;
};
