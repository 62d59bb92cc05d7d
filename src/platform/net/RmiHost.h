#pragma once

#include <functional>
#include <vector>

#include "framework/util/MessageBuffer.h"
#include "platform/net/Link.h"
#include "platform/net/Rmi.h"
#include "platform/net/Transport.h"

// What a test can do to the messages that arrive here.
enum class eMailFault : uint8_t { None, Drop, Duplicate, CutShort };

// The part that clients and servers share: attached halves, the mailbox, and the delivery of messages to stubs.
class RmiHost : public RmiCore {
 public:
  // False when another attached stub already serves one of its ids.
  bool Attach(RmiStub& stub);
  void Attach(RmiProxy& proxy) { proxy.AttachTo(*this); }

  // Told about messages that no stub took, and about exceptions while one was handled; the next one goes on as usual.
  std::function<void(HostId sender, uint16_t id)> onNoRmiProcessed;
  std::function<void(std::string_view text)> onException;
  std::function<void(std::string_view text)> onWarning;
  std::function<void(std::string_view text)> onInformation;

  // For tests: asked for every message that has arrived.
  std::function<eMailFault(uint16_t id)> faultFor;

 protected:
  explicit RmiHost(Transport& transport) : m_transport(transport) {}
  ~RmiHost() override { m_mailbox->Shut(); }

  void Deliver(HostId sender, std::vector<uint8_t> bytes);
  static bool SendTo(Link& link, const MessageBuffer& message);
  void Tell(const std::function<void(std::string_view)>& listener, std::string_view text) const {
    if (listener) listener(text);
  }

  Transport& m_transport;
  std::shared_ptr<Mailbox> m_mailbox = std::make_shared<Mailbox>();

 private:
  void Offer(HostId sender, MessageBuffer buffer);

  std::vector<RmiStub*> m_stubs;
};
