/*
 * Tests the proxy and stub of one protocol without a network, through a link that keeps the last
 * message sent and the names of unhandled ones. It covers the bytes a proxy produces, which
 * messages a stub refuses, what a handler receives from whole, long and cut messages, and the
 * order in which a stub reports a call to its owner. Bytes recorded from the proxy are copied and
 * then fed to the stub.
 */
#include <gtest/gtest.h>

#include "net/protocol/ChatProtocol.h"
#include "net/protocol/GameProtocol.h"
#include "net/protocol/LoadBalanceProtocol.h"
#include "net/records/Card.h"
#include "net/records/Chat.h"
#include "net/records/Common.h"
#include "net/records/LoadBalance.h"
#include "net/records/Login.h"
#include "net/records/WarMap.h"
#include "support/AllMessages.h"
#include "util/Clock.h"
#include "util/Format.h"

namespace {
using Bytes = std::vector<uint8_t>;

// Both halves share one link, so a test can send through the proxy and then read the result from
// the link.
class HalvesTest : public testing::Test {
 protected:
  HalvesTest() {
    proxy.AttachTo(link);
    stub.AttachTo(link);
  }
  NoLink link;
  GameC2S::Proxy proxy;
  GameC2S::Stub stub;
};
}  // namespace

TEST_F(HalvesTest, AMessageIsItsIdTheHeaderAndTheRecord) {
  _CommonHeader header;
  header.iRmiNo = 1;
  EXPECT_TRUE(proxy.P_Req_War_List(c_serverHost, {}, header, {}));
  EXPECT_EQ(link.receivers, std::vector<HostId>{c_serverHost});
  const auto bytes = link.sent.Bytes();
  ASSERT_EQ(bytes.size(), 47U);
  // The id comes first, low byte first: 0x13B2 is 5042, the id that the profiling test below
  // reports for the same message.
  EXPECT_EQ(Bytes(bytes.begin(), bytes.begin() + 2), (Bytes{0xB2, 0x13}));
  // The header starts after the two bytes of the id, and iRmiNo lies 33 bytes into it.
  EXPECT_EQ(bytes[2 + 33], 1) << "the header goes out as it is";

  const std::vector<HostId> many = {2, 3, 4};
  EXPECT_TRUE(proxy.P_Ntf_TimeStamp(many, {}, {}, {}));
  EXPECT_EQ(link.receivers, many);
  // The link holds just this message, not both: it is 12 bytes longer than the 47 of the one
  // before.
  EXPECT_EQ(link.sent.Bytes().size(), 47U + 12);
  EXPECT_THROW(GameC2S::Proxy().P_Req_War_List(c_serverHost, {}, {}, {}), std::logic_error) << "attached to nothing";
}

TEST_F(HalvesTest, WhatIsNotTheirsStaysUnread) {
  // In turn: no id, half an id, and the ids 5000, 5081 and 6001, low byte first. None of them
  // belongs to this stub.
  for (const Bytes& bytes : {Bytes{}, Bytes{0x89}, Bytes{0x88, 0x13, 0}, Bytes{0xD9, 0x13, 0}, Bytes{0x71, 0x17, 0}}) {
    // The leading 7 puts the message at offset 1, so the test can tell a read offset that is put
    // back from one that is reset to zero.
    MessageBuffer buffer(Bytes{7});
    buffer.WriteBytes(bytes);
    buffer.SetReadOffset(1);
    ReceivedMessage message{.buffer = buffer, .sender = 2};
    EXPECT_FALSE(stub.ProcessIncomingMessage(message, nullptr));
    EXPECT_EQ(buffer.ReadOffset(), 1U);
  }
  // A foreign id is refused with false and does not count as a message without a handler.
  EXPECT_TRUE(link.notImplemented.empty());
}

