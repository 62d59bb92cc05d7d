/*
 * Checks the loading screen and the slider that shows its progress. LoadingManager reports each
 * start to the screen, which opens if it is asked for and nobody brings a slider of their own. The
 * steps then move the bar, and after the end the screen stays for a moment before it closes. The
 * tests read the texts and values that a player would see.
 */
#include <gtest/gtest.h>

#include "framework/pages/AppMain.h"
#include "framework/pages/LoadingScreen.h"
#include "framework/pages/UILoadingSlider.h"
#include "platform/ui/Slider.h"
#include "support/GamePlayer.h"

namespace {
class LoadingScreenTest : public testing::Test {
 protected:
  // The reference is bound to an object that player creates, so player has to be declared before
  // it.
  LoadingScreenTest() : theirs(*player.Place(c_bar).Get<UILoadingSlider>()) {}  // a page's own
  static constexpr const char* c_bar = R"(<UILoadingSlider name="Theirs" rect="center 0 0 400 40" slider="@Line">
    <Text as="txtDesc"/><Slider name="Line"/></UILoadingSlider>)";

  static float ValueOf(const SceneObject& bar) { return bar.FindInChildren<Slider>()->Value(); }

  GamePlayer player;
  UILoadingSlider& theirs;
};
}  // namespace

TEST_F(LoadingScreenTest, CoversEverythingUntilAMomentAfterTheEnd) {
  EXPECT_FALSE(LoadingScreenMgr::IsVisible());
  LoadingScreenMgr::OpenWithoutLoadingSlider();
  EXPECT_TRUE(player.Sees("Loading"));
  EXPECT_FALSE(player.Sees("Loading/Bar"));

  LoadingManager::Push([] {});
  LoadingManager::Push([] {});
  LoadingManager::LoadingStart({.needLoadingScreen = true});
  EXPECT_EQ(player.Read("Loading/Bar"), "0%");
  while (player.Read("Loading/Bar") != "50%") player.Step();
  while (player.Read("Loading/Bar") != "100%") player.Step();
  EXPECT_EQ(ValueOf(player.Find("Loading/Bar")), 1);
  // The screen is gone 0.2 seconds after the end.
  player.Wait(0.2);
  EXPECT_FALSE(LoadingScreenMgr::IsVisible());
}

TEST_F(LoadingScreenTest, ALoadThatFollowsAtOnceKeepsTheScreen) {
  LoadingManager::LoadingStart({.needLoadingScreen = true});  // nothing to do: over at once
  // Shorter than the moment the screen stays open, so the second load begins before it has closed
  // and must stop it from closing.
  player.Wait(0.05);
  LoadingManager::Push([](const OpenArgs&) { return std::make_shared<AsyncOperation>(); });
  LoadingManager::LoadingStart({.needLoadingScreen = true});
  player.Wait(0.5);
  EXPECT_TRUE(LoadingScreenMgr::IsVisible());
}

TEST_F(LoadingScreenTest, StaysAwayWhereSomebodyElseShowsHowFarItIs) {
  theirs.SetActive(false);
  // A screen is asked for, but the slider given along takes its place. It is woken up for that and
  // set to zero.
  LoadingScreenMgr::OnLoadingStart({.slider = theirs, .needLoadingScreen = true});
  EXPECT_FALSE(LoadingScreenMgr::IsVisible());
  EXPECT_EQ(player.Read("Theirs"), "%");
  // Asking for a new background and tip doesn't open a screen that is closed.
  LoadingScreenMgr::OnLoadingStart({.bRefreshBgAndTip = true});
  EXPECT_FALSE(LoadingScreenMgr::IsVisible());
}

// The rate is cut to 0 up to 1 and the text rounded to whole percent: 0.125 gives 12.5 and thus
// "13%". A rounded zero leaves just the sign, so 0.004 reads "%", though the line still gets the
// exact value.
TEST_F(LoadingScreenTest, ASliderSaysHowFarItIs) {
  struct Case {
    float rate;
    const char* postfix;
    float value;
    const char* text;
  };
  for (const Case& one : {Case{0.004f, "", 0.004f, "%"},
                          {0.125f, "", 0.125f, "13%"},
                          {1.7f, "", 1, "100%"},
                          {-1, "", 0, "%"},
                          {0.5f, "cards", 0.5f, "50% cards"}}) {
    theirs.SetLoadingValue(one.rate, one.postfix);
    EXPECT_EQ(player.Read("Theirs"), one.text);
    EXPECT_EQ(ValueOf(theirs.Owner()), one.value);
  }
  // A count and a total make the rate: 3 of 4 is 75%, and 9 of 4 is cut to 100%.
  theirs.SetLoadingValue(3, 4, "tables");
  EXPECT_EQ(player.Read("Theirs"), "75% tables");
  theirs.SetLoadingValue(9, 4, "");
  EXPECT_EQ(player.Read("Theirs"), "100%");
  // A total of 0 gives no rate, so the text is emptied, postfix included, and the line goes back
  // to 0.
  theirs.SetLoadingValue(3, 0, "tables");
  EXPECT_EQ(player.Read("Theirs"), "");
  EXPECT_EQ(ValueOf(theirs.Owner()), 0);

  player
      .Place(
          "<UILoadingSlider name='Named' prefixLoadingText='Loading' formLoadingText=''><Text "
          "as='txtDesc'/></UILoadingSlider>")
      .Get<UILoadingSlider>()
      ->SetLoadingValue(0.25f, "");
  // The prefix comes before the percentage with a space between, and the empty postfix adds none
  // at the end.
  EXPECT_EQ(player.Read("Named"), "Loading 25%");
}
