#pragma once

#include <memory>

#include "battle/engine/MasterData.h"

// What battles are told of cards, skills and stages. It always answers from the tables as they are at that moment.
class BattleMasterTableManager : public IMasterTableManager {
 public:
  static void Init() { s_instance = std::make_unique<BattleMasterTableManager>(); }
  static void Release() { s_instance = nullptr; }
  static const BattleMasterTableManager* instance() { return s_instance.get(); }

  // Servers compare it before a battle that they compute too. Empty without an instance.
  static std::string GetBattleMasterTablesCheckSum() {
    return s_instance ? s_instance->GetBattleTablesCheckSum() : std::string();
  }

  const IMasterDataCard* GetCard(int pid) const override;
  const IMasterDataCardLevel* GetCardLevelByExp(int exp, int cardMaxLevel) const override;
  const IMasterDataCardLevel* GetCardLevelByLevel(int level) const override;
  int GetCardMaxLevel() const override;
  const IMasterDataCardSkill* GetCardSkill(int pid, int level) const override;
  const IMasterDataDeckSkill* GetDeckSkill(int pid) const override;
  const IMasterDataStage* GetStage(int pid) const override;
  const IMasterDataStageStarCond* GetStageStarCond(int pid) const override;
  const IMasterDataNpc* GetNpc(int pid) const override;
  std::string GetBattleTablesCheckSum() const override;

 private:
  static inline std::unique_ptr<BattleMasterTableManager> s_instance;
};
