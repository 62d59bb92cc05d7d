/*
 * Plays the stories of the table in three languages and on two shapes of screen, tapping in each
 * frame. Each must end exactly once, say something and keep its words inside their box. SHEET
 * names a file for pictures of the lines, and ONLY limits the run to one story.
 */
#include <cstdlib>

#include "app/StoryFixture.h"
#include "client/PictureSheet.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "platform/draw/ScreenArea.h"

namespace {
// Somebody who taps his way through all stories there are, on a screen that lies or stands.
class EveryStory : public StoryFixture, public testing::WithParamInterface<Vec2> {
 protected:
  EveryStory() : StoryFixture({}, GetParam()) {}
  // Runs once after both screens, so their pictures share one sheet.
  static void TearDownTestSuite() {
    if (s_file) s_sheet.Write(s_file);
  }

  void Watch(const MasterData_Scenario& one) {
    SCOPED_TRACE(one.PID);
    int ended = 0, said = 0;
    UIScenarioPlayer::OpenScenarioPlayer(&one, false, {}, [&] { ++ended; });
    // The limit makes a story that hangs fail at the count of endings below.
    for (int frames = 0; UIScenarioPlayer::isPlayingScenario() && frames < 2000; ++frames) {
      if (player.Sees("More")) {
        ++said;
        Look();
      }
      player.Find("Story").Get<UIScenarioPlayer>()->OnClickNextStep();
      player.Step();
    }
    EXPECT_EQ(ended, 1);
    EXPECT_GT(said, 0);
  }

 private:
  // The words leave room for the stage.
  void Look() {
    player.Step();
    EXPECT_FALSE(player.Get<Text>("Script").Layout().IsCut()) << player.Read("Script");
    // On a height of 720 the box must stay below 288, on 1280 below 512.
    EXPECT_LT(ScreenArea(player.Find("Box")).max.y, GetParam().y * 0.4f) << player.Read("Script");
    if (!s_file) return;
    player.Wait(0.5);
    s_sheet.Add(player.TakePicture());
  }

  static inline const char* s_file = std::getenv("SHEET");
  static inline PictureSheet s_sheet;
};
}  // namespace

TEST_P(EveryStory, IsPlayedToItsEnd) {
  const char* only = std::getenv("ONLY");
  int watched = 0;
  for (const SystemLanguage language : {SystemLanguage::English, SystemLanguage::Japanese, SystemLanguage::Korean}) {
    ASSERT_TRUE(MasterTable_TextBase::ReloadTable(language));
    for (const MasterData_Scenario* one : MasterTable_Scenario::GetAsDataList())
      if (!only || one->PID == only) {
        Watch(*one);
        ++watched;
      }
  }
  // Catches a name in ONLY that fits no story.
  EXPECT_GT(watched, 0);
}

INSTANTIATE_TEST_SUITE_P(, EveryStory, testing::Values(Vec2{1280, 720}, Vec2{720, 1280}));
