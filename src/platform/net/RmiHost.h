#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "platform/net/Link.h"
#include "platform/net/Rmi.h"
#include "platform/net/Transport.h"
#include "util/MessageBuffer.h"

// What a test can do to the messages that arrive here. One that is held back waits until the answer is another, while
// others pass it.
enum class eMailFault : uint8_t { None, Drop, Duplicate, CutShort, HoldBack };

// The part that clients and servers share: attached halves, the mailbox, and the delivery of messages to stubs.
class RmiHost : public RmiCore {
 public:
  // False when another attached stub already serves one of its ids.
  bool Attach(RmiStub& stub);
  void Attach(RmiProxy& proxy) { proxy.AttachTo(*this); }

  // Told about messages that no stub took, about exceptions from stubs and listeners, and with a warning about messages
  // that were cut short. The last two are in the log, too, and what comes next goes on as usual.
  std::function<void(HostId sender, uint16_t id)> onNoRmiProcessed;
  std::function<void(std::string_view text)> onException;
  std::function<void(std::string_view text)> onWarning;
  std::function<void(std::string_view text)> onInformation;

  void AfterRead(const MessageBuffer& message, std::string_view name) override;

  // For tests: asked for every message that has arrived.
  std::function<eMailFault(uint16_t id)> faultFor;

 protected:
  explicit RmiHost(Transport& transport) : m_transport(transport) {}
  ~RmiHost() override { LeaveMailbox(); }

  // Calls back for each mail, up to so many from each link, as long as nobody leaves the mailbox. Does nothing inside
  // itself.
  void PumpMails(size_t ofEach, const std::function<void(Mail& mail)>& take);
  // What still comes is for nobody, and links that aren't closing end.
  void LeaveMailbox();
  void Deliver(HostId sender, std::vector<uint8_t> bytes);
  static bool SendTo(Link& link, const MessageBuffer& message);

  Transport& m_transport;
  std::shared_ptr<Mailbox> m_mailbox = std::make_shared<Mailbox>();

 private:
  struct Message {
    HostId sender;
    std::vector<uint8_t> bytes;
  };
  void Offer(HostId sender, MessageBuffer buffer);
  void Shielded(const std::string& during, const std::function<void()>& action);

  std::vector<RmiStub*> m_stubs;
  std::vector<Message> m_heldBack;
  bool m_isPumping = false;
};
