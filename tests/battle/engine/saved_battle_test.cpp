/*
 * Saves battles, loads them and fights them again. A BattlePlayFileData handed to a BattlePlay
 * takes in the battle, is written to a folder under a name of its own making, and is enough, with
 * the same tables, to fight it once more. The replay has to match in its random tally and its
 * dumped records.
 */
#include <gtest/gtest.h>

#include "../../support/TempFolder.h"
#include "RandomDecks.h"
#include "RecordDump.h"
#include "battle/engine/BattlePlay.h"
#include "util/Files.h"
#include "util/ObjectStream.h"
#include "util/RandomUtil.h"

TEST(SavedBattles, AreFoughtAgainToTheSameEnd) {
  const TempFolder folder;
  for (const int seed : {1, 2, 3, 4, 5, 6, 7, 8}) {
    SCOPED_TRACE(seed);
    const RandomDecks decks(static_cast<uint32_t>(seed));
    BattlePlayFileData saved(Battle::eModeType::ARENA, "123");
    const BattlePlay battle(Battle::eModeType::ARENA, decks.tables, decks.left, decks.right,
                            {.seed = seed, .savePlayData = &saved});
    // Has to be read before the second battle, which draws random numbers too.
    const RandomTally tally = RandomUtil::Tally();
    saved.SaveToFile(folder.path, false);

    const auto loaded = BattlePlayFileData::LoadFromFile(folder.path / "ARENA_123.cbpd");
    ASSERT_TRUE(loaded);
    EXPECT_EQ(loaded->m_totalTurnCount, battle.totalTurnCount());
    EXPECT_EQ(loaded->m_winnerTeamIndex, battle.winnerTeamIndex());
    const BattlePlay again(decks.tables, *loaded, {});
    EXPECT_EQ(RandomUtil::Tally(), tally);
    EXPECT_EQ(DumpBattle(again), DumpBattle(battle));
  }
}

TEST(SavedBattles, GoWhereTheirNameSays) {
  const TempFolder folder;
  // Data made without a mode and a name leaves the folder empty.
  BattlePlayFileData().SaveToFile(folder.path, true);
  EXPECT_TRUE(std::filesystem::is_empty(folder.path));
  // Here true adds _ResultMissMatch to the name.
  BattlePlayFileData(Battle::eModeType::WAR, "9").SaveToFile(folder.path, true);
  EXPECT_TRUE(std::filesystem::exists(folder.path / "WAR_9_ResultMissMatch.cbpd"));

  const auto file = folder.path / "other";
  EXPECT_THROW(BattlePlayFileData::LoadFromFile(file), std::runtime_error);
  // A missing file throws, while one that holds another object, or none, loads as nothing.
  Files::Replace(file, ObjectStream::Write(BattlePlayFileData::CardData()));
  EXPECT_FALSE(BattlePlayFileData::LoadFromFile(file));
  Files::Replace(file, std::string_view("no object at all"));
  EXPECT_FALSE(BattlePlayFileData::LoadFromFile(file));
  // The file inside makes the target path a folder that isn't empty, so no file can take its
  // place.
  Files::Replace(folder.path / "folder" / "in the way", std::string_view());
  EXPECT_THROW(BattlePlayFileData().SaveTo(folder.path / "folder"), std::runtime_error);
}
