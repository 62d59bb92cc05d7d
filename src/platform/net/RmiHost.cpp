#include "platform/net/RmiHost.h"

#include <algorithm>
#include <exception>
#include <string>

bool RmiHost::Attach(RmiStub& stub) {
  const auto serves = [](const RmiStub* one, int id) {
    const auto ids = one->GetRmiIDList();
    return std::find(ids.begin(), ids.end(), id) != ids.end();
  };
  for (const RmiStub* other : m_stubs)
    for (const int id : stub.GetRmiIDList())
      if (serves(other, id)) return false;
  m_stubs.push_back(&stub);
  stub.AttachTo(*this);
  return true;
}

bool RmiHost::SendTo(Link& link, const MessageBuffer& message) {
  return message.Bytes().size() <= Link::c_maxMessage && link.Send(eFrame::Message, message.Bytes());
}

void RmiHost::Deliver(HostId sender, std::vector<uint8_t> bytes) {
  MessageBuffer buffer(std::move(bytes));
  uint16_t id = 0;
  buffer.Read(id);
  buffer.SetReadOffset(0);
  const eMailFault fault = faultFor ? faultFor(id) : eMailFault::None;
  if (fault == eMailFault::Drop) return;
  if (fault == eMailFault::Duplicate) Offer(sender, buffer);
  if (fault == eMailFault::CutShort) {
    const auto all = buffer.Bytes();
    buffer = MessageBuffer({all.begin(), all.begin() + static_cast<std::ptrdiff_t>(all.size() / 2)});
  }
  Offer(sender, std::move(buffer));
}

void RmiHost::Offer(HostId sender, MessageBuffer buffer) {
  uint16_t id = 0;
  buffer.Read(id);
  buffer.SetReadOffset(0);
  try {
    ReceivedMessage message{.buffer = buffer, .sender = sender, .encryption = m_transport.Encryption()};
    for (RmiStub* stub : m_stubs)
      if (stub->ProcessIncomingMessage(message, nullptr)) return;
    if (onNoRmiProcessed) onNoRmiProcessed(sender, id);
  } catch (const std::exception& error) {
    Tell(onException, "message " + std::to_string(id) + ": " + error.what());
  } catch (...) {
    Tell(onException, "message " + std::to_string(id));
  }
}
