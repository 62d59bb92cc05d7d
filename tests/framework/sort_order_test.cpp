/*
 * Checks which sorting order ends up on canvases, sorting groups and renderers when a depth is
 * given to the object that manages them. A layer's order is the depth plus its own offset, and a
 * fixed depth takes the place of the one handed down. The expectations read the order from the
 * drawing component itself, not from the object that was told. One test is about locking touch
 * input instead.
 */
#include <gtest/gtest.h>

#include "framework/windows/UI3dObjectBase.h"
#include "framework/windows/UICanvasSortOrder.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/UISortOrderGroup.h"
#include "framework/windows/UISortOrderRenderers.h"
#include "platform/draw/SceneRenderer.h"
#include "support/GamePlayer.h"

namespace {
// A window as far as this is about it.
class PlainWindow : public UICanvasSortOrder {
 public:
  void Awake() override {
    doCreateCanvas(true, true);
    // Inactive effects are collected too, so that Later takes its depth while it is off and stands
    // at 1200 + 1 once it is switched on.
    for (auto* effect : Owner().FindAllInChildren<UI3dEffectObject>(eInactive::Include))
      m_3dObjectList.emplace_back(effect);
  }
  SCENE_FIELDS(UICanvasSortOrder)
};
REGISTER_SCENE_CLASS(PlainWindow)

class SortOrderTest : public testing::Test {
 protected:
  template <class T>
  int OrderOf(const char* name) {
    return player.Get<T>(name).SortOrder();
  }

  GamePlayer player;
};
}  // namespace

TEST_F(SortOrderTest, WhatACanvasHoldsFollowsItWithItsOwnOffset) {
  PlainWindow& window = *player
                             .Place(R"(
    <PlainWindow name="PlainWindow" rect="fill">
      <UI3dEffectObject name="Above"/>
      <UI3dEffectObject name="Behind" offsetSortOrder="-3"/>
      <UI3dEffectObject name="Later" active="false"/>
      <Canvas name="Sub" UISubCanvasSortOrder.canvas="@Sub" UISubCanvasSortOrder.offsetSortOrder="5"/>
    </PlainWindow>)")
                             .Get<PlainWindow>();
  auto& sub = player.Get<UISubCanvasSortOrder>("Sub");
  for (const int order : {1100, 1200}) {
    window.SetDepth(order);
    sub.SetDepth(order);
    EXPECT_EQ(window.GetCanvasSortingOrder(), order);
    // An effect without an offset in the markup sits 1 above its canvas.
    EXPECT_EQ(OrderOf<SortingGroup>("Above"), order + 1);
    EXPECT_EQ(OrderOf<SortingGroup>("Behind"), order - 3);
    EXPECT_EQ(OrderOf<Canvas>("Sub"), order + 5);
  }
  // A new offset applies at once to the depth given last: 1200 - 2 = 1198.
  sub.SetOffsetSortOrder(-2);
  EXPECT_EQ(OrderOf<Canvas>("Sub"), 1198);
  window.Owner().FindChild("Later")->SetActive(true);
  EXPECT_EQ(OrderOf<SortingGroup>("Later"), 1201);
}

TEST_F(SortOrderTest, AFixedOrderYieldsOnlyToOneSetOutright) {
  auto& object = *player.Place("<UIAdjustSortOrder name='Efx' sortOrder='40'/>").Get<UIAdjustSortOrder>();
  EXPECT_EQ(OrderOf<SortingGroup>("Efx"), 40);
  object.SetFixedDepth(50);
  // Has no effect while the fixed 50 holds.
  object.SetDepth(60);
  EXPECT_EQ(OrderOf<SortingGroup>("Efx"), 50);
  object.SetSortOrder(70);
  EXPECT_EQ(OrderOf<SortingGroup>("Efx"), 70);
  object.UnsetFixedDepth();
  object.SetDepth(80);
  EXPECT_EQ(OrderOf<SortingGroup>("Efx"), 80);

  // Changed behind the object's back. SetDepth compares with the depth it was given last, not with
  // what the group holds, so a second 80 leaves the 5 standing; ApplyDepth writes regardless.
  player.Get<SortingGroup>("Efx").SetSortOrder(5);
  object.SetDepth(80);  // nothing new
  EXPECT_EQ(OrderOf<SortingGroup>("Efx"), 5);
  object.ApplyDepth();
  EXPECT_EQ(OrderOf<SortingGroup>("Efx"), 80);
}

TEST_F(SortOrderTest, AGroupMovesAllItsLayersButThoseWithAFixedOrder) {
  auto& group = *player
                     .Place(R"(
    <UISortOrderGroup name="Card">
      <UISortOrderGroupMember3DObject name="Figure"/>
      <Canvas name="Frame"><add.UISortOrderGroupMemberCanvas offsetSortOrder="4"/></Canvas>
      <UISortOrderGroupMember3DObject name="Fixed"/>
    </UISortOrderGroup>)")
                     .Get<UISortOrderGroup>();
  group.SetDepth(10);
  group.Init();
  player.Get<UISortOrderGroupMember>("Fixed").SetFixedDepth(7);
  group.SetDepth(20);
  EXPECT_EQ(OrderOf<SortingGroup>("Figure"), 21);
  EXPECT_EQ(OrderOf<Canvas>("Frame"), 24);
  // The offset is added to a fixed depth too: 7 + 1 = 8, while Figure follows the group to 20 + 1.
  EXPECT_EQ(OrderOf<SortingGroup>("Fixed"), 8);
}

TEST_F(SortOrderTest, TheTouchLockReachesACanvasUntilItIsGone) {
  player.Place(
      "<PlainWindow name='PlainWindow' rect='fill'><Toggle name='Sound' rect='fill'><Image "
      "rect='fill'/></Toggle></PlainWindow>");
  Component& holder = SceneObject::Create("holder").Add<BehaviourEx>();
  // The lock is taken in the holder's name, and the same holder gives it back.
  UIManager::SetEnableTouchUI(holder, false);
  EXPECT_FALSE(player.CanPress("Sound"));
  UIManager::SetEnableTouchUI(holder, true);
  EXPECT_TRUE(player.CanPress("Sound"));
}

TEST_F(SortOrderTest, AllPicturesBelowAnObjectAreMovedAtOnce) {
  SceneObject& figure = player.Place(
      "<Object name='Figure'><SpriteRenderer name='Body'/><SpriteRenderer name='Arm' active='false'/></Object>");
  UISortOrderRenderers renderers;
  renderers.RecollectRenderesAndSetSortOrder(&figure, 30);
  // Body has already been collected, so the next SetSortOrder has to pass over a destroyed
  // renderer and still reach Arm, which was collected although inactive.
  figure.FindChild("Body")->DestroyNow();
  renderers.SetSortOrder(31);
  EXPECT_EQ(figure.FindChild("Arm")->Get<SceneRenderer>()->SortOrder(), 31);
}
