/*
 * Drives the settings window and the account transfer popup as a signed-in guest. Changes to sound
 * and chat are checked both on the page and in the stores behind it, so a control that only looks
 * right fails. The transfer tests follow the password from its length check through the request to
 * the id that comes back, and make sure that giving up leaves the guest's identity as it was.
 */
#include "app/CloudbarqueMain.h"
#include "app/signin/AccountTakeOverParams.h"
#include "app/signin/AuthManager.h"
#include "data/MasterTable_Text.h"
#include "framework/sound/SoundManager.h"
#include "model/account/PlayerPrefManager.h"
#include "model/social/UserData_Chat.h"
#include "net/links/ServerAccess.h"
#include "net/records/Login.h"
#include "platform/ui/InputField.h"
#include "platform/ui/Slider.h"
#include "platform/ui/Toggle.h"
#include "ui/settings/WinAccountTakeOverPopup.h"
#include "ui/settings/WinSettings.h"
#include "ui/social/SociablePlayer.h"
#include "util/ParseNumber.h"

namespace {
class Settings : public testing::Test {
 protected:
  // The member player is built before this body runs, so it is there when AuthManager joins the
  // scene and the guest signs in.
  Settings() {
    SceneObject::Create("SignIn").Add<AuthManager>();
    AuthManager::Authentication(DEF_USER_TYPE_GUEST, {});
  }
  SociablePlayer player{R"(<objectData guid='Settings' path='window/settings' type='WinSettings'/>
                           <objectData guid='Transfer' path='window/transfer' type='WinAccountTakeOverPopup'/>)"};
};
}  // namespace

TEST_F(Settings, HoldAtOnceAndAreRemembered) {
  player.OpenWindow<WinSettings>();
  player.Get<Slider>("Music").SetValue(0.999f);
  // The number is cut off, not rounded: 0.999 gives 99, where rounding would give 100. The volume
  // itself keeps its full value.
  EXPECT_EQ(player.Read("Music/Number"), "99");
  EXPECT_FLOAT_EQ(SoundManager::GetVolumes().bgm.volume, 0.999f);
  player.Press("Music/Heard");
  EXPECT_FALSE(SoundManager::GetVolumes().bgm.isOn);
  EXPECT_FALSE(player.Get<Slider>("Music").IsInteractable());
  // Starts as true, so the false below can only come from what was stored.
  bool isOn = true;
  EXPECT_FLOAT_EQ(PlayerPrefManager::LoadSoundVolumeBGM(0, isOn), 0.999f);
  EXPECT_FALSE(isOn);
  EXPECT_EQ(PlayerPrefManager::LoadLastSavedSoundVolumeBGM(0.5f), 0);
  player.Press("ShowUnion");
  EXPECT_FALSE(UserData_Chat::GetActivePreviewType(1));
  EXPECT_TRUE(UserData_Chat::GetActivePreviewType(0));
}

TEST_F(Settings, NameTheBuildBySoManyCommits) {
  player.OpenWindow<WinSettings>();
  player.Press("AccountTab");
  const std::string version = player.Read("Build");
  EXPECT_TRUE(version.starts_with("20."));
  EXPECT_GE(ParseNumber<int>(version.substr(version.rfind('.') + 1)), 0) << version;
}

TEST_F(Settings, AGuestTakesHisAccountAlongWithAPassword) {
  player.OpenWindow<WinSettings>();
  player.Press("AccountTab");
  EXPECT_EQ(player.Read("SignedIn"), "As a guest");
  EXPECT_FALSE(player.Sees("Logout") || player.Sees("Google"));
  player.Press("Account/Transfer");
  player.server.Asked();
  // Seven letters, one fewer than allowed; "eightups" further down has exactly the eight that
  // suffice.
  player.Type("NewPassword", "sevenup");
  player.Key(eKey::Submit);
  player.Wait(0.5);
  EXPECT_EQ(player.Message(), "The password needs at least 8 letters.");
  // The same key now closes the message instead of sending the password again, and the field takes
  // up typing once more.
  player.Key(eKey::Submit);
  player.Wait(0.5);
  EXPECT_EQ(player.Message(), "");
  EXPECT_TRUE(player.Get<InputField>("NewPassword").IsEditing()) << "he can try another one at once";
  player.server.replies.Put(Rpy_Account_TakeOver{
      .byRet = 1, .strTurnoverID = std::string("7KQ2MHX4RD"), .strTurnoverPassword = std::string("eightups")});
  player.Type("NewPassword", "eightups");
  player.Press("OK");
  EXPECT_EQ(player.LastRequest<Req_Account_TakeOver>().strTurnoverPassword.Get(), "eightups");
  EXPECT_EQ(player.Read("Transfer/ID"), "7KQ2MHX4RD");
  EXPECT_FALSE(player.Sees("OK") || player.Sees("Cancel"));
  player.Press("Copy");
  EXPECT_EQ(player.device.clipboard, "7KQ2MHX4RD");
}

// He would get an id with which no other device ever finds the account.
TEST_F(Settings, WhoPlaysWithHisOwnServersCantTakeHisAccountAlong) {
  // Use gets a whole new record, so the present transport is handed on; left out, it would fall
  // back to its default.
  ServerAccess::Use({.transport = ServerAccess::Current().transport, .isAtHome = true});
  player.OpenWindow<WinSettings>();
  player.Press("AccountTab");
  EXPECT_FALSE(player.Sees("Account/Transfer"));
  EXPECT_EQ(player.Read("Account/Hint"), MasterTable_Text::GetText("SET_TRANSFER_NONE"));
}

TEST_F(Settings, WhoChangesHisMindKeepsHisGuestsKey) {
  const std::string guest = AuthManager::MemberID();
  // With an empty id the comparison at the end could pass without proving anything.
  ASSERT_FALSE(guest.empty());
  player.OpenWindow<WinAccountTakeOverPopup>(
      std::make_shared<WinAccountTakeOverPopupOpenParam>(WinAccountTakeOverPopupOpenParam::STEP::INPUT_ID_PASSWORD));
  player.Press("Both/ID");
  // The tab character moves on from the id to the password. The cast reaches the Type of
  // GamePlayer that takes the text alone and sends it to whichever field is being edited.
  for (const char* typed : {"7KQ2MHX4RD", "\t", "eightups"}) static_cast<GamePlayer&>(player).Type(typed);
  EXPECT_EQ(player.Get<InputField>("Both/Password").GetText(), "eightups") << "the keyboard has led there";
  player.Press("Transfer/Close");
  // Signing in again must lead to the same guest, although another account's id has been typed
  // meanwhile.
  AuthManager::Authentication(DEF_USER_TYPE_GUEST, {});
  EXPECT_EQ(AuthManager::MemberID(), guest);
}
