/*
 * Checks the queue that runs loading steps one after the other. Steps are pushed first and a start
 * call sets them going. A step may return an operation, and the next one waits until that is over.
 * The callbacks of the starts come at the end. The steps and callbacks write their names into one
 * string, so its text shows what ran and in which order.
 */
#include <gtest/gtest.h>

#include "framework/assets/AsyncOperations.h"
#include "framework/pages/LoadingManager.h"
#include "platform/core/Application.h"
#include "support/ExpectedExceptions.h"

namespace {
// Stands in for a loading bar and keeps the rates it is told, so a test can look at their number
// and order.
class Rates : public Component, public ILoadingSlider {
 public:
  void SetActive(bool) override {}
  void SetEmpty() override {}
  void SetLoadingValue(float rate, const std::string&) override { rates.push_back(rate); }
  std::vector<float> rates;
  SCENE_FIELDS(Component)
};
REGISTER_SCENE_CLASS(Rates)

class LoadingManagerTest : public testing::Test {
 protected:
  // Makes a step that notes its name when it runs, not when it is pushed. Without an operation to
  // wait for, the queue can go straight on.
  LoadingManager::FuncCheckLoading Step(const std::string& name, std::shared_ptr<AsyncOperation> wait = nullptr) {
    return [this, name, wait](const OpenArgs&) {
      said += name + " ";
      return wait;
    };
  }
  void Ticks(int count) {
    while (count-- > 0) app.Step(Application::c_fixedStep);
  }

  Application app;
  // Declared after app, because the slider is created in the scenes of a running application.
  Rates& slider = SceneObject::Create("slider").Add<Rates>();
  std::string said;
  Action done = [this] { said += "done "; };
};
}  // namespace

TEST_F(LoadingManagerTest, WithoutAQueueStepsRunAtOnce) {
  LoadingManager::Push(Step("a"));
  EXPECT_EQ(said, "a ");
}

TEST_F(LoadingManagerTest, StepsRunOneAfterTheOtherAndShowHowFarTheyAre) {
  SceneObject::Create("queue").Add<LoadingManager>();
  const auto wait = std::make_shared<AsyncOperationWaitTime>(0.3f);
  LoadingManager::Push(Step("a"));
  LoadingManager::Push(Step("b", wait));
  LoadingManager::Push(Step("c"));
  Ticks(5);
  // Pushing alone starts nothing: the five ticks pass without a step.
  EXPECT_EQ(said, "");
  LoadingManager::LoadingStart({.slider = slider, .fnLoadingDone = done});
  // Starts made during a load join it. Their callbacks wait for the common end and run in the
  // order in which they came.
  LoadingManager::BackGroundLoadingStart([this] { said += "done too "; });
  LoadingManager::LoadingStart({.slider = slider});
  Ticks(4);
  // Step b waits 0.3 seconds, so c has to wait as well.
  EXPECT_EQ(said, "a b ");
  Ticks(30);
  EXPECT_EQ(said, "a b c done done too ");
  ASSERT_GE(slider.rates.size(), 4u);
  // One of three steps is done, which makes 1/3. From there the rate may only rise, up to 1.
  EXPECT_FLOAT_EQ(slider.rates.front(), 1.0f / 3);
  EXPECT_TRUE(std::ranges::is_sorted(slider.rates));
  EXPECT_EQ(slider.rates.back(), 1);
}

TEST_F(LoadingManagerTest, APageChangeClearsUpFirst) {
  SceneObject::Create("queue").Add<LoadingManager>();
  LoadingManager::onPrevPageGone.Add([this] { said += "gone "; });
  for (const char* name : {"a", "b", "c"}) LoadingManager::Push(Step(name));
  LoadingManager::LoadingStart({.slider = slider, .bChangePage = true, .fnLoadingDone = done});
  Ticks(30);
  // The event is static and its handler holds this test, so it has to be removed before the test
  // is gone.
  LoadingManager::onPrevPageGone.RemoveAll();
  EXPECT_EQ(said, "gone a b c done ");
  // More values than the three steps would give, as the clearing up moves the bar too.
  EXPECT_EQ(slider.rates.size(), 8u);
}

TEST_F(LoadingManagerTest, TheEndMayBeTheBeginningOfMore) {
  SceneObject::Create("queue").Add<LoadingManager>();
  // With an empty queue the callback runs within the call, before any tick. It may push and start
  // again from there.
  LoadingManager::BackGroundLoadingStart([this] {
    said += "nothing to do ";
    LoadingManager::Push(Step("a"));
    LoadingManager::BackGroundLoadingStart(done);
  });
  EXPECT_EQ(said, "nothing to do ");
  Ticks(5);
  EXPECT_EQ(said, "nothing to do a done ");
}

// Whenever a step comes, it runs, also in the moment in which the queue is about to end.
TEST_F(LoadingManagerTest, NoStepComesTooLate) {
  for (int ticks = 0; ticks < 6; ++ticks) {
    SceneObject& queue = SceneObject::Create("queue");
    queue.Add<LoadingManager>();
    said.clear();
    LoadingManager::Push(Step("a"));
    LoadingManager::BackGroundLoadingStart(done);
    Ticks(ticks);
    LoadingManager::Push(Step("b"));
    LoadingManager::BackGroundLoadingStart();
    Ticks(6);
    EXPECT_NE(said.find("b "), std::string::npos) << said << "after " << ticks;
    queue.Destroy();
    // The step lets the destruction take effect, so the next round begins without the old queue.
    app.Step(0);
  }
}

TEST_F(LoadingManagerTest, ForcedOrBrokenStepsDontHoldTheQueue) {
  SceneObject::Create("queue").Add<LoadingManager>();
  const auto never = std::make_shared<AsyncOperationWaitTrigger>();
  LoadingManager::Push(Step("a", never));
  LoadingManager::Push(Step("b", never));
  LoadingManager::BackGroundLoadingStart(done);
  Ticks(5);
  EXPECT_EQ(said, "a ");
  // Runs the waiting b at once, without a tick. The callback of the start is still to come, after
  // the next step.
  LoadingManager::ForceLoadingDone();
  EXPECT_EQ(said, "a b ");

  // Has to exist before the step throws. The exception is recorded, and the queue still gets to
  // its callback.
  const ExpectedExceptions caught;
  LoadingManager::Push([](const OpenArgs&) -> std::shared_ptr<AsyncOperation> { throw std::runtime_error("broken"); });
  LoadingManager::BackGroundLoadingStart();
  Ticks(5);
  EXPECT_EQ(said, "a b done ");
  EXPECT_EQ(caught.Texts().size(), 1u);
}
