#pragma once

#include "data/LevelTables.h"
#include "model/account/UserData_Exp.h"

// The level that so much is enough for; the lowest when it isn't enough for any.
template <class LevelTable>
int GetLevelOf(int expTotal) {
  const auto* reached = LevelTable::GetLevelData(expTotal);
  return reached ? reached->level() : LevelTable::minLevel();
}

// The ship's experience. Its level tells how much strength the player can have.
class UserData_BarqueExp : public UserData_Exp<MasterData_BarqueLevel> {
 public:
  int maxForceCount() const { return masterLevel() ? masterLevel()->Force : 0; }
  int maxBattlePowerCount() const { return masterLevel() ? masterLevel()->BP : 0; }
  int maxWarPowerCount() const { return masterLevel() ? masterLevel()->WP : 0; }

 protected:
  int baseLevel() const override { return MasterTable_BarqueLevel::minLevel(); }
  const MasterData_BarqueLevel* getLevelMasterTable(int expTotal) const override {
    return MasterTable_BarqueLevel::GetLevelData(expTotal);
  }
};

class UserData_UnionExp : public UserData_Exp<MasterData_UnionLevel> {
 protected:
  int baseLevel() const override { return MasterTable_UnionLevel::minLevel(); }
  const MasterData_UnionLevel* getLevelMasterTable(int expTotal) const override {
    return MasterTable_UnionLevel::GetLevelData(expTotal);
  }
};

// Of the guardian that a union sends to war.
class UserData_EliminatorExp : public UserData_Exp<MasterData_EliminatorLevel> {
 protected:
  int baseLevel() const override { return MasterTable_EliminatorLevel::minLevel(); }
  const MasterData_EliminatorLevel* getLevelMasterTable(int expTotal) const override {
    return MasterTable_EliminatorLevel::GetLevelData(expTotal);
  }
};
