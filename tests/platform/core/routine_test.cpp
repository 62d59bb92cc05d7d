/*
 * Checks when routines go on, how they end and who learns of it. Worker's coroutines write into
 * its log as they run; the tests step the application by hand and compare the log, or count the
 * routines that are left.
 */
#include <gtest/gtest.h>

#include <random>

#include "platform/core/Application.h"
#include "support/ExpectedExceptions.h"

namespace {
class Worker : public Component {
 public:
  std::string log;
  RoutineHandle handle;

  Routine Count(std::string name, int frames) {
    for (int i = 0; i < frames; ++i) {
      log += name;
      co_await NextFrame();
    }
    log += ".";
  }
  Routine Wait(int kind) {
    // Holds the component, not a copy of the log, so that it sees the text the test sets later.
    const auto isReady = [this] { return log == "go"; };
    if (kind == 0) co_await Seconds(0.1);
    if (kind == 1) co_await RealSeconds(0.1);
    if (kind == 2) co_await FixedStep();
    if (kind == 3) co_await EndOfFrame();
    if (kind == 4) co_await NextFrame(3);
    if (kind == 5) co_await Until(isReady);
    log += std::to_string(kind);
  }
  // Leaves aa. from the inner Count, then o, then the text of the exception from Fail, caught here
  // as from a plain call: aa.o! in all.
  Routine Outer() {
    co_await Run(Count("a", 2));
    log += "o";
    try {
      co_await Run(Fail());
    } catch (const std::runtime_error& error) {
      log += error.what();
    }
  }
  Routine Fail() {
    co_await NextFrame();
    throw std::runtime_error("!");
  }
  Routine WaitFor(RoutineHandle other) {
    co_await Finished(other);
    log += "w";
  }
  // Does something drastic to itself in mid-step, then touches its own locals.
  Routine Drastic(int how) {
    // Too long for the string's own small buffer, so the text lies on the heap, and reading it
    // after the coroutine frame was freed would show under a sanitizer.
    const std::string local(100, 'x');
    co_await NextFrame();
    if (how == 0) handle.Stop();
    if (how == 1) StopAllRoutines();
    if (how == 2) Owner().SetActive(false);
    if (how == 3) Owner().Destroy();
    if (how == 4) Owner().DestroyNow();
    if (how == 5) handle = StartRoutine(Count("n", 1));
    // Whatever was done above, the step under way runs on to its next co_await, so the x is
    // logged; after 0 to 4 the routine is not resumed there.
    log += local.substr(0, 1);
    co_await NextFrame();
    log += "on";
  }

 private:
  SCENE_FIELDS(Component)
};
REGISTER_SCENE_CLASS(Worker)

// Begins something in its last hook.
class Hanger : public Component {
 public:
  void OnDestroy() override { StartRoutine(Linger()); }

 private:
  // Its destructor runs when the routine's frame is destroyed and writes into the component, so a
  // frame that outlived the component would write to freed memory.
  struct Guard {
    Hanger& hanger;
    ~Guard() { ++hanger.m_given; }
  };
  Routine Linger() {
    const Guard guard{*this};
    co_await NextFrame(1000);
  }
  int m_given = 0;
  SCENE_FIELDS(Component)
};
REGISTER_SCENE_CLASS(Hanger)

class RoutineTest : public testing::Test {
 protected:
  // Must stand before the worker: members are initialized in this order, and the worker is created
  // in the application.
  Application app;
  Worker& worker = SceneObject::Create("worker").Add<Worker>();
};
}  // namespace

TEST_F(RoutineTest, TheFirstStepRunsInsideTheStartAndTheNextOneAFrameLater) {
  worker.StartRoutine(worker.Count("a", 2));
  EXPECT_EQ(worker.log, "a");
  app.Step(0.01);
  EXPECT_EQ(worker.log, "aa");
  app.Step(0.01);
  EXPECT_EQ(worker.log, "aa.");
  EXPECT_EQ(app.Routines().Count(), 0u);
}

TEST_F(RoutineTest, EachWaitEndsWhenItShould) {
  const struct {
    int kind;
    float scale;
    int frames;  // of 0.03 s
  } cases[] = {{0, 1, 4}, {0, 2, 2}, {1, 2, 4}, {1, 0, 4}, {2, 0, 1}, {3, 1, 1}, {4, 1, 3}};
  // At 0.03 s a frame, 0.1 s are over in the fourth frame. At scale 2 a frame counts 0.06 s, so
  // two are enough, while RealSeconds takes four at scale 2 and at 0 alike.
  for (const auto& one : cases) {
    worker.log.clear();
    Time::SetScale(one.scale);
    worker.StartRoutine(worker.Wait(one.kind));
    // The limit of 20 turns a wait that never ends into a wrong count instead of a hang.
    int frames = 0;
    while (worker.log.empty() && frames < 20) app.Step(0.03), ++frames;
    EXPECT_EQ(frames, one.frames) << "kind " << one.kind << " at scale " << one.scale;
  }
  worker.StartRoutine(worker.Wait(5));
  app.Step(0.03);
  worker.log = "go";
  EXPECT_EQ(worker.log, "go");
  app.Step(0.03);
  EXPECT_EQ(worker.log, "go5");
}

