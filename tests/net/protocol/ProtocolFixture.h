/*
 * Joins a client and a server over an in-process transport and checks that records sent through a
 * proxy reach the stub's slots unchanged. The test macros attach the proxy to one side and the
 * stub to the other, then expand a protocol's message list into one ExpectArrives call per
 * message. Both sides move on through Pump, so each wait is a bounded loop of Pump calls.
 */
#pragma once

#include <gtest/gtest.h>

#include "net/protocol/ProtocolBodies.h"
#include "platform/net/LocalTransport.h"
#include "platform/net/NetClient.h"
#include "platform/net/NetServer.h"
#include "support/FillRecord.h"

// A client and a server in one process, already joined.
class ProtocolFixture : public testing::Test {
 protected:
  ProtocolFixture() {
    EXPECT_TRUE(server.Start());
    client.Connect({"server", server.Port(), Guid()});
    // Joining gets at most ten rounds and ends with the first that connects. The checks are EXPECT
    // because a fatal ASSERT returns from its function, which a constructor does not allow.
    for (int i = 0; i < 10 && !client.HasServerConnection(); ++i) Pump();
    EXPECT_TRUE(client.HasServerConnection());
  }
  void Pump() {
    server.Pump();
    client.Pump();
  }

  // Sends a record with every field set and compares what the other half's slot gets.
  template <class Record, class Proxy, class Stub, class Send, class Slot>
  void ExpectArrives(HostId to, Proxy& proxy, Stub&, Send send, Slot& slot, const char* name) {
    using Header = typename Proxy::Header;
    const auto header = filler.Make<Header>();
    const auto record = filler.Make<Record>();
    int arrived = 0;
    // The lambda refers to locals of this call, so the slot has to be emptied before they go.
    slot = [&](HostId from, const ReceiveContext& context, const Header& gotHeader, const Record& got) {
      ++arrived;
      EXPECT_TRUE(gotHeader == header && got == record) << name << '\n' << Dump(got) << '\n' << Dump(record);
      // The sender is the opposite end: a record for the server must come from the client's own
      // id, and any other from c_serverHost.
      EXPECT_EQ(from, to == c_serverHost ? client.LocalHostId() : c_serverHost);
      EXPECT_EQ(context.sender, from);
      return true;
    };
    EXPECT_TRUE((proxy.*send)(to, SendContext(), header, record)) << name;
    for (int i = 0; i < 4 && !arrived; ++i) Pump();
    EXPECT_EQ(arrived, 1) << name;
    slot = {};
  }

  // Declared first because the server and the client are built on it and must be destroyed before
  // it.
  LocalTransport transport;
  NetServer server{transport, Guid()};
  NetClient client{transport};
  RecordFiller filler;
};

// The cast picks the overload for a single receiver. The proxy's method and the stub's slot share
// one name, so a single list entry yields both.
#define EXPECT_MESSAGE_ARRIVES(id, name, Record)                                                   \
  {                                                                                                \
    using Send = bool (Proxy::*)(HostId, const SendContext&, const Proxy::Header&, const Record&); \
    ExpectArrives<Record>(to, proxy, stub, static_cast<Send>(&Proxy::name), stub.name, #name);     \
  }

// Up: from the client to the server. Down: the other way.
#define PROTOCOL_UP_TEST(Name, MESSAGES)              \
  TEST_F(ProtocolFixture, Name##ArrivesAsItWasSent) { \
    using Name::Proxy, Name::Stub;                    \
    Proxy proxy;                                      \
    Stub stub;                                        \
    client.Attach(proxy);                             \
    ASSERT_TRUE(server.Attach(stub));                 \
    const HostId to = c_serverHost;                   \
    MESSAGES(EXPECT_MESSAGE_ARRIVES)                  \
  }
#define PROTOCOL_DOWN_TEST(Name, MESSAGES)            \
  TEST_F(ProtocolFixture, Name##ArrivesAsItWasSent) { \
    using Name::Proxy, Name::Stub;                    \
    Proxy proxy;                                      \
    Stub stub;                                        \
    server.Attach(proxy);                             \
    ASSERT_TRUE(client.Attach(stub));                 \
    const HostId to = client.LocalHostId();           \
    MESSAGES(EXPECT_MESSAGE_ARRIVES)                  \
  }
