/*
 * Checks that the loaded battle tables give a checksum of 9 * 32 + 8 = 296 characters, and that
 * their manager goes with the game.
 */
#include <gtest/gtest.h>

#include "data/BattleMasterTableManager.h"
#include "support/TablesPlayer.h"

TEST(BattleTables, AreThereAsLongAsTheGameRuns) {
  {
    GamePlayer player({}, "<CloudbarqueMain appDataPath='config/game'/>");
    LoadAllTables(player);
    const std::string checksum = BattleMasterTableManager::GetBattleMasterTablesCheckSum();
    EXPECT_EQ(checksum.size(), 9 * 32 + 8U) << checksum << " should be nine digests";
  }
  EXPECT_EQ(BattleMasterTableManager::instance(), nullptr);
}
