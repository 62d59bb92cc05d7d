#include <gmock/gmock.h>

#include <algorithm>

#include "framework/util/Fields.h"
#include "platform/net/LocalTransport.h"
#include "platform/net/NetClient.h"
#include "platform/net/NetServer.h"
#include "support/AllMessages.h"

namespace {
std::vector<uint8_t> BytesOf(const MessageBuffer& message) {
  return {message.Bytes().begin(), message.Bytes().end()};
}

void ExpectSecretsMarked(const RecordInfo& record) {
  constexpr std::string_view c_secrets[] = {"strAuthToken", "strTakeoverPassword", "strTurnoverPassword",
                                            "strPW",        "strPassword",         "strUserID",
                                            "strMemberID",  "strNewMemberID",      "strCurMemberID"};
  for (const RecordField& field : record.fields) {
    EXPECT_EQ(field.value->isSecret, std::ranges::count(c_secrets, field.name) > 0) << record.name << '.' << field.name;
    const ValueInfo& value = field.value->element ? *field.value->element : *field.value;
    if (value.record) ExpectSecretsMarked(*value.record);
  }
}
}  // namespace

// One end reads a sample and says the same through its proxy; the other end hears it and writes down what it heard.
TEST(Messages, AllArriveAsTheyWereSent) {
  LocalTransport transport;
  NetServer server(transport, Guid());
  NetClient client(transport);
  ASSERT_TRUE(server.Start());
  client.Connect({"server", server.Port(), Guid()});
  const auto pump = [&] {
    server.Pump();
    client.Pump();
  };
  for (int i = 0; i < 10 && !client.HasServerConnection(); ++i) pump();
  ASSERT_TRUE(client.HasServerConnection());

  NoLink noLink;
  const auto speakers = AllProtocols(), listeners = AllProtocols();
  size_t count = 0;
  for (size_t i = 0; i < speakers.size(); ++i) {
    AnyProtocol &speaker = *speakers[i], &listener = *listeners[i];
    speaker.Stub().AttachTo(noLink);
    RmiHost& from = speaker.isToServer ? static_cast<RmiHost&>(client) : server;
    RmiHost& to = speaker.isToServer ? static_cast<RmiHost&>(server) : client;
    const HostId fromId = speaker.isToServer ? client.LocalHostId() : c_serverHost;
    const HostId toId = speaker.isToServer ? c_serverHost : client.LocalHostId();
    from.Attach(speaker.Proxy());
    ASSERT_TRUE(to.Attach(listener.Stub())) << speaker.name;
    EXPECT_FALSE(to.Attach(speaker.Stub())) << "each message has one stub";
    for (const MessageInfo& message : speaker.messages) {
      MessageBuffer heard;
      HostId sender = c_noHost;
      speaker.Slot(message.id).Set([&](HostId, const ReceiveContext&, const void* header, const void* record) {
        return speaker.Send(message.id, toId, header, record);
      });
      listener.Slot(message.id).Set([&](HostId by, const ReceiveContext&, const void* header, const void* record) {
        heard = Written(listener, message, header, record);
        sender = by;
        return true;
      });
      const MessageBuffer sample = SampleOf(speaker, message);
      ASSERT_TRUE(Receive(speaker.Stub(), sample.Bytes()));
      for (int turn = 0; turn < 4 && sender == c_noHost; ++turn) pump();
      EXPECT_EQ(BytesOf(heard), BytesOf(sample)) << message.name;
      EXPECT_EQ(sender, fromId) << message.name;
      listener.Slot(message.id).Set({});
      ++count;
    }
  }
  EXPECT_EQ(count, 272U);

  // One that is cut on its way is handled too, and the log tells.
  std::vector<std::string> warnings;
  client.onWarning = [&](std::string_view text) { warnings.emplace_back(text); };
  client.faultFor = [](uint16_t) { return eMailFault::CutShort; };
  const MessageBuffer sample = SampleOf(*speakers.back(), speakers.back()->messages[0]);
  const HostId player = client.LocalHostId();
  server.Send({&player, 1}, {}, sample);
  pump();
  ASSERT_EQ(warnings.size(), 1U);
  EXPECT_THAT(warnings[0], testing::StartsWith("P_Rpy_CS_Login"));
}

// A message may end anywhere: what handles it is called all the same, unless the rest of a number was taken for the
// length of a text.
TEST(Messages, AllCanBeCutAnywhere) {
  NoLink noLink;
  for (const auto& protocol : AllProtocols()) {
    protocol->Stub().AttachTo(noLink);
    for (const MessageInfo& message : protocol->messages) {
      int handled = 0, dropped = 0;
      protocol->Slot(message.id).Set([&](HostId, const ReceiveContext&, const void*, const void*) {
        return ++handled > 0;
      });
      const MessageBuffer sample = SampleOf(*protocol, message);
      for (size_t size = 2; size < sample.Bytes().size(); ++size) {
        try {
          EXPECT_TRUE(Receive(protocol->Stub(), sample.Bytes().first(size)));
        } catch (const MessageError&) {
          ++dropped;
        }
      }
      EXPECT_EQ(handled + dropped + 2, static_cast<int>(sample.Bytes().size())) << message.name;
    }
  }
  EXPECT_TRUE(noLink.notImplemented.empty());
}

TEST(Messages, NoDumpShowsWhoSignsInAndHow) {
  for (const auto& protocol : AllProtocols())
    for (const MessageInfo& message : protocol->messages) ExpectSecretsMarked(*message.record->record);
}
