/*
 * Feeds small CSV and JSON tables, keyed by file name, to a DataPlayer and then questions the
 * static stage tables and the rows they link to. One test sorts stages into chapters and dungeons
 * by PID; the other follows a single stage to its decks, star conditions, rewards and required
 * level. Captain plays the part of the running game and is created halfway through, so that the
 * same rows are asked before and after.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "data/MapTables.h"
#include "data/MasterDataContext.h"
#include "data/MasterTable_Reward.h"
#include "data/StageTables.h"
#include "support/DataPlayer.h"

using testing::ElementsAre;

// It stands outside the unnamed namespace because the overridden factory must return the very type
// its base class names.
class EnemyDeckSkill {
 public:
  int pid, level;
};

namespace {
struct Captain : MasterDataContext {
  int GetBarqueLevel() const override { return 12; }
  std::shared_ptr<EnemyDeckSkill> CreateEnemyDeckSkill(int deckSkillPID, int level) const override {
    return std::make_shared<EnemyDeckSkill>(deckSkillPID, level);
  }
};

template <class Stages>
std::vector<int> Pids(const Stages& stages) {
  std::vector<int> pids;
  for (const auto* stage : stages) pids.push_back(stage->PID);
  return pids;
}
}  // namespace

TEST(StageTables, ListTheStagesOfAChapterByDifficulty) {
  // Chapter 3 owns the PIDs 10300 to 10399, so the neighbours 10299 and 10400 are there to be left
  // out; 1999999 and 3000000 do the same for the dungeons.
  DataPlayer player({{"Map_Chapter_Table.csv", "PID\n3"},
                     {"Map_Stage_Table.csv",
                      "PID,Stage_Level\n10399,2\n10301,0\n10400,0\n10300,0\n10299,2\n10350,2\n2000000,0\n3000000,0\n"
                      "2999999,0\n1999999,0"}});
  std::vector<std::pair<int, std::vector<int>>> lists;
  MasterTable_Chapter::GetData(3)->IterateDifficultyStageList(
      [&](int difficulty, const auto& stages) { lists.emplace_back(difficulty, Pids(stages)); });
  EXPECT_THAT(lists, ElementsAre(std::pair(2, std::vector{10350, 10399}), std::pair(0, std::vector{10300, 10301})));
  std::vector<int> dungeons;
  for (const auto& [pid, stage] : MasterTable_Stage::GetLimitDungeonStageDic()) dungeons.push_back(stage->PID);
  EXPECT_THAT(dungeons, ElementsAre(2000000, 2999999));
  // The last two digits count from 0 and the name from 1, so 99 becomes 100.
  EXPECT_EQ(MasterTable_Stage::GetData(10300)->simpleName(), "3-1");
  EXPECT_EQ(MasterTable_Stage::GetData(10399)->simpleName(), "3-100");
}

TEST(StageTables, TellWhoWaitsThereAndWhatItIsWorth) {
  DataPlayer player({{"Map_Stage_Table.csv",
                      "PID,NpcDeckPIDs,Clear_Condition_PID,Reward_PID,FirstReward_PID,Required_Level\n"
                      "1,5 0 9 4,2,7,8,12\n2,,0,0,0,13"},
                     {"Npc_Deck_Table.json", R"([{"PID": 4}, {"PID": 5, "enemyData": {"deckSkillData":
                         {"deckSkillPID": 6, "level": 3, "invokeTurn": 2}}}])"},
                     {"Star_Condition_Table.json", R"([{"PID": 2, "conditions": [{"type": "DefeatAllEnemy"},
                         {"type": "AliveTillTurnN", "value": 5}]}])"},
                     {"Reward_Box_Table.json", R"([{"PID": 7}])"}});
  const MasterData_Stage& stage = *MasterTable_Stage::GetData(1);
  EXPECT_EQ(stage.GetNpcCount(), 4) << "gaps count for battles";
  EXPECT_EQ(stage.GetNpcPID(1), 0);
  EXPECT_EQ(stage.GetNpcPID(4), 0);
  // PID 0 and PID 9, which has no row, drop out of the deck list, so GetNpcDeck(1) is PID 4 while
  // GetNpcPID(1) is 0.
  EXPECT_THAT(Pids(stage.npcDeckList()), ElementsAre(5, 4));
  EXPECT_EQ(stage.GetNpcDeck(1)->PID, 4);
  EXPECT_EQ(stage.GetNpcDeck(2), nullptr);

  EXPECT_EQ(stage.clearRankStarMaxCount(), 2);
  EXPECT_EQ(stage.GetClearStarCond()->GetCond(1)->GetCondValue(), 5);
  EXPECT_EQ(stage.GetClearStarCond()->GetCond(2), nullptr);
  EXPECT_EQ(stage.masterReward()->PID, 7);
  EXPECT_EQ(stage.masterFirstClearReward(), nullptr) << "there is no such box";

  const MasterData_Stage& empty = *MasterTable_Stage::GetData(2);
  EXPECT_EQ(empty.GetClearStarCond(), nullptr);
  EXPECT_EQ(empty.clearRankStarMaxCount() + empty.GetNpcDeckCount(), 0);

  const BattleEnemyData& enemy = stage.GetNpcDeck(0)->enemyData;
  EXPECT_EQ(enemy.deckSkill(), nullptr) << "nobody can make one yet";
  EXPECT_FALSE(stage.IsRequiredLevelStage());
  // Level 12 meets stage 1's requirement of 12 but not stage 2's 13; constructing the object is
  // enough to make it count.
  const Captain captain;
  EXPECT_TRUE(stage.IsRequiredLevelStage());
  EXPECT_FALSE(empty.IsRequiredLevelStage());
  EXPECT_EQ(enemy.deckSkill()->pid, 6);
  EXPECT_EQ(enemy.deckSkill(), enemy.deckSkill()) << "it is made once";
  EXPECT_EQ(stage.GetNpcDeck(1)->enemyData.deckSkill(), nullptr);
}
