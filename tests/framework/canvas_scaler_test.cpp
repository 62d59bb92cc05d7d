#include <gtest/gtest.h>

#include "framework/messages/WinMsgBox.h"
#include "framework/windows/CanvasScalerEx.h"
#include "framework/windows/UIManager.h"
#include "platform/draw/ScreenArea.h"
#include "support/GamePlayer.h"

namespace {
constexpr std::string_view c_turning = "<AppMain appDataPath='config/settings' checkDeviceRotation='true'/>";

struct Display {
  const char* name;
  std::string_view start;
  Vec2 screen;
  Insets notch;  // in pixels
  Vec2 canvas;   // the rest in units of the design
  Insets addForNotch;
};
void PrintTo(const Display& device, std::ostream* out) {
  *out << device.name;
}

class CanvasScalerExTest : public testing::TestWithParam<Display> {};

Vec2 SizeOf(GamePlayer& player, const char* name) {
  return player.Sees(name) ? player.Find(name).GetTransform().Size() : Vec2{};
}
}  // namespace

TEST_P(CanvasScalerExTest, TheWholeDesignHasRoomBesideTheNotch) {
  const Display& device = GetParam();
  GamePlayer player({}, device.start, device.screen, device.notch);
  const Vec2 canvas = UIManager::GetMainCanvas()->GetTransform().Size();
  EXPECT_NEAR(canvas.x, device.canvas.x, 0.01f);
  EXPECT_NEAR(canvas.y, device.canvas.y, 0.01f);

  const Transform& safe = UIManager::GetSafeAreaRectTransform()->GetTransform();
  const Insets& add = device.addForNotch;
  EXPECT_EQ(safe.OffsetMin(), (Vec2{add.left, add.bottom}));
  EXPECT_EQ(safe.OffsetMax(), (Vec2{-add.right, -add.top}));
  const auto* scaler = UIManager::GetMainCanvas()->Get<CanvasScalerEx>();
  EXPECT_GE(safe.Size().x, scaler->GameResolution().x);
  EXPECT_GE(safe.Size().y, scaler->GameResolution().y);

  EXPECT_EQ(SizeOf(player, "ScreenClampForNotch/Left").x, add.left);
  EXPECT_EQ(SizeOf(player, "ScreenClampForNotch/Right").x, add.right);
  EXPECT_EQ(SizeOf(player, "ScreenClampForNotch/Top").y, add.top);
  EXPECT_EQ(SizeOf(player, "ScreenClampForNotch/Bottom").y, add.bottom);
}

INSTANTIATE_TEST_SUITE_P(
    Devices, CanvasScalerExTest,
    testing::Values(
        Display{"Design", GamePlayer::c_start, {1280, 720}, {}, {1280, 720}, {}},
        Display{"Wide", GamePlayer::c_start, {2340, 1080}, {}, {1560, 720}, {}},
        Display{"WideNotchLeft", GamePlayer::c_start, {2340, 1080}, {.left = 80}, {1560, 720}, {.left = 53}},
        Display{"WideNotchBothEnds",
                GamePlayer::c_start,
                {2340, 1080},
                {.left = 80, .right = 40, .bottom = 30},
                {1605.5f, 741},
                {.left = 55, .right = 27, .bottom = 21}},
        Display{"Tablet", GamePlayer::c_start, {2048, 1536}, {}, {1280, 960}, {}},
        Display{"TallPhone", c_turning, {720, 1560}, {.top = 60}, {720, 1560}, {.top = 60}},
        Display{"HeldTheOtherWay", GamePlayer::c_start, {720, 1560}, {.top = 90}, {1280, 2773.333f}, {.top = 160}}),
    [](const auto& info) { return std::string(info.param.name); });

