/*
 * Packs, recognises and delivers messages whose types are known only through the descriptions
 * given to MyMarshaler. A message is a 16-bit id, the header and the body. Send writes them in
 * this order, TakeId reads the id, and Deliver reads the rest and calls the handler.
 */
#include <algorithm>

#include "net/protocol/ProtocolBodies.h"
#include "util/Clock.h"
#include "util/Format.h"

bool protocol::Send(RmiProxy& proxy, std::span<const HostId> hosts, const SendContext& context, int id,
                    std::string_view name, Sent header, Sent body) {
  std::vector<uint8_t> room;
  room.reserve(256);  // most messages need no more
  MessageBuffer message(std::move(room));
  message.SetSimplePacketMode(proxy.Core().IsSimplePacketMode());
  message.Write(static_cast<uint16_t>(id));
  MyMarshaler::Write(message, header.type, header.record);
  MyMarshaler::Write(message, body.type, body.record);
  return proxy.Send(hosts, context, message, name, id);
}

int protocol::TakeId(const RmiStub& stub, MessageBuffer& message) {
  const size_t start = message.ReadOffset();
  uint16_t id;
  // The list must be sorted ascending for this search. Zero stands for an id that isn't in it, so
  // no message can use 0.
  if (message.Read(id) && std::ranges::binary_search(stub.GetRmiIDList(), id)) return id;
  // Back to the start, so that the same message can still be read from its id on.
  message.SetReadOffset(start);
  return 0;
}

void protocol::Deliver(RmiStub& stub, ReceivedMessage& message, const RmiCall& call, const MessageCall& handler,
                       Received header, Received body) {
  MyMarshaler::Read(message.buffer, header.type, header.record);
  MyMarshaler::Read(message.buffer, body.type, body.record);
  stub.Core().AfterRead(message.buffer, call.name);
  if (stub.enableNotifyCall)
    stub.NotifyCall(call, Format("{0},{1},", header.type.record->name, body.type.record->name));
  if (stub.enableProfiling) stub.BeforeRmiInvocation(call);
  const int32_t start = Clock::TickCount();
  // An empty slot and a handler that returns false end alike, in the warning.
  if (!handler || !handler(message.sender, message.Context(call.hostTag), header.record, body.record))
    stub.Core().WarnNotImplemented(call.name);
  if (stub.enableProfiling) stub.AfterRmiInvocation(call, Clock::TickCount() - start);
}
