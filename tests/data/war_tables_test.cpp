/*
 * Looks up the rows behind wars, their bases, battles, grades and dialogues, mostly at the edges
 * of their ranges. The tests load tables through DataPlayer and ask the static classes; where
 * cases are listed, 0 stands for a missing row. Some rows hold only a threshold, and a query takes
 * the highest one it reaches; others hold both ends, and the first that fits wins.
 */
#include <gtest/gtest.h>

#include "data/WarRankTables.h"
#include "data/WarTables.h"
#include "support/DataPlayer.h"

using enum WarDefine::WAR_RESULT_REWARD_TYPE;

TEST(WarTables, GiveTheFirstRewardThatCoversTheRank) {
  DataPlayer player({{"War_Table.csv", "PID,rewardNation,rewardPersonal,rewardMedalPlace\n1,4,7,9\n2,4,7,9"},
                     {"War_Base/WarRewarTable.json", R"({"1": {"m_warRewardList": [
          {"rewardID": 7, "rankingMin": 1, "rankingMax": 1, "pp": 100}, {"rewardID": 7, "rankingMin": 2, "rankingMax": 5, "pp": 50},
          {"rewardID": 7, "pp": 1}, {"rewardID": 9, "pp": 9}, {"rewardID": 3, "pp": 3}, {"rewardID": 3, "pp": 4}]}})"}});
  const MasterData_War& war = *MasterTable_War::GetData(1);
  // Between two different ends the lower one is left out and the upper kept: 3 and 5 earn 50, but
  // 2 falls through to the row without a range. The row for a single place also takes its
  // fractions, so 1.5 earns 100. Nothing covers a negative rank, and 1e30 is more than an int can
  // hold.
  const struct {
    WarDefine::WAR_RESULT_REWARD_TYPE type;
    float rank;
    int pp;  // 0 for none
  } cases[] = {{PERSONAL, 3, 50},          {PERSONAL, 1.5F, 100}, {PERSONAL, 0.5F, 1},  {PERSONAL, 2, 1},
               {PERSONAL, 5, 50},          {PERSONAL, 5.5F, 1},   {PERSONAL, -0.1F, 0}, {COUNTRY, 1, 0},
               {MEDAL_BASE_DESTROY, 8, 9}, {MAX, 1, 0},           {PERSONAL, 1e30F, 1}};
  for (const auto& [type, rank, pp] : cases) {
    const MasterData_WarReward* reward = war.GetWarReward(type, rank);
    EXPECT_EQ(reward ? reward->pp : 0, pp) << rank;
  }
  // Without a rank the personal list is number 3, not the war's rewardPersonal of 7, so the rows
  // with pp 3 and 4 come back.
  const auto personal = war.GetWarReward(PERSONAL);
  ASSERT_EQ(personal.size(), 2U) << "lists have fixed numbers, whatever the war says";
  EXPECT_EQ(personal[1]->pp, 4);
  EXPECT_TRUE(war.GetWarReward(MEDAL_ATK).empty());
  EXPECT_EQ(MasterTable_War::GetData(2)->GetWarReward(PERSONAL, 1), nullptr) << "a war without rewards";
}

TEST(WarTables, KnowTheBasesOnceTheWarsPageHasLoadedThem) {
  DataPlayer player(
      {{"War_Table.csv", "PID\n1\n2"},
       {"War_Base/WarBasePositionTable.json",
        R"({"1": {"m_dicWarBasePos": {"12": {"xPos": 5, "connectBase": [3]}, "3": {"initNation": 2}}}})"}});
  // Positions are not loaded with the other tables; until LoadWarBasePositionTable runs, both ways
  // to ask give null.
  EXPECT_EQ(MasterTable_War::GetWarBasePosEnumrator(1), nullptr);
  EXPECT_EQ(MasterTable_War::GetData(1)->GetWarBasePos(12), nullptr);
  MasterTable_War::LoadWarBasePositionTable();
  EXPECT_EQ(MasterTable_War::GetData(1)->GetWarBasePos(12)->xPos, 5);
  EXPECT_EQ(MasterTable_War::GetData(1)->GetWarBasePos(4), nullptr);
  std::string order;
  for (const auto& [base, position] : *MasterTable_War::GetWarBasePosEnumrator(1)) order += std::to_string(base) + " ";
  EXPECT_EQ(order, "12 3 ");
  EXPECT_EQ(MasterTable_War::GetWarBasePosEnumrator(2), nullptr);

  const MasterData_WarBasePosition* seen = MasterTable_War::GetData(1)->GetWarBasePos(12);
  MasterTable_War::instance()->Release();
  EXPECT_EQ(seen->connectBase, std::vector<int>{3}) << "the page still shows it";
  MasterTable_War::LoadWarBasePositionTable();
}

