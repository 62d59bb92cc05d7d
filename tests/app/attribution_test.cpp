/*
 * Checks that the manager hands the game's identifier to the device and turns three calls into
 * named events with their values, in the order of the calls.
 */
#include <gtest/gtest.h>

#include "app/notices/AttributionManager.h"
#include "support/GamePlayer.h"

TEST(Attribution, TellsHowFarPlayersCome) {
  // The expected list has no entry for this call: without a manager it must pass unnoticed.
  AttributionManager::LoginEvent();  // nobody counts yet
  GamePlayer player({}, "<AppMain appDataPath='config/settings'><add.AttributionManager/></AppMain>");
  EXPECT_EQ(player.device.attributionFor, "test.game");
  AttributionManager::CreateAccountEvent();
  AttributionManager::LevelUpEvent("7");
  AttributionManager::TutorialCompleteEvent("TUTO_INGAME");
  using Values = std::map<std::string, std::string>;
  const std::vector<std::pair<std::string, Values>> expected{{"complete_registration", {}},
                                                             {"level_achieved", {{"level", "7"}}},
                                                             {"tutorial_completion", {{"content_id", "TUTO_INGAME"}}}};
  EXPECT_EQ(player.device.attributionEvents, expected);
}
