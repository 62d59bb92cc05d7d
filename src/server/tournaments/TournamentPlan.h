#pragma once

#include "server/tournaments/Tournament.h"

struct MasterData_TournamentPlan;

// What is held by itself: the harbour's tournaments, and those of neighbours.
struct TournamentPlan {
  static std::vector<Tournament> Open(int64_t now);  // for whoever wants to join
  // The row to which it belongs; null for those of real players.
  static const MasterData_TournamentPlan* RowOf(int64_t uid);
};
