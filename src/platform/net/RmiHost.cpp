/*
 * Moves mails from the mailbox to the attached stubs, for client and server alike. PumpMails gives
 * each mail to the caller's take, which brings messages back to Deliver, where faultFor may drop
 * or change them, and on to Offer. A handler may end the connection midway: LeaveMailbox puts a
 * new mailbox in place, and the pump stops when it sees that.
 */
#include "platform/net/RmiHost.h"

#include <algorithm>
#include <exception>

#include "util/Log.h"

bool RmiHost::Attach(RmiStub& stub) {
  const auto serves = [](const RmiStub* one, int id) {
    const auto ids = one->GetRmiIDList();
    return std::find(ids.begin(), ids.end(), id) != ids.end();
  };
  // Two stubs must not share an id, since Offer stops at the first one that takes a message. The
  // stub isn't owned and must live as long as messages are pumped.
  for (const RmiStub* other : m_stubs)
    for (const int id : stub.GetRmiIDList())
      if (serves(other, id)) return false;
  m_stubs.push_back(&stub);
  stub.AttachTo(*this);
  return true;
}

bool RmiHost::SendTo(Link& link, const MessageBuffer& message) {
  return message.Bytes().size() <= link.LongestToSend() && link.Send(eFrame::Message, message.Bytes());
}

void RmiHost::PumpMails(size_t ofEach, const std::function<void(Mail& mail)>& take) {
  // A handler that pumps again returns at once; end clears the flag on every way out, a throw
  // included.
  if (std::exchange(m_isPumping, true)) return;
  const struct End {
    bool& isPumping;
    ~End() { isPumping = false; }
  } end{m_isPumping};
  m_transport.Loop().RunReady();
  // Holding the old mailbox keeps its address from being reused for the new one, so the
  // comparisons below can't be fooled.
  const std::shared_ptr<Mailbox> mailbox = m_mailbox;
  // Messages held back earlier go before new ones. The list is swapped out, so one that is held
  // back again waits for the next pump.
  for (Message& message : std::exchange(m_heldBack, {})) {
    if (m_mailbox != mailbox) return;
    Deliver(message.sender, std::move(message.bytes));
  }
  for (Mail& mail : mailbox->Take(ofEach)) {
    if (m_mailbox != mailbox) return;
    Shielded("an event of a link", [&] { take(mail); });
  }
}

// The links' own work on the network thread comes first: what they are to say before closing still goes out.
void RmiHost::LeaveMailbox() {
  m_transport.Loop().Post([left = std::exchange(m_mailbox, std::make_shared<Mailbox>())] { left->Shut(); });
  m_heldBack.clear();
}

void RmiHost::Deliver(HostId sender, std::vector<uint8_t> bytes) {
  MessageBuffer buffer(std::move(bytes));
  uint16_t id = 0;
  buffer.Read(id);
  buffer.SetReadOffset(0);
  const auto all = buffer.Bytes();
  switch (faultFor ? faultFor(id) : eMailFault::None) {
    case eMailFault::Drop:
      return;
    case eMailFault::HoldBack:
      m_heldBack.push_back({sender, {all.begin(), all.end()}});
      return;
    case eMailFault::CutShort:
      // Of 7 bytes the first 3 are left.
      return Offer(sender, MessageBuffer({all.begin(), all.begin() + static_cast<std::ptrdiff_t>(all.size() / 2)}));
    case eMailFault::Duplicate:
      // Offer gets a copy, so the second one starts from an unread buffer.
      Offer(sender, buffer);
      break;
    case eMailFault::None:
      break;
  }
  Offer(sender, std::move(buffer));
}

void RmiHost::Offer(HostId sender, MessageBuffer buffer) {
  uint16_t id = 0;
  buffer.Read(id);
  buffer.SetReadOffset(0);
  Shielded("message " + std::to_string(id), [&] {
    ReceivedMessage message{.buffer = buffer, .sender = sender, .encryption = m_transport.Encryption()};
    for (RmiStub* stub : m_stubs)
      if (stub->ProcessIncomingMessage(message, nullptr)) return;
    if (onNoRmiProcessed) onNoRmiProcessed(sender, id);
  });
}

void RmiHost::AfterRead(const MessageBuffer& message, std::string_view name) {
  if (!message.IsTruncated()) return;
  const std::string text = std::string(name) + " was cut short: what is missing reads as nothing";
  Log::Warning(text);
  if (onWarning) onWarning(text);
}

void RmiHost::Shielded(const std::string& during, const std::function<void()>& action) {
  Guarded(during, [&] {
    try {
      action();
    } catch (const std::exception& error) {
      // onException has a Guarded of its own; the bare throw then passes the first exception on to
      // the outer one.
      if (onException) Guarded("onException", [&] { onException(during + ": " + error.what()); });
      throw;
    } catch (...) {
      if (onException) Guarded("onException", [&] { onException(during); });
      throw;
    }
  });
}
