#pragma once

#include "framework/tables/MasterTableT.h"

// What it takes to reach a level, and the next one.
class MasterData_LevelBase : public MasterDataIntKey {
 public:
  int expBegin = 0;
  int expNext = 0;
  int expEnd = 0;
  FIELDS_WITH_BASE(MasterDataIntKey, expBegin, expNext, expEnd)

  int level() const { return PID; }
  void FillBuffersForCheckSum(std::string& sb) const override { AppendChecksum(sb, PID, expBegin, expNext, expEnd); }
};

// Base of tables that turn experience, or whatever else somebody gathers, into a level.
template <class T>
class MasterTable_LevelBase : public MasterTableIntKey<T> {
 public:
  static int minLevel() { return Instance() ? Instance()->baseLevel() : 0; }
  static int maxLevel() { return Instance() ? Instance()->m_maxLevel : 0; }
  static const T* GetMaxLevelData() {
    return Instance() && Instance()->m_dicTable ? Instance()->m_dicTable->Find(maxLevel()) : nullptr;
  }

  // The level that so much is enough for; null when it isn't enough for the first.
  static const T* GetLevelData(int expTotal) { return GetLevelData(expTotal, maxLevel()); }
  static const T* GetLevelData(int expTotal, int maxLV) {
    const T* reached = nullptr;
    if (!Instance() || !Instance()->m_dicTable) return nullptr;
    for (const auto& level : *Instance()->m_dicTable) {
      if (level->PID > maxLV || level->expBegin > expTotal) break;
      reached = level.get();
    }
    return reached;
  }

 protected:
  virtual int baseLevel() const { return 1; }
  void onLoadTableDone() override {
    MasterTableIntKey<T>::onLoadTableDone();
    m_maxLevel = this->GetLastKey();
  }

 private:
  static MasterTable_LevelBase* Instance() {
    return static_cast<MasterTable_LevelBase*>(MasterTable_LevelBase::instance());
  }

  int m_maxLevel = 0;
};
