/*
 * Takes a guest through the game's own links, from the account server over the load balancer to
 * the game server and the chat, against servers started by the test itself. Guest holds what the
 * replies bring and answers the links' questions from it, while Game copies the player's number
 * out of the login reply into Guest. Until drives servers and scene by hand while it waits, and
 * Hear builds on it to collect replies. After a start of the servers their ports must reach
 * Net_Address before the next connection.
 */
#include <chrono>
#include <thread>

#include "data/CardPackTables.h"
#include "net/links/NetAS.h"
#include "net/links/NetCS.h"
#include "net/links/NetLS.h"
#include "net/links/NetManager_CS.h"
#include "net/links/Net_Address.h"
#include "net/links/ServerAccess.h"
#include "net/messages/Network.h"
#include "net/records/AccountServer.h"
#include "net/records/Chat.h"
#include "net/records/Deck.h"
#include "platform/net/TlsTransport.h"
#include "server/ServerTalk.h"

namespace {
struct Kind {
  const char* name;
  bool isTls;
};
// GoogleTest finds this by argument-dependent lookup, so it has to stay in the namespace of Kind.
// Without it a failure would print the parameter's bytes.
void PrintTo(const Kind& kind, std::ostream* out) {
  *out << kind.name;
}

// What the pages and the account know while somebody signs in.
struct Guest : SignInContext, PlayerContext, AccountReplies, ChatContext {
  Member GetLastLogin() const override { return member; }
  std::string GetUserSerial() const override { return serial; }
  std::string GetNick() const override { return "Ann"; }
  int64_t GetUserNo() const override { return no; }
  void Recv_Rpy_AS_Version_Check(const Rpy_AS_Version_Check& reply) override { version = reply; }
  void Recv_Rpy_AS_Login(const Rpy_AS_Login& reply) override { serial = reply.strUserID.Get(); }
  void TakeChat(const Ntf_CS_Chat& line) override { heard.push_back(line.strMsg); }

  SignInContext::Member member{.id = "3f1c7c52-0000-4000-8000-000000000001", .type = DEF_USER_TYPE_GUEST};
  std::optional<Rpy_AS_Version_Check> version;
  std::string serial;
  int64_t no = 0;
  std::vector<std::string> heard;
};

class Game : public HeardReplies {
 public:
  explicit Game(Guest& guest) : m_guest(guest) {}
  void Recv_Rpy_GS_Login(Rpy_Login& reply, bool isBack) override {
    m_guest.no = reply.lUserNo;
    HeardReplies::Recv_Rpy_GS_Login(reply, isBack);
  }

 private:
  Guest& m_guest;
};

// The game's own links before servers of its own, over both ways there are.
class SignInTest : public testing::TestWithParam<Kind> {
 protected:
  // The transport is set before the network object is made, and the ports are read only after
  // StartServers, since a start may pick any.
  SignInTest() {
    ServerAccess::Use({transport, "127.0.0.1"});
    StartServers();
    network = &SetUpNetwork();
    Net_Address& known = Net_Address::instance();
    known.NET_ACCOUNT_SERVER_PORT = servers->account.Server().Port();
    known.NET_LOADBALANCE_SERVER_PORT = servers->balance.Server().Port();
  }
  // This body runs before the members are destroyed, so servers and transport still exist while
  // the network object goes and the scene takes its last steps.
  ~SignInTest() override {
    network->Destroy();
    tables.Step(2);
    ServerAccess::Use({});
  }

  void StartServers() {
    // The old servers must be gone before new ones open the same database. make_unique alone would
    // build the second set first, and a file in use is refused.
    servers.reset();
    servers = std::make_unique<GameServers>(*transport, folder.path / "server.db");
    ASSERT_TRUE(GetParam().isTls ? servers->Start(ServerSettings())
                                 : servers->Start());  // any ports, or the game's own
  }
  static std::shared_ptr<Transport> MakeTransport() {
    if (!GetParam().isTls) return std::make_shared<LocalTransport>();
    const TlsIdentity identity = TlsIdentity::Create();
    auto made = std::make_shared<TlsTransport>(std::vector{identity.Pin()});
    made->ServeAs(identity);
    return made;
  }

