#include <gtest/gtest.h>

#include "app/CloudbarqueMain.h"
#include "client/HomeServers.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/pages/PageBase.h"
#include "model/account/UserData_Account.h"
#include "net/links/NetGS.h"
#include "net/messages/NetManager_GS.h"
#include "net/protocol/GameRecords.h"
#include "platform/assets/Preferences.h"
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
  bool IsOn(std::string_view page) const { return PageBase::Current() && PageBase::Current()->Class().name == page; }
  // He says yes to whatever stands in his way.
  void WaitForPage(std::string_view page) {
    for (double waited = 0; waited < c_patience && !IsOn(page); waited += 0.1) {
      Game().Wait(0.1);
      if (Game().Sees("Message/First") && Game().CanPress("Message/First")) Game().Press("Message/First");
    }
    ASSERT_TRUE(IsOn(page)) << "he is still on " << PageBase::Current()->Class().name;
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
      for (double waited = 0; waited < c_patience && NetIndicatorScreen::IsVisible(); waited += 0.1) Game().Wait(0.1);
    }
  }
  // From the first start to the first login.
  void Arrive() {
    Start();
    Press("TouchToStart");
    Press("Terms/Use/Accept");
    EXPECT_FALSE(Game().CanPress("Agree"));
    Press("Terms/Privacy/Accept");
    Press("Agree");
    Press("Guest");
    Press("Message/First");
    Press("TouchToStart");
    WaitForPage("PagePatch");
    WaitForPage("PageLogin");
    MakeAccount();
    WaitForPage("PageLobby");
  }

 private:
  static constexpr double c_patience = 30;  // seconds

  Preferences m_preferences;
  HomeServers m_servers;
  std::unique_ptr<GamePlayer> m_game;
};
}  // namespace

TEST_F(Road, LeadsANewPlayerPastTheTermsAndHomeAnotherDay) {
  Arrive();
  const int64_t no = UserData_Account::userNo();
  Start();
  Press("TouchToStart");
  Press("Login/TouchToStart");
  WaitForPage("PageLobby");
  EXPECT_EQ(UserData_Account::userNo(), no);
  EXPECT_EQ(UserData_Account::Nick(), "Ann");
}

TEST_F(Road, BeginsAnewAtTheTitleAfterALogout) {
  Arrive();
  const int64_t no = UserData_Account::userNo();
  AppMain::DoLogOut(false);
  Press("Title/TouchToStart");
  Press("Login/TouchToStart");
  WaitForPage("PageLobby");
  EXPECT_EQ(UserData_Account::userNo(), no);

  AppMain::DoLogOut(true);  // he wants to be somebody else
  Press("Title/TouchToStart");
  WaitFor("Guest");
  EXPECT_TRUE(Game().CanPress("Guest"));
}

// Wherever the line to the game server breaks, he arrives.
TEST_F(Road, GoesOnAfterTheLineWasLost) {
  Arrive();
  for (const char* page : {"PagePatch", "PageLogin", "PageLobby"}) {
    SCOPED_TRACE(page);
    Start();
    Press("TouchToStart");
    Press("Login/TouchToStart");
    WaitForPage("PagePatch");
    WaitForPage(page);
    NetGS::instance()->netbase->Disconnect();
    WaitForPage("PageLobby");
    Game().Wait(5);
    EXPECT_TRUE(IsOn("PageLobby"));
    EXPECT_FALSE(CloudbarqueMain::isSettingUserDataList());
    EXPECT_EQ(UserData_Account::Nick(), "Ann");
  }
}
