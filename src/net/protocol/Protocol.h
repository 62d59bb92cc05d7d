#pragma once

#include <functional>
#include <span>
#include <string_view>
#include <type_traits>
#include <utility>

#include "platform/net/Rmi.h"

struct ValueInfo;

// A protocol is a table with one line for each message: its id, its name and its record.
//
//   #define CHAT_REQUESTS(MESSAGE)                   \
//     MESSAGE(14001, P_Req_CS_Login, Req_CS_Login)   \
//     MESSAGE(14003, P_Ntf_CS_TimeStamp, Ntf_CS_TimeStamp)
//
// PROTOCOL makes the two halves of that direction: the Proxy with a method for each message, which one side calls to
// send it, and the Stub with a slot for each, which the other side fills with what handles it. A message is its id, the
// link's header and the record. PROTOCOL_BODIES (ProtocolBodies.h) goes into a .cpp that knows the records.

// One line of such a table.
struct MessageInfo {
  int id;
  std::string_view name;
  const ValueInfo* record;
};

// Header and record of a message that has arrived, their types forgotten.
using MessageCall = std::function<bool(HostId, const ReceiveContext&, const void* header, void* record)>;

// What handles one kind of message: bool (sender, context, header, record). The record is the handler's to change.
// False, or nothing in the slot, says that the message isn't served.
class AnyMessageSlot {
 public:
  void Set(MessageCall call) { m_call = std::move(call); }
  const MessageCall& Get() const { return m_call; }

 private:
  MessageCall m_call;
};

// Takes a function object, or an object and its method.
template <class Header, class Record>
class MessageSlot : public AnyMessageSlot {
 public:
  MessageSlot() = default;
  template <class F>
    requires std::is_invocable_r_v<bool, F&, HostId, const ReceiveContext&, const Header&, Record&>
  MessageSlot(F handler) {
    Set([handler = std::move(handler)](HostId sender, const ReceiveContext& context, const void* header,
                                       void* record) mutable {
      return handler(sender, context, *static_cast<const Header*>(header), *static_cast<Record*>(record));
    });
  }
  template <class C>
  MessageSlot(C* object, bool (C::*method)(HostId, const ReceiveContext&, const Header&, const Record&))
      : MessageSlot(
            [object, method](HostId sender, const ReceiveContext& context, const Header& header, const Record& record) {
              return (object->*method)(sender, context, header, record);
            }) {}
};

#define PROTOCOL(Name, HeaderRecord, MESSAGES)                                     \
  struct HeaderRecord;                                                             \
  MESSAGES(PROTOCOL_RECORD)                                                        \
  namespace Name {                                                                 \
  class Common {                                                                   \
   public:                                                                         \
    MESSAGES(PROTOCOL_ID)                                                          \
    static constexpr int RmiIDList[] = {MESSAGES(PROTOCOL_ID_ITEM)};               \
    static std::span<const MessageInfo> Messages();                                \
  };                                                                               \
  class Proxy : public RmiProxy {                                                  \
   public:                                                                         \
    using Header = HeaderRecord;                                                   \
    std::span<const int> GetRmiIDList() const override {                           \
      return Common::RmiIDList;                                                    \
    }                                                                              \
    MESSAGES(PROTOCOL_METHODS)                                                     \
  };                                                                               \
  class Stub : public RmiStub {                                                    \
   public:                                                                         \
    using Header = HeaderRecord;                                                   \
    Stub();                                                                        \
    ~Stub() override;                                                              \
    std::span<const int> GetRmiIDList() const override {                           \
      return Common::RmiIDList;                                                    \
    }                                                                              \
    bool ProcessIncomingMessage(ReceivedMessage& message, void* hostTag) override; \
    MESSAGES(PROTOCOL_SLOT)                                                        \
  };                                                                               \
  }

#define PROTOCOL_RECORD(id, name, Record) struct Record;
#define PROTOCOL_ID(id, name, Record) static constexpr int name = id;
#define PROTOCOL_ID_ITEM(id, name, Record) id,
#define PROTOCOL_METHODS(id, name, Record)                                                   \
  bool name(HostId remote, const SendContext& context, const Header& Hd, const Record& req); \
  bool name(std::span<const HostId> remotes, const SendContext& context, const Header& Hd, const Record& req);
#define PROTOCOL_SLOT(id, name, Record)               \
  using name##Delegate = MessageSlot<Header, Record>; \
  name##Delegate name;
