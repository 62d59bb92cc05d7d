#include <gtest/gtest.h>

#include "framework/base/CameraUtil.h"
#include "framework/base/ExtensionRectTransform.h"
#include "framework/base/ExtensionSceneObject.h"
#include "platform/draw/Image.h"
#include "platform/ui/LayoutGroup.h"
#include "support/GamePlayer.h"

using namespace ExtensionRectTransform;

TEST(SceneHelpers, RectanglesGoToTheirPlaces) {
  using enum eEdgeSide;
  const Player player;
  SceneObject& parent = SceneObject::Create("parent");
  parent.GetTransform().SetPivot({0, 0});
  parent.GetTransform().SetSize({200, 100});

  struct Case {
    const char* name;
    void (*place)(Transform& rt);
    Vec2 min, max;  // from the parent's lower left
  };
  const Case cases[] = {
      {"stretch all", [](Transform& rt) { SetAnchorStretchAll(rt); }, {0, 0}, {200, 100}},
      {"left", [](Transform& rt) { SetAnchorStretchLeft(rt, Inside, 30); }, {0, 0}, {30, 100}},
      {"left, outside", [](Transform& rt) { SetAnchorStretchLeft(rt, Outside, 30); }, {-30, 0}, {0, 100}},
      {"right", [](Transform& rt) { SetAnchorStretchRight(rt, Inside, 30); }, {170, 0}, {200, 100}},
      {"right, outside", [](Transform& rt) { SetAnchorStretchRight(rt, Outside, 30); }, {200, 0}, {230, 100}},
      {"top", [](Transform& rt) { SetAnchorStretchTop(rt, Inside, 30); }, {0, 70}, {200, 100}},
      {"top, outside", [](Transform& rt) { SetAnchorStretchTop(rt, Outside, 30); }, {0, 100}, {200, 130}},
      {"bottom", [](Transform& rt) { SetAnchorStretchBottom(rt, Inside, 30); }, {0, 0}, {200, 30}},
      {"bottom, outside", [](Transform& rt) { SetAnchorStretchBottom(rt, Outside, 30); }, {0, -30}, {200, 0}},
      {"left top", [](Transform& rt) { SetAnchorLeftTop(rt, {40, 20}); }, {0, 80}, {40, 100}},
      {"right top", [](Transform& rt) { SetAnchorRightTop(rt, {40, 20}); }, {160, 80}, {200, 100}},
      {"left centre", [](Transform& rt) { SetAnchorLeftCenter(rt, {40, 20}); }, {0, 40}, {40, 60}},
      {"right centre", [](Transform& rt) { SetAnchorRightCenter(rt, {40, 20}); }, {160, 40}, {200, 60}},
      {"top centre", [](Transform& rt) { SetAnchorTopCenter(rt, {40, 20}); }, {80, 100}, {120, 120}},
      {"bottom centre", [](Transform& rt) { SetAnchorBottomCenter(rt, {40, 20}); }, {80, 0}, {120, 20}},
      {"middle", [](Transform& rt) { SetAnchorMiddleCenter(rt, {40, 20}); }, {80, 40}, {120, 60}},
  };
  for (const Case& one : cases) {
    Transform& rt = SceneObject::Create(one.name, &parent).GetTransform();
    rt.SetSize({12, 7});
    one.place(rt);
    EXPECT_EQ(rt.WorldCorners()[0].XY(), one.min) << one.name;
    EXPECT_EQ(rt.WorldCorners()[2].XY(), one.max) << one.name;
  }
}

TEST(SceneHelpers, RectanglesAreScaledAndKeepTheirShape) {
  const Player player;
  Transform& rt = SceneObject::Create("rt").GetTransform();
  AdjustScale(rt, {50, 50});
  EXPECT_EQ(rt.LocalScale(), Vec3(1, 1, 1));  // it has no size
  SetSizeEqualAspectRatio(rt, 50);
  EXPECT_EQ(rt.Size(), Vec2());
  rt.SetSize({100, 40});
  AdjustScale(rt, {50, 0});
  EXPECT_EQ(rt.LocalScale(), Vec3(0.5f, 1, 1));
  SetSizeEqualAspectRatio(rt, 20);
  EXPECT_EQ(rt.Size(), (Vec2{50, 20}));
}

