/*
 * Runs a NetClient and a NetServer against each other in one process and checks what either side
 * hears: messages, joins, leaves and errors. Nothing reaches a stub or a callback until Pump is
 * called, so the tests alternate the two pumps until a condition holds or the rounds run out.
 * LinkTest repeats its cases over the local transport and over TLS and notes client events as text
 * in one list, which makes their order comparable. LinkTimeTest moves the transport's clock by
 * hand, and TlsTest looks at keys, clear text, unread answers and missing file handles. The last
 * tests check host names and the key file without any link.
 */
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <sys/syscall.h>
#include <unistd.h>

#include <asio/connect.hpp>
#include <asio/ip/tcp.hpp>
#include <asio/write.hpp>
#include <atomic>
#include <numeric>
#include <thread>

#include "platform/net/HostName.h"
#include "platform/net/LocalTransport.h"
#include "platform/net/NetClient.h"
#include "platform/net/NetServer.h"
#include "platform/net/TlsTransport.h"
#include "support/ExpectedExceptions.h"
#include "support/RawLink.h"
#include "support/TempFolder.h"

namespace {
// Below 0 the accept below passes calls on to the system. It is atomic because the tests change it
// while another thread may be accepting.
std::atomic<int> s_refused = -1;
}
// Takes the place of the system's own. From 0 on it counts how often there was no file handle left.
extern "C" int accept(int socket, sockaddr* address, socklen_t* size) {
  // The raw system call is needed because calling accept by name would end up in this very
  // function.
  if (s_refused < 0) return static_cast<int>(syscall(SYS_accept, socket, address, size));
  ++s_refused;
  // This is how accept reports that the process has no descriptor left. As the system call is
  // never made, the connection stays in the queue and can still be accepted later.
  errno = EMFILE;
  return -1;
}

namespace {
constexpr Guid c_version("0f4a2c1e-55aa-4d1b-9c3e-7b1f00d2e6a9");

// Writes the id, the value and then the given number of zero bytes. Listens reads in the same
// order and leaves the padding unread, so padding changes the size of a message but not its
// meaning.
MessageBuffer MakeMessage(uint16_t id, int32_t value = 0, size_t padding = 0) {
  MessageBuffer message;
  message.Write(id);
  message.Write(value);
  message.WriteBytes(std::vector<uint8_t>(padding));
  return message;
}

// Takes the ids it was given and notes the value of each such message in order of arrival.
class Listens final : public RmiStub {
 public:
  explicit Listens(std::vector<int> ids) : m_ids(std::move(ids)) {}
  std::span<const int> GetRmiIDList() const override { return m_ids; }
  bool ProcessIncomingMessage(ReceivedMessage& message, void*) override {
    uint16_t id = 0;
    message.buffer.Read(id);
    if (std::find(m_ids.begin(), m_ids.end(), id) == m_ids.end()) {
      // The id has been read by now. Going back to the start lets whoever is asked next read the
      // message from its beginning.
      message.buffer.SetReadOffset(0);
      return false;
    }
    int32_t value = 0;
    message.buffer.Read(value);
    // Noted before the callback runs, so a value whose callback throws still counts as received.
    values.push_back(value);
    encryption = message.encryption;
    if (onValue) onValue(message.sender, value);
    return true;
  }
  std::vector<int32_t> values;
  std::function<void(HostId, int32_t)> onValue;
  eEncryption encryption = eEncryption::None;

 private:
  std::vector<int> m_ids;
};

class Speaks final : public RmiProxy {
 public:
  std::span<const int> GetRmiIDList() const override { return {}; }
  // The span covers the parameter itself, so it is good only until this call returns.
  bool Say(HostId host, const MessageBuffer& message) { return Send({&host, 1}, {}, message, "Say", 1); }
};

struct Kind {
  const char* name;
  bool isTls;
};
// GoogleTest finds this by the type of its argument and would otherwise print the bytes of the
// struct.
void PrintTo(const Kind& kind, std::ostream* out) {
  *out << kind.name;
}

class LinkTest : public testing::TestWithParam<Kind> {
 protected:
  // With TLS, one transport carries both ends: it serves with a fresh identity and also has the
  // pin of that identity among the keys it accepts. Without the pin its own client would turn the
  // server down.
  static std::unique_ptr<Transport> Make(bool isTls) {
    if (!isTls) return std::make_unique<LocalTransport>();
    const TlsIdentity identity = TlsIdentity::Create();
    auto transport = std::make_unique<TlsTransport>(std::vector{identity.Pin()});
    transport->ServeAs(identity);
    return transport;
  }

