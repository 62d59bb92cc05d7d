/*
 * Plays tweens built from scene XML in fixed quarter-second steps and compares what the moved
 * object shows after each step with worked-out numbers. A small reader function picks the property
 * to watch, so one stepping loop serves position, rotation, size, alpha and scale alike. The later
 * tests swap that reader for a listener that records the integers a number tween reports. Expected
 * lists hold the value after each step, so the starting value is not in them.
 */
#include <cmath>

#include "framework/TweenFixture.h"
#include "framework/tweens/SimpleTweenKinds.h"
#include "framework/tweens/SimpleTweenKnotList.h"
#include "framework/tweens/SimpleTweenNumber.h"
#include "platform/core/Time.h"
#include "platform/draw/CanvasGroup.h"

namespace {
using Look = float (*)(const SceneObject&);
float X(const SceneObject& object) {
  return object.GetTransform().LocalPosition().x;
}
float AnchoredX(const SceneObject& object) {
  return object.GetTransform().AnchoredPosition().x;
}
float Turn(const SceneObject& object) {
  return object.GetTransform().Euler().z;
}
float Height(const SceneObject& object) {
  return object.GetTransform().Size().y;
}
float Alpha(const SceneObject& object) {
  return object.Get<CanvasGroup>()->Alpha();
}
float Scale(const SceneObject& object) {
  return object.GetTransform().LocalScale().x;
}

class TweenKindsTest : public TweenFixture {
 protected:
  // Four steps fill a way of one second, and 0.25 is exact in binary, so the steps add up without
  // drift.
  static constexpr double c_step = 0.25;

  // Reads after each step, in rounded hundredths, so that a list of ints can be compared exactly:
  // an x of 2.5 becomes 250.
  std::vector<int> Follow(const SceneObject& object, Look seen, int frames) {
    std::vector<int> values;
    while (frames-- > 0) {
      player.app.Step(c_step);
      values.push_back(static_cast<int>(std::lround(seen(object) * 100)));
    }
    return values;
  }
};
}  // namespace

// At the half second the curve gives 1.2, and the moved kinds are expected at 1.4 of their way:
// 100 degrees show 140, and a height going to 4 shows 5.6. Alpha is held at its end instead, 0.8.
// On the other frames all follow the curve plainly, as in 0.25 * 0.8 = 0.2.
TEST_F(TweenKindsTest, EachMovesItsOwnValue) {
  // In a second, and a fifth too far in its middle.
  const std::string time =
      "<tweenValue isLoop='false' oneWayTime='1' curve='0 0, 0.25 0.25, 0.5 1.2, 0.75 0.75, 1 1'/>";
  const struct {
    const char* xml;
    Look seen;
    std::vector<int> values;
  } cases[] = {
      {"<CanvasGroup name='G'><add.SimpleTweenAlpha alphaCtrl='@G' to='0.8'>*</add.SimpleTweenAlpha></CanvasGroup>",
       Alpha,
       {20, 80, 60, 80}},
      {"<SimpleTweenRot to='0 0 100'>*</SimpleTweenRot>", Turn, {2500, 14000, 7500, 10000}},
      {"<SimpleTweenScale from='0 0 0' to='2 2 2'>*</SimpleTweenScale>", Scale, {50, 280, 150, 200}},
      {"<SimpleTweenSizeTargetUI from='0 0' to='2 4'>*</SimpleTweenSizeTargetUI>", Height, {100, 560, 300, 400}},
      {"<SimpleTweenPosTargetLocal3D to='10 0 0'>"
       "<add.SimpleTweenPos>*</add.SimpleTweenPos></SimpleTweenPosTargetLocal3D>",
       X,
       {250, 1400, 750, 1000}},
      {"<SimpleTweenPosTargetUI rect='left 0 0 0 0' to='10 0 0'>"
       "<add.SimpleTweenPos>*</add.SimpleTweenPos></SimpleTweenPosTargetUI>",
       AnchoredX,
       {250, 1400, 750, 1000}},
  };
  for (const auto& one : cases) {
    std::string xml = one.xml;
    // Each template needs its one star: without it find gives npos and replace throws. The text is
    // copied first because replace changes it, while the message below still prints the template.
    SceneObject& object = Make(xml.replace(xml.find('*'), 1, time));
    EXPECT_EQ(Follow(object, one.seen, 4), one.values) << one.xml;
  }
}

