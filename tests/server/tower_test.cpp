#include "data/MapTables.h"
#include "data/StageTables.h"
#include "model/battles/BattlePlayData.h"
#include "model/battles/UserData_TowerofGod.h"
#include "server/FightingAccount.h"
#include "server/LocalDay.h"

namespace {
class TowerTest : public FightingAccount {
 protected:
  static const MasterData_TowerOfGod& Floor(int floor) { return *MasterTable_TowerOfGod::GetData(floor); }
  Rpy_TowerofGod_Start Start(int floor, int difficulty = 1, int map = EGAME_MAP_INFINITE_TOWER) {
    return caller.Ask(Req_TowerofGod_Start{.byMapType = static_cast<uint8_t>(map),
                                           .iStagePID = Floor(floor).stagePID,
                                           .byUseDeckIndex = c_deck,
                                           .byTowerofGod_DifficultyLevel = static_cast<uint8_t>(difficulty)});
  }
  void Clear(int floor, int difficulty, int stars = 3) {
    db.Do("INSERT OR REPLACE INTO stage(player, pid, stars, clears, difficulty) VALUES(?, ?, ?, 1, ?)", no,
          Floor(floor).stagePID, stars, difficulty);
  }
  void NextDay() { db.Do("DELETE FROM purchase WHERE player = ?", no); }
};
}  // namespace

TEST_F(TowerTest, EverybodySeesTheBattleThatTheServerHasFought) {
  std::set<int> results;
  for (int floor = 1; floor <= 10; ++floor) {
    for (const int difficulty : {1, 20}) {
      Clear(floor, difficulty);
      NextDay();
      ReadLists();
      const UserData_TowerStage stage(MasterTable_Stage::GetData(Floor(floor).stagePID),
                                      static_cast<uint8_t>(difficulty));
      const auto fought = Start(floor, difficulty);
      ASSERT_EQ(fought.byRet, EINGAME_RESULT_SUCCESS) << floor;
      EXPECT_EQ(fought.byTowerofGod_EnemyDeckSetLevel, stage.GetEnemyLevel()) << "as the window says";
      const BattlePlayData seen(*UserData_Account::GetDeckByIndex(0, false), stage,
                                fought.byTowerofGod_EnemyDeckSetLevel, RecvBattlePlayInfo(fought));
      EXPECT_FALSE(seen.isResultMissMatch()) << floor << " at " << difficulty;
      results.insert(fought.byGameResult);
    }
  }
  EXPECT_GT(results.size(), 1u);
}

TEST_F(TowerTest, ASkillFightsAtTheLevelAtWhichItCame) {
  LearnSoon();
  BattleData::SetBattleStageData(
      std::make_shared<UserData_TowerStage>(MasterTable_Stage::GetData(Floor(1).stagePID), uint8_t{1}));
  const auto fought = Start(1);
  HearOfSkill();
  UserData_Account::Recv_Rpy_TowerofGod_Start(fought);
  EXPECT_EQ(SkillLevelIn(BattleData::GetBattlePlayData()), 3);
}

TEST_F(TowerTest, IsClimbedFloorByFloor) {
  const struct {
    int floor, difficulty, map, result;
  } c_refused[] = {{2, 1, EGAME_MAP_INFINITE_TOWER, EINGAME_RESULT_NOT_PLAY_STEP},
                   {1, 2, EGAME_MAP_INFINITE_TOWER, EINGAME_RESULT_OVER_DIFFICULTY_LEVEL},
                   {1, 0, EGAME_MAP_INFINITE_TOWER, EINGAME_RESULT_OVER_DIFFICULTY_LEVEL},
                   {1, 1, EGAME_MAP_ARENA, EINGAME_RESULT_INVALID_STAGE_INFO}};
  for (const auto& [floor, difficulty, map, result] : c_refused)
    EXPECT_EQ(Start(floor, difficulty, map).byRet, result) << floor << ' ' << difficulty;

  ReadLists();
  const auto before = caller.Ask(Req_TowerofGod_Info{});
  EXPECT_EQ(before.byTowerTryCnt, CBDefine::TOWER_OF_GOD_MAX_TRY_COUNT);
  UserData_Account::Recv_Rpy_TowerofGod_Info(before);
  const auto won = Start(1);
  ASSERT_EQ(won.byGameResult, EGAME_RESULT_WIN);
  ASSERT_EQ(won.byStarCount, 3);
  EXPECT_GT(won.lst_reward.size(), 0u) << "there is something every time";
  EXPECT_EQ(won.byTowerofGod_TryCnt, before.byTowerTryCnt - 1);
  UserData_Account::Recv_Rpy_TowerofGod_Start(won);
  EXPECT_EQ(UserData_Account::GetTowerDifficutly(won.tStage.iStagePID), 2);
  ExpectToKnowWhatTheServerHas(*this);

  EXPECT_GT(Start(1, 1).lst_reward.size(), 0u);
  EXPECT_EQ(Start(2, 1).byRet, EINGAME_RESULT_SUCCESS);
  EXPECT_EQ(caller.Ask(Req_Game_Start{EGAME_MAP_NORMAL_DUNGEON, 10100, c_deck, 1}).byTowerofGod_TryCnt,
            before.byTowerTryCnt - 3)
      << "other battles leave the tries alone";
  const auto after = caller.Ask(Req_TowerofGod_Info{});
  ASSERT_FALSE(after.lst_towerofgod_info.empty());
  EXPECT_EQ(after.lst_towerofgod_info[0].strUserNickName, "Ann");
  EXPECT_EQ(after.lst_towerofgod_info[0].byDifficultyLevel, 1);
  EXPECT_TRUE(caller.Ask(Req_Stage_List{}).lst_normal_stage.empty()) << "floors are no stages of the campaign";
}

TEST_F(TowerTest, EachStepOfMasteryBringsItsRewardOnce) {
  const auto& floor = Floor(1);
  const auto most = MasterTable_Stage::GetData(floor.stagePID)->masterReward()->data.size();  // every time
  db.Do("UPDATE card SET exp = ?, breaks = 10 WHERE player = ?", MasterTable_CardLevel::GetData(50)->expBegin, no);
  for (int difficulty = 1; difficulty <= floor.deck_Card_Level_Max; ++difficulty) {
    NextDay();
    if (difficulty > 1) Clear(1, difficulty - 1);
    const bool isStep = (floor.deck_Card_Level_Min + difficulty) % floor.middel_RewardValue == 0;
    const auto won = Start(1, difficulty);
    ASSERT_EQ(won.byStarCount, 3) << difficulty;
    EXPECT_EQ(won.lst_reward.size() > most, isStep || difficulty == floor.deck_Card_Level_Max) << difficulty;
    EXPECT_LE(Start(1, difficulty).lst_reward.size(), most) << difficulty;
  }
}

TEST_F(TowerTest, TriesComeBackWithTheNextDay) {
  LocalDay day(time);
  day.WindOnTo(12);
  Weaken();
  for (int left = CBDefine::TOWER_OF_GOD_MAX_TRY_COUNT; left > 0; --left) {
    const auto lost = Start(1);
    EXPECT_EQ(lost.byGameResult, EGAME_RESULT_LOSE);
    EXPECT_EQ(lost.byTowerofGod_TryCnt, left - 1) << "defeats count, too";
  }
  EXPECT_EQ(Start(1).byRet, EINGAME_RESULT_NOT_ENOUGH_TRYCNT);
  day.WindOnTo(1);
  EXPECT_EQ(Start(1).byRet, EINGAME_RESULT_SUCCESS);
}
