/*
 * Checks when a tween starts, ends, is cancelled and which end it rests on, using a tween that
 * does nothing but record its own progress. Listeners append a word for each event to one shared
 * string, so the order of events is tested along with the numbers. Frames are stepped by hand at
 * 0.2 s, which makes 40 hundredths of the 0.5 s that a way takes by default. The second half puts
 * several such tweens below a group and tests when the group as a whole counts as done.
 */
#include <cmath>

#include "framework/TweenFixture.h"
#include "framework/tweens/SimpleTweenGroup.h"
#include "support/LogLines.h"

namespace {
// Shows how far it is, in hundredths.
class Pointer : public SimpleTweenBase {
 public:
  // Stays -1 until a restart or a lerp reaches it, which tells an untouched tween from one that
  // stands at 0.
  int shown = -1;
  bool isValidTweenState() const override { return m_isValid; }

 protected:
  void onRestart(bool bForward) override { shown = bForward ? 0 : 100; }
  void doLerp(float t) override { shown = static_cast<int>(std::lround(t * 100)); }

 private:
  bool m_isValid = true;
  SCENE_FIELDS(SimpleTweenBase, m_isValid)
};
REGISTER_SCENE_CLASS(Pointer)

class TweenTest : public TweenFixture {
 protected:
  static constexpr double c_step = 0.2;

  // Notes what it tells.
  template <class T>
  T& Watch(T& tween) {
    tween.m_onPlayStart.Add([this] { said += "start "; });
    tween.AddPlayDoneListener([this](bool isCanceled) { said += isCanceled ? "canceled " : "done "; });
    tween.m_onPlayForwardDone.Add([this] { said += "there "; });
    tween.m_onPlayBackwardDone.Add([this] { said += "back "; });
    return tween;
  }
  Pointer& Place(const std::string& settings, const std::string& fields = {}) {
    return Watch(*Make("<Pointer name='P' " + fields + "><tweenValue " + settings + "/></Pointer>").Get<Pointer>());
  }
  std::string Follow(const Pointer& tween, int frames) {
    std::string shown;
    while (frames-- > 0) {
      player.app.Step(c_step);
      shown += std::to_string(tween.shown) + " ";
    }
    return shown;
  }
};
}  // namespace

// The end is shown in one frame and told in the next, so rows that finish repeat their last
// number, and the delayed row, just arrived at 100, has only "start ". Without constant velocity
// the numbers match a sine: sin(0.4 * 90°) is 0.59 and sin(0.8 * 90°) is 0.95. With loopCount 3
// the frame at 1.4 s shows 80, and the one at 1.6 s, past the third way, shows 0 and leads to
// "back ".
TEST_F(TweenTest, RatesRunAsTheirSettingsSay) {
  const struct {
    const char* settings;
    bool forward;
    const char *shown, *said;
  } cases[] = {
      {"isLoop='false'", true, "40 80 100 100 ", "start done there "},
      {"isLoop='false'", false, "60 20 0 0 ", "start done back "},
      {"isLoop='false' startDelay='0.3'", true, "0 20 60 100 ", "start "},
      {"isLoop='false' isConstVelocity='false'", true, "59 95 100 100 ", "start done there "},
      {"isLoop='false' curve='0 0, 1 2'", true, "80 160 200 200 ", "start done there "},
      {"isLoop='false' oneWayTime='0'", true, "100 100 ", "start done there "},
      {"loopCount='2'", true, "40 80 80 40 0 0 ", "start done there "},
      {"loopCount='3'", true, "40 80 80 40 0 40 80 0 0 ", "start done back "},
      {"loopCount='1'", false, "60 20 100 100 ", "start done there "},
      {"", true, "40 80 80 40 0 40 ", "start "},
      {"oneWayTime='0.08'", true, "50 100 50 0 ", "start "},  // several ways in each frame
  };
  for (const auto& one : cases) {
    Pointer& tween = Place(std::string("autoStart='false' ") + one.settings);
    said.clear();
    tween.Play(one.forward);
    EXPECT_EQ(tween.shown, one.forward ? 0 : 100);
    // Follow puts a space after each number, so counting the spaces gives the frames to play.
    EXPECT_EQ(Follow(tween, static_cast<int>(std::ranges::count(std::string(one.shown), ' '))), one.shown)
        << one.settings;
    EXPECT_EQ(said, one.said) << one.settings;
    // A tween that is still under way, such as the delayed one, would otherwise tell its end into
    // the next row's string.
    tween.Owner().DestroyNow();
  }
}

TEST_F(TweenTest, ALongFrameCountsAsAThirdOfASecond) {
  Pointer& tween = Place("isLoop='false' oneWayTime='1'");
  // The step of 1.2 s would finish the way of one second; counted as a third of a second it gets
  // to 33.
  player.app.Step(1.2);
  EXPECT_EQ(tween.shown, 33);
}

