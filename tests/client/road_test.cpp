#include <gtest/gtest.h>

#include "app/CloudbarqueMain.h"
#include "client/HomeServers.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/pages/PageBase.h"
#include "model/account/UserData_Account.h"
#include "net/messages/NetManager_GS.h"
#include "net/protocol/GameRecords.h"
#include "platform/assets/Preferences.h"
#include "platform/core/Time.h"
#include "support/GamePlayer.h"

namespace {
// Somebody who plays at home: on his device lie the settings and the servers' memory, from one day to the next.
class Road : public testing::Test {
 protected:
  // Another day, or the first.
  void Start() {
    m_game.reset();
    m_game = std::make_unique<GamePlayer>(GamePlayer::Files(), "<CloudbarqueMain use='start'/>");
    m_servers.Start();
    m_game->Wait(3);
  }
  GamePlayer& Game() { return *m_game; }

  void WaitFor(const char* what) {
    for (double waited = 0; waited < c_patience && !(Game().Sees(what) && Game().CanPress(what)); waited += 0.1)
      Game().Wait(0.1);
  }
  void Press(const char* what) {
    WaitFor(what);
    Game().Press(what);
  }
  void WaitForPage(const char* name) {
    const auto isThere = [&] { return PageBase::Current() && PageBase::Current()->Class().name == name; };
    for (double waited = 0; waited < c_patience && !isThere(); waited += 0.1) Game().Wait(0.1);
    ASSERT_TRUE(isThere()) << "he is still on " << PageBase::Current()->Class().name;
  }
  // What the pages for a new player will ask for.
  void MakeAccount() {
    Game().Wait(1);
    const std::function<void()> steps[] = {[] { NetManager_GS::Send_Req_UserCreate({.strUserNickName = "Ann"}); },
                                           [] { NetManager_GS::Send_Req_Country_Pick({.byCountry = 2}); },
                                           [] { NetManager_GS::Send_Req_Navigation_Complete({.byNavigationPID = 3}); },
                                           [] { NetManager_GS::Send_Req_Card_Pick({.byCardPackPID = 2}); },
                                           [] { CloudbarqueMain::Send_Req_GS_Login(); }};
    for (const auto& step : steps) {
      step();
      while (NetIndicatorScreen::IsVisible()) Game().Step();
    }
  }

 private:
  static constexpr double c_patience = 30;  // seconds

  Preferences m_preferences;
  HomeServers m_servers;
  std::unique_ptr<GamePlayer> m_game;
};
}  // namespace

TEST_F(Road, LeadsANewPlayerPastTheTermsAndHomeAnotherDay) {
  Start();
  Press("TouchToStart");
  Press("Terms/Rules/Accept");
  EXPECT_FALSE(Game().CanPress("Agree"));
  Press("Terms/Log/Accept");
  Press("Agree");
  Press("Guest");
  Press("Message/First");
  Press("TouchToStart");
  WaitForPage("PagePatch");
  WaitForPage("PageLogin");
  MakeAccount();
  WaitForPage("PageLobby");

  Start();
  Press("TouchToStart");
  Press("Login/TouchToStart");
  double t = Time::RealNow();
  WaitForPage("PageLobby");
  printf("%f\n", Time::RealNow() - t);
  EXPECT_EQ(UserData_Account::Nick(), "Ann");
}
