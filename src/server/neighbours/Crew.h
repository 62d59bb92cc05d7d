#pragma once

#include <functional>

#include "data/DeckLimits.h"
#include "data/DeckRules.h"

// Decks that nobody has put together: for the game's own players, within whatever rules there are.
struct Crew {
  struct Rules {
    int costMax = DeckDefine::COST_MAX;
    std::function<bool(const MasterData_Card&)> admits;  // everybody when empty
  };
  static Rules Within(const DeckLimits& limits, int costMax);
  // Whoever fights, and whom players can have in their decks.
  static bool IsSailor(const MasterData_Card& card);
  static bool IsAtHome(const MasterData_Card& card, int idxCell);
  // As many cards as there shall be, or as many as are admitted. Most of the cost is used up. The same seed always
  // finds the same ones.
  static DeckRules::Cells Gather(uint32_t seed, int count, const Rules& rules);
};
