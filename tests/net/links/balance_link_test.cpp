/*
 * Checks that the balance link asks for the list of servers, puts the chosen game and chat
 * addresses into Net_Address and then leads on to the game server. Serve sets the answer or a
 * silence, Connect_LS starts the question, and Known joins both addresses into one text to
 * compare. Whether the player was led on shows in game.joins.
 */
#include "net/links/LinkFixture.h"
#include "net/records/LoadBalance.h"

namespace {
// The first number goes into the lowest byte: Ip(10, 0, 0, 1) is 10 + (1 << 24) = 16777226.
constexpr uint32_t Ip(uint32_t a, uint32_t b, uint32_t c, uint32_t d) {
  return a | b << 8 | c << 16 | d << 24;
}

class BalanceLinkTest : public LinkTest {
 protected:
  struct TestPlayer : PlayerContext {
    std::string GetUserSerial() const override { return "serial"; }
  } who;

  void Serve(std::optional<Rpy_LS_GameServer_List> answer) {
    balance.hears.P_Req_LS_ServerList = [this, answer](HostId sender, const ReceiveContext&,
                                                       const _CommonLSHeader& header,
                                                       const Req_LS_GameServer_List& question) {
      EXPECT_EQ(header.iRmiID, 12001);
      EXPECT_EQ(question.strUserID.Get(), "serial");
      ++asked;
      if (answer) balance.says.P_Rpy_LS_ServerList(sender, {}, header, *answer);
      return true;
    };
  }
  static std::string Known() {
    const Net_Address& known = Net_Address::instance();
    return known.NET_GAME_SERVER_ADDR + ":" + std::to_string(known.NET_GAME_SERVER_PORT) + " " +
           known.NET_CHAT_SERVER_ADDR + ":" + std::to_string(known.NET_CHAT_SERVER_PORT);
  }

  int asked = 0;
};
}  // namespace

TEST_F(BalanceLinkTest, TheLastServerThatIsUpCounts) {
  const auto at = [](uint32_t ip, uint16_t port) { return TServerList{.ulIPAddress = ip, .wTCPPort = port}; };
  struct Case {
    std::vector<TServerList> games, chats;
    const char* known;
  };
  // Empty lists leave the addresses as SetAddr made them. Otherwise the last usable entry wins,
  // and the third case shows what is passed over: address 0 in both lists, port 0 only for games,
  // port 65535 only for chats. So the games keep their first entry, and the chats theirs with port
  // 0.
  const Case cases[] = {
      {{}, {}, "127.0.0.1:17451 127.0.0.1:15451"},
      {{at(Ip(10, 0, 0, 1), 1), at(Ip(200, 0, 3, 2), 2)},
       {at(Ip(10, 0, 0, 3), 3), at(Ip(10, 0, 0, 4), 4)},
       "200.0.3.2:2 10.0.0.4:4"},
      {{at(Ip(10, 0, 0, 1), 65535), at(Ip(10, 0, 0, 2), 0), at(0, 3)},
       {at(Ip(10, 0, 0, 3), 0), at(Ip(10, 0, 0, 4), 65535), at(0, 3)},
       "10.0.0.1:65535 10.0.0.3:0"},
  };
  for (const Case& one : cases) {
    Net_Address::instance().SetAddr();
    Serve(Rpy_LS_GameServer_List{.byRet = 1, .list_tGSList = one.games, .list_tCSList = one.chats});
    NetLS::Connect_LS();
    // The second call comes while the first is still busy and adds no question, so three cases
    // make three.
    NetLS::Connect_LS();
    Wait(0.5);
    EXPECT_EQ(Known(), one.known);
    EXPECT_EQ(balance.core.ClientCount(), 0U);
    EXPECT_TRUE(NetGS::instance()->IsEnabled());
  }
  EXPECT_EQ(asked, 3);
  // Only the first case leads to the address where the game server of this test listens.
  EXPECT_EQ(game.joins, 1);
}

TEST_F(BalanceLinkTest, WithoutAListThePlayerReadsWhyAndBeginsAnew) {
  const std::pair<uint8_t, const char*> cases[] = {
      {0, "NetworkMsg324"}, {2, "NetworkMsg8"}, {3, "NetworkMsg9"}, {4, "NetworkMsg325"}};
  for (const auto& [byRet, message] : cases) {
    Serve(Rpy_LS_GameServer_List{.byRet = byRet});
    NetLS::Connect_LS();
    Wait(0.5);
    EXPECT_EQ(Message(), message);
    player.Press("First");
    Wait(1);
    EXPECT_TRUE(player.Sees("Login"));
    player.Find("Login").Destroy();
  }
  // A refusal must not lead on to the game server.
  EXPECT_EQ(game.joins, 0);
}

TEST_F(BalanceLinkTest, AsksAgainOrAsksThePlayer) {
  Serve(std::nullopt);
  NetLS::Connect_LS();
  // All three questions fall within these twenty seconds. The third is then given its time too, so
  // the message comes only in the six seconds after.
  Wait(20);
  EXPECT_EQ(asked, 3);
  EXPECT_TRUE(IsWaitShown());
  Wait(6);
  EXPECT_EQ(asked, 3);
  EXPECT_EQ(Message(), "NETMSG_00192");
  player.Press("First");
  Wait(0.5);
  EXPECT_EQ(asked, 4);
  // A server that goes away brings the message at once, without the remaining tries.
  balance.core.Stop();
  Wait(0.5);
  EXPECT_EQ(Message(), "NETMSG_00192");
  balance.core.Start(balance.port);
  // The lists are empty here, so the link goes on with the game address it already knows.
  Serve(Rpy_LS_GameServer_List{.byRet = 1});
  player.Press("First");
  Wait(0.5);
  EXPECT_EQ(game.joins, 1);
}
