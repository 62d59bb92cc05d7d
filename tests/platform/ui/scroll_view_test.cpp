#include <gtest/gtest.h>

#include <cmath>

#include "platform/core/Time.h"
#include "platform/draw/Image.h"
#include "platform/draw/Masks.h"
#include "platform/ui/ScrollView.h"
#include "platform/ui/Slider.h"
#include "support/Player.h"

namespace {
constexpr const char* c_list = R"(<Object rect="center 0 0 200 300">
  <ScrollView name="list" verticalBar="@bar" rect="fill"><add.Image/>
    <RectMask rect="fill">
      <Image as="m_content" name="content" rect="top-fill 0 0 0 1300" pivot="0.5 1">
        <Image name="first" rect="top-fill 0 0 0 100"/><Image name="last" rect="bottom-fill 0 0 0 100"/>
      </Image>
    </RectMask>
  </ScrollView>
  <ScrollBar name="bar" direction="BottomToTop" rect="right-fill 0 0 0 10"><add.Image/>
    <Image as="m_handle" name="handle" rect="fill"/>
  </ScrollBar>
</Object>)";

class ScrollViewTest : public testing::Test {
 protected:
  ScrollViewTest() {
    player.Place(c_list);
    view = player.Get<ScrollView>("list");
    view->onValueChanged.Add([this](Vec2 position) { told.push_back(position.y); });
    told.clear();
  }
  float Top() { return player.Find("content").GetTransform().AnchoredPosition().y; }

  Player player;
  Ref<ScrollView> view;
  std::vector<float> told;
};
}  // namespace

TEST_F(ScrollViewTest, AFingerPushesTheContentUpToItsEnds) {
  player.Down({640, 360});
  player.Move({640, 380});  // from here on it is a drag
  player.Move({640, 430});
  EXPECT_EQ(Top(), 50);
  player.Move({640, 300});
  EXPECT_EQ(Top(), 0);
  player.Move({700, 3000});
  EXPECT_EQ(Top(), 1000);
  EXPECT_EQ(player.Find("content").GetTransform().AnchoredPosition().x, 0);
  EXPECT_EQ(view->Position(1), 0);
}

TEST_F(ScrollViewTest, ItGlidesOnAndComesToRest) {
  player.Down({640, 260});
  for (int i = 1; i <= 10; ++i) player.Move({640, 260 + 20.0f * static_cast<float>(i)});
  player.Up();
  const float released = Top();
  EXPECT_GT(view->Velocity().y, 600);
  double seconds = 0;
  for (float before = released; view->Velocity() != Vec2(); before = Top(), seconds += Player::c_frame) {
    player.Step();
    EXPECT_GE(Top(), before);
    ASSERT_LT(seconds, 10);
  }
  EXPECT_GT(Top(), released + 200);
  EXPECT_GT(seconds, 1);
  told.clear();
  player.Step(10);
  EXPECT_TRUE(told.empty());

  // A touch holds it, and so does its end.
  view->SetPosition(1, 1);
  player.DragBy("list", {0, 150});
  ASSERT_GT(view->Velocity().y, 100);
  player.Down({640, 360});
  EXPECT_EQ(view->Velocity(), Vec2());
  player.Up();
  view->SetPosition(1, 0.8f);
  player.DragBy("list", {0, -150});
  EXPECT_GT(Top(), 0);
  player.Wait(0.2);
  EXPECT_NEAR(Top(), 0, 1e-3f);
  EXPECT_EQ(view->Velocity(), Vec2());
}

TEST_F(ScrollViewTest, AFingerThatStopsBeforeItLiftsThrowsNothing) {
  player.Down({640, 260});
  for (int i = 1; i <= 10; ++i) player.Move({640, 260 + 20.0f * static_cast<float>(i)});
  player.Wait(1);
  player.Up();
  const float top = Top();
  player.Wait(1);
  EXPECT_NEAR(Top(), top, 1);
}

TEST_F(ScrollViewTest, MovesMadeByCodeAreToldInTheSameFrame) {
  Transform& content = player.Find("content").GetTransform();
  const struct {
    std::function<void()> move;
    std::vector<float> told;
  } cases[] = {
      {[&] { view->SetPosition(1, 0.5f); }, {0.5f}},
      {[&] { content.SetAnchoredPosition({0, 250}); }, {0.75f}},
      {[&] { content.SetAnchoredPosition({0, 250}); }, {}},
      {[&] { content.SetSize({200, 800}); }, {0.5f}},
      {[&] { view->SetPosition(1, 7); }, {1}},
      {[&] { content.SetAnchoredPosition({0, -40}); }, {}},  // put back at once
      {[&] { content.SetSize({200, 100}); }, {1}},
      {[&] { view->SetPosition(1, 0); }, {}},  // it fits and stays where it is
  };
  for (const auto& one : cases) {
    told.clear();
    one.move();
    player.Step();
    EXPECT_EQ(told, one.told);
  }
  EXPECT_EQ(Top(), 0);
}

