#include "data/Newcomer.h"

#include <gtest/gtest.h>

#include <set>

#include "data/MapTables.h"
#include "data/TowerRules.h"
#include "data/WarRankTables.h"
#include "support/TablesPlayer.h"
#include "util/Format.h"

namespace {
constexpr int c_players = 100;

class NewcomerTest : public testing::Test {
 protected:
  NewcomerTest() { BattleMasterTableManager::Init(); }
  ~NewcomerTest() override { BattleMasterTableManager::Release(); }

  // A hundred of each kind.
  template <class Visit>
  static void EachKind(Visit visit) {
    for (const MasterData_Start* start : MasterTable_Start::GetAsDataList())
      for (const bool isWelcoming : {true, false}) {
        SCOPED_TRACE(Format("pack {0}, {1}", start->PID, isWelcoming ? "with everybody" : "as he began"));
        std::vector<Newcomer> newcomers;
        for (int luck = 0; luck < c_players; ++luck) newcomers.emplace_back(*start, luck, isWelcoming);
        visit(newcomers);
      }
  }
  static auto Stages(int chapter) {
    return MasterTable_Stage::GetStageListDic(*MasterTable_Chapter::GetData(chapter)).begin()->second;
  }

  TablesPlayer player;
};
}  // namespace

TEST_F(NewcomerTest, GetsThroughTheFirstChapterOnHisFirstStrength) {
  int defeats = 0;
  EachKind([&](std::vector<Newcomer>& newcomers) {
    int tired = 0, force = 0;
    for (Newcomer& newcomer : newcomers) {
      for (const MasterData_Stage* stage : Stages(1)) {
        EXPECT_LE(stage->Required_Level, newcomer.Ship().level()) << stage->PID;
        defeats += newcomer.TriesFor(*stage) - 1;
      }
      tired += newcomer.isTired;
      force += newcomer.forceUsed;
    }
    EXPECT_LE(tired, 2) << "percent";
    EXPECT_LE(force, 45 * c_players) << "on average";
  });
  EXPECT_GT(defeats, c_players) << "it is no walk";
}

// Whoever loses and does what the result page says wins the second or third time. Only the story's end takes longer.
TEST_F(NewcomerTest, IsHelpedByTheAdviceAfterADefeat) {
  int defeats = 0;
  EachKind([&](std::vector<Newcomer>& newcomers) {
    const auto meet = [&](const std::string& where, const auto&... enemy) {
      int patient = 0;
      for (Newcomer& newcomer : newcomers) {
        const int tries = newcomer.TriesFor(enemy...);
        defeats += tries - 1;
        patient += tries > 3;
      }
      EXPECT_LE(patient, where == "2-5" ? 30 : 5) << "percent lose more than twice: " << where;
    };
    for (const int chapter : {1, 2}) {
      for (const MasterData_Stage* stage : Stages(chapter)) meet(stage->simpleName(), *stage);
      for (int i = 1; chapter == 1 && i <= 3; ++i) {
        const MasterData_TowerOfGod* floor = MasterTable_TowerOfGod::GetData(i);
        meet(Format("floor {0}", i), *MasterTable_Stage::GetData(floor->stagePID), TowerRules::EnemyLevel(*floor, 1));
        meet(Format("rival {0}", i), *MasterTable_Rival::GetData(i));
      }
    }
  });
  EXPECT_GT(defeats, 3 * c_players) << "it is no walk";
}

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
