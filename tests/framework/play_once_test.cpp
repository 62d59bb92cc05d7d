/*
 * Checks components that watch an effect and say when it is over. FramesOf() shows a hidden effect
 * and steps the game by tenths of a second until the listener is called, so that lengths in the
 * markup can be compared with a count of frames. Further tests look at effects that are hidden or
 * lose an animator, at the game's time scale, and at Play(), which also locks touch while the
 * effect runs.
 */
#include <gtest/gtest.h>

#include "framework/tweens/PlayOnceChecker.h"
#include "framework/windows/UIManager.h"
#include "platform/animation/Animator.h"
#include "platform/core/Time.h"
#include "support/GamePlayer.h"

namespace {
constexpr const char* c_animation =
    R"(<Animation><Layer><State name="Play" length="%s">%s</State></Layer></Animation>)";

std::string Animation(const char* length, const char* inside = "") {
  char text[300];
  // snprintf cuts off after 299 characters, which would leave broken markup, so `inside` must stay
  // short.
  std::snprintf(text, sizeof text, c_animation, length, inside);
  return text;
}

class PlayOnceTest : public testing::Test {
 protected:
  // Shows an effect and answers after how many frames of a tenth of a second it said that it is over; -1: not within
  // twenty.
  int FramesOf(SceneObject& effect) {
    PlayOnceCheckerBase& checker = *effect.Get<PlayOnceCheckerBase>();
    bool isOver = false;
    const Action over = [&] { isOver = true; };
    // Listens before the effect is shown, because one with nothing to watch calls back from within
    // SetActive, which counts as 0 frames.
    checker.AddListener(over);
    effect.SetActive(true);
    int frames = 0;
    while (!isOver && frames < 20) {
      player.app.Step(0.1);
      ++frames;
    }
    // The listener writes to a local variable and must be gone before the return.
    checker.RemoveListener(over);
    return isOver ? frames : -1;
  }

  GamePlayer player{{{"ani/short.xml", Animation("0.25")},
                     {"ani/long.xml", Animation("0.55")},
                     {"ani/told.xml", Animation("0.25", "<PlayOnceChecker_AnimationState/>")}}};
};
}  // namespace

TEST_F(PlayOnceTest, EveryShowingEndsWithWhatIsWatched) {
  // A plain time ends with the step that passes it: 0.45 takes 5 frames. Animators and particles
  // need one more: 0.25 is passed in the 3rd frame and told in the 4th, and 0.2 + 0.3 seconds of
  // particles give 6. The looping particle system isn't waited for.
  const struct {
    const char* effect;
    int frames;
  } cases[] = {
      {"<PlayOnceChecker_Animator><Animator animation='ani/short'/></PlayOnceChecker_Animator>", 4},
      {"<PlayOnceChecker_MultiAnimator><Animator animation='ani/long'/><Animator animation='ani/short'/>"
       "<Animator animation='ani/long' active='false'/></PlayOnceChecker_MultiAnimator>",
       7},
      {"<PlayOnceChecker_Particle><ParticleSystem duration='0.2' rate='10' lifetime='0.3'/>"
       "<ParticleSystem loop='true' rate='1'/></PlayOnceChecker_Particle>",
       6},
      {"<PlayOnceChecker_Time playTime='0.45'/>", 5},
  };
  for (const auto& one : cases) {
    // The inactive parent keeps the effect from running as it is placed; it is switched on only
    // after the effect itself is hidden.
    SceneObject& effect = player.Place("<Object active='false'>" + std::string(one.effect) + "</Object>").Child(0);
    effect.SetActive(false);
    effect.Parent()->SetActive(true);
    for (int showing = 0; showing < 2; ++showing) {
      EXPECT_EQ(FramesOf(effect), one.frames) << one.effect;
      EXPECT_FALSE(effect.IsActiveSelf()) << one.effect;
    }
  }
}

TEST_F(PlayOnceTest, WithNothingToWatchItIsOverAtOnce) {
  for (const char* kind : {"Animator", "MultiAnimator", "Particle", "Time"}) {
    SceneObject& effect =
        player.Place("<PlayOnceChecker_" + std::string(kind) + " isAutoDisableWhenPlayDone='false'/>");
    EXPECT_TRUE(effect.IsActive());
    effect.SetActive(false);
    EXPECT_EQ(FramesOf(effect), 0) << kind;
  }
}

TEST_F(PlayOnceTest, HidingEndsTheWatchWithoutAWord) {
  SceneObject& effect = player.Place("<PlayOnceChecker_Time playTime='0.5'/>");
  int heard = 0;
  effect.Get<PlayOnceCheckerBase>()->AddListener([&] { ++heard; });
  effect.SetActive(false);
  player.Wait(1);
  EXPECT_EQ(heard, 0);
}

TEST_F(PlayOnceTest, WhoeverPlaysItLooksOnUntilItIsOver) {
  SceneObject& effect = player.Place("<PlayOnceChecker_Time playTime='0.5'/>");
  EXPECT_TRUE(UIManager::IsEnableTouch()) << "it only happens to be shown";
  std::string told;
  for (const bool isHidden : {false, true}) {
    // `told` notes the lock at the moment of the call, so "free" means that touch is given back
    // before the callback runs.
    effect.Get<PlayOnceCheckerBase>()->Play([&] { told += UIManager::IsEnableTouch() ? "free " : "locked "; });
    player.Wait(0.3);
    EXPECT_FALSE(UIManager::IsEnableTouch());
    // Hiding the parent after 0.3 of the 0.5 seconds frees touch at once; showing it again after
    // the loop locks it until the effect is over.
    effect.Parent()->SetActive(!isHidden);
    EXPECT_EQ(UIManager::IsEnableTouch(), isHidden);
    player.Wait(0.3);
    EXPECT_TRUE(UIManager::IsEnableTouch());
  }
  effect.Parent()->SetActive(true);
  EXPECT_FALSE(UIManager::IsEnableTouch());
  player.Wait(0.6);
  EXPECT_EQ(told, "free free ");
}

TEST_F(PlayOnceTest, ScaledTimeStandsStillWithTheGame) {
  SceneObject& effect = player.Place("<PlayOnceChecker_Time playTime='0.3' isIgnoreTimeScale='false'/>");
  Time::SetScale(0);
  EXPECT_EQ(FramesOf(effect), -1);
  Time::SetScale(1);
  EXPECT_GT(FramesOf(effect), 0);
}

TEST_F(PlayOnceTest, AnAnimatorThatIsDestroyedKeepsNobodyWaiting) {
  SceneObject& effect = player.Place(
      "<PlayOnceChecker_MultiAnimator><Animator animation='ani/short'/><Animator animation='ani/long'/>"
      "</PlayOnceChecker_MultiAnimator>");
  effect.Child(1).DestroyNow();
  // The long animation would take 6 frames just to pass its 0.55 seconds.
  EXPECT_LT(FramesOf(effect), 6);
  EXPECT_FALSE(effect.IsActiveSelf());
}

TEST_F(PlayOnceTest, AStateOfAnAnimationCanTellItsEnd) {
  SceneObject& effect = player.Place("<Animator animation='ani/told'/>");
  int heard = 0;
  effect.Get<Animator>()->FindBehaviour<IPlayOnce>()->AddListener([&] { ++heard; });
  player.Wait(0.15);
  EXPECT_EQ(heard, 0);
  player.Wait(0.15);
  EXPECT_EQ(heard, 1);
  EXPECT_FALSE(effect.IsActiveSelf());
}