TEST_F(TweenTest, ScaledTimeStandsStillWithTheGame) {
  Pointer& tween = Place("isIgnoreTimeScale='false'");
  Time::SetScale(0);
  EXPECT_EQ(Follow(tween, 2), "0 0 ");
  // The scale is global and would hold still whatever runs after this test.
  Time::SetScale(1);
}

// A loop without length can't be placed anywhere in its way, so it logs once and ends in the first
// frames. Neither direction is told, only "done ".
TEST_F(TweenTest, GoingToAndFroInNoTimeIsAnErrorAndEnds) {
  Pointer& tween = Place("oneWayTime='0'");
  const LogLines log;
  Follow(tween, 2);
  EXPECT_EQ(log.all, std::vector<std::string>{"SimpleTweenValue.UpdateLoop m_oneWayTime is zero"});
  EXPECT_FALSE(tween.isPlaying());
  EXPECT_EQ(said, "done ");
}

// An odd number of ways rests at 100, an even one at 0, and an endless loop at its start; forcing
// the start gives 0 in any case. The second Stop finds nothing playing and must not tell of
// another cancel.
TEST_F(TweenTest, AStoppedOneRestsWhereItsPlayWouldHaveEnded) {
  const struct {
    const char* settings;
    bool forceFrom;
    int shown;
  } cases[] = {
      {"isLoop='false'", false, 100},
      {"isLoop='false'", true, 0},
      {"loopCount='3'", false, 100},
      {"loopCount='2'", false, 0},
      {"", false, 0},
  };
  for (const auto& one : cases) {
    Pointer& tween = Place(one.settings);
    Follow(tween, 1);
    said.clear();
    tween.Stop(one.forceFrom);
    tween.Stop(one.forceFrom);
    EXPECT_EQ(tween.shown, one.shown) << one.settings;
    EXPECT_EQ(said, "canceled ") << one.settings;
    EXPECT_EQ(Follow(tween, 1), std::to_string(one.shown) + " ");
  }
}

TEST_F(TweenTest, AForcedEndIsNoCancelledOne) {
  Pointer& tween = Place("autoStart='false' isLoop='false'");
  // Not playing yet, so there is nothing to end and no listener hears of it.
  tween.MakeForcePlayDone();
  EXPECT_EQ(said, "");
  tween.Play(false);
  tween.MakeForcePlayDone();
  EXPECT_EQ(tween.shown, 0);
  EXPECT_EQ(said, "start done back ");
}

// Shown without playing, a tween takes its end value. With that switched off it stays at the
// start, 0, and one in an invalid state is not touched at all.
TEST_F(TweenTest, OnesThatDoNotStartByThemselvesShowTheirEndWhenTheyAreShown) {
  EXPECT_EQ(Place("autoStart='false' isLoop='false'").shown, 100);
  EXPECT_EQ(Place("autoStart='false' isLoop='false'", "OnEnableForceSetValue='false'").shown, 0);
  EXPECT_EQ(Place("", "isValid='false'").shown, -1);
}

TEST_F(TweenTest, HidingCancelsAndShowingStartsAnew) {
  Pointer& tween = Place("isLoop='false'");
  Follow(tween, 1);
  tween.SetHide();
  EXPECT_EQ(said, "canceled ");
  // Two starts are noted: becoming visible triggers the automatic one, then the requested backward
  // play replaces it without a cancel.
  tween.Play(false);  // showing it starts it forward first
  EXPECT_EQ(said, "canceled start start ");
  EXPECT_EQ(Follow(tween, 1), "60 ");
}

TEST_F(TweenTest, WhoeverHearsOfTheEndMayPlayItBack) {
  Pointer& tween = Place("autoStart='false' isLoop='false'");
  // Only the first end plays back, or the tween would restart for ever. This listener comes after
  // the one from Watch, so its "start " falls between "done " and the "there " of the same end.
  tween.AddPlayDoneListener([&, isFirst = true](bool) mutable {
    if (std::exchange(isFirst, false)) tween.Play(false);
  });
  tween.Play(true);
  Follow(tween, 4);
  EXPECT_EQ(said, "start done start there ");
  // Playing back began in the fourth frame, where the end was told, so these four show the whole
  // way.
  EXPECT_EQ(Follow(tween, 4), "60 20 0 0 ");
}

// No time is lost while the parent is hidden: the first frame after it is shown gives 0.2 / 0.5,
// so 40.
TEST_F(TweenTest, PlayingBelowSomethingHiddenBeginsWhenThatIsShown) {
  Pointer& tween = Place("");
  SceneObject& parent = Make("<Object active='false'/>");
  tween.Owner().SetParent(&parent);
  tween.Play(true);
  parent.SetActive(true);
  EXPECT_EQ(Follow(tween, 1), "40 ");
}

