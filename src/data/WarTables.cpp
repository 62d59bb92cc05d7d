/*
 * Answers what a war gives and where its bases lie, by joining the rows of the war table to two
 * side files keyed by war. The rewards are read and linked as soon as the war table has loaded,
 * the base positions only when LoadWarBasePositionTable is called. Each war holds plain pointers
 * into these side tables, so a side table that is read again has to be linked again. Lookups in
 * them give null or an empty list for what isn't loaded.
 */
#include "data/WarTables.h"

#include <algorithm>
#include <cmath>

#include "framework/settings/AppData.h"

bool MasterData_WarReward::CoversRank(float rankPer) const {
  // The lower bound is left out, so neighbouring rows don't overlap: with 0 to 10 and 10 to 30, a
  // place of 10 belongs to the first row alone.
  if (rankingMin != rankingMax)
    return static_cast<float>(rankingMin) < rankPer && rankPer <= static_cast<float>(rankingMax);
  // For a single rank the fraction is dropped, so 3.7 counts as 3.
  return rankingMin == 0 || std::trunc(rankPer) == static_cast<float>(rankingMin);
}

const MasterData_WarBasePosition* MasterData_War::GetWarBasePos(int basePID) const {
  return m_masterWarBasePositionTable ? m_masterWarBasePositionTable->m_dicWarBasePos.Get(basePID) : nullptr;
}

int MasterData_War::RewardID(WarDefine::WAR_RESULT_REWARD_TYPE resultType) const {
  switch (resultType) {
    using enum WarDefine::WAR_RESULT_REWARD_TYPE;
    case COUNTRY:
      return rewardNation;
    case PERSONAL:
      return rewardPersonal;
    case UNION:
      return rewardUnion;
    case MEDAL_ATK:
      return rewardMedalAtk;
    case MEDAL_DEF:
      return rewardMedalDef;
    case MEDAL_BASE_DESTROY:
      return rewardMedalPlace;
    case MEDAL_GUARDIAN_DESTROY:
      return rewardMedalDestroy;
    default:
      return 0;
  }
}

const MasterData_WarReward* MasterData_War::GetWarReward(WarDefine::WAR_RESULT_REWARD_TYPE resultType,
                                                         float rankPer) const {
  // Negated on purpose: NaN fails every comparison and is turned away here along with the negative
  // numbers.
  if (!(rankPer >= 0) || !m_masterWarRewardTable) return nullptr;
  const auto& list = m_masterWarRewardTable->m_warRewardList;
  // The first match in the file's order wins, so where ranges overlap the earlier row counts.
  const auto found = std::ranges::find_if(list, [&, id = RewardID(resultType)](const MasterData_WarReward& reward) {
    return reward.rewardID == id && reward.CoversRank(rankPer);
  });
  return found == list.end() ? nullptr : &*found;
}

std::vector<const MasterData_WarReward*> MasterData_War::GetWarReward(
    WarDefine::WAR_RESULT_REWARD_TYPE resultType) const {
  constexpr int lists[] = {1, 3, 5};  // the same in every war, whatever the fields above say
  const auto type = static_cast<size_t>(resultType);
  const int id = type < std::size(lists) ? lists[type] : 0;
  std::vector<const MasterData_WarReward*> rewards;
  if (m_masterWarRewardTable)
    for (const MasterData_WarReward& reward : m_masterWarRewardTable->m_warRewardList)
      if (reward.rewardID == id) rewards.push_back(&reward);
  return rewards;
}

std::string MasterTable_War::SidePath(std::string_view file) {
  return AppData::GetMasterTablePath(StaticClass().name, std::string(SubTableBasePath).append(file));
}

void MasterTable_War::onLoadTableDone() {
  MasterTableIntKey::onLoadTableDone();
  m_tblWarRewardList.LoadTable(SidePath("WarRewarTable"));
  if (!m_dicTable) return;
  // After a failed load the side table is empty, and each war gets null here instead of keeping a
  // pointer into the former rewards.
  for (const auto& war : *m_dicTable) war->m_masterWarRewardTable = m_tblWarRewardList.GetData(war->PID);
}

void MasterTable_War::LoadWarBasePositionTable() {
  auto* table = static_cast<MasterTable_War*>(instance());
  if (!table) return;
  table->m_tblWarBasePositionList.LoadTable(SidePath("WarBasePositionTable"));
  if (!table->m_dicTable) return;
  for (const auto& war : *table->m_dicTable)
    war->m_masterWarBasePositionTable = table->m_tblWarBasePositionList.GetData(war->PID);
}

const MasterData_WarBasePositionTable::Bases* MasterTable_War::GetWarBasePosEnumrator(int warID) {
  const auto* table = static_cast<const MasterTable_War*>(instance());
  const MasterData_WarBasePositionTable* bases = table ? table->m_tblWarBasePositionList.GetData(warID) : nullptr;
  return bases ? &bases->m_dicWarBasePos : nullptr;
}

void MasterTable_War::Release() {
  m_tblWarBasePositionList.Release();
  m_tblWarRewardList.Release();
  MasterTableIntKey::Release();
}

const MasterData_WarBattleReward* MasterTable_WarBattleReward::GetRewardData(bool isWin, uint8_t battleOrder) {
  // Battles after the sixth share its row: a ninth battle that is lost looks for order 6 and
  // result 2.
  constexpr uint8_t lastOrder = 6, win = 1, loss = 2;
  return Find([&](const MasterData_WarBattleReward& reward) {
    return reward.byBattleOrder == std::min(battleOrder, lastOrder) && reward.byResult == (isWin ? win : loss);
  });
}
