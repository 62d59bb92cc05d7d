#include <gtest/gtest.h>

#include <cstdlib>
#include <fstream>
#include <iostream>
#include <thread>
#include <vector>

#include "RandomDecks.h"
#include "RecordDump.h"
#include "battle/engine/BattlePlay.h"
#include "util/Format.h"
#include "util/RandomUtil.h"

namespace {
struct Outcome {
  int winner;
  int turns;
  RandomTally tally;
  friend bool operator==(const Outcome&, const Outcome&) = default;
};

Outcome Fight(uint32_t number) {
  const RandomDecks decks(number);
  const BattlePlay battle(Battle::eModeType::ARENA, decks.tables, decks.left, decks.right,
                          {.seed = static_cast<int>(number)});
  return {battle.winnerTeamIndex(), battle.totalTurnCount(), RandomUtil::Tally()};
}
}  // namespace

// RANDOM_BATTLES=100000 runs as many as one likes; RANDOM_BATTLES_FROM starts elsewhere. The checksum it prints changes
// with the rules, but not when they are only made faster.
TEST(RandomBattles, EndTheSameWayEachTime) {
  const char* wanted = std::getenv("RANDOM_BATTLES");
  const char* start = std::getenv("RANDOM_BATTLES_FROM");
  const uint32_t count = wanted ? static_cast<uint32_t>(std::atoi(wanted)) : 300;
  const uint32_t from = start ? static_cast<uint32_t>(std::atoi(start)) : 0;
  uint64_t checksum = 0;
  for (uint32_t number = from; number < from + count; ++number) {
    SCOPED_TRACE(number);
    const Outcome outcome = Fight(number);
    EXPECT_LE(outcome.turns, 20);
    ASSERT_EQ(Fight(number), outcome);
    checksum = checksum * 31 + outcome.tally.checksum + static_cast<uint64_t>(outcome.winner + outcome.turns);
  }
  if (wanted) std::cout << count << " battles from " << from << ": " << checksum << "\n";
}

// Every record of some hundred battles as one figure. It changes when the rules do, and when there is one effect,
// status or term more: then other cards are drawn. Whoever only makes the rules faster or shorter leaves it alone, and
// then has RANDOM_BATTLES=5000 print the same before and after. To see what is different, RECORDS=/tmp/before writes a
// file for each battle there.
TEST(RandomBattles, LeaveTheSameRecords) {
  const char* wanted = std::getenv("RANDOM_BATTLES");
  const char* folder = std::getenv("RECORDS");
  const uint32_t count = wanted ? static_cast<uint32_t>(std::atoi(wanted)) : 300;
  uint64_t checksum = 0xcbf29ce484222325;
  for (uint32_t number = 0; number < count; ++number) {
    const RandomDecks decks(number);
    const BattlePlay battle(Battle::eModeType::ARENA, decks.tables, decks.left, decks.right,
                            {.seed = static_cast<int>(number)});
    const std::string records = DumpBattle(battle) + DumpBoards(battle);
    for (const char each : records) checksum = (checksum ^ static_cast<uint8_t>(each)) * 0x100000001b3;
    if (folder) std::ofstream(folder + Format("/{0}.txt", number)) << records;
  }
  if (wanted)
    std::cout << "records of " << count << " battles: " << checksum << "\n";
  else
    EXPECT_EQ(checksum, 15384195886781386478u);
}

// Each thread has a random source of its own.
TEST(RandomBattles, CanBeFoughtSideBySide) {
  constexpr uint32_t c_battles = 40;
  std::vector<Outcome> alone, together(c_battles);
  for (uint32_t number = 0; number < c_battles; ++number) alone.push_back(Fight(number));
  std::vector<std::jthread> threads;
  for (uint32_t first = 0; first < 4; ++first)
    threads.emplace_back([&together, first] {
      for (uint32_t number = first; number < c_battles; number += 4) together[number] = Fight(number);
    });
  threads.clear();
  EXPECT_EQ(together, alone);
}
