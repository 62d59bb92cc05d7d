/*
 * Runs over every message that AllProtocols lists and checks four things: that it crosses a real
 * client and server unchanged, that it can be cut at any length, that its secret fields are
 * marked, and that its layout has not moved. Samples come from SampleOf, and handlers set through
 * Slot get untyped header and record pointers. Adding or changing a message usually means updating
 * the count, the layout sums or the list of secret names here.
 */
#include <gmock/gmock.h>

#include <algorithm>
#include <map>

#include "platform/net/LocalTransport.h"
#include "platform/net/NetClient.h"
#include "platform/net/NetServer.h"
#include "support/AllMessages.h"
#include "util/Fields.h"
#include "util/MD5Util.h"

namespace {
std::vector<uint8_t> BytesOf(const MessageBuffer& message) {
  return {message.Bytes().begin(), message.Bytes().end()};
}

// Names and bytes in the order in which they travel: {iDay:4 strTitle:text lst_reward:[{...}] }
std::string Layout(const ValueInfo& value) {
  // A list is looked at before a record, since its element may itself be a record. A number is
  // given by its size alone, so four bytes read as 4.
  if (value.element) return '[' + Layout(*value.element) + ']';
  if (!value.record) return value.kind == eValueKind::Text ? "text" : std::to_string(value.size);
  std::string text = "{";
  for (const RecordField& field : value.record->fields)
    text.append(field.name).append(":").append(Layout(*field.value)).append(" ");
  return text + '}';
}

// Checks both directions: a listed name must be marked, and a marked field must be listed. It goes
// down into nested records and the elements of lists, so a new secret field needs its name in the
// list below.
void ExpectSecretsMarked(const RecordInfo& record) {
  constexpr std::string_view c_secrets[] = {
      "strAuthToken", "strTakeoverID", "strTurnoverID", "strTakeoverPassword", "strTurnoverPassword", "strPW",
      "strPassword",  "strUserID",     "strMemberID",   "strNewMemberID",      "strCurMemberID"};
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
  // Two sets are needed because each message has one slot per stub: the speaker's slot passes the
  // sample on, and the listener's records what comes out at the far end.
  const auto speakers = AllProtocols(), listeners = AllProtocols();
  size_t count = 0;
  for (size_t i = 0; i < speakers.size(); ++i) {
    AnyProtocol &speaker = *speakers[i], &listener = *listeners[i];
    // The speaker's stub only reads samples handed to it directly, so it gets the link that leads
    // nowhere.
    speaker.Stub().AttachTo(noLink);
    RmiHost& from = speaker.isToServer ? static_cast<RmiHost&>(client) : server;
    RmiHost& to = speaker.isToServer ? static_cast<RmiHost&>(server) : client;
    const HostId fromId = speaker.isToServer ? client.LocalHostId() : c_serverHost;
    const HostId toId = speaker.isToServer ? c_serverHost : client.LocalHostId();
    from.Attach(speaker.Proxy());
    ASSERT_TRUE(to.Attach(listener.Stub())) << speaker.name;
    // The listener's stub already holds these ids at this host, so a second stub for them must be
    // refused.
    EXPECT_FALSE(to.Attach(speaker.Stub())) << "each message has one stub";
    for (const MessageInfo& message : speaker.messages) {
      MessageBuffer heard;
      HostId sender = c_noHost;
      speaker.Slot(message.id).Set([&](HostId, const ReceiveContext&, const void* header, const void* record) {
        // Sends the record just read from the sample, so the bytes compared below have been read
        // twice and written twice.
        return speaker.Send(message.id, toId, header, record);
      });
      listener.Slot(message.id).Set([&](HostId by, const ReceiveContext&, const void* header, const void* record) {
        heard = Written(listener, message, header, record);
        sender = by;
        return true;
      });
      const MessageBuffer sample = SampleOf(speaker, message);
      ASSERT_TRUE(Receive(speaker.Stub(), sample.Bytes()));
      // The sender doubles as the sign of arrival, as it stays c_noHost until the listener's
      // handler has run.
      for (int turn = 0; turn < 4 && sender == c_noHost; ++turn) pump();
      EXPECT_EQ(BytesOf(heard), BytesOf(sample)) << message.name;
      EXPECT_EQ(sender, fromId) << message.name;
      // Emptied because the handler refers to heard and sender, which end with this step of the
      // loop.
      listener.Slot(message.id).Set({});
      ++count;
    }
  }
  // The total over all protocols. It guards against a list that lost entries and must change
  // whenever a message is added or removed.
  EXPECT_EQ(count, 272U);

  // One that is cut on its way is handled too, and the log tells.
  std::vector<std::string> warnings;
  client.onWarning = [&](std::string_view text) { warnings.emplace_back(text); };
  client.faultFor = [](uint16_t) { return eMailFault::CutShort; };
  // Relies on the order of AllProtocols: the last protocol goes to the client, and its first
  // message is the one named in the warning below.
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
        // Counts the call and yields true, so no message is noted as not implemented.
        return ++handled > 0;
      });
      const MessageBuffer sample = SampleOf(*protocol, message);
      // Starts at 2 because anything shorter lacks a whole id. The full length is left out, as it
      // is not a cut.
      for (size_t size = 2; size < sample.Bytes().size(); ++size) {
        try {
          EXPECT_TRUE(Receive(protocol->Stub(), sample.Bytes().first(size)));
        } catch (const MessageError&) {
          ++dropped;
        }
      }
      // Each cut ends in exactly one of the two counts. A sample of 47 bytes is cut to 2 up to 46
      // bytes, which makes 45 cuts, and the 2 sizes skipped bring the sum back to 47.
      EXPECT_EQ(handled + dropped + 2, static_cast<int>(sample.Bytes().size())) << message.name;
    }
  }
  EXPECT_TRUE(noLink.notImplemented.empty());
}

TEST(Messages, NoDumpShowsWhoSignsInAndHow) {
  for (const auto& protocol : AllProtocols())
    for (const MessageInfo& message : protocol->messages) ExpectSecretsMarked(*message.record->record);
}

// Servers that are out there read fields by their place alone. Whoever changes one of these changes them as well.
TEST(Messages, FieldsKeepTheirPlaces) {
  // MD5 sums of the text built below. A renamed, resized, added or moved field changes the sum,
  // and so does a message's id, name or position.
  const std::map<std::string_view, std::string_view> c_layouts = {
      {"AccountC2S", "9C243348477604929B53A93FC6059118"}, {"AccountS2C", "3C61AC2874C5E8638B26970078F9554C"},
      {"LSC2S", "1A98B052A76F336309CC70224DCFFF45"},      {"LSS2C", "52AABD5AECE18C00096BF260024CA12F"},
      {"GameC2S", "FC16AE619DA4665C34B88D9532E3DF1B"},    {"GameS2C", "9BF5F729125A9919D5E2E4C7F26C0986"},
      {"ChatC2S", "030C772CFF7E32ADF1870E03EB8A8798"},    {"ChatS2C", "D46A0502177F1850B23E4FC2B2932817"}};
  for (const auto& protocol : AllProtocols()) {
    std::string text = Layout(protocol->header);
    for (const MessageInfo& message : protocol->messages)
      text.append(std::to_string(message.id)).append(message.name).append(Layout(*message.record));
    // A protocol missing from the map makes at() throw, so a new one needs an entry.
    EXPECT_EQ(MD5Util::ConvertToMD5Value(text), c_layouts.at(protocol->name)) << protocol->name;
  }
}
