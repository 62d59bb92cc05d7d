/*
 * Lets a player's four links talk to four test servers over one shared LocalTransport, on a clock
 * that moves only when a test calls Wait. Each TestServer couples a stub, whose handlers a test
 * sets, with a proxy through which it answers. Wait pumps the servers and steps the player's app
 * in turn, so long silences pass without real waiting. Results are read from the message box, the
 * wait indicator, the servers' counters and the TestSession, whose flags a test sets by hand.
 */
#pragma once

#include <gtest/gtest.h>

#include "framework/messages/NetIndicatorScreen.h"
#include "net/links/LinkContext.h"
#include "net/links/LogWrite.h"
#include "net/links/NetAS.h"
#include "net/links/NetCS.h"
#include "net/links/NetGS.h"
#include "net/links/NetLS.h"
#include "net/links/Net_Address.h"
#include "net/links/ServerAccess.h"
#include "net/records/Common.h"
#include "platform/net/LocalTransport.h"
#include "platform/net/NetServer.h"
#include "support/GamePlayer.h"

// One of the four servers. It does nothing but what the test tells it to.
template <class Hears, class Says>
struct TestServer {
  TestServer(Transport& transport, const ServerSettings::Server& settings)
      : port(settings.port), core(transport, settings.version) {
    core.Attach(hears);
    core.Attach(says);
    // Each join overwrites client and raises joins, so a return after a break counts as another
    // one.
    core.onClientJoin = [this](HostId id) { client = id, ++joins; };
    EXPECT_TRUE(core.Start(port));
  }

  const uint16_t port;
  Hears hears;
  Says says;
  NetServer core;
  HostId client = c_noHost;  // the last one that came
  int joins = 0;
};

// A player whose game has its four links, and the servers that they lead to, all on the test's own clock.
class LinkTest : public testing::Test {
 protected:
  struct TestSession : GameSession {
    void Attach(GameS2C::Stub& stub) override { replies = &stub; }
    bool IsLoggedIn() const override { return isLoggedIn; }
    bool IsMemberChecked() const override { return isMemberChecked; }
    // Follows isLoggedIn, so to these tests an answered login and being logged in are the same.
    bool IsLoginAnswered() const override { return isLoggedIn; }
    bool IsStuck() const override { return isStuck; }
    void OnConnecting() override { isStuck = false; }
    void OnConnected() override { onConnected(); }
    void OnEnd() override { isLoggedIn = false; }
    void SendTimeStamp() override { ++timeStamps; }

    std::function<void()> onConnected = [] {};
    GameS2C::Stub* replies = nullptr;
    bool isLoggedIn = false, isMemberChecked = false, isStuck = false;
    int timeStamps = 0;
  };

  // The members are built first, so the servers have started and the player exists before the
  // links are added.
  LinkTest() {
    ServerAccess::Use({.transport = transport});
    Net_Address::instance().SetAddr();
    SceneObject& network = SceneObject::Create("Network");
    network.Add<LogWrite>();
    network.Add<NetAS>();
    network.Add<NetLS>();
    network.Add<NetGS>();
    network.Add<NetCS>();
    player.app.KeepOverScenes(network);
  }
  // Use is static, so the transport given in the constructor would otherwise stay set for the next
  // test.
  ~LinkTest() override { ServerAccess::Use({}); }

  // Servers and player, a frame each in turn.
  void Wait(double seconds) {
    constexpr double c_frame = 0.05;
    // Stopping at half a frame absorbs the rounding of repeated subtraction: Wait(0.2) makes four
    // frames, and a tiny remainder doesn't add a fifth.
    for (double rest = seconds; rest > c_frame / 2; rest -= c_frame) {
      Pump();
      player.app.Step(c_frame);
    }
  }
  void Pump() {
    account.core.Pump();
    balance.core.Pump();
    game.core.Pump();
    chat.core.Pump();
  }
  std::string Message() const { return player.Sees("Message") ? player.Read("Message/Text") : ""; }
  static bool IsWaitShown() { return NetIndicatorScreen::IsVisible(); }

  std::shared_ptr<LocalTransport> transport = std::make_shared<LocalTransport>();
  TestSession session;
  GamePlayer player{{{"config/pages.xml", R"(<AppDataPage>
    <objectData guid="Start" path="page/start" type="PageBase"/>
    <objectData guid="Login" path="page/login" type="PageLogin"/>
    <netIndicatorScreen guid="Wait" path="overlay/wait"/>
    <loadingScreen guid="Loading" path="overlay/loading"/></AppDataPage>)"},
                     {"page/login.xml", "<PageLogin name='Login'/>"}}};
  // Members are initialized in the order of declaration. The servers below read transport and
  // settings in their constructors, so both must stay above them.
  std::shared_ptr<const ServerSettings> settings = ServerSettings::Load();
  TestServer<AccountC2S::Stub, AccountS2C::Proxy> account{*transport, settings->m_account};
  TestServer<LSC2S::Stub, LSS2C::Proxy> balance{*transport, settings->m_loadBalance};
  TestServer<GameC2S::Stub, GameS2C::Proxy> game{*transport, settings->m_game};
  TestServer<ChatC2S::Stub, ChatS2C::Proxy> chat{*transport, settings->m_chat};
};
