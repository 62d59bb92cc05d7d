#pragma once

#include "framework/tables/MasterTableT.h"

// Players who exist only in the game. There is always one of them to meet, however few others there are.
struct MasterData_Rival : MasterDataIntKey {
  // Their numbers lie far above those of accounts.
  static constexpr int64_t c_userNoBase = 1'000'000'000'000;

  std::string name;
  uint8_t country = 0;
  int battlePoint = 0;
  int cardLevel = 0;       // of all his cards
  std::vector<int> cards;  // cell by cell, front first; 0 where nobody stands
  int deckSkillPID = 0, deckSkillLevel = 0;
  FIELDS_WITH_BASE(MasterDataIntKey, name, country, battlePoint, cardLevel, cards, deckSkillPID, deckSkillLevel)

  int64_t userNo() const { return c_userNoBase + PID; }
};
class MasterTable_Rival : public MasterTableIntKey<MasterData_Rival> {
  MASTER_TABLE(MasterTable_Rival, "Rival_Table")
  static const MasterData_Rival* GetByUserNo(int64_t userNo) {
    const int64_t pid = userNo - MasterData_Rival::c_userNoBase;
    return pid > 0 && pid <= Count() ? GetData(static_cast<int>(pid)) : nullptr;
  }
};
