#pragma once

#include "framework/tables/MasterTableT.h"

// What a new player is given beside the cards that he has chosen; its key is their pack's.
struct MasterData_Start : MasterDataIntKey {
  int boxPID = 0;
  std::vector<int> deckSkills;  // his first deck has the first of them
  std::vector<int> deck;        // its cards, cell by cell, front first; 0 where nobody stands
  FIELDS_WITH_BASE(MasterDataIntKey, boxPID, deckSkills, deck)
};
class MasterTable_Start : public MasterTableIntKey<MasterData_Start> {
  MASTER_TABLE(MasterTable_Start, "Start_Table")
};
