#include <gtest/gtest.h>

#include <algorithm>
#include <numeric>

#include "data/GuideTables.h"
#include "data/LiveContentTables.h"
#include "data/MapTables.h"
#include "data/MasterTable_Text.h"
#include "data/MasterTables.h"
#include "data/WarRankTables.h"
#include "data/WarTables.h"
#include "framework/core/AppMain.h"
#include "framework/ui/LoadingManager.h"
#include "support/GamePlayer.h"
#include "support/LogLines.h"

namespace {
template <class Table>
std::vector<int> Keys() {
  std::vector<int> keys;
  Table::IterateTable([&](const auto& row) { keys.push_back(row.PID); });
  return keys;
}

std::vector<int> From(int first, int count) {
  std::vector<int> keys(static_cast<size_t>(count));
  std::iota(keys.begin(), keys.end(), first);
  return keys;
}
}  // namespace

// The tables that the game comes with, loaded as the game loads them.
TEST(GameTables, LoadAndKeepTheirRules) {
  MasterTableManager::SetAllTables(AllMasterTables());
  GamePlayer player;
  const LogLines log;
  AppMain::ReloadAppDataAndLoadMasterTableAll();
  LoadingManager::BackGroundLoadingStart();
  while (!LoadingManager::IsLoadingQueueEmpty()) player.Step();
  player.Step(3);
  MasterTableManager::SetAllTables({});
  EXPECT_TRUE(log.all.empty()) << log.all[0];

  EXPECT_EQ(MasterTable_Text::GetText("BTLOG_00119", {"Gull", 20}), "Gull takes 20 damage.");
  EXPECT_EQ(Keys<MasterTable_Difficulty>(), From(0, 3));
  EXPECT_EQ(Keys<MasterTable_WarIsland>(), From(0, 5));
  EXPECT_EQ(Keys<MasterTable_LoadingTip>(), From(1, MasterTable_LoadingTip::Count())) << "any may be drawn";
  EXPECT_GE(MasterTable_TournamentCreate::Count(), 5);
  EXPECT_TRUE(MasterTable_WarRank::GetData(1));
  EXPECT_GT(MasterTable_WarRank::maxWarRank(), MasterTable_WarRank::GetWarGradeRanking());
  for (int order = 1; order <= 7; ++order)
    EXPECT_TRUE(MasterTable_WarBattleReward::GetRewardData(order % 2 == 0, static_cast<uint8_t>(order))) << order;

  MasterTable_War::LoadWarBasePositionTable();
  const MasterData_War& war = *MasterTable_War::GetData(1);
  for (const auto& [base, place] : *MasterTable_War::GetWarBasePosEnumrator(1))
    for (const int other : place.connectBase) {
      const auto& back = war.GetWarBasePos(other)->connectBase;
      EXPECT_TRUE(std::ranges::count(back, base)) << "a way leads from " << base << " to " << other << ", not back";
    }
  for (const auto type : {WarDefine::WAR_RESULT_REWARD_TYPE::COUNTRY, WarDefine::WAR_RESULT_REWARD_TYPE::PERSONAL,
                          WarDefine::WAR_RESULT_REWARD_TYPE::UNION, WarDefine::WAR_RESULT_REWARD_TYPE::MEDAL_ATK})
    EXPECT_TRUE(war.GetWarReward(type, 1));
}
