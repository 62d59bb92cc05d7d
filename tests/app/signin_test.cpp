#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <regex>

#include "app/signin/AccountTakeOverManager.h"
#include "app/signin/AuthManager.h"
#include "data/MasterTable_Text.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/windows/WindowManager.h"
#include "model/account/PlayerPrefManager.h"
#include "net/records/Login.h"
#include "platform/assets/Preferences.h"
#include "support/GamePlayer.h"

namespace {
// Somebody on a phone, who can sign in elsewhere, too.
class SignIn : public testing::Test {
 protected:
  std::string SignInAs(DEF_USER_TYPE type) {
    std::string answer;
    AuthManager::Authentication(type, [&](bool isSuccess) { answer += isSuccess ? "yes" : "no"; });
    return answer;
  }

  Preferences preferences;
  GamePlayer player{{}, "<AppMain appDataPath='config/settings'><add.AuthManager webclientID='game'/></AppMain>"};
  const ExternalUser ann{"ann", "token"};
};
}  // namespace

TEST_F(SignIn, AGuestKeepsHisIdentityUntilHeLogsOut) {
  EXPECT_EQ(AuthManager::MemberID(), "");
  EXPECT_EQ(AuthManager::MemberType(), DEF_USER_TYPE_NONE);
  EXPECT_EQ(SignInAs(DEF_USER_TYPE_GUEST), "yes");
  const std::string first = AuthManager::MemberID();
  EXPECT_TRUE(
      std::regex_match(first, std::regex("[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}")))
      << first;
  EXPECT_EQ(SignInAs(DEF_USER_TYPE_GUEST), "yes");
  EXPECT_EQ(AuthManager::MemberID(), first);
  EXPECT_EQ(AuthManager::MemberType(), DEF_USER_TYPE_GUEST);

  AuthManager::Logout();
  EXPECT_EQ(SignInAs(DEF_USER_TYPE_GUEST), "yes");
  EXPECT_NE(AuthManager::MemberID(), first);
}

TEST_F(SignIn, ElsewhereTakesAWhileAndMayFail) {
  std::string heard;
  AuthManager::Authentication(DEF_USER_TYPE_GOOGLEPLUS, [&](bool) { heard += "replaced "; });
  AuthManager::Authentication(DEF_USER_TYPE_GOOGLEPLUS, [&](bool isSuccess) { heard += isSuccess ? "yes " : "no "; });
  EXPECT_EQ(heard, "");
  player.device.signingIn(nullptr);
  EXPECT_EQ(heard, "no ");
  EXPECT_EQ(AuthManager::MemberID(), "");

  AuthManager::Authentication(DEF_USER_TYPE_GOOGLEPLUS, [&](bool isSuccess) { heard += isSuccess ? "yes " : "no "; });
  player.device.signingIn(&ann);
  player.device.signingIn(&ann);  // nobody waits any more
  EXPECT_EQ(heard, "no yes ");
  PlayerPrefManager::SaveLastLoginData("ann", DEF_USER_TYPE_GOOGLEPLUS);
  const SignInContext::Member member = SignInContext::Current().GetLastLogin();
  EXPECT_EQ(member.id + " " + member.token, "ann token");
  EXPECT_EQ(member.type, DEF_USER_TYPE_GOOGLEPLUS);
}

// What comes late from a sign-in that was given up says nothing of the one that took its place.
TEST_F(SignIn, ALateAnswerIsNobodys) {
  SignInAs(DEF_USER_TYPE_GOOGLEPLUS);
  const auto late = player.device.signingIn;
  EXPECT_EQ(SignInAs(DEF_USER_TYPE_GUEST), "yes");
  late(&ann);
  EXPECT_EQ(AuthManager::MemberType(), DEF_USER_TYPE_GUEST);
}

TEST_F(SignIn, WhereThereIsNoProviderHeIsTold) {
  EXPECT_EQ(SignInAs(DEF_USER_TYPE_GAMECENTER), "no");
}

// The guest's identity is all that leads to his account.
TEST_F(SignIn, AGuestWhoCantMoveHisAccountKeepsIt) {
  SignInAs(DEF_USER_TYPE_GUEST);
  const std::string guest = AuthManager::MemberID();
  AccountTakeOverManager::StartChangeAccountGuestToOS();
  EXPECT_TRUE(NetIndicatorScreen::IsVisible());
  player.device.signingIn(nullptr);
  EXPECT_FALSE(NetIndicatorScreen::IsVisible());
  EXPECT_EQ(AuthManager::MemberID(), guest);

  AccountTakeOverManager::StartChangeAccountGuestToOS();
  player.device.signingIn(&ann);
  EXPECT_EQ(TakeOverContext::Current().GetCurMember().id, guest);
  EXPECT_EQ(TakeOverContext::Current().GetNewMember().id, "ann");
  TakeOverContext::Current().OnFailedChange();  // the server has refused, or he has changed his mind
  TakeOverContext::Current().OnFailedChange();
  EXPECT_EQ(AuthManager::MemberID(), guest);
  EXPECT_EQ(player.device.signOuts, 2);
  AccountTakeOverManager::Release();
  EXPECT_EQ(TakeOverContext::Current().GetCurMember().id, "");
}

TEST_F(SignIn, AnAccountThatHasMovedSignsInAtTheNextStart) {
  SignInAs(DEF_USER_TYPE_GUEST);
  AccountTakeOverManager::StartChangeAccountGuestToOS();
  player.device.signingIn(&ann);
  AccountTakeOverManager::FinishAccountTakeOver();
  player.Wait(0.5);
  EXPECT_EQ(player.Read("Message/Text"), "DATACONNECT00027");  // there are no texts here
  for (const char* when : {"he closes the game now", "he has read it"}) {
    std::string id;
    uint8_t type = 0;
    PlayerPrefManager::LoadLastLoginData(id, type);
    EXPECT_EQ(id, "ann") << when;
    EXPECT_EQ(type, DEF_USER_TYPE_GOOGLEPLUS) << when;
    if (player.Sees("Message")) player.Press("Message/First");
  }
  AccountTakeOverManager::Release();
}

TEST_F(SignIn, WhereThereAreOnlyGuestsAccountsMoveFromOneToAnother) {
  SignInAs(DEF_USER_TYPE_GUEST);
  const std::string guest = AuthManager::MemberID();
  AccountTakeOverManager::StartChangeAccountOSToOS();
  player.Wait(0.5);
  player.Press("Message/First");
  player.Wait(0.5);
  EXPECT_EQ(TakeOverContext::Current().GetCurMember().id, guest);
  EXPECT_EQ(TakeOverContext::Current().GetCurMember().type, DEF_USER_TYPE_GUEST);
  AccountTakeOverManager::Release();
}