  // The checks are EXPECT because the ASSERT macros return from the function, which a constructor
  // doesn't allow. All members exist before this body runs, so the callbacks may use told and
  // newest.
  LinkTest() {
    EXPECT_TRUE(client.Attach(clientStub));
    client.Attach(clientProxy);
    EXPECT_TRUE(server.Attach(serverStub));
    server.Attach(serverProxy);
    EXPECT_TRUE(server.Start());
    // A join that worked is noted as "join None", since its error type is None.
    client.onJoinServerComplete = [this](const NetError& error) { told.push_back("join " + EnumText(error.type)); };
    client.onLeaveServer = [this](const NetError& error) { told.push_back("leave " + EnumText(error.type)); };
    client.onException = [this](std::string_view text) { told.emplace_back(text); };
    server.onClientJoin = [this](HostId id) { newest = id; };
  }

  // Until it is so, or something is wrong.
  template <class Condition>
  bool Pump(Condition isDone) {
    // The condition is looked at after both sides were pumped, so one round runs even if it holds
    // already. With TLS each round sleeps a millisecond, which gives real sockets at least ten
    // seconds. The local transport needs no such wait.
    for (int i = 0; i < 10'000; ++i) {
      server.Pump();
      client.Pump();
      if (isDone()) return true;
      if (GetParam().isTls) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return false;
  }
  // The port is read at the time of the call. Tests that stop the server take their copy first.
  NetConnectionParam Param() const { return {"localhost", server.Port(), c_version}; }
  // A failed ASSERT leaves only this helper, not the test that called it. If a link stands
  // already, Connect replaces it.
  void Join() {
    ASSERT_TRUE(client.Connect(Param()));
    ASSERT_TRUE(Pump([&] { return client.HasServerConnection(); }));
  }

  // Server and client hold on to this transport, so it has to be declared before them: it is then
  // built first and destroyed after both.
  std::unique_ptr<Transport> transport = Make(GetParam().isTls);
  NetServer server{*transport, c_version};
  NetClient client{*transport};
  // The client hears 201 and 202, the server 101. Other ids, such as 999, find no stub.
  Listens clientStub{{201, 202}}, serverStub{{101}};
  Speaks clientProxy, serverProxy;
  std::vector<std::string> told;
  HostId newest = c_noHost;
};

using Told = std::vector<std::string>;
}  // namespace

TEST_P(LinkTest, ThousandsOfMessagesArriveInOrderOnBothSides) {
  Join();
  EXPECT_EQ(client.LocalHostId(), newest);
  // A client that isn't trusted is held to a lower limit, as AStrangerMaySayLittleAtOnce shows,
  // and this one sends thousands of messages without a pause.
  server.Trust(newest);
  constexpr int32_t c_count = 5000;
  for (int32_t i = 0; i < c_count; ++i) {
    // Every hundredth message, beginning with 0, carries 50,000 bytes more, which makes 50 of
    // them. A small one that overtook a big one would show up in the order below. All are sent
    // before the first Pump here.
    ASSERT_TRUE(clientProxy.Say(c_serverHost, MakeMessage(101, i, i % 100 ? 0 : 50'000)));
    ASSERT_TRUE(serverProxy.Say(newest, MakeMessage(201, i)));
  }
  ASSERT_TRUE(Pump([&] { return serverStub.values.size() == c_count && clientStub.values.size() == c_count; }));
  std::vector<int32_t> inOrder(c_count);
  std::iota(inOrder.begin(), inOrder.end(), 0);
  EXPECT_EQ(serverStub.values, inOrder);
  EXPECT_EQ(clientStub.values, inOrder);
  // The stub keeps the encryption of the latest message only, so this looks at the last one.
  EXPECT_EQ(clientStub.encryption, GetParam().isTls ? eEncryption::Secure : eEncryption::None);
}

TEST_P(LinkTest, AMessageSentJustBeforeTheGoodbyeComesFirst) {
  Join();
  clientStub.onValue = [this](HostId, int32_t value) { told.push_back(std::to_string(value)); };
  serverProxy.Say(newest, MakeMessage(201, 7));
  // Nothing was pumped since the message was sent, so closing must deliver what is waiting before
  // it ends the link.
  server.CloseConnection(newest);
  ASSERT_TRUE(Pump([&] { return told.size() == 3; }));
  // The first entry stems from Join, hence three in all.
  EXPECT_EQ(told, (Told{"join None", "7", "leave Closed"}));
  EXPECT_FALSE(client.HasServerConnection());
  // With the link gone, sending reports failure at once.
  EXPECT_FALSE(clientProxy.Say(c_serverHost, MakeMessage(101)));
}

TEST_P(LinkTest, DisconnectIsSilentAndWhatWasSentStillArrives) {
  Join();
  clientProxy.Say(c_serverHost, MakeMessage(101, 9));
  // The client leaves before its next Pump, so this one is under way but must not be handed out
  // any more.
  serverProxy.Say(newest, MakeMessage(201, 1));
  client.Disconnect();
  // The second call finds no link and has to do nothing.
  client.Disconnect();
  EXPECT_FALSE(client.HasServerConnection());
  ASSERT_TRUE(Pump([&] { return server.ClientCount() == 0; }));
  EXPECT_EQ(serverStub.values, std::vector<int32_t>{9});
  EXPECT_TRUE(clientStub.values.empty());
  // Leaving on one's own account doesn't call onLeaveServer. Only the join is noted.
  EXPECT_EQ(told, Told{"join None"});
}

TEST_P(LinkTest, ANewAttemptTakesThePlaceOfTheOldOne) {
  // No pumping in between, so each call replaces an attempt that is still open. The server may end
  // up with one client only, not with twenty.
  for (int i = 0; i < 20; ++i) ASSERT_TRUE(client.Connect(Param()));
  ASSERT_TRUE(Pump([&] { return client.HasServerConnection() && server.ClientCount() == 1; }));
  // Connecting and leaving from inside the callbacks, over and over.
  int rounds = 0;
  // Odd rounds disconnect before they connect again, even rounds connect over the standing link.
  // Round 19 does both for the last time. Round 20 does neither, so its link is the one that
  // remains.
  client.onJoinServerComplete = [&](const NetError&) {
    if (++rounds % 2) client.Disconnect();
    if (rounds < 20) client.Connect(Param());
  };
  client.Connect(Param());
  ASSERT_TRUE(Pump([&] { return rounds == 20 && server.ClientCount() == 1; }));
  EXPECT_TRUE(client.HasServerConnection());
}

TEST_P(LinkTest, FailuresHaveTheirReasons) {
  NetConnectionParam other = Param();
  other.protocolVersion = Guid("00000000000000000000000000000001");
  // Connect succeeds although the version is wrong, because the server's answer comes later,
  // through onJoinServerComplete.
  ASSERT_TRUE(client.Connect(other));
  ASSERT_TRUE(Pump([&] { return told.size() == 1; }));
  // Taken before the server stops, to have the port where it was listening.
  const NetConnectionParam nobody = Param();
  server.Stop();
  ASSERT_TRUE(client.Connect(nobody));
  ASSERT_TRUE(Pump([&] { return told.size() == 2; }));
  EXPECT_EQ(told, (Told{"join VersionMismatch", "join Refused"}));
  for (const char* address : {"", "a b", "-a.com", "127.1", "0x7F000001"})
    EXPECT_FALSE(client.Connect({address, 5, c_version})) << address;
  transport->SetRefusing(true);
  EXPECT_FALSE(client.Connect(nobody));
}

TEST_P(LinkTest, ABadMessageIsReportedAndTheNextOneIsHandled) {
  Join();
  // Drops the entry from Join, so that only the report of the bad message is left to compare.
  told.clear();
  const ExpectedExceptions caught;
  clientStub.onValue = [](HostId, int32_t value) {
    if (value == 1) throw std::runtime_error("bad text");
  };
  uint16_t unknown = 0;
  client.onNoRmiProcessed = [&](HostId, uint16_t id) { unknown = id; };
  // 202 is handed out twice, which is why three messages sent give three values although 999
  // reaches no stub.
  client.faultFor = [](uint16_t id) { return id == 202 ? eMailFault::Duplicate : eMailFault::None; };
  for (const auto& [id, value] : {std::pair{201, 1}, {999, 2}, {202, 3}})
    serverProxy.Say(newest, MakeMessage(static_cast<uint16_t>(id), value));
  ASSERT_TRUE(Pump([&] { return clientStub.values.size() == 3; }));
  // The 1 was noted before its callback threw, the 2 belonged to the unknown id, and the 3 came
  // twice.
  EXPECT_EQ(clientStub.values, (std::vector<int32_t>{1, 3, 3}));
  EXPECT_EQ(told, Told{"message 201: bad text"});
  EXPECT_EQ(unknown, 999);
  EXPECT_EQ(caught.Texts(), told);
}

TEST_P(LinkTest, ListenersThatThrowDontStopTheLink) {
  const ExpectedExceptions caught;
  server.onClientJoin = [this](HostId id) {
    // Set before the throw, as Join and the lines after it go on with this id.
    newest = id;
    throw std::runtime_error("no room");
  };
  // An int, not a std::exception: a handler for standard exceptions alone would let it through.
  client.onJoinServerComplete = [](const NetError&) { throw 5; };
  client.onException = [](std::string_view) { throw std::runtime_error("nor here"); };
  Join();
  server.onClientLeave = [](HostId, const NetError&) { throw std::runtime_error("gone"); };
  clientProxy.Say(c_serverHost, MakeMessage(101, 1));
  ASSERT_TRUE(Pump([&] { return serverStub.values.size() == 1; }));
  client.Disconnect();
  ASSERT_TRUE(Pump([&] { return server.ClientCount() == 0; }));
  // The four are "no room", the 5, "nor here", which was thrown while the 5 was being reported,
  // and "gone".
  EXPECT_EQ(caught.Texts().size(), 4u);
  // The listeners still throw, and yet a further join has to work.
  Join();
}

TEST_P(LinkTest, AStoppedServerGreetsNobodyAndItsPortIsFree) {
  const NetConnectionParam param = Param();
  for (int i = 0; i < 30; ++i) {
    told.clear();
    client.Connect(param);
    // Pumps the client 0, 1 or 2 times in turn, so that the stop meets the attempt at different
    // stages.
    for (int j = 0; j < i % 3; ++j) client.Pump();  // gets to the door, or not yet
    server.Stop();
    server.Pump();
    ASSERT_EQ(server.ClientCount(), 0u);
    // Starting on the same port fails if the stopped server still holds it.
    ASSERT_TRUE(server.Start(param.serverPort));
  }
  Join();
  EXPECT_EQ(server.ClientCount(), 1u);
}

TEST_P(LinkTest, TestsCanHoldBackMessagesAndBreakWhatStands) {
  server.SetJoinFault(eJoinFault::Refused);
  client.Connect(Param());
  ASSERT_TRUE(Pump([&] { return !told.empty(); }));
  server.SetJoinFault(eJoinFault::None);
  Join();

  bool isHolding = true;
  client.faultFor = [&](uint16_t id) { return isHolding && id == 201 ? eMailFault::HoldBack : eMailFault::None; };
  // The list holds two entries by now, so the values are 203, 204 and 203.
  for (const uint16_t id : {201, 202, 201})
    serverProxy.Say(newest, MakeMessage(id, id + static_cast<int>(told.size())));
  ASSERT_TRUE(Pump([&] { return clientStub.values.size() == 1; }));
  // The condition is read through a reference, so the two held messages come out with the
  // following pumps, behind the 204 that was sent between them.
  isHolding = false;
  ASSERT_TRUE(Pump([&] { return clientStub.values.size() == 3; }));
  EXPECT_EQ(clientStub.values, (std::vector<int32_t>{204, 203, 203}));

  server.BreakConnection(newest);
  ASSERT_TRUE(Pump([&] { return told.size() == 3 && server.ClientCount() == 0; }));
  // A broken link is told as Lost, whereas CloseConnection is told as Closed.
  EXPECT_EQ(told, (Told{"join Refused", "join None", "leave Lost"}));
}

TEST_P(LinkTest, MembersOfAGroupHearOfEachOther) {
  Join();
  // Kept because the next client to join overwrites newest.
  const HostId first = newest;
  client.onPeerMemberJoin = [this](HostId member) { told.push_back("with " + std::to_string(member)); };
  client.onPeerMemberLeave = [this](HostId member) { told.push_back("without " + std::to_string(member)); };
  NetClient friendly(*transport);
  std::vector<HostId> met;
  friendly.onPeerMemberJoin = [&](HostId member) { met.push_back(member); };
  friendly.Connect(Param());
  // The fixture pumps only its own client, so the condition has to pump this one.
  ASSERT_TRUE(Pump([&] {
    friendly.Pump();
    return friendly.HasServerConnection();
  }));
  server.AddToGroup(first);
  server.AddToGroup(newest);
  ASSERT_TRUE(Pump([&] {
    friendly.Pump();
    return !met.empty();
  }));
  // The newcomer hears of the member who was there before, and below, the first member hears of
  // the newcomer.
  EXPECT_EQ(met, std::vector{first});
  friendly.Disconnect();
  ASSERT_TRUE(Pump([&] { return told.size() == 3; }));
  EXPECT_EQ(told, (Told{"join None", "with " + std::to_string(newest), "without " + std::to_string(newest)}));
}

// She has a thousand questions, he has one.
TEST_P(LinkTest, NobodyWaitsForWhoSaysMost) {
  Join();
  const HostId her = newest;
  NetClient him(*transport);
  him.Connect(Param());
  ASSERT_TRUE(Pump([&] {
    him.Pump();
    return him.HasServerConnection();
  }));
  size_t before = 0;
  // The stub notes a value before it calls this, so the count includes his own message and says in
  // which place it was handled.
  serverStub.onValue = [&](HostId from, int32_t) {
    if (from != her) before = serverStub.values.size();
  };
  for (int32_t i = 0; i < 1000; ++i) clientProxy.Say(c_serverHost, MakeMessage(101, i, 1000));
  // Waits until her messages are being handled, so that his comes in while many of hers may still
  // be waiting.
  ASSERT_TRUE(Pump([&] { return serverStub.values.size() > 10; }));
  him.Send(std::array{c_serverHost}, {}, MakeMessage(101));
  ASSERT_TRUE(Pump([&] { return serverStub.values.size() == 1001; }));
  // Taking everything of hers first would put him at place 1001. Anything below 900 shows that he
  // was served in between.
  EXPECT_LT(before, 900U);
  EXPECT_GT(before, 0U);
}

TEST_P(LinkTest, AStrangerMaySayLittleAtOnce) {
  Join();
  // The hundred bytes less leave room for what is sent besides the padding: id, value and framing.
  const MessageBuffer some = MakeMessage(101, 0, Link::c_maxOfStranger - 100), much = MakeMessage(101, 0, 100'000);
  clientProxy.Say(c_serverHost, some);
  ASSERT_TRUE(Pump([&] { return serverStub.values.size() == 1; }));
  server.Trust(newest);
  clientProxy.Say(c_serverHost, much);
  ASSERT_TRUE(Pump([&] { return serverStub.values.size() == 2; }));
  // The padding alone is as long as the limit, so with id and value the message is over it and is
  // refused before it leaves.
  EXPECT_FALSE(clientProxy.Say(c_serverHost, MakeMessage(101, 0, Link::c_maxOfClient)));
  // The new link gets nothing of the old one's trust, so the same 100,000 bytes that arrived
  // before now cost the client its connection.
  Join();
  clientProxy.Say(c_serverHost, much);
  ASSERT_TRUE(Pump([&] { return !client.HasServerConnection(); }));
  EXPECT_EQ(serverStub.values.size(), 2U);
}

TEST_P(LinkTest, WhatCannotGoOutIsRefused) {
  Join();
  EXPECT_FALSE(clientProxy.Say(c_serverHost, MakeMessage(101, 0, Link::c_maxMessage)));
  // No client has the id 77, and sending to an unknown host has to fail rather than wait for one.
  EXPECT_FALSE(serverProxy.Say(77, MakeMessage(201)));
  EXPECT_TRUE(client.HasServerConnection());
}

// The function supplies the end of each test's name, so a failure reads Local or Tls instead of a
// number.
INSTANTIATE_TEST_SUITE_P(Transports, LinkTest, testing::Values(Kind{"Local", false}, Kind{"Tls", true}),
                         [](const auto& info) { return info.param.name; });

// Time-outs run on a clock that the test moves.
class LinkTimeTest : public LinkTest {};

TEST_P(LinkTimeTest, SilenceEndsAnAttemptAndALink) {
  using std::chrono::seconds;
  server.SetJoinFault(eJoinFault::NoAnswer);
  client.Connect(Param());
  server.Pump();
  client.Pump();
  // After 9 seconds the attempt is still open, after 11 it has failed, so the limit lies between
  // the two.
  transport->Loop().Advance(seconds(9));
  client.Pump();
  EXPECT_EQ(told, Told());
  transport->Loop().Advance(seconds(2));
  client.Pump();
  EXPECT_EQ(told, Told{"join ConnectTimeout"});

  // Two that ping each other stay together, however long nobody looks.
  server.SetJoinFault(eJoinFault::None);
  Join();
  // These are 300 seconds with no Pump in between. The pings therefore have to run on the loop
  // alone, or the link would time out.
  for (int i = 0; i < 100; ++i) transport->Loop().Advance(seconds(3));
  client.Pump();
  EXPECT_TRUE(client.HasServerConnection());
}

INSTANTIATE_TEST_SUITE_P(Transports, LinkTimeTest, testing::Values(Kind{"Local", false}),
                         [](const auto& info) { return info.param.name; });

namespace {
class TlsTest : public testing::Test {
 protected:
  // Joins with a new client and returns the error type as text, "None" for success. It stays empty
  // if no answer came within the rounds. The client goes at the end, so no link outlasts the call.
  std::string JoinResult(Transport& clientSide, uint16_t port) {
    NetClient client(clientSide);
    std::string result;
    client.onJoinServerComplete = [&](const NetError& error) { result = EnumText(error.type); };
    client.Connect({"127.0.0.1", port, c_version});
    for (int i = 0; i < 10'000 && result.empty(); ++i) {
      server.Pump();
      client.Pump();
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return result;
  }

  TlsIdentity identity = TlsIdentity::Create();
  // It needs no pins, since this side only serves. Each test calls ServeAs before it starts the
  // server.
  TlsTransport serverSide{{}};
  NetServer server{serverSide, c_version};
};
}  // namespace

TEST_F(TlsTest, OnlyTheServerWithTheKnownKeyIsTrusted) {
  serverSide.ServeAs(identity);
  ASSERT_TRUE(server.Start());
  // The right pin stands second: one match anywhere in the list is enough.
  TlsTransport friendly({TlsIdentity::Create().Pin(), identity.Pin()});
  EXPECT_EQ(JoinResult(friendly, server.Port()), "None");
  TlsTransport stranger({TlsIdentity::Create().Pin()});
  EXPECT_EQ(JoinResult(stranger, server.Port()), "NotSecured");
  // An empty list accepts nobody. It doesn't mean that the check is off.
  TlsTransport knowsNobody({});
  EXPECT_EQ(JoinResult(knowsNobody, server.Port()), "NotSecured");
}

TEST_F(TlsTest, NothingGoesOverALinkThatIsNotSecured) {
  using asio::ip::tcp;
  asio::io_context io;
  // A server that speaks in clear text.
  tcp::acceptor acceptor(io, {asio::ip::address_v4::loopback(), 0});
  // Runs on its own thread because accept and read block. It reads until the client closes the
  // connection, which sets the error code and ends the loop.
  std::thread other([&] {
    tcp::socket socket = acceptor.accept();
    asio::error_code ignored;
    asio::write(socket, asio::buffer(std::string_view("clear text instead of a handshake")), ignored);
    char answer[1024];
    while (!ignored) socket.read_some(asio::buffer(answer), ignored);
  });
  TlsTransport clientSide({identity.Pin()});
  EXPECT_EQ(JoinResult(clientSide, acceptor.local_endpoint().port()), "NotSecured");
  // Returns only because the client has hung up. Had it kept the link open, this would wait for
  // ever.
  other.join();

  // And a client that does: the server lets it go and serves the others.
  serverSide.ServeAs(identity);
  ASSERT_TRUE(server.Start());
  tcp::socket rude(io);
  rude.connect({asio::ip::address_v4::loopback(), server.Port()});
  // The socket stays open during the next join, so the server has to cope with both at once.
  asio::write(rude, asio::buffer(std::string(1000, 'x')));
  EXPECT_EQ(JoinResult(clientSide, server.Port()), "None");
}

// Somebody who only asks would make the server keep all its answers.
TEST_F(TlsTest, WhoDoesntReadGetsNoMoreAnswers) {
  serverSide.ServeAs(identity);
  ASSERT_TRUE(server.Start());
  int answers = 0;
  // This fixture attaches no stub, so every message ends here and is answered with a mebibyte.
  server.onNoRmiProcessed = [&](HostId from, uint16_t) {
    ++answers;
    server.Send({&from, 1}, {}, MessageBuffer(std::vector<uint8_t>(1 << 20)));
  };
  const auto pump = [&](auto isDone) {
    for (int i = 0; i < 10'000 && !isDone(); ++i) {
      server.Pump();
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return isDone();
  };
  {
    RawLink link(server.Port(), c_version);
    // A hundred questions would bring a hundred mebibytes of answers, and nothing in this test
    // reads them.
    for (int i = 0; i < 100; ++i) link.Write(RawLink::Frame(eFrame::Message, std::array<uint8_t, 2>{1}));
    ASSERT_TRUE(pump([&] { return answers > 0; }));
    // Goes on until 300 rounds in a row, at least 300 milliseconds, brought no new answer. Each
    // answer sets the count back to 0, so a slow server isn't taken for one that has stopped.
    for (int last = 0, quiet = 0; quiet < 300; quiet = answers == last ? quiet + 1 : 0) {
      last = answers;
      server.Pump();
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_LT(answers, 50);
  }
  EXPECT_TRUE(pump([&] { return server.ClientCount() == 0; }));
}

TEST_F(TlsTest, LinksOfOneProgramShowTheSameKeyAndNobodyElseDoes) {
  serverSide.ServeAs(identity);
  ASSERT_TRUE(server.Start());
  std::vector<KeyPin> keys;
  server.onClientJoin = [&](HostId client) { keys.push_back(server.KeyOf(client)); };
  // The first transport is used for two joins, so the key has to belong to the transport and not
  // to the single connection.
  TlsTransport device({identity.Pin()}), other({identity.Pin()});
  for (Transport* transport : {&device, &device, &other}) EXPECT_EQ(JoinResult(*transport, server.Port()), "None");
  ASSERT_EQ(keys.size(), 3U);
  EXPECT_EQ(keys[0], keys[1]);
  EXPECT_NE(keys[0], keys[2]);
  EXPECT_NE(keys[0], KeyPin());
}

TEST_F(TlsTest, WithoutFileHandlesTheDoorWaits) {
  serverSide.ServeAs(identity);
  ASSERT_TRUE(server.Start());
  TlsTransport clientSide({identity.Pin()});
  asio::io_context io;
  asio::ip::tcp::socket early(io);
  s_refused = 0;
  // Connecting works without accept: the system completes it and keeps the connection in the
  // listener's queue.
  early.connect({asio::ip::address_v4::loopback(), server.Port()});
  std::this_thread::sleep_for(std::chrono::milliseconds(500));
  // Reads the count and gives accept back its normal work in one step, so no refusal slips in
  // between.
  const int refused = s_refused.exchange(-1);
  EXPECT_GT(refused, 0);
  // Fewer than 50 tries in 500 milliseconds mean a pause of about 10 milliseconds or more between
  // them.
  EXPECT_LT(refused, 50) << "it tries without a pause";
  EXPECT_EQ(JoinResult(clientSide, server.Port()), "None");
}

TEST_F(TlsTest, ALookUpUnderWayOutlivesItsTransportButNotForEver) {
  std::vector<std::weak_ptr<asio::io_context>> left;
  for (int i = 0; i < 20; ++i) {
    TlsTransport transport({});
    NetClient client(transport);
    EXPECT_TRUE(client.Connect({"localhost", 9, c_version}));
    // The loop has run this empty function only after what Connect posted before it.
    transport.Loop().PostAndWait([] {});  // the look-up has begun
    // A weak pointer doesn't keep the context alive, so it expires when the last real owner lets
    // go. Client and transport end with this round, whether or not the look-up has finished.
    left.push_back(transport.Loop().SharedIo());
  }
  const auto isGone = [](const auto& io) { return io.expired(); };
  for (int i = 0; i < 10'000 && !std::ranges::all_of(left, isGone); ++i)
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  EXPECT_TRUE(std::ranges::all_of(left, isGone));
}

TEST(HostName, OnlyNamesAndAddressesAreLookedUp) {
  for (const char* good : {"localhost", "game-1.example.com", "10.0.0.7", "::1", "3com.example", "chat_server", "a"})
    EXPECT_TRUE(IsHostName(good)) << good;
  // 63 characters are the most that DNS allows in one label. The length of 3 is given because the
  // string would otherwise end at its zero byte.
  const std::string label(63, 'a'), zero("a\0b", 3);
  EXPECT_TRUE(IsHostName(label + ".com"));
  EXPECT_FALSE(IsHostName(label + "a.com"));
  // Four labels of 63 and three dots make 255 characters. Each label is fine, but a whole name may
  // have 253.
  EXPECT_FALSE(IsHostName(label + "." + label + "." + label + "." + label));
  EXPECT_FALSE(IsHostName(zero));
  for (const char* bad : {"", ".", "a..b", "a.", ".a", "-a", "a-", "a b", "a/b", "http://a", "a:80", "a@b", "127.1",
                          "2130706433", "0x7f000001", "10.0.0.256", "%61", "ä.de", "a\n"})
    EXPECT_FALSE(IsHostName(bad)) << bad;
}

TEST(TlsIdentity, IsMadeOnceAndItsOwnersSecret) {
  const TempFolder folder;
  // Nobody has made the folder "deep", so keeping the key has to create it.
  const auto file = folder.path / "deep" / "key.pem";
  const KeyPin pin = TlsIdentity::KeptIn(file).Pin();
  // The file exists now, so this call must read it. Making a new key would give another pin.
  const TlsIdentity again = TlsIdentity::KeptIn(file);
  EXPECT_EQ(again.Pin(), pin);
  EXPECT_NO_THROW(TlsTransport({}).ServeAs(again));
  EXPECT_EQ(std::filesystem::status(file).permissions(),
            std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);
}