TEST(CanvasScalerEx, BarsTakeTheTouchesUnderTheNotchAndMoveWithIt) {
  GamePlayer player({}, c_turning, {1600, 720}, {.left = 80});
  player.Place("<Image rect='fill'/>");
  player.Step();
  EXPECT_EQ(player.TakePicture().At(30, 360).r, 0);
  EXPECT_EQ(player.TakePicture().At(100, 360).r, 255);
  EXPECT_FALSE(player.CanPress("Left"));

  player.SetScreen({1600, 720}, {.right = 80});
  player.Step();
  EXPECT_EQ(player.TakePicture().At(30, 360).r, 255);
  EXPECT_EQ(player.TakePicture().At(1570, 360).r, 0);

  player.SetScreen({720, 1600}, {.top = 80});
  player.Step(2);
  EXPECT_EQ(SizeOf(player, "Left").x, 0);  // nothing is left of the bar on the old side
  EXPECT_EQ(player.TakePicture().At(2, 800).r, 255);
  EXPECT_EQ(player.TakePicture().At(360, 30).r, 0);
}

TEST(CanvasScalerEx, TheDesignTurnsWhenTheGameAsksForIt) {
  GamePlayer player;
  std::vector<bool> heard;
  const Delegate<void(bool)> listener = [&](bool isHorizontal) { heard.push_back(isHorizontal); };
  EXPECT_TRUE(UIManager::AddDeviceOrientationListener(listener));
  EXPECT_FALSE(UIManager::SetDeviceOrientationHorizontal(true));
  EXPECT_TRUE(UIManager::SetDeviceOrientationHorizontal(false));
  player.Step();
  EXPECT_EQ(UIManager::GetMainCanvas()->GetTransform().Size(), (Vec2{720, 1280}));
  UIManager::RestoreDeviceOrientation();
  UIManager::RemoveDeviceOrientationListener(listener);
  UIManager::SetDeviceOrientationHorizontal(false);
  EXPECT_EQ(heard, (std::vector{false, true}));
}

TEST(CanvasScalerEx, ADesignThatFollowsTheDeviceTurnsWithTheScreen) {
  GamePlayer player({}, c_turning);
  std::vector<bool> heard;
  UIManager::AddDeviceOrientationListener([&](bool isHorizontal) { heard.push_back(isHorizontal); });
  EXPECT_FALSE(UIManager::SetDeviceOrientationHorizontal(false));
  player.Step();
  EXPECT_EQ(heard, std::vector{false});
  EXPECT_EQ(UIManager::GetMainCanvas()->GetTransform().Size(), (Vec2{720, 1280}));
}

TEST(CanvasScalerEx, CamerasOfTheWorldSeeAsMuchAsTheDesignAndStepAsideForTheNotch) {
  GamePlayer player({}, GamePlayer::c_start, {1024, 768}, {.left = 16});
  Camera& camera = SceneObject::Create("World").Add<Camera>();
  UIManager::Adjust3DCameraFOV(camera);
  EXPECT_GT(camera.FieldOfView(), 60);
  EXPECT_EQ(camera.GetTransform().Position(), (Vec3{-20, 0, 0}));
}

TEST(CanvasScalerEx, WithoutAScreenOfTheGameCamerasFitItsDesign) {
  Player player({1024, 768});
  UIManager::Adjust3DCameraFOV(player.camera);
  EXPECT_GT(player.camera.FieldOfView(), 60);
}

// A finger needs 9 mm, which is about a seventh of a phone's width.
TEST(UIUprightScale, MessagesCanBeReadAndAnsweredOnAnUprightPhone) {
  GamePlayer player({}, GamePlayer::c_start, {720, 1560}, {.top = 90});
  WinMsgBox::OpenMessage({.idMsg = "Sail?", .buttonData = {{"Yes"}, {"No"}, {"Back to the harbour"}}});
  player.Wait(0.5);
  const Rect panel = ScreenArea(player.Find("Panel"));
  EXPECT_GT(ScreenArea(player.Find("First")).Size().x, 720 / 7);
  EXPECT_GT(panel.min.x, 0);
  EXPECT_LT(panel.max.x, 720);
  EXPECT_GT(panel.Size().x, 600);

  player.SetScreen({1560, 720}, {.left = 90});
  player.Step(2);
  EXPECT_NEAR(ScreenArea(player.Find("Panel")).Size().x, 640, 1);
}
