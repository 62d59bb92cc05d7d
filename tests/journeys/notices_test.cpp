#include "framework/messages/NetIndicatorScreen.h"
#include "journeys/Journey.h"

namespace {
struct Notice {
  uint8_t type;
  const char* text;
  bool leadsToLogin = false;  // or out of the game
};
constexpr Notice c_notices[] = {{ESERVER_NOTICE_SERVER_OPEN, "NETMSG_00332"},
                                {ESERVER_NOTICE_SERVER_CHECK, "NETMSG_00179"},
                                {ESERVER_NOTICE_POPUP_NOTICE, "NETMSG_00332"},
                                {ESERVER_NOTICE_USER_KICK, "NETMSG_00194"},
                                {ESERVER_NOTICE_DUPLAICATION_KICK, "NETMSG_00193"},
                                {ESERVER_NOTICE_LOGIN_VERSION_ERROR, "NETMSG_00195"},
                                {ESERVER_NOTICE_PACKET_SEQ_NO_ERROR, "NETMSG_00196"},
                                {ESERVER_NOTICE_TOKEN_ERROR, "NETMSG_00193"},
                                {ESERVER_NOTICE_DLL_VERSION_ERROR, "NETMSG_00270"},
                                {ESERVER_NOTICE_SHUTDOWN, "NETMSG_00332"},
                                {ESERVER_RE_CONNECT, "NETMSG_00323", true}};
}  // namespace

// Whether he is in the game already or still on his way, nothing else happens until he has read it.
TEST(TheServerSendsHimAway, AndHeReadsWhy) {
  Journey journey;
  Pages::Guest guest;
  for (const Notice& notice : c_notices) {
    guest.name = "Ann" + std::to_string(notice.type);
    guest.secret = "secret of " + guest.name;
    for (const int when : {GameC2S::Common::P_Req_Card_Pick, GameC2S::Common::P_Req_Item_List, 0}) {
      journey.Start(guest);
      const auto tell = [&] {
        journey.Servers().game.Tell(journey.No(), Ntf_Notice{.byNoticeType = notice.type, .byIsClose = 1});
      };
      if (when) {
        bool isTold = false;
        journey.Servers().game.Server().faultFor = [&](uint16_t id) {
          if (id == when && !std::exchange(isTold, true)) tell();
          return eMailFault::None;
        };
        for (int i = 0; i < 400 && !isTold; ++i) journey.Step();
        journey.Servers().game.Server().faultFor = {};
        EXPECT_TRUE(isTold);
      } else {
        journey.Arrive();
        tell();
      }
      journey.Wait(20);
      EXPECT_EQ(journey.Message(), notice.text) << int{notice.type} << ' ' << when;
      EXPECT_FALSE(NetIndicatorScreen::IsVisible());
      EXPECT_FALSE(NetGS::IsConnected());
      EXPECT_FALSE(journey.player.app.WantsToQuit());
      if (!notice.leadsToLogin) continue;
      journey.player.Press("Message/First");
      EXPECT_EQ(journey.Arrive(), "");
      journey.ExpectToKnowAll(notice.text);
    }
  }
  // Of the others the only way is out.
  journey.Start(guest);
  journey.Arrive();
  journey.Servers().game.Tell(journey.No(), Ntf_Notice{.byNoticeType = ESERVER_NOTICE_SHUTDOWN, .byIsClose = 1});
  journey.Wait(1);
  journey.player.Press("Message/First");
  EXPECT_TRUE(journey.player.app.WantsToQuit());
}