TEST_F(TweenKindsTest, WithTheSameEndsThereIsNothingToPlay) {
  auto& tween = *Make("<SimpleTweenScale from='2 2 2' to='2 2 2'/>").Get<SimpleTweenScale>();
  int heard = 0;
  tween.m_onPlayStart.Add([&] { ++heard; });
  tween.Play(true);
  EXPECT_EQ(heard, 0);
  EXPECT_EQ(Scale(tween.Owner()), 2);
}

// The clock runs on while the card waits at 0. When the end is set to 12 after two frames, the
// third stands at three quarters of the way from 4: 4 + 8 * 0.75 = 10. The 8 from the XML would
// have given 7.
TEST_F(TweenKindsTest, ATargetInTheWorldWaitsUntilItIsToldWhereTo) {
  SceneObject& card = Make(
      "<SimpleTweenPosTarget3D from='4 0 0' to='8 0 0'>"
      "<add.SimpleTweenPos><tweenValue oneWayTime='1'/></add.SimpleTweenPos></SimpleTweenPosTarget3D>");
  const Look worldX = [](const SceneObject& o) { return o.GetTransform().Position().x; };
  EXPECT_EQ(Follow(card, worldX, 2), (std::vector{0, 0}));
  card.Get<SimpleTweenPos>()->tweenTarget()->SetPosTo({12, 0, 0});
  EXPECT_EQ(Follow(card, worldX, 1), std::vector{1000});
}

TEST_F(TweenKindsTest, OneTweenMovesAllItsTargetsWhileItHasAny) {
  auto& tween =
      *Make("<SimpleTweenPosMulti><tweenValue oneWayTime='1'/></SimpleTweenPosMulti>").Get<SimpleTweenPosMulti>();
  std::vector<Ref<SimpleTweenPosTarget>> cards;
  for (int i = 0; i < 2; ++i)
    cards.emplace_back(Make("<SimpleTweenPosTargetLocal3D to='1 0 0'/>").Get<SimpleTweenPosTarget>());
  for (const auto& card : cards) tween.AddTweenTarget(*card);
  // Added a second time on purpose: the single removal below must still let go of this card, which
  // then stays at 0.5 while the other goes on to 0.75.
  tween.AddTweenTarget(*cards[0]);
  EXPECT_EQ(Follow(cards[1]->Owner(), X, 2), (std::vector{25, 50}));
  tween.RemoveTweenTarget(*cards[0]);
  EXPECT_EQ(Follow(cards[1]->Owner(), X, 1), std::vector{75});
  EXPECT_EQ(X(cards[0]->Owner()), 0.5f);
  cards[1]->Owner().DestroyNow();
  // Steps once with a destroyed target still in the list; the tween's own object must not be moved
  // in its place.
  EXPECT_EQ(Follow(tween.Owner(), X, 1), std::vector{0});
  tween.ClearTweenTargets();
  EXPECT_FALSE(tween.isPlaying());
  // New targets after a clear begin a fresh way, hence 25 and not a later value.
  tween.SetTweenTargets({cards[0]});
  EXPECT_EQ(Follow(cards[0]->Owner(), X, 1), std::vector{25});
}

TEST_F(TweenKindsTest, KnotsArePassedInTheirTimesAndTheLastOneRests) {
  const std::string fields =
      "<tweenValue isLoop='false'/><linkedKnots timeToNext='0.4' value='0'/><linkedKnots timeToNext='0.4' value='1'/>"
      "<linkedKnots timeToNext='0.8' value='0.5'/>";
  const struct {
    std::string kind;
    std::vector<int> values;
  } cases[] = {
      {"SimpleTweenAlphaKnotList", {63, 88, 56, 50, 50, 50, 50}},
      {"SimpleTweenAlphaList", {63, 88, 56, 56, 56, 56, 50}},  // where its way ended, until it is done
  };
  for (const auto& one : cases) {
    SceneObject& object = Make("<CanvasGroup name='G'><add." + one.kind + " alphaCtrl='@G'>" + fields + "</add." +
                               one.kind + "></CanvasGroup>");
    EXPECT_FLOAT_EQ(object.Get<SimpleTweenBase>()->GetPlayTime(), 1.6f);
    EXPECT_EQ(Follow(object, Alpha, 7), one.values) << one.kind;
  }
}

