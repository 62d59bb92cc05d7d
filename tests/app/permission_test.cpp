#include <gtest/gtest.h>

#include "app/pages/UIPermissionPopup.h"
#include "support/Player.h"

namespace {
constexpr const char* c_storage = "android.permission.READ_EXTERNAL_STORAGE";

// Somebody whose phone asks before the game may read its storage.
class Permission : public testing::Test {
 protected:
  void Open() {
    popup.Open([this](bool isAccepted) { answers += isAccepted ? "yes" : "no"; });
    player.Step();
  }
  void Ask() {
    player.Press("GoOn");
    player.app.SetPaused(true);  // the phone's own question lies above the game
    player.Wait(1);
    EXPECT_EQ(answers, "");
    player.app.SetPaused(false);
    player.Wait(0.3);
  }

  Player player;
  UIPermissionPopup& popup = *player.Open("overlay/permission").Get<UIPermissionPopup>();
  std::string answers;
};
}  // namespace

TEST_F(Permission, WhoHasGivenItIsntAsked) {
  player.device.permissions.insert(c_storage);
  Open();
  EXPECT_EQ(answers, "yes");
  EXPECT_FALSE(player.Sees("Permission"));
}

TEST_F(Permission, IsAskedForAgainAfterARefusal) {
  player.device.willPermit = false;
  player.device.willAskAgain = true;
  Open();
  // No text table is there, and this is the language that the game was first written in.
  EXPECT_EQ(player.Read("Text"), "Cloudbarqueは、絵や音を端末のストレージに保存します。\n読み取りを許可してください。");
  Ask();
  EXPECT_TRUE(player.SeesText("もう一度おたずねしますか？")) << player.Read("Text");
  EXPECT_FALSE(player.Sees("Settings"));
  player.device.willPermit = true;
  player.Press("GoOn");
  player.Wait(0.5);
  EXPECT_EQ(answers, "yes");
  EXPECT_FALSE(player.Sees("Permission"));
  EXPECT_EQ(player.device.requestedPermissions, std::vector<std::string>(2, c_storage));
}

TEST_F(Permission, AfterARefusalForGoodTheSettingsHelp) {
  player.device.willPermit = false;
  Open();
  Ask();
  player.Press("Settings");
  player.Wait(0.5);
  EXPECT_EQ(player.device.settingsOpened, 1);
  EXPECT_TRUE(player.Sees("Settings"));  // he came back as he went
  player.device.permissions.insert(c_storage);
  player.Press("Settings");
  player.Wait(0.5);
  EXPECT_EQ(answers, "yes");
  EXPECT_FALSE(player.Sees("Permission"));
}

TEST_F(Permission, OrTheGameEnds) {
  player.device.willPermit = false;
  Open();
  Ask();
  player.Press("GoOn");
  EXPECT_EQ(answers, "no");
}
