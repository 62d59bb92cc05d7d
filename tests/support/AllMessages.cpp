/*
 * Lets tests handle messages by number, without naming their record types. The macros turn each
 * protocol's message list into a class behind AnyProtocol, with one switch that sends through the
 * proxy and one that finds the stub's slot. SampleOf builds a message from the type descriptions
 * alone, while Written builds one from real records with MyMarshaler. Both lay out the number, the
 * header and the record in the same order, so their bytes can be compared, and Receive feeds such
 * bytes to a stub.
 */
#include "support/AllMessages.h"

#include <stdexcept>

#include "net/protocol/AccountProtocol.h"
#include "net/protocol/ChatProtocol.h"
#include "net/protocol/GameProtocol.h"
#include "net/protocol/LoadBalanceProtocol.h"
#include "net/records/AccountServer.h"
#include "net/records/Battle.h"
#include "net/records/Card.h"
#include "net/records/Chat.h"
#include "net/records/Common.h"
#include "net/records/Deck.h"
#include "net/records/Event.h"
#include "net/records/Friend.h"
#include "net/records/LoadBalance.h"
#include "net/records/Login.h"
#include "net/records/Mail.h"
#include "net/records/Marshaler.h"
#include "net/records/Quest.h"
#include "net/records/Ranking.h"
#include "net/records/Shop.h"
#include "net/records/Tournament.h"
#include "net/records/Union.h"
#include "net/records/WarBattle.h"
#include "net/records/WarMap.h"

// Works only inside Send below, whose parameters and itsHeader it uses by name. The cast is
// unchecked: record has to point to the very type that the list pairs with this id.
#define SEND_CASE(id, name, Record) \
  case id:                          \
    return m_proxy.name(to, {}, itsHeader, *static_cast<const Record*>(record));
#define SLOT_CASE(id, name, Record) \
  case id:                          \
    return m_stub.name;

// MESSAGES is itself a macro that applies the macro it is given to each message of the protocol,
// so both switches grow with the list. Every case returns, which means that the throw is reached
// just for an id that isn't in the list. The header pointer is cast unchecked too and must point
// to the proxy's Header.
#define ANY_PROTOCOL(Name, MESSAGES, isToServer)                                                 \
  class Any##Name final : public AnyProtocol {                                                   \
   public:                                                                                       \
    using Header = Name::Proxy::Header;                                                          \
    Any##Name() : AnyProtocol(#Name, isToServer, ValueOf<Header>(), Name::Common::Messages()) {} \
    RmiProxy& Proxy() override {                                                                 \
      return m_proxy;                                                                            \
    }                                                                                            \
    RmiStub& Stub() override {                                                                   \
      return m_stub;                                                                             \
    }                                                                                            \
    bool Send(int id, HostId to, const void* header, const void* record) override {              \
      const auto& itsHeader = *static_cast<const Header*>(header);                               \
      switch (id) { MESSAGES(SEND_CASE) }                                                        \
      throw std::out_of_range(#Name);                                                            \
    }                                                                                            \
    AnyMessageSlot& Slot(int id) override {                                                      \
      switch (id) { MESSAGES(SLOT_CASE) }                                                        \
      throw std::out_of_range(#Name);                                                            \
    }                                                                                            \
                                                                                                 \
   private:                                                                                      \
    Name::Proxy m_proxy;                                                                         \
    Name::Stub m_stub;                                                                           \
  };

namespace {
ANY_PROTOCOL(AccountC2S, ACCOUNT_REQUESTS, true)
ANY_PROTOCOL(AccountS2C, ACCOUNT_REPLIES, false)
ANY_PROTOCOL(LSC2S, LS_REQUESTS, true)
ANY_PROTOCOL(LSS2C, LS_REPLIES, false)
ANY_PROTOCOL(GameC2S, GAME_REQUESTS, true)
ANY_PROTOCOL(GameS2C, GAME_REPLIES, false)
ANY_PROTOCOL(ChatC2S, CHAT_REQUESTS, true)
ANY_PROTOCOL(ChatS2C, CHAT_REPLIES, false)

// Goes by the types alone and knows nothing of how records are written.
void AppendSample(MessageBuffer& message, const ValueInfo& value, int& next) {
  switch (value.kind) {
    case eValueKind::Text:
      // The emoji takes four bytes in UTF-8 and two units in UTF-16, so a text whose length is
      // counted in the wrong unit shows up.
      message.WriteText("a \U0001F600 and its number " + std::to_string(++next));
      break;
    case eValueKind::Record:
      for (const RecordField& field : value.record->fields) AppendSample(message, *field.value, next);
      break;
    case eValueKind::List:
      // Two elements, because a single one wouldn't show whether the reader finds the start of the
      // next.
      message.WriteCount(2);
      for (int i = 0; i < 2; ++i) AppendSample(message, *value.element, next);
      break;
    default:
      // Goes byte by byte, so that swapped or missing bytes are noticed. With next at 0, a value
      // of four bytes becomes 1, 2, 3, 4, and a text after it gets the number 5. Past 255 the
      // bytes start again at 0.
      for (size_t i = 0; i < value.size; ++i) message.Write(static_cast<uint8_t>(++next));
  }
}

template <class... Protocol>
std::vector<std::unique_ptr<AnyProtocol>> MakeAll() {
  // Filled by push_back, as an initializer list would have to copy the unique_ptrs. The comma fold
  // keeps the order of the template arguments.
  std::vector<std::unique_ptr<AnyProtocol>> all;
  (all.push_back(std::make_unique<Protocol>()), ...);
  return all;
}
}  // namespace

std::vector<std::unique_ptr<AnyProtocol>> AllProtocols() {
  // A class made with ANY_PROTOCOL takes part in the tests only if it is named here as well.
  return MakeAll<AnyAccountC2S, AnyAccountS2C, AnyLSC2S, AnyLSS2C, AnyGameC2S, AnyGameS2C, AnyChatC2S, AnyChatS2C>();
}

MessageBuffer SampleOf(const AnyProtocol& protocol, const MessageInfo& message) {
  MessageBuffer sample;
  int next = 0;
  sample.Write(static_cast<uint16_t>(message.id));
  AppendSample(sample, protocol.header, next);
  // Goes on with the counter of the header, so the record's values don't start over with the same
  // ones.
  AppendSample(sample, *message.record, next);
  return sample;
}

// The pointers carry no type: header must fit protocol.header, and record must fit message.record.
MessageBuffer Written(const AnyProtocol& protocol, const MessageInfo& message, const void* header, const void* record) {
  MessageBuffer written;
  written.Write(static_cast<uint16_t>(message.id));
  MyMarshaler::Write(written, protocol.header, header);
  MyMarshaler::Write(written, *message.record, record);
  return written;
}

bool Receive(RmiStub& stub, std::span<const uint8_t> bytes, HostId sender) {
  // The buffer gets a copy of the bytes, so reading doesn't touch the caller's.
  MessageBuffer buffer({bytes.begin(), bytes.end()});
  ReceivedMessage message{.buffer = buffer, .sender = sender};
  return stub.ProcessIncomingMessage(message, nullptr);
}
