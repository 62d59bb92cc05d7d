#pragma once

class Player;
struct MasterData_Summon;

// Lighting a lantern: who comes, and how likely.
class Summons {
 public:
  static int Draw(Player& player, const MasterData_Summon& summon, int chancePID);
};