  // Real connections take real time.
  template <class Condition>
  void Until(Condition isTrue) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(60);
    while (!isTrue()) {
      ASSERT_LT(std::chrono::steady_clock::now(), end);
      ASSERT_FALSE(tables.Sees("Message")) << tables.Read("Message/Text");
      if (GetParam().isTls) std::this_thread::sleep_for(std::chrono::milliseconds(1));
      servers->Pump();
      tables.app.Step(0.001);
    }
  }
  // The last thing that the game hears, after `ask` has been said.
  template <class Ask>
  std::string Hear(Ask ask, const std::string& last) {
    // Drops what was heard before the question. The wait ends only when the whole joined text ends
    // with `last`, so a reply that arrives behind it in the same round keeps the wait going.
    game.Heard();
    std::string all;
    ask();
    Until([&] {
      if (const std::string more = game.Heard(); !more.empty()) all += (all.empty() ? "" : ", ") + more;
      return all.ends_with(last);
    });
    return all;
  }
  void SignInAtTheAccountServer() {
    guest.version.reset();
    NetAS::Connect_AS(ECONNECT_VERSION_CHECK);
    // Waiting for the link to close as well keeps the next Connect_AS from meeting the old
    // connection. The version is reset above because a second sign-in would otherwise be content
    // with the first one's answer.
    Until([&] { return guest.version && !NetAS::IsConnected(); });
    guest.serial.clear();
    NetAS::Connect_AS(ECONNECT_LOGIN);
    Until([&] { return !guest.serial.empty() && !NetAS::IsConnected(); });
  }

  // Members are destroyed from the bottom up: the servers go before the transport they use and the
  // folder with their database. Game refers to guest, so guest comes first.
  ServerTables tables;
  TempFolder folder;
  std::shared_ptr<Transport> transport = MakeTransport();
  std::unique_ptr<GameServers> servers;
  SceneObject* network = nullptr;
  Guest guest;
  Game game{guest};
};

INSTANTIATE_TEST_SUITE_P(Over, SignInTest, testing::Values(Kind{"Local", false}, Kind{"Tls", true}),
                         [](const auto& kind) { return std::string(kind.param.name); });
}  // namespace

TEST_P(SignInTest, ANewGuestMakesHisAccountAndFindsItAgain) {
  SignInAtTheAccountServer();
  EXPECT_TRUE(guest.version->strCdnPath.empty());
  EXPECT_EQ(Hear(NetLS::Connect_LS, "nick?"), "nick?");
  EXPECT_EQ(Hear([] { NetManager_GS::Send_Req_UserCreate({.strUserNickName = "Ann"}); }, "created 1"), "created 1");
  Hear([] { NetManager_GS::Send_Req_Country_Pick({.byCountry = 2}); }, "Country_Pick");
  Hear([] { NetManager_GS::Send_Req_Navigation_Complete({.byNavigationPID = 3}); }, "Navigation_Complete");
  Hear([] { NetManager_GS::Send_Req_Card_Pick({.byCardPackPID = 2}); }, "Card_Pick");
  // A copy, because the size is needed again after the second sign-in.
  const std::vector<TReward> cards = game.records.Find<Rpy_Card_Pick>()->lst_Reward;
  EXPECT_EQ(cards.size(), MasterTable_CardPackStart::GetData(2)->cardPIDs.size());
  const std::string first = Hear(NetManager_GS::Send_Req_Login, "Stage_List");
  EXPECT_TRUE(first.starts_with("in")) << first;
  EXPECT_EQ(game.records.Find<Rpy_DeckList>()->lst_deck.at(0).strDeckName, "Ann") << "his first deck";
  // The chat has its own connection, which must stand with nothing pending before a line is sent.
  Until([&] { return NetCS::instance()->netbase->IsConnected() && !NetCS::instance()->netbase->PendingCount(); });
  NetManager_CS::Send_Ntf_CS_Chat(guest.no, ECHAT_NORMAL, "Ann\nHello");
  Until([&] { return !guest.heard.empty(); });
  EXPECT_TRUE(guest.heard[0].starts_with("Ann ") && guest.heard[0].ends_with("\nHello")) << guest.heard[0];

  // Another day, and the same device.
  NetGS::Net_Disconnect();
  NetCS::Net_Disconnect();
  StartServers();
  // New servers may listen on other ports, so both are read again.
  Net_Address::instance().NET_ACCOUNT_SERVER_PORT = servers->account.Server().Port();
  Net_Address::instance().NET_LOADBALANCE_SERVER_PORT = servers->balance.Server().Port();
  SignInAtTheAccountServer();
  EXPECT_EQ(Hear(NetLS::Connect_LS, "member"), "member");
  EXPECT_EQ(Hear(NetManager_GS::Send_Req_Login, "Stage_List"), first);
  EXPECT_EQ(game.records.Find<Rpy_Card_List>()->lst_card.size(), cards.size() + 3);
}
