/*
 * Walks a player through a whole sign-in over TLS: account server, load balancer, game server and
 * chat server, all in one process. Each Line holds one server, one client and the four protocol
 * halves between them, and Ask performs one question and answer across it. What one answer
 * carries, such as ports, user id and nickname, feeds the next question, so the steps depend on
 * their order.
 */
#include <gtest/gtest.h>

#include <thread>

#include "net/protocol/AccountProtocol.h"
#include "net/protocol/ChatProtocol.h"
#include "net/protocol/GameProtocol.h"
#include "net/protocol/LoadBalanceProtocol.h"
#include "net/records/AccountServer.h"
#include "net/records/Chat.h"
#include "net/records/Common.h"
#include "net/records/LoadBalance.h"
#include "net/records/Login.h"
#include "platform/net/NetClient.h"
#include "platform/net/NetServer.h"
#include "platform/net/TlsTransport.h"

namespace {
// One server and the player's link to it, each with its two halves of the protocol.
template <class Asks, class Hears, class Answers, class Learns>
struct Line {
  // The halves are attached before the server starts, so handlers can be reached from the first
  // connection on. Both transports must outlive the Line.
  Line(Transport& forServer, Transport& forClient) : server(forServer, Guid()), client(forClient) {
    EXPECT_TRUE(server.Attach(hears) && client.Attach(learns));
    server.Attach(answers);
    client.Attach(asks);
    EXPECT_TRUE(server.Start());
  }
  void Connect(const std::string& address, uint16_t port) {
    client.Connect({address, port, Guid()});
    PumpUntil([&] { return client.HasServerConnection(); });
  }
  template <class Condition>
  void PumpUntil(Condition isDone) {
    // Sleeps a millisecond per round, so it gives up after ten seconds at the earliest. The
    // condition is asked again after the loop and must bear repeated calls.
    for (int i = 0; i < 10'000 && !isDone(); ++i) {
      server.Pump();
      client.Pump();
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_TRUE(isDone());
  }

  // The server's handler sends the answer itself. Answers what the client gets.
  template <class Header, class Req, class Rpy>
  Rpy Ask(bool (Asks::*ask)(HostId, const SendContext&, const Header&, const Req&), const Req& question,
          MessageSlot<Header, Req>& hear,
          bool (Answers::*answer)(HostId, const SendContext&, const Header&, const Rpy&), const Rpy& reply,
          MessageSlot<Header, Rpy>& learn) {
    // Runs at the server. It sends back the header it received, so the version 20 set by the
    // client makes the round trip and is checked again on arrival.
    hear = [&](HostId sender, const ReceiveContext& context, const Header& header, const Req& heard) {
      // The question is sent with a default SendContext, and still has to arrive encrypted.
      EXPECT_EQ(context.encryption, eEncryption::Secure);
      EXPECT_TRUE(heard == question);
      return (answers.*answer)(sender, {}, header, reply);
    };
    std::optional<Rpy> learnt;
    learn = [&](HostId, const ReceiveContext&, const Header& header, const Rpy& record) {
      EXPECT_EQ(header.iLoginVersion, 20);
      learnt = record;
      return true;
    };
    EXPECT_TRUE((asks.*ask)(c_serverHost, {}, {.iLoginVersion = 20}, question));
    PumpUntil([&] { return learnt.has_value(); });
    // Both handlers refer to the arguments and locals of this call, so they are removed before it
    // returns.
    hear = {};
    learn = {};
    // An answer that never came has already failed in PumpUntil; an empty record lets the test
    // carry on.
    return learnt.value_or(Rpy());
  }

  // The halves stand before the server and the client so that they are destroyed after them, as
  // both hosts have them attached.
  Asks asks;
  Hears hears;
  Answers answers;
  Learns learns;
  NetServer server;
  NetClient client;
};
// The client asks through the C2S proxy and learns through the S2C stub; the server hears through
// the C2S stub and answers through the S2C proxy.
#define LINE(C2S, S2C) Line<C2S::Proxy, C2S::Stub, S2C::Proxy, S2C::Stub>
// Expects a request and a reply that differ only in P_Req_ and P_Rpy_. Records written with braces
// need parentheses around them, because the preprocessor would split them at their commas.
#define ASK(line, Name, question, reply)                                          \
  line.Ask(&decltype(line.asks)::P_Req_##Name, question, line.hears.P_Req_##Name, \
           &decltype(line.answers)::P_Rpy_##Name, reply, line.learns.P_Rpy_##Name)
}  // namespace

TEST(SignIn, GoesFromServerToServerOverTls) {
  const TlsIdentity identity = TlsIdentity::Create();
  // The device knows the servers by the pin of their identity, so that identity has to exist
  // first.
  TlsTransport servers({}), device({identity.Pin()});
  servers.ServeAs(identity);
  // All four servers start here, before any question, because the answers below contain their
  // ports.
  LINE(AccountC2S, AccountS2C) account(servers, device);
  LINE(LSC2S, LSS2C) balance(servers, device);
  LINE(GameC2S, GameS2C) game(servers, device);
  LINE(ChatC2S, ChatS2C) chat(servers, device);

  account.Connect("localhost", account.server.Port());
  const auto version =
      ASK(account, AS_Version_Check, (Req_AS_Version_Check{.byPlatform = 11, .strAppVersion = "1.0"}),
          (Rpy_AS_Version_Check{.byRet = 1, .strASIPAdress = "127.0.0.1", .wASTCPPort = balance.server.Port()}));
  const auto signedIn = ASK(account, AS_Login, (Req_AS_Login{.strMemberID = std::string("me"), .byMemberType = 4}),
                            (Rpy_AS_Login{.byRet = 1, .strUserID = std::string("77")}));

  // Goes to the address and port from the version answer, while the other three lines connect to
  // localhost by name.
  balance.Connect(version.strASIPAdress, version.wASTCPPort);
  const auto list = ASK(balance, LS_ServerList, (Req_LS_GameServer_List{.strUserID = signedIn.strUserID}),
                        (Rpy_LS_GameServer_List{.byRet = 1,
                                                .list_tGSList = {{.wTCPPort = game.server.Port()}},
                                                .list_tCSList = {{.wTCPPort = chat.server.Port()}}}));
  ASSERT_EQ(list.list_tGSList.size() + list.list_tCSList.size(), 2U);

  game.Connect("localhost", list.list_tGSList[0].wTCPPort);
  EXPECT_EQ(ASK(game, Login_Check, Req_Login_Check(), (Rpy_Login_Check{.byRet = 1, .lWaitTime = 5})).lWaitTime, 5);
  // The name is not ASCII, which shows that such text survives the trip. It comes back as the
  // nickname in the login answer.
  const auto member = ASK(game, Member_Check, (Req_Member_Check{.strUserID = signedIn.strUserID, .iDLL_MainVer = 12}),
                          (Rpy_Member_Check{.byRet = 1, .strUserID = std::string("77"), .strUserName = "ノア"}));
  // A large nested answer: a record inside the record, nine default cards in its deck and a list
  // of two members.
  const auto login = ASK(game, Login, (Req_Login{.strUserID = member.strUserID, .strMasterChecksum = "0f"}),
                         (Rpy_Login{.byRet = 1,
                                    .lUserNo = 7,
                                    .strNickname = member.strUserName,
                                    .tMyArenaInfo = {.iWinCount = 3, .lst_def_deck = std::vector<TCard>(9)},
                                    .lst_union_member = {{.strUserName = "Ada"}, {.strUserName = "Bo"}}}));
  EXPECT_EQ(login.strNickname, "ノア");
  EXPECT_EQ(login.tMyArenaInfo.lst_def_deck.size(), 9U);
  EXPECT_EQ(login.lst_union_member.at(1).strUserName, "Bo");

  chat.Connect("localhost", list.list_tCSList[0].wTCPPort);
  const auto room = ASK(chat, CS_Login, (Req_CS_Login{.lUserNo = login.lUserNo, .strUserName = login.strNickname}),
                        (Rpy_CS_Login{.byRet = 1, .iChannelNo = 4}));
  EXPECT_EQ(room.iChannelNo, 4);

  // The server closes the link, and the other three stand.
  game.server.CloseConnection(game.client.LocalHostId());
  // The client notices the close while it is pumped, so the test waits for it instead of checking
  // at once.
  game.PumpUntil([&] { return !game.client.HasServerConnection(); });
  EXPECT_TRUE(chat.client.HasServerConnection());
}
