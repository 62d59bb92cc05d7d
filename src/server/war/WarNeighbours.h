#pragma once

#include "server/Chance.h"
#include "server/war/WarFront.h"

// What the game's own players do in a war. They leave room for others: a defence isn't called for at once, and no
// battle is full.
struct WarNeighbours {
  // One of this side does something, if there is anything to do. The turn says whose it is.
  static void Act(Database& database, const WarFront& map, int side, int64_t turn, int64_t now, Chance& chance);
};
