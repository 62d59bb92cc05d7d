#pragma once

#include "server/battles/SentDeck.h"
#include "server/war/WarFront.h"

// What anybody can do in a war, players and neighbours alike: call for an attack or a defence, or join one. Each time a
// deck goes with it.
struct WarMove {
  EWAR_DECLARE_TYPE type = EWAR_BATTLE_DECLARE_ATK;
  int base = 0;

  bool IsDeclaration() const { return type == EWAR_BATTLE_DECLARE_ATK || type == EWAR_BATTLE_DECLARE_DEF; }
  EWAR_BATTLE_TYPE Party() const {
    return type == EWAR_BATTLE_DECLARE_ATK || type == EWAR_BATTLE_ATK_JOIN ? EWAR_BATTLE_ATK : EWAR_BATTLE_DEF;
  }

  // What stands against it, for anybody of this side; success when nothing does.
  EWAR_RESULT Check(const WarFront& map, int side, int64_t now) const;
  // Whether the player has a hand free for it.
  EWAR_RESULT CheckPlayer(Database& database, const WarFront& map, int64_t player) const;
  // The strength is that of the deck, 0 while it isn't known.
  void Make(Database& database, const WarFront& map, int side, int64_t player, const SentDeck& deck, int strength,
            int64_t now) const;

  // All that this side can do at a base at this moment.
  static std::vector<WarMove> Possible(const WarFront& map, const BaseInWar& base, int side, int64_t now);
};

// Where somebody has decks that haven't fought yet.
struct WarDuties {
  std::vector<int> bases;
  int attacks = 0, defences = 0;  // that he has called for

  WarDuties(Database& database, const WarFront& map, int64_t player);
  int Joins() const { return static_cast<int>(bases.size()) - attacks - defences; }
};