TEST_F(HalvesTest, AHandlerGetsWhatThereIs) {
  proxy.P_Req_CardBook_Read(c_serverHost, {}, {.iLoginVersion = 20, .iAlarm = 3}, {.iCardPID = 7});
  const Bytes whole(link.sent.Bytes().begin(), link.sent.Bytes().end());
  EXPECT_TRUE(Receive(stub, whole)) << "nobody listens yet";
  EXPECT_EQ(link.notImplemented, std::vector<std::string>{"P_Req_CardBook_Read"});

  struct Listener {
    bool Hear(HostId sender, const ReceiveContext& context, const _CommonHeader& header, const Req_CardBook_Read& req) {
      heard = {sender, header.iLoginVersion, header.iAlarm, req.iCardPID};
      EXPECT_EQ(context.sender, sender);
      // Declines sender 9 alone, for the last case below.
      return sender != 9;
    }
    std::vector<int> heard;
  } listener;
  stub.P_Req_CardBook_Read = {&listener, &Listener::Hear};

  Bytes longer = whole, shorter = whole;
  longer.push_back(99);
  // Leaves the id and the first four bytes of the header. iLoginVersion still arrives as 20, while
  // iAlarm and iCardPID read as 0.
  shorter.resize(2 + 4);
  const struct {
    const Bytes& bytes;
    HostId sender;
    std::vector<int> heard;
  } cases[] = {{whole, 2, {2, 20, 3, 7}},
               {longer, 2, {2, 20, 3, 7}},
               {shorter, 2, {2, 20, 0, 0}},
               {whole, c_noHost, {0, 20, 3, 7}},
               {whole, 9, {9, 20, 3, 7}}};
  for (const auto& [bytes, sender, heard] : cases) {
    EXPECT_TRUE(Receive(stub, bytes, sender));
    EXPECT_EQ(listener.heard, heard);
  }
  // The first entry dates from the call before anybody listened. A handler that returns false adds
  // the second, although Receive still answers true.
  EXPECT_EQ(link.notImplemented.size(), 2U) << "one handler has declined";
}

TEST_F(HalvesTest, TheirOwnerHearsWhatArrivesAndHowLongItTakes) {
  int64_t now = 0;
  // Time moves just when the handler moves it, so the measured duration is exact.
  Clock::Replace([&now] { return now; }, {}, [&now] { return now; });
  struct Watched : GameC2S::Stub {
    void NotifyCall(const RmiCall& call, const std::string& parameters) override {
      heard.push_back(Format("{0}: {1}", call.id, parameters));
    }
    std::vector<std::string> heard;
  } watched;
  watched.AttachTo(link);
  watched.BeforeRmiInvocation = [&](const RmiCall& call) {
    watched.heard.push_back(Format("{0} of {1}", call.name, call.sender));
  };
  watched.AfterRmiInvocation = [&](const RmiCall& call, int milliseconds) {
    watched.heard.push_back(Format("{0} took {1}", call.id, milliseconds));
  };
  watched.P_Req_War_List = [&](HostId, const ReceiveContext&, const _CommonHeader&, const Req_War_List&) {
    watched.heard.push_back("handled");
    // A quarter of a second in ticks, reported below as 250 milliseconds.
    now += Clock::c_ticksPerSecond / 4;
    return true;
  };
  proxy.P_Req_War_List(c_serverHost, {}, {}, {});
  const Bytes message(link.sent.Bytes().begin(), link.sent.Bytes().end());

  Receive(watched, message, 2);
  // The hooks are set but stay silent while both switches are off.
  EXPECT_EQ(watched.heard, std::vector<std::string>{"handled"});
  watched.heard.clear();
  watched.enableNotifyCall = watched.enableProfiling = true;
  Receive(watched, message, 2);
  EXPECT_EQ(watched.heard, (std::vector<std::string>{"5042: _CommonHeader,Req_War_List,", "P_Req_War_List of 2",
                                                     "handled", "5042 took 250"}));
  // Puts the clock back, because the replacement refers to a local of this test.
  Clock::Replace({});
}
