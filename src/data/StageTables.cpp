/*
 * Follows the numbers in a stage's row to its enemies, stars and rewards, and sorts stages into
 * groups by the ranges of their PIDs. The pointers it hands out lead to rows that the tables own.
 */
#include "data/StageTables.h"

#include <algorithm>

#include "data/MapTables.h"
#include "data/MasterDataContext.h"
#include "data/MasterTable_Reward.h"
#include "util/Format.h"

std::shared_ptr<EnemyDeckSkill> BattleEnemyDeckSkillData::deckSkill() const {
  // Later calls share the object made by the first. While none has been made, a PID above 0 is
  // tried again at each call.
  if (!m_deckSkill && deckSkillPID > 0)
    m_deckSkill = MasterDataContext::Current().CreateEnemyDeckSkill(deckSkillPID, level);
  return m_deckSkill;
}

void MasterData_NpcDeck::GetCellCard(int idxCell, int& pid, int& level) const {
  const bool isThere = idxCell >= 0 && idxCell < GetCellCardCount();
  // The count is 0 without deckData, so the optional is read only when it holds a deck. Otherwise
  // both outputs become 0.
  const auto cell = isThere ? enemyData.deckData->deckCells[idxCell] : BattleEnemyDeckCellData();
  pid = cell.cardPID;
  level = cell.cardLevel;
}

void MasterData_NpcDeck::FillBuffersForCheckSum(std::string& sb) const {
  // The enemy's name is left out, so changing it leaves the checksum as it is.
  AppendChecksum(sb, PID, enemyData.battleLevel, enemyData.deckData, enemyData.deckSkillData);
}

std::vector<const MasterData_NpcDeck*> MasterData_Stage::npcDeckList() const {
  std::vector<const MasterData_NpcDeck*> list;
  for (const int pid : NpcDeckPIDs)
    if (const auto* deck = MasterTable_NpcDeck::GetData(pid)) list.push_back(deck);
  return list;
}

const MasterData_NpcDeck* MasterData_Stage::GetNpcDeck(int i) const {
  const auto list = npcDeckList();
  // Counts only decks that exist: if the second of three PIDs has no row, index 1 gives the third.
  return i >= 0 && i < static_cast<int>(list.size()) ? list[i] : nullptr;
}

int MasterData_Stage::clearRankStarMaxCount() const {
  const MasterData_StarCond* stars = masterClearCond();
  return stars ? stars->GetCondCount() : 0;
}

std::string MasterData_Stage::simpleName() const {
  // For 10305, 10305 / 100 % 100 is 3 and 10305 % 100 + 1 is 6, hence "3-6".
  return Format("{0}-{1}", PID / 100 % 100, PID % 100 + 1);
}

const MasterData_Reward* MasterData_Stage::masterReward() const {
  return MasterTable_Reward::GetData(Reward_PID);
}
const MasterData_Reward* MasterData_Stage::masterFirstClearReward() const {
  return MasterTable_Reward::GetData(FirstReward_PID);
}

bool MasterData_Stage::IsRequiredLevelStage() const {
  return MasterDataContext::Current().GetBarqueLevel() >= Required_Level;
}

OrderedMap<int, MasterTable_Stage::StageList> MasterTable_Stage::GetStageListDic(
    const MasterData_Chapter& chapterData) {
  // Chapter 3 takes 10300 to 10399.
  const int first = 10000 + chapterData.PID * 100;
  OrderedMap<int, StageList> byLevel;
  IterateTable([&](const MasterData_Stage& stage) {
    if (stage.PID >= first && stage.PID <= first + 99) byLevel[stage.Stage_Level].push_back(&stage);
  });
  for (auto& [level, stages] : byLevel) std::ranges::sort(stages, {}, &MasterData_Stage::PID);
  return byLevel;
}

OrderedMap<int, const MasterData_Stage*> MasterTable_Stage::GetLimitDungeonStageDic() {
  OrderedMap<int, const MasterData_Stage*> stages;
  IterateTable([&](const MasterData_Stage& stage) {
    if (IsLimitDungeon(stage.PID)) stages[stage.PID] = &stage;
  });
  return stages;
}
