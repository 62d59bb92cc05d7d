#pragma once

#include "server/Chance.h"
#include "server/tournaments/TournamentEntry.h"

// Who meets whom. Players first meet neighbours who are clearly weaker, in the final one as good as they are, and each
// other as late as can be.
struct LineUp {
  // All places of the first round; 0 where nobody stands. None when a tournament that can grow has too few of them.
  static std::vector<int64_t> Draw(const std::vector<TournamentEntry>& players, int32_t size, Chance& chance,
                                   bool canGrow);
};
