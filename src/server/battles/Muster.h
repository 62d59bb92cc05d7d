#pragma once

#include <vector>

#include "data/DeckRules.h"

// Those of somebody's cards who are worth most together, in a deck that all rules admit.
struct Muster {
  struct Sailor {
    const MasterData_Card* card = nullptr;
    double worth = 0;
  };
  // Looks through all decks that there could be, so whoever owns more is never worth less.
  static Muster Of(std::vector<Sailor> all);

  double worth = -1;  // below 0 there is none
  DeckRules::Cells cells{};
};