// The first knot takes no time, so the way starts at 3 and the 1 is never seen: after 0.25 s it is
// 3 + 2 * 0.25 / 0.998, about 3.5. A single knot moves nothing while frames pass; stopping puts
// the object on it.
TEST_F(TweenKindsTest, AKnotWithoutTimeIsPassedAtOnceAndASingleOneJustStands) {
  SceneObject& jump = Make(
      "<SimpleTweenScaleKnotList><tweenValue isLoop='false'/><linkedKnots value='1 1 1'/>"
      "<linkedKnots timeToNext='0.998' value='3 3 3'/><linkedKnots value='5 5 5'/></SimpleTweenScaleKnotList>");
  EXPECT_EQ(Follow(jump, Scale, 5), (std::vector{350, 400, 450, 500, 500}));
  SceneObject& single =
      Make("<SimpleTweenPosKnotList><linkedKnots timeToNext='1' value='7 0 0'/></SimpleTweenPosKnotList>");
  EXPECT_EQ(Follow(single, X, 1), std::vector{0});
  single.Get<SimpleTweenBase>()->Stop(false);
  EXPECT_EQ(X(single), 7);
}

class TweenNumberTest : public TweenKindsTest {
 protected:
  // Gives only what was reported during these frames and leaves the list empty. It can be shorter
  // than count, since a finished number reports nothing more.
  std::vector<int> Frames(int count) {
    shown.clear();
    while (count-- > 0) player.app.Step(c_step);
    return std::exchange(shown, {});
  }
  // Must stay declared above number: members are built in this order, and number's listener writes
  // into it.
  std::vector<int> shown;
  SimpleTweenNumber& number = [this]() -> SimpleTweenNumber& {
    auto& made = *Make("<SimpleTweenNumber playTime='1'/>").Get<SimpleTweenNumber>();
    made.m_onRefreshNumber.Add([this](Ref<Text>, int value) { shown.push_back(value); });
    return made;
  }();
};

TEST_F(TweenNumberTest, CountsToItsEndAndStops) {
  number.Play(100, 200);
  EXPECT_EQ(shown, std::vector{100});
  EXPECT_EQ(Frames(6), (std::vector{125, 150, 175, 200}));
  // From 200 to 198 the steps are 199.5, 199, 198.5 and 198, so both halves are met.
  number.PlayTo(198);  // halves go to the even neighbour
  EXPECT_EQ(Frames(4), (std::vector{200, 199, 198, 198}));
  // The span, 4294967295, does not fit in an int. Halfway lies -0.5, which rounds to the even 0.
  number.Play(std::numeric_limits<int>::min(), std::numeric_limits<int>::max());
  EXPECT_EQ(Frames(2).back(), 0);
}

TEST_F(TweenNumberTest, GoesOnFromWhatIsSeen) {
  number.Play(100, 200);
  Frames(2);
  // Starts from the 150 now seen, reports it at once and takes a whole new second for the
  // remaining 100.
  number.PlayTo(250);
  EXPECT_EQ(shown, std::vector{150});
  EXPECT_EQ(Frames(4), (std::vector{175, 200, 225, 250}));
}

TEST_F(TweenNumberTest, SettingItEndsTheCount) {
  number.Play(0, 100);
  Frames(1);
  number.Set(7);
  EXPECT_EQ(shown, std::vector{7});
  EXPECT_EQ(Frames(3), std::vector<int>{});
  // Counts from the 7 that was set, so a quarter of the way to 11 is 8.
  number.PlayTo(11);
  EXPECT_EQ(Frames(1), std::vector{8});
}

TEST_F(TweenNumberTest, WithNothingToCountItShowsTheEndAtOnce) {
  number.Play(5, 5);
  EXPECT_EQ(std::exchange(shown, {}), std::vector{5});
  // An inactive number cannot count, so Play goes straight to the end, and nothing is left to play
  // once it is active again.
  number.SetActive(false);
  number.Play(0, 9);
  EXPECT_EQ(std::exchange(shown, {}), std::vector{9});
  number.SetActive(true);
  EXPECT_EQ(Frames(2), std::vector<int>{});
}