TEST(WarTables, RewardBattlesByTheirOrder) {
  DataPlayer player({{"War_Btl_Reward_Table.csv", "PID,byBattleOrder,byResult\n1,1,1\n2,1,2\n3,6,1\n4,6,2"}});
  // Result 1 is a win and 2 a defeat. The rows for order 6 also serve a later battle such as 9,
  // but order 2 does not fall back to the row for 1.
  const struct {
    bool isWin;
    uint8_t order;
    int row;
  } cases[] = {{true, 1, 1}, {false, 1, 2}, {false, 6, 4}, {true, 9, 3}, {true, 2, 0}};
  for (const auto& [isWin, order, row] : cases) {
    const MasterData_WarBattleReward* reward = MasterTable_WarBattleReward::GetRewardData(isWin, order);
    EXPECT_EQ(reward ? reward->PID : 0, row);
  }
}

TEST(WarTables, GradesFollowPointsAndDecks) {
  EXPECT_EQ(MasterTable_WarRank::GetWarGradeByDeckCount(5), 1);
  EXPECT_EQ(MasterTable_WarRank::maxWarRank(), 0);
  DataPlayer player({{"War_Rank_Table.csv", "PID,reqRankPoint,deckQty\n1,10,2\n2,100,3\n13,200,5\n14,300,5"}});
  // Points stop at grade 13: 99999 is more than the 300 listed for grade 14 and still gives 13.
  const struct {
    int points, grade;
  } byPoints[] = {{9, 0}, {10, 1}, {99, 1}, {100, 2}, {200, 13}, {99999, 13}};
  for (const auto& [points, grade] : byPoints) {
    const MasterData_WarRank* rank = MasterTable_WarRank::GetRankDataByRankPoint(points);
    EXPECT_EQ(rank ? rank->PID : 0, grade) << points;
  }
  // Deck counts do reach 14, the last of the two grades with 5 decks. 4 decks give grade 2, which
  // needs 3, and too few give grade 1.
  const struct {
    int decks, grade;
  } byDecks[] = {{0, 1}, {2, 1}, {4, 2}, {5, 14}};
  for (const auto& [decks, grade] : byDecks) EXPECT_EQ(MasterTable_WarRank::GetWarGradeByDeckCount(decks), grade);
  // An unknown grade yields the row of grade 1 here, but a deck count of 0 below.
  EXPECT_EQ(MasterTable_WarRank::GetRankData(7)->PID, 1);
  EXPECT_EQ(MasterTable_WarRank::GetDeckCount(13), 5);
  EXPECT_EQ(MasterTable_WarRank::GetDeckCount(7), 0);
  EXPECT_TRUE(MasterTable_WarRank::IsRankMax(14));
}

TEST(WarTables, NationsSpeakToEachGrade) {
  DataPlayer player(
      {{"War_RankUp_Table.csv", "PID,rankMin,rankMax,scenarioTables\n1,0,3,a|b\n2,3,5,c|d"},
       {"War_Start_Dialog_Table.csv", "PID,countryPID,userGrade,scenarioName\n1,1,1,x\n2,2,2,y\n3,1,5,z\n4,1,10,w"},
       {"War_Result_Dialog_Table.csv", "PID,countryPID,warRank,userGrade\n1,1,1,1\n2,1,2,1\n3,1,1,8"}});
  // Rank 3 fits both rows and the first wins. Scenario names count from 1, so 0 and 3 are empty
  // for a list of two.
  EXPECT_EQ(MasterTable_WarRankUp::GetRankUpData(3)->GetScenarioTableName(2), "b");
  EXPECT_EQ(MasterTable_WarRankUp::GetRankUpData(4)->GetScenarioTableName(1), "c");
  EXPECT_EQ(MasterTable_WarRankUp::GetRankUpData(4)->GetScenarioTableName(0), "");
  EXPECT_EQ(MasterTable_WarRankUp::GetRankUpData(4)->GetScenarioTableName(3), "");
  EXPECT_EQ(MasterTable_WarRankUp::GetRankUpData(6), nullptr);
  // Grade 7 takes the row for 5, since 10 is not reached; nation 2 has nothing for a grade below
  // 2.
  EXPECT_EQ(MasterTable_WarStartDialog::GetData(1, 7)->scenarioName, "z");
  EXPECT_EQ(MasterTable_WarStartDialog::GetData(2, 1), nullptr);
  EXPECT_EQ(MasterTable_WarResultDialog::GetData(1, 1, 7)->PID, 1);
  EXPECT_EQ(MasterTable_WarResultDialog::GetData(1, 2, 9)->PID, 2);
}
