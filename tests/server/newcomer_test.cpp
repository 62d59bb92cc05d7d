/*
 * Sends 32 simulated newcomers through the first two chapters and tries their strength in the
 * arena and the tower between the two. Results are added up over all of them, and only the sums
 * are held against bounds, so a single unlucky player does not fail the test.
 */
#include "server/Newcomer.h"

#include <map>

#include "data/MapTables.h"

namespace {
auto Stages(int chapter) {
  return MasterTable_Stage::GetStageListDic(*MasterTable_Chapter::GetData(chapter)).begin()->second;
}
}  // namespace

// They lose now and then, and are helped by the advice after a defeat. No stage is a wall.
TEST(Newcomers, FindRivalsOfTheirOwnStrength) {
  constexpr int c_players = 32, c_rivals = 30;
  Harbour harbour;
  const auto crews = MasterTable_Start::GetAsDataList();
  int tired = 0, defeats = 0, won = 0, climbed = 0;
  std::map<std::string, int> beaten, patient;
  for (size_t i = 0; i < c_players; ++i) {
    // Each round through the crews flips the last argument: with four crews, players 0 to 3 would
    // pass 0 and players 4 to 7 would pass 1.
    Newcomer player(harbour, *crews[i % crews.size()], i / crews.size() % 2);
    for (const int chapter : {1, 2}) {
      for (const MasterData_Stage* stage : Stages(chapter)) {
        const auto tries = player.Play(*stage).size();
        defeats += static_cast<int>(tries) - 1;
        beaten[stage->simpleName()] += tries > 1;
        patient[stage->simpleName()] += tries > 3;
      }
      if (chapter == 2) break;
      tired += player.Days() > 0;
      for (int rival = 0; rival < c_rivals; ++rival) won += player.WinsInArena();
      for (const int floor : {1, 2, 3}) climbed += player.WouldWinOn(*MasterTable_TowerOfGod::GetData(floor));
    }
  }
  EXPECT_LE(tired, 1) << "their first strength lasts for the first chapter";
  EXPECT_GE(defeats, c_players / 4) << "it is no walk";
  for (const auto& [stage, count] : beaten) EXPECT_LE(count, c_players / 5) << "lose at first: " << stage;
  for (const auto& [stage, count] : patient) EXPECT_LE(count, 2) << "lose more than twice: " << stage;
  // Of 960 fights 640 should be won, give or take 192.
  EXPECT_NEAR(won, c_players * c_rivals * 2 / 3, c_players * c_rivals / 5) << "two of three in the arena";
  EXPECT_GE(climbed, c_players * 3 * 9 / 10) << "the tower's first floors";
}