TEST_F(ScrollViewTest, TheBarShowsWhatIsSeenAndMovesIt) {
  ScrollBar& bar = player.Get<ScrollBar>("bar");
  EXPECT_NEAR(bar.Size(), 300.0f / 1300, 1e-4f);
  EXPECT_EQ(bar.Value(), 1);
  view->SetPosition(1, 0.25f);
  player.Step();
  EXPECT_NEAR(bar.Value(), 0.25f, 1e-4f);
  player.DragBy("handle", {0, 500});
  EXPECT_EQ(Top(), 0);
  player.DragBy("handle", {0, -500});
  EXPECT_EQ(Top(), 1000);

  // The handle of a very long list can still be found.
  player.Find("content").GetTransform().SetSize(1, 100'300);
  player.Step();
  EXPECT_NEAR(player.Find("handle").GetTransform().Size().y, 32, 0.01f);
  player.DragBy("handle", {0, -500});
  EXPECT_EQ(Top(), 100'000);
}

TEST_F(ScrollViewTest, OthersHandOnTheirDrags) {
  PointerEventData event;
  event.pressCamera = player.camera;
  event.position = {640, 360};
  view->OnBeginDrag(event);
  event.position = {640, 400};
  view->OnDrag(event);
  EXPECT_EQ(Top(), 40);
  view->OnEndDrag(event);
  event.position = {640, 100};
  view->OnDrag(event);  // without a beginning, it begins here
  event.position = {640, 110};
  view->OnDrag(event);
  EXPECT_EQ(Top(), 50);
}

TEST_F(ScrollViewTest, WhatIsScrolledAwayCanNotBeTouched) {
  EXPECT_TRUE(player.CanPress("first"));
  EXPECT_FALSE(player.CanPress("last"));
  view->SetPosition(1, 0);
  EXPECT_FALSE(player.CanPress("first"));
  EXPECT_TRUE(player.CanPress("last"));
}

TEST_F(ScrollViewTest, AcrossAnInnerViewTheOuterOneIsDragged) {
  player.Place(R"(<ScrollView name="row" horizontal="true" vertical="false" rect="top-fill 0 0 0 100"><add.Image/>
    <Object rect="fill"><Image as="m_content" name="items" pivot="0 1" rect="left-fill 0 0 0 800"/></Object>
  </ScrollView>)",
               &player.Find("content"));
  const Transform& items = player.Find("items").GetTransform();
  player.DragBy("row", {10, 40});
  EXPECT_GT(Top(), 0);
  EXPECT_EQ(items.AnchoredPosition().x, 0);
  view->SetPosition(1, 1);
  player.DragBy("row", {-40, 10});
  EXPECT_NEAR(Top(), 0, 1e-3f);
  EXPECT_LT(items.AnchoredPosition().x, 0);
}

TEST_F(ScrollViewTest, AViewWithoutAnySizeShowsAllOfNothing) {
  SceneObject& viewport = *view->Viewport();
  viewport.GetTransform().SetSize({0, 0});
  player.Find("content").GetTransform().SetSize({0, 0});
  player.Step();
  EXPECT_EQ(player.Get<ScrollBar>("bar").Size(), 1);
  EXPECT_EQ(view->Position(1), 1);
}

TEST_F(ScrollViewTest, TheWheelTurnsIt) {
  player.Wheel("list", {0, -1});
  player.Wait(0.5);
  const float step = Top();
  EXPECT_GT(step, 50);
  player.Wheel("list", {0, -2});
  player.Wheel("list", {0, 1});
  player.Wait(0.5);
  EXPECT_NEAR(Top(), 2 * step, 0.5f);
  player.Wheel("list", {0, -100});
  player.Wait(0.5);
  EXPECT_EQ(view->Position(1), 0);
  player.Wheel("list", {0, 1});
  player.Wait(0.5);
  EXPECT_NEAR(Top(), 1000 - step, 0.5f) << "what went beyond the end is forgotten";
}

// A row of things in a list of rows, and one that stands alone.
TEST(ScrollViews, ShareTheWheel) {
  Player player;
  const std::string row =
      "<ScrollView name='row' rect='top 0 0 200 100' horizontal='true' vertical='false'><add.Image/>"
      "<RectMask rect='fill'><Image as='m_content' rect='left-fill 0 0 0 900'/></RectMask></ScrollView>";
  const std::string rowInList =
      "<ScrollView name='list' rect='center 0 0 200 300'><add.Image/><RectMask rect='fill'>"
      "<Image as='m_content' rect='top-fill 0 0 0 900' pivot='0.5 1'>" +
      row + "</Image></RectMask></ScrollView>";
  const struct {
    const std::string& xml;
    Vec2 steps;
    const char* turned;
  } cases[] = {{rowInList, {0, -1}, "list"}, {rowInList, {1, 0}, "row"}, {row, {0, -1}, "row"}, {row, {0, 1}, ""}};
  for (const auto& [xml, steps, turned] : cases) {
    SceneObject& placed = player.Place(xml);
    player.Wheel("row", steps);
    player.Wait(0.5);
    std::string moved;
    if (player.Get<ScrollView>("row").Position(0) > 0) moved += "row";
    if (player.Sees("list") && player.Get<ScrollView>("list").Position(1) < 1) moved += "list";
    EXPECT_EQ(moved, turned);
    placed.DestroyNow();
  }
}
