#pragma once

#include "net/records/Battle.h"
#include "server/Member.h"

struct MasterData_Stage;

// A battle that the server fights. The player's game fights it again to show it and comes to the same end, since both
// begin with the same decks, tables and seed.
struct Fight {
  int seed = 0;
  EGAME_RESULT result = EGAME_RESULT_DRAW;  // for the player
  uint8_t stars = 0;
  int rounds = 0, roundsMax = 0, turns = 0;

  // Decks and cards are those of this moment: what the battle brings comes too late for it.
  static Fight InArena(Member& member, const TArenaInfo& mine, const TArenaInfo& opponent);
  // All enemies have this level.
  static Fight InTower(Member& member, const TArenaInfo& mine, const MasterData_Stage& floor, int enemyLevel);
  // The result is that of the one who attacks first.
  static Fight Once(Chance& chance, const TBattle_Deck& first, const TBattle_Deck& second);
  // After a draw they meet again, a few times. Who comes second has won when even the last battle is a draw.
  static Fight InTournament(Chance& chance, const TBattle_Deck& first, const TBattle_Deck& second);
  static Fight InWar(Chance& chance, const TBattle_Deck& attacker, const TBattle_Deck& defender);
};