TEST(SceneHelpers, TreesAreSearchedAndCleared) {
  Player player;
  SceneObject& tree = player.Place(R"(
    <Image name="Tree"><Object name="A"><Object name="Leaf" active="false"><add.Image/></Object></Object>
      <Image name="Leaf"/><Image name="B"><Object name="Deep"/></Image></Image>)");
  SceneObject &a = tree.Child(0), &b = tree.Child(2);
  EXPECT_EQ(ExtensionTrasform::FindChildByName(tree, ""), nullptr);
  EXPECT_EQ(ExtensionTrasform::FindChildByName(tree, "Leaf"), &tree.Child(1));  // children before grandchildren
  EXPECT_EQ(ExtensionTrasform::FindChildByName(tree, "Deep"), &b.Child(0));
  EXPECT_EQ(ExtensionTrasform::FindChildByName(tree, "A/Leaf"), &a.Child(0));

  const auto images = ExtensionTrasform::FindComponentsInChildren<Image>(tree, eInactive::Include);
  EXPECT_EQ(images, (std::vector{a.Child(0).Get<Image>(), tree.Child(1).Get<Image>(), b.Get<Image>()}));
  EXPECT_EQ(ExtensionTrasform::FindComponentsInChildren<Image>(a, eInactive::Include).size(), 1u);

  ExtensionTrasform::RemoveChildren(tree, &b);
  player.Step();
  ASSERT_EQ(tree.ChildCount(), 1u);
  EXPECT_EQ(&tree.Child(0), &b);
}

TEST(SceneHelpers, AComponentTakesOverAnothersValues) {
  const Player player;
  SceneObject &from = SceneObject::Create("from"), &to = SceneObject::Create("to");
  auto& group = static_cast<VerticalGroup&>(ExtensionSceneObject::AddLayoutGroup(from, eLineOf::Rows, 8));
  auto& element = from.Add<LayoutElement>();
  element.SetMin({30, 20});
  LayoutElement& copy = ExtensionSceneObject::AddComponent(to, element);
  LayoutSize size;
  copy.Override(size, 0);
  EXPECT_EQ(size.min, 30);
  EXPECT_EQ(ExtensionComponent::GetCopyOf(copy, group), nullptr);

  SceneObject& parent = SceneObject::Create("parent");
  auto& added = ExtensionSceneObject::GetValidSceneObjectAddComponent<LayoutElement>("new", parent);
  EXPECT_EQ(added.Owner().Parent(), &parent);
  EXPECT_EQ(&ExtensionSceneObject::GetValidSceneObjectAddComponent<LayoutElement>("other", parent), &added);
}

TEST(SceneHelpers, WhatShowsNothingCanBeTouched) {
  Player player;
  SceneObject& area = player.Place("<Button name='Area' rect='center 0 0 80 48'/>");
  EXPECT_FALSE(player.CanPress("Area"));
  Graphic& made = ExtensionSceneObject::ValidateRaycastTarget(area);
  EXPECT_EQ(&ExtensionSceneObject::ValidateRaycastTarget(area), &made);
  player.Step();
  EXPECT_TRUE(player.CanPress("Area"));
}

TEST(SceneHelpers, AnimatorsAreDoneWhenAllLayersAre) {
  using enum eLoops;
  GamePlayer player({{"ani/wave.xml", R"(<Animation><Layer><State name="Short" length="0.1"/></Layer>
                       <Layer><State name="Long" length="0.4"/></Layer></Animation>)"},
                     {"ani/round.xml", R"(<Animation><Layer><State name="Round" length="0.2" loop="true"/></Layer>
                       </Animation>)"}});
  const Animator& wave = *player.Place("<Animator animation='ani/wave'/>").Get<Animator>();
  const Animator& round = *player.Place("<Animator animation='ani/round'/>").Get<Animator>();
  player.Wait(0.15);
  EXPECT_FALSE(ExtensionAnimator::IsPlayDone(wave, NeverEnd));
  EXPECT_FALSE(ExtensionAnimator::IsPlayDone(round, EndAfterARound));
  player.Wait(0.3);
  EXPECT_TRUE(ExtensionAnimator::IsPlayDone(wave, NeverEnd));
  EXPECT_TRUE(ExtensionAnimator::IsPlayDone(round, EndAfterARound));
  EXPECT_FALSE(ExtensionAnimator::IsPlayDone(round, NeverEnd));
  EXPECT_TRUE(ExtensionAnimator::IsPlayDone(*player.Place("<Animator/>").Get<Animator>(), NeverEnd));
}

TEST(SceneHelpers, NarrowScreensGetAWiderAngle) {
  EXPECT_EQ(CameraUtil::CalcAdjust3DCameraFOV(60, 2, 1.7778f), 60);
  EXPECT_EQ(CameraUtil::CalcAdjust3DCameraFOV(60, 1.5f, 1.5f), 60);
  EXPECT_NEAR(CameraUtil::CalcAdjust3DCameraFOV(60, 1.5f, 1.7778f), 75.17818f, 0.0001f);
}
