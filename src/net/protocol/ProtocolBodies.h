/*
 * Turns one list of messages into a protocol's table, sending methods and dispatch, by handing the
 * list macro MESSAGES a different macro each time. Sending runs from Proxy's methods to
 * protocol::Send. Receiving runs from ProcessIncomingMessage through TakeId to the case for that
 * id, which makes a blank record and passes it to Deliver. Both functions get records as a type
 * description and an untyped pointer, so they needn't be templates.
 */
#pragma once

#include <string_view>

#include "net/protocol/Protocol.h"
#include "net/records/Marshaler.h"

// The steps that all messages share.
namespace protocol {
// Nothing checks that type describes what record points to. Neither is owned, so both must outlast
// the call.
struct Sent {
  const ValueInfo& type;
  const void* record;
};
bool Send(RmiProxy& proxy, std::span<const HostId> hosts, const SendContext& context, int id, std::string_view name,
          Sent header, Sent body);

// Takes the id off a message. 0, with nothing taken, when the message isn't for this stub.
int TakeId(const RmiStub& stub, MessageBuffer& message);

// record isn't const here, since the caller passes blank values to be filled from the message.
struct Received {
  const ValueInfo& type;
  void* record;
};
void Deliver(RmiStub& stub, ReceivedMessage& message, const RmiCall& call, const MessageCall& handler, Received header,
             Received body);
}  // namespace protocol

// No message may have id 0: TakeId returns 0 for a foreign message, which has to reach "return
// false" with its buffer untouched. Two equal ids don't compile, as they make equal case labels. A
// missing sender only brings a warning, and dispatch goes on.
#define PROTOCOL_BODIES(Name, MESSAGES)                                          \
  namespace Name {                                                               \
  std::span<const MessageInfo> Common::Messages() {                              \
    static constexpr MessageInfo messages[] = {MESSAGES(PROTOCOL_INFO)};         \
    return messages;                                                             \
  }                                                                              \
  MESSAGES(PROTOCOL_METHOD_BODIES)                                               \
  Stub::Stub() = default;                                                        \
  Stub::~Stub() = default;                                                       \
  bool Stub::ProcessIncomingMessage(ReceivedMessage& message, void* hostTag) {   \
    if (message.sender == c_noHost) WarnMissingSender();                         \
    Header header;                                                               \
    switch (protocol::TakeId(*this, message.buffer)) { MESSAGES(PROTOCOL_CASE) } \
    return false;                                                                \
  }                                                                              \
  }

// The closing comma joins the entries into one array initializer. The array is constexpr, so
// ValueOf must give a reference to a static object.
#define PROTOCOL_INFO(id, name, Record) {id, #name, &ValueOf<Record>()},
// The form for one host makes a span of length 1 over its own parameter, which is valid only until
// the call returns.
#define PROTOCOL_METHOD_BODIES(id, name, Record)                                                                       \
  bool Proxy::name(HostId remote, const SendContext& context, const Header& Hd, const Record& req) {                   \
    return name({&remote, 1}, context, Hd, req);                                                                       \
  }                                                                                                                    \
  bool Proxy::name(std::span<const HostId> remotes, const SendContext& context, const Header& Hd, const Record& req) { \
    return protocol::Send(*this, remotes, context, id, #name, {ValueOf<Header>(), &Hd}, {ValueOf<Record>(), &req});    \
  }
// True means that the id was known; Deliver reports no result. record and header are locals, so a
// handler that keeps a pointer to them is left with a dangling one.
#define PROTOCOL_CASE(id, name, Record)                                                                               \
  case id: {                                                                                                          \
    Record record;                                                                                                    \
    protocol::Deliver(*this, message, {id, #name, message.sender, hostTag}, name.Get(), {ValueOf<Header>(), &header}, \
                      {ValueOf<Record>(), &record});                                                                  \
    return true;                                                                                                      \
  }