TEST_F(RoutineTest, AnInnerRoutineRunsToItsEndAndItsExceptionArrivesOutside) {
  worker.StartRoutine(worker.Outer());
  for (int i = 0; i < 4; ++i) app.Step(0.01);
  EXPECT_EQ(worker.log, "aa.o!");
}

TEST_F(RoutineTest, WhoWaitsForAStoppedRoutineGoesOn) {
  RoutineHandle slow = worker.StartRoutine(worker.Count("s", 100));
  worker.StartRoutine(worker.WaitFor(slow));
  app.Step(0.01);
  // Stopped after two of its hundred frames, so the w can only come from the stop.
  slow.Stop();
  app.Step(0.01);
  EXPECT_EQ(worker.log, "ssw");
}

TEST_F(RoutineTest, HidingEndsRoutinesForGoodDisablingDoesNotAndDelayedCallsGoOn) {
  worker.StartRoutine(worker.Count("a", 9));
  int called = 0;
  worker.CallAfter(0.05f, [&] { ++called; });
  // Would add 10, so that a call that came in spite of Stop can be told from the proper one.
  RoutineHandle cancelled = worker.CallAfter(0.05f, [&] { called += 10; });
  cancelled.Stop();
  worker.SetEnabled(false);
  app.Step(0.02);
  EXPECT_EQ(worker.log, "aa");
  worker.Owner().SetActive(false);
  // On a hidden object not even the first step runs: no b gets into the log.
  EXPECT_FALSE(worker.StartRoutine(worker.Count("b", 1)).IsRunning());
  worker.Owner().SetActive(true);
  for (int i = 0; i < 3; ++i) app.Step(0.02);
  EXPECT_EQ(worker.log, "aa");
  EXPECT_EQ(called, 1);
  worker.CallAfter(0.01f, [&] { ++called; });
  worker.Owner().Destroy();
  // This short Step clears the object before the 0.01 s are over, and the pending call goes with
  // it.
  app.Step(0.001);
  app.Step(0.02);
  EXPECT_EQ(called, 1);
}

TEST_F(RoutineTest, AStepMayEndItsOwnRoutineInAnyWay) {
  for (int how = 0; how <= 5; ++how) {
    Worker& one = SceneObject::Create("one").Add<Worker>();
    // Tells whether the worker is still there; the plain reference must not be used once it has
    // been destroyed.
    const Ref<Worker> ref = one;
    one.handle = one.StartRoutine(one.Drastic(how));
    app.Step(0.01);
    if (ref) EXPECT_EQ(one.log.substr(0, 2), how == 5 ? "nx" : "x") << how;
    app.Step(0.01);
    if (ref) EXPECT_EQ(one.log, how == 5 ? "nxon." : "x") << how;
    EXPECT_EQ(app.Routines().Count(), 0u);
  }
}

TEST_F(RoutineTest, NoneOutlivesItsComponent) {
  worker.Owner().Add<Hanger>().Destroy();
  app.Step(0.01);
  EXPECT_EQ(app.Routines().Count(), 0u);
  app.Step(0.01);
}

TEST_F(RoutineTest, ARoutineThatThrowsIsReportedAndEnds) {
  ExpectedExceptions expected;
  worker.StartRoutine(worker.Fail());
  app.Step(0.01);
  EXPECT_EQ(expected.Texts(), std::vector<std::string>{"a routine: !"});
  EXPECT_EQ(app.Routines().Count(), 0u);
}

// Thousands of frames of starting, stopping, hiding and destroying at random; the sanitizers are the judges.
TEST_F(RoutineTest, SurvivesRandomAbuse) {
  std::mt19937 random(7);
  std::vector<Ref<Worker>> workers(20);
  std::vector<RoutineHandle> handles(20);
  for (int frame = 0; frame < 3000; ++frame) {
    for (Ref<Worker>& one : workers) {
      if (!one) one = SceneObject::Create("w").Add<Worker>();
      switch (random() % 12) {
        case 0:
          // A 6 matches none of the cases in Drastic, so such a routine simply runs to its end.
          one->handle = one->StartRoutine(one->Drastic(static_cast<int>(random() % 7)));
          handles[random() % handles.size()] = one->handle;
          break;
        case 1:
          one->StartRoutine(one->Outer());
          break;
        case 2:
          // The handle may be empty, or belong to a routine or worker that is long gone.
          one->StartRoutine(one->WaitFor(handles[random() % handles.size()]));
          break;
        case 3:
          one->Owner().SetActive(random() % 2 == 0);
          break;
        case 4:
          one->handle.Stop();
          break;
        case 5:
          // Copies the Ref, since the slot in the vector may hold another worker by the time of
          // the call.
          one->CallAfter(0.02f, [one] { one->Owner().Destroy(); });
          break;
        default:
          break;
      }
    }
    app.Step(0.01);
  }
  for (const Ref<Worker>& one : workers)
    if (one) one->Owner().Destroy();
  for (int i = 0; i < 3; ++i) app.Step(0.01);
  EXPECT_EQ(app.Routines().Count(), 0u);
}
