#pragma once

#include <algorithm>

#include "data/MapTables.h"

// How hard a floor of the tower is. The player's device foretells what the server will say.
struct TowerRules {
  // That of all enemies there.
  static int EnemyLevel(const MasterData_TowerOfGod& floor, int difficulty) {
    return std::min(floor.deck_Card_Level_Min + difficulty, floor.deck_Card_Level_Max);
  }
  // At which the floor waits for a player: one more than he has reached, once he has mastered that.
  static int NextDifficulty(const MasterData_TowerOfGod& floor, int reached, bool isMastered) {
    const int now = std::max(reached, 1);
    return isMastered && now < floor.deck_Card_Level_Max ? now + 1 : now;
  }
};
