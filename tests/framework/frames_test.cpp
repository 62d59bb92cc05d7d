#include <gtest/gtest.h>

#include "framework/lists/UIScrollContent.h"
#include "framework/windows/WinKinds.h"
#include "framework/windows/WindowManager.h"
#include "platform/draw/ScreenArea.h"
#include "support/GamePlayer.h"

namespace {
class GiftWindow : public WinPopupBase {
  SCENE_FIELDS(WinPopupBase)
};
class HoldWindow : public WinPageBase {
  SCENE_FIELDS(WinPageBase)
};
REGISTER_SCENE_CLASS(GiftWindow)
REGISTER_SCENE_CLASS(HoldWindow)

// Opens both windows before a display, which every size here is in pixels of.
class FramesTest : public testing::Test {
 protected:
  void Open(const std::string& window, Vec2 screen) {
    player.SetScreen(screen);
    WindowManager::OpenWindow("window/" + window);
    player.Wait(1.5);
  }
  Vec2 SizeOf(const char* name) { return ScreenArea(player.Find(name)).Size(); }

  GamePlayer player{
      {{"window/gift.xml", R"(<GiftWindow rect="fill"><UIPopupFrame use="widget/popup" size="960 480">
                         <Image name="Inside" rect="fill"/></UIPopupFrame></GiftWindow>)"},
       {"window/note.xml", R"(<GiftWindow rect="fill"><UIPopupFrame use="widget/popup" size="960 480" content="@Words">
                         <Object rect="fill 0 0 20 0"><Object name="Words" rect="top-fill 0 0 0 100"/></Object>
                         </UIPopupFrame></GiftWindow>)"},
       {"window/list.xml",
        R"(<GiftWindow rect="fill"><UIPopupFrame use="widget/popup" size="640 480" content="@Content">
                         <ScrollView use="widget/list" rect="fill 0 0 0 80"><Set at="Content" spacing="8 8">
                         <UIScrollCell as="templateCell" rect="top-left 0 0 500 60"/></Set></ScrollView>
                         </UIPopupFrame></GiftWindow>)"},
       {"window/hold.xml", R"(<HoldWindow rect="fill"><Frame use="widget/page">
                         <Frame name="Crew" use="widget/panel"/>
                         <Frame name="Cargo" use="widget/panel-titled"><Image name="Inside" rect="fill"/></Frame>
                       </Frame></HoldWindow>)"}}};
};
}  // namespace

TEST_F(FramesTest, APopupIsHigherWhereItMustBeNarrower) {
  Open("gift", {1280, 720});
  EXPECT_EQ(SizeOf("Box"), (Vec2{960, 480}));
  EXPECT_EQ(SizeOf("Inside"), (Vec2{960 - 48, 480 - 104}));
  player.SetScreen({720, 1280});
  player.Step(2);
  EXPECT_NEAR(SizeOf("Box").x, 720 - 48, 0.1f);
  EXPECT_NEAR(SizeOf("Box").y, 480.0f * 960 / (720 - 48), 0.1f);
}

TEST_F(FramesTest, APopupIsNoHigherThanItsContent) {
  Open("note", {1280, 720});
  EXPECT_EQ(SizeOf("Box"), (Vec2{960, 104 + 20 + 100}));
  player.Find("Words").GetTransform().SetSize(1, 900);
  player.Step(2);
  EXPECT_EQ(SizeOf("Box"), (Vec2{960, 480}));
  player.Find("Words").GetTransform().SetSize(1, 200);
  player.Step(2);
  EXPECT_EQ(SizeOf("Box"), (Vec2{960, 104 + 20 + 200}));
}

TEST_F(FramesTest, APopupIsNoHigherThanItsList) {
  Open("list", {1280, 720});
  for (const auto& [count, height] : {std::pair(0, 64), {1, 64}, {3, 3 * 68 - 8}, {9, 480 - 184}, {2, 2 * 68 - 8}}) {
    player.Get<UIScrollContent>("Content").SetDataCount(count, 0);
    player.Step(5);
    EXPECT_EQ(SizeOf("Box").y, 184 + height) << count;
  }
}

TEST_F(FramesTest, APopupClosesTheWindowAroundIt) {
  Open("gift", {1280, 720});
  player.Press("Close");
  EXPECT_EQ(WindowManager::GetTopWindow(), nullptr);
  EXPECT_FALSE(player.Sees("GiftWindow"));
}

TEST_F(FramesTest, PanelsStandBesideOneAnotherOrAboveBelowTheBar) {
  Open("hold", {1280, 720});
  EXPECT_EQ(SizeOf("Crew"), (Vec2{606, 612}));
  EXPECT_EQ(ScreenArea(player.Find("Crew")).max.y, 720 - 84);
  EXPECT_EQ(ScreenArea(player.Find("Cargo")).min, (Vec2{650, 24}));
  EXPECT_EQ(SizeOf("Inside"), (Vec2{606 - 48, 612 - 104}));
  player.SetScreen({720, 1280});
  player.Step(2);
  EXPECT_NEAR(SizeOf("Crew").x, 672, 0.1f);
  EXPECT_NEAR(SizeOf("Crew").y, (1280 - 144 - 24 - 20) / 2, 0.1f);
  EXPECT_NEAR(ScreenArea(player.Find("Cargo")).min.y, 24, 0.1f);
}
