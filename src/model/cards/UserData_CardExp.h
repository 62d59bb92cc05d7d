/*
 * Bounds a card's experience by a level cap that can be raised. The cap goes into the table
 * lookup, and once it is reached onExpChanged cuts off what lies beyond the start of that level.
 */
#pragma once

#include "data/CardTables.h"
#include "model/account/UserData_Exp.h"

// A card's experience. At its highest level it gains no more, until a limit break raises that.
class UserData_CardExp : public UserData_Exp<MasterData_CardLevel> {
 public:
  explicit UserData_CardExp(int levelMax) : m_maxLevel(levelMax) {}

  int levelMax() const { return m_maxLevel; }
  // Only stores the cap; experience already held isn't worked out again here.
  void SetLevelMax(int levelMax) { m_maxLevel = levelMax; }
  std::string levelText() const { return CommonUtil::MakeFractionalString(level(), m_maxLevel); }
  bool isMaxLevel() const { return level() >= m_maxLevel; }
  bool isMaxExp() const { return isMaxLevel(); }
  bool isEnableLimitBreak() const { return !isMaxLevel() || expNext() > 0; }

  void CopyFrom(const UserData_CardExp& other) {
    CopyFromT(other);
    m_maxLevel = other.m_maxLevel;
  }

 protected:
  int baseLevel() const override { return MasterTable_CardLevel::minLevel(); }
  const MasterData_CardLevel* getLevelMasterTable(int expTotal) const override {
    return MasterTable_CardLevel::GetLevelData(expTotal, m_maxLevel);
  }
  void onExpChanged(int& expOffset, int& expTotal) override {
    if (!isMaxLevel()) return;
    // The total must lose the offset before that is cleared: 1050 with an offset of 50 becomes
    // 1000 and 0.
    expTotal -= expOffset;
    expOffset = 0;
  }

 private:
  int m_maxLevel;
};
