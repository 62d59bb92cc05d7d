/*
 * Checks the effects that appear where the screen is touched, and how a drag or a selection is
 * taken away from an object. The effects are children of one pool object; Touched turns the
 * positions of the active ones back into screen coordinates, so a test can compare them with where
 * it pressed.
 */
#include <gtest/gtest.h>

#include "framework/windows/EventSystemEx.h"
#include "framework/windows/UIManager.h"
#include "platform/draw/Camera.h"
#include "platform/ui/Slider.h"
#include "support/GamePlayer.h"

namespace {
constexpr const char* c_settings = "config/settings.xml";

// Where the effects are that can be seen, in the order of the pool.
std::string Touched() {
  std::string seen;
  const SceneObject& pool = *UIManager::instance()->Owner().Parent()->FindChild("TouchEfxManager");
  for (size_t i = 0; i < pool.ChildCount(); ++i) {
    // Rounded below, since the way into the world and back isn't exact.
    const Vec2 at = *UIManager::GetCamera()->WorldToScreen(pool.Child(i).GetTransform().Position());
    if (pool.Child(i).IsActive()) seen += std::to_string(std::lround(at.x)) + " ";
  }
  return seen;
}
}  // namespace

TEST(TouchEfxManager, TheSixthTouchTakesTheFirstEffect) {
  GamePlayer player({{c_settings, "<AppData touchEfx='overlay/dot'/>"}, {"overlay/dot.xml", "<Object/>"}});
  const auto press = [&](float x) {
    player.Down({x, 100});
    player.Up();
  };
  for (const float x : {10.0f, 20.0f, 30.0f, 40.0f, 50.0f}) press(x);
  EXPECT_EQ(Touched(), "10 20 30 40 50 ");
  press(60);
  // The pool holds five effects. The sixth touch moves the first one, so 60 stands in the first
  // place and not at the end.
  EXPECT_EQ(Touched(), "60 20 30 40 50 ");
}

TEST(TouchEfxManager, TheGamesOwnEffectGoesByItself) {
  GamePlayer player;
  player.Down({700, 100});
  EXPECT_EQ(Touched(), "700 ");
  // Nobody lets go of the finger here; the effect ends through the time that passes.
  player.Wait(1);
  EXPECT_EQ(Touched(), "");
}

TEST(TouchEfxManager, WithoutAnEffectNothingIsShown) {
  GamePlayer player({{c_settings, "<AppData/>"}});
  player.Down({10, 100});
  EXPECT_EQ(Touched(), "");
}

TEST(EventSystemEx, TakesTheFingerOffWhatItDrags) {
  GamePlayer player({{"page/start.xml", "<PageBase rect='fill'/>"}});
  SceneObject& bar = player.Place(R"(<Slider rect="left 0 0 1000 80" handle="@Handle"><add.Image/>
    <Image name="Handle" rect="center 0 0 40 40"/></Slider>)");
  SceneObject& other = player.Place("<Object/>");
  const Slider& slider = *bar.Get<Slider>();
  player.Down({100, 360});
  EXPECT_TRUE(EventSystemEx::IsFingerOverUI(0, *UIManager::GetCamera()));
  // A call for an object that isn't being dragged leaves the drag alone: at 500 of the bar's 1000
  // pixels the value still becomes 0.5.
  EventSystemEx::ForceCanceDragEvent(&other);
  player.Move({500, 360});
  EXPECT_NEAR(slider.Value(), 0.5f, 0.01f);
  EventSystemEx::ForceCanceDragEvent(&bar);
  player.Move({900, 600});
  EXPECT_NEAR(slider.Value(), 0.5f, 0.01f);
  // At y 600 the finger is off the bar, which reaches from 320 to 400. The page fills the screen
  // but doesn't count as something under the finger.
  EXPECT_FALSE(EventSystemEx::IsFingerOverUI(0, *UIManager::GetCamera()));

  EventSystem::Select(&bar);
  // The selection is dropped only by the object that holds it.
  EventSystemEx::ReleaseIfSelected(&other);
  EXPECT_EQ(EventSystem::Current()->Selected(), &bar);
  EventSystemEx::ReleaseIfSelected(&bar);
  EXPECT_EQ(EventSystem::Current()->Selected(), nullptr);
}
