#pragma once

#include <span>

#include "battle/engine/Card.h"

struct MasterData_Card;
struct MasterData_CardLimitBreak;

// What the growth of cards brings and costs. The player's device foretells it, the server does it.
struct CardGrowth {
  static constexpr int c_enhanceMaterialsMax = 10;
  static constexpr int c_evolutionsMax = 10;

  // A card that has broken so many limits gets as far as its highest level, and learns no more there.
  static int Level(int exp, int limitBreaks);
  static int LearntExp(int exp, int limitBreaks);

  // What a card eats. Both sides add it up in single precision, in the order of the materials, and cut it at the end.
  static float MaterialExp(const MasterData_Card* base, const MasterData_Card* material, int materialExp);

  // Several limit breaks at once, of a card with this highest level.
  static int LimitBreakMaterials(const MasterData_CardLimitBreak& breaks, int levelMax, int count);
  // Copies of the card are used first, then cards that serve for nothing else, which make it cheaper.
  static int LimitBreakCost(const MasterData_CardLimitBreak& breaks, int levelMax, int count, int copies,
                            int materialOnlyCards);

  // The level and experience of several cards that become one.
  struct Evolving {
    int level = 0;
    int exp = 0;
  };
  static int EvolvedExp(std::span<const Evolving> cards);  // half of what they had
  static int EvolutionCost(std::span<const Evolving> cards, Card::eRarityType resultRarity, int count);
};
