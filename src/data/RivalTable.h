#pragma once

#include "framework/tables/MasterTableT.h"

// Players who exist only in the game, the weakest first, each a little stronger than the one before him. Their decks
// are found by trial (tests/server/neighbours_bench.cpp).
struct MasterData_Rival : MasterDataIntKey {
  std::string name;
  int cardLevel = 0;       // of all his cards
  std::vector<int> cards;  // cell by cell, front first; 0 where nobody stands
  int deckSkillPID = 0, deckSkillLevel = 0;
  FIELDS_WITH_BASE(MasterDataIntKey, name, cardLevel, cards, deckSkillPID, deckSkillLevel)
};
// The unions in which they are when the first player comes. Each nation has as many, the weakest first.
struct MasterData_RivalUnion : MasterDataIntKey {
  std::string name;
  FIELDS_WITH_BASE(MasterDataIntKey, name)
};
class MasterTable_RivalUnion : public MasterTableIntKey<MasterData_RivalUnion> {
  MASTER_TABLE(MasterTable_RivalUnion, "Rival_Union_Table")
};

class MasterTable_Rival : public MasterTableIntKey<MasterData_Rival> {
  MASTER_TABLE(MasterTable_Rival, "Rival_Table")
};
