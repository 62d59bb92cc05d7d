#include <gtest/gtest.h>

#include "framework/settings/AppData.h"
#include "net/links/HomeContext.h"
#include "support/GamePlayer.h"

// The road that ./play takes: the moon rises at once, and meanwhile the game learns to speak.
TEST(TheFirstMoment, LeadsToATitleThatSpeaks) {
  GamePlayer player({}, "<CloudbarqueMain appDataPath='config/game'/>");
  EXPECT_TRUE(player.Sees("Logo/Moon"));
  EXPECT_EQ(AppData::GetLanguageText("MSG00001"), "MSG00001");
  player.Wait(3);
  EXPECT_EQ(AppData::GetLanguageText("MSG00001"), "Do you want to leave the game?");
  EXPECT_TRUE(player.CanPress("Title/TouchToStart"));
  EXPECT_EQ(player.Heard(), "harbour");

  player.Wait(5);  // and nothing begins anew
  EXPECT_EQ(player.Heard(), "");
  player.Key(eKey::Back);
  player.Wait(0.5);
  EXPECT_TRUE(player.SeesText("Do you want to leave the game?"));

  player.Press("Message/Second");
  player.Wait(0.5);
  player.Press("Title/TouchToStart");
  while (!player.Sees("Login")) player.Step();
  player.Key(eKey::Back);
  player.Step(2);
  EXPECT_TRUE(player.Sees("Login")) << "there is no way back from here";
}

TEST(TheTitle, SaysWhyNobodyCanPlay) {
  const struct : HomeContext {
    std::string Hindrance() const override { return "/home/ann: No space left on device"; }
  } home;
  GamePlayer player({}, "<CloudbarqueMain appDataPath='config/game'/>");
  player.Wait(4);
  EXPECT_TRUE(player.Read("Message/Text").ends_with("/home/ann: No space left on device"));
  EXPECT_FALSE(player.CanPress("Title/TouchToStart"));
  player.Press("Message/First");
  player.Wait(1);
  EXPECT_TRUE(player.app.WantsToQuit());
}
