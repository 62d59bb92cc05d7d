/*
 * Runs the shared up and down protocol tests for the account, load balance and chat records, then
 * lets two stubs share one link. In that last test, proxies on the client send to stubs on the
 * server, and Pump carries the messages across.
 */
#include "net/protocol/AccountProtocol.h"
#include "net/protocol/ChatProtocol.h"
#include "net/protocol/LoadBalanceProtocol.h"
#include "net/protocol/ProtocolFixture.h"
#include "net/records/AccountServer.h"
#include "net/records/Chat.h"
#include "net/records/Common.h"
#include "net/records/LoadBalance.h"

PROTOCOL_UP_TEST(AccountC2S, ACCOUNT_REQUESTS)
PROTOCOL_DOWN_TEST(AccountS2C, ACCOUNT_REPLIES)
PROTOCOL_UP_TEST(LSC2S, LS_REQUESTS)
PROTOCOL_DOWN_TEST(LSS2C, LS_REPLIES)
PROTOCOL_UP_TEST(ChatC2S, CHAT_REQUESTS)
PROTOCOL_DOWN_TEST(ChatS2C, CHAT_REPLIES)

// What one stub doesn't serve is left to the next, and what nobody has a handler for disturbs nobody.
TEST_F(ProtocolFixture, StubsShareALink) {
  ChatC2S::Proxy chat;
  LSC2S::Proxy list;
  client.Attach(chat);
  client.Attach(list);
  ChatC2S::Stub chatStub;
  LSC2S::Stub listStub;
  ASSERT_TRUE(server.Attach(chatStub));
  ASSERT_TRUE(server.Attach(listStub));
  // A link takes one stub per protocol, so a second one for the same requests is refused.
  ChatC2S::Stub second;
  EXPECT_FALSE(server.Attach(second));
  int heard = 0, unknown = 0;
  listStub.P_Ntf_LS_TimeStamp = [&](HostId, const ReceiveContext&, const _CommonLSHeader&, const Ntf_LS_TimeStamp&) {
    ++heard;
    return true;
  };
  server.onNoRmiProcessed = [&](HostId, uint16_t) { ++unknown; };
  chat.P_Ntf_CS_TimeStamp(c_serverHost, {}, {}, {});
  list.P_Ntf_LS_TimeStamp(c_serverHost, {}, {}, {});
  // No handler is set for the chat message, yet it doesn't count as unknown, because a stub for
  // its protocol is attached.
  Pump();
  Pump();
  EXPECT_EQ(heard, 1);
  EXPECT_EQ(unknown, 0);
}