class TweenGroupTest : public TweenTest {
 protected:
  SimpleTweenGroup& Group(const std::string& fields, const std::string& tweens) {
    // Only the newest group is kept here, and FrameOfEnd looks at that one.
    group = Make("<SimpleTweenGroup " + fields + ">" + tweens + "</SimpleTweenGroup>").Get<SimpleTweenGroup>();
    return Watch(*group);
  }
  // The frame in which the group says that it is done; 0 when it doesn't within ten.
  int FrameOfEnd() {
    for (int frame = 1; frame <= 10; ++frame) {
      player.app.Step(c_step);
      if (!group->isPlaying()) return frame;
    }
    return 0;
  }

  static constexpr const char* c_short =
      "<Pointer><tweenValue autoStart='false' isLoop='false' oneWayTime='0.2'/></Pointer>";
  static constexpr const char* c_long =
      "<Pointer><tweenValue autoStart='false' isLoop='false' oneWayTime='0.6'/></Pointer>";
  static constexpr const char* c_endless = "<Pointer><tweenValue autoStart='false'/></Pointer>";
  static constexpr const char* c_hidden = "<Pointer active='false'/>";
  static constexpr const char* c_empty = "<Pointer isValid='false'/>";
  Ref<SimpleTweenGroup> group;
};

// The long tween needs three frames and is told in the fourth; the short one makes it 1 + 1 = 2.
// Endless, hidden and invalid ones don't hold the group back, but with endless ones alone it never
// ends. Playing those again while they run tells "start " without a cancel.
TEST_F(TweenGroupTest, EndsWithTheLastOfThoseThatWereStartedAndEnd) {
  const struct {
    std::vector<const char*> tweens;
    int end;
  } cases[] = {
      {{c_short, c_long}, 4},      {{c_long, c_short, c_endless}, 4},
      {{c_short, c_hidden}, 2},    {{c_short, c_empty, c_hidden}, 2},
      {{c_endless, c_endless}, 0},
  };
  for (const auto& one : cases) {
    std::string all;
    for (const char* tween : one.tweens) all += tween;
    Group("", all);
    for (const bool forward : {true, false}) {
      said.clear();
      group->Play(forward);
      EXPECT_EQ(FrameOfEnd(), one.end) << all;
      EXPECT_EQ(said, one.end == 0 ? "start " : forward ? "start done there " : "start done back ") << all;
    }
  }
}

// The end is told inside Play itself, before any frame has passed.
TEST_F(TweenGroupTest, WithNothingToPlayItIsDoneAtOnce) {
  Group("", c_hidden).Play(true);
  EXPECT_EQ(said, "start done there ");
}

TEST_F(TweenGroupTest, StoppingEndsItOnce) {
  for (const char* second : {c_long, c_endless}) {
    Group("", std::string(c_short) + second).Play(true);
    said.clear();
    group->Stop(true);
    group->Stop(true);
    EXPECT_EQ(said, "canceled ");
    for (const Pointer* tween : group->Owner().FindAllInChildren<Pointer>()) EXPECT_EQ(tween->shown, 0);
  }
}

// Hiding itself at the end is not a cancel, so both rounds tell the same words. The endless tween
// goes down with the group and does not delay it.
TEST_F(TweenGroupTest, OneThatHidesIsSeenOnlyWhileItPlays) {
  Group("hideWhenPlayDone='true'", std::string(c_short) + c_endless);
  EXPECT_FALSE(group->activeSelf());
  for (int time = 0; time < 2; ++time) {
    group->Play(true);
    EXPECT_TRUE(group->activeSelf());
    EXPECT_EQ(FrameOfEnd(), 2);
    EXPECT_FALSE(group->activeSelf());
  }
  EXPECT_EQ(said, "start done there start done there ");
}

// Nobody calls Play on the group; it still follows the tweens that started by themselves. Its time
// is the longest, 0.5, so the end of the 0.1 s tween passes silently.
TEST_F(TweenGroupTest, AlsoTellsOfWhatBeganByItself) {
  Group("",
        "<Pointer><tweenValue isLoop='false'/></Pointer><Pointer><tweenValue isLoop='false' "
        "oneWayTime='0.1'/></Pointer>");
  EXPECT_FLOAT_EQ(group->GetPlayTime(), 0.5f);
  player.app.Step(c_step);
  player.app.Step(c_step);
  EXPECT_EQ(said, "");
  player.app.Step(c_step);
  player.app.Step(c_step);
  EXPECT_EQ(said, "done there ");
}

TEST_F(TweenGroupTest, IsMadeOnlyWhereThereIsNone) {
  SceneObject& object = Make("<Object>" + std::string(c_short) + "</Object>");
  // The empty reference is filled with the new group, which takes in the tween already below the
  // object, hence the 0.2. Once filled, it decides alone: the second call gets another object and
  // still returns the first group.
  SimpleTweenGroup& made = SimpleTweenGroup::Validate(object, group);
  EXPECT_EQ(group, &made);
  EXPECT_EQ(&SimpleTweenGroup::Validate(Make("<Object/>"), group), &made);
  EXPECT_FLOAT_EQ(made.GetPlayTime(), 0.2f);
}
