#include <gtest/gtest.h>

#include "framework/settings/AppData.h"
#include "support/GamePlayer.h"

// The road that ./play takes: all tables are read behind the start page, and then the game can speak.
TEST(Settings, GiveTextsAndSoundsOfTheGame) {
  GamePlayer player({}, "<CloudbarqueMain appDataPath='config/game'/>");
  EXPECT_EQ(AppData::GetLanguageText("MSG00001"), "MSG00001");
  player.Wait(0.5);
  EXPECT_EQ(AppData::GetLanguageText("MSG00001"), "Do you want to leave the game?");
  EXPECT_EQ(player.Heard(), "harbour");

  player.Wait(5);  // everything else has come, and nothing began anew
  EXPECT_EQ(player.Heard(), "");
  player.Key(eKey::Back);
  player.Wait(0.5);
  EXPECT_TRUE(player.SeesText("Do you want to leave the game?"));
}
