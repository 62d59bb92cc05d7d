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
#include "util/Format.h"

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
  // He says yes to whatever stands in his way, and otherwise presses the first of these that he can.
  void WaitForPage(std::string_view page, const std::vector<std::string>& buttons = {}) {
    for (double waited = 0; waited < c_patience * (1 + buttons.size()) && !IsOn(page); waited += 0.1) {
      Game().Wait(0.1);
      Look();
      if (PressIfHeCan("Message/First")) continue;
      for (const std::string& button : buttons)
        if (PressIfHeCan(button)) break;
    }
    ASSERT_TRUE(IsOn(page)) << "he is still on " << PageBase::Current()->Class().name;
  }
  // He watches no film to its end, says yes, takes the first of what is offered, and taps through whatever is told him.
  void MakeAccount() {
    WaitForPage("PageMakeAccount", {"Prologue/Skip"});
    WaitFor("Sign");
    Game().Type("Name/Input", "Ann");
    Press("Sign");
    Press("Nation_1");
    WaitForPage("PageLobby", {"Choose", "Take", "NewCard/Touch", "Leave", "Story/Skip", "Story/Next"});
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
    MakeAccount();
  }

  // ROAD=/tmp/road keeps a picture of every second, to see it as he did.
  void Look(bool isNow = false) {
    static const char* const s_folder = std::getenv("ROAD");
    if (s_folder && (++m_looks % 10 == 0 || isNow))
      Game().TakePicture(Format("{0}/{1:0000}.png", std::string(s_folder), m_looks / 10));
  }

 private:
  bool PressIfHeCan(const std::string& button) {
    const bool can = Game().Sees(button) && Game().CanPress(button);
    if (can) Game().Press(button);
    return can;
  }
  int m_looks = 0;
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
  WaitFor("MenuButton");
  EXPECT_TRUE(Game().CanPress("MenuButton"));
  Game().Wait(3);
  Look(true);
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
