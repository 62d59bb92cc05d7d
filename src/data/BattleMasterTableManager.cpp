#include "data/BattleMasterTableManager.h"

#include "data/CardSkillTables.h"
#include "data/CardTables.h"
#include "data/DeckSkillTables.h"
#include "data/StageTables.h"

namespace {
template <class... Table>
std::string JoinDigests() {
  std::string text;
  ((text.append(Table::GetMD5HashString()) += ','), ...);
  text.pop_back();
  return text;
}
}  // namespace

const IMasterDataCard* BattleMasterTableManager::GetCard(int pid) const {
  return MasterTable_Card::GetData(pid);
}

const IMasterDataCardLevel* BattleMasterTableManager::GetCardLevelByExp(int exp, int cardMaxLevel) const {
  return MasterTable_CardLevel::GetLevelData(exp, cardMaxLevel);
}

const IMasterDataCardLevel* BattleMasterTableManager::GetCardLevelByLevel(int level) const {
  return MasterTable_CardLevel::GetData(level);
}

int BattleMasterTableManager::GetCardMaxLevel() const {
  return MasterTable_CardLevel::maxLevel();
}

const IMasterDataCardSkill* BattleMasterTableManager::GetCardSkill(int pid, int level) const {
  const MasterData_CardSkill* skill = MasterTable_CardSkill::GetData(pid);
  return skill ? skill->GetSkill(level) : nullptr;
}

const IMasterDataDeckSkill* BattleMasterTableManager::GetDeckSkill(int pid) const {
  return MasterTable_DeckSkill::GetData(pid);
}

const IMasterDataStage* BattleMasterTableManager::GetStage(int pid) const {
  return MasterTable_Stage::GetData(pid);
}

const IMasterDataStageStarCond* BattleMasterTableManager::GetStageStarCond(int pid) const {
  return MasterTable_StarCond::GetData(pid);
}

const IMasterDataNpc* BattleMasterTableManager::GetNpc(int pid) const {
  return MasterTable_NpcDeck::GetData(pid);
}

std::string BattleMasterTableManager::GetBattleTablesCheckSum() const {
  return JoinDigests<MasterTable_CardLevel, MasterTable_CardSkillAbility, MasterTable_CardSkillFunc,
                     MasterTable_CardSkill, MasterTable_Card, MasterTable_DeckSkill, MasterTable_Stage,
                     MasterTable_NpcDeck, MasterTable_StarCond>();
}
