#include <gtest/gtest.h>

#include <set>

#include "data/DeckDefine.h"
#include "data/LevelTables.h"
#include "data/MapTables.h"
#include "data/StageTables.h"
#include "data/WarRankTables.h"
#include "support/TablesPlayer.h"

namespace {
class NewcomerTest : public testing::Test {
 protected:
  TablesPlayer player;
};
}  // namespace

// One victory on each stage is enough for the next, as far as the ship goes.
TEST_F(NewcomerTest, NeverHasToWinAStageTwiceForItsExperience) {
  int exp = 0;
  for (const int difficulty : {0, 1, 2})
    for (const MasterData_Chapter* chapter : MasterTable_Chapter::GetAsDataList()) {
      const auto stages = MasterTable_Stage::GetStageListDic(*chapter);
      if (const auto* list = stages.Get(difficulty))
        for (const MasterData_Stage* stage : *list) {
          EXPECT_LE(stage->Required_Level, MasterTable_BarqueLevel::GetLevelData(exp)->level()) << stage->PID;
          exp += stage->Reward_UserExp;
        }
    }
  EXPECT_GT(exp, 0);
}

TEST_F(NewcomerTest, HasRoomForMoreDecksWithEachGrade) {
  int room = 0;
  for (const MasterData_WarRank* grade : MasterTable_WarRank::GetAsDataList()) {
    EXPECT_GT(grade->deckQty, std::exchange(room, grade->deckQty));
    if (grade->PID == 1) EXPECT_EQ(room, DeckDefine::DECK_COUNT_MAX_INIT);
  }
  EXPECT_EQ(room, DeckDefine::DECK_COUNT_MAX - DeckDefine::DECK_COUNT_MAX_BUY);
}

// The windows have words only for these.
TEST_F(NewcomerTest, CanReadWhatEachStarIsFor) {
  using enum Battle::eClearCondType;
  const std::set c_readable{DefeatAllEnemy, AliveTillTurnN, StageClearWithinTurnN, StageClearLessThanDeadCardN};
  for (const MasterData_Stage* stage : MasterTable_Stage::GetAsDataList())
    for (const auto& condition : stage->masterClearCond()->conditions)
      EXPECT_TRUE(c_readable.contains(condition.type)) << stage->PID;
}

TEST_F(NewcomerTest, FindsSomethingOnEachFloorOfTheTower) {
  for (const MasterData_TowerOfGod* floor : MasterTable_TowerOfGod::GetAsDataList()) {
    SCOPED_TRACE(floor->PID);
    EXPECT_TRUE(MasterTable_Stage::GetData(floor->stagePID)->masterReward()) << "for the first difficulty";
    const int steps =
        (floor->deck_Card_Level_Max - floor->deck_Card_Level_Min) / std::max(floor->middel_RewardValue, 1);
    EXPECT_TRUE(steps >= 2 && steps <= 6) << steps << " steps stand in one line";
  }
}
