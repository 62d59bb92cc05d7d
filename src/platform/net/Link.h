#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <mutex>
#include <span>
#include <vector>

#include "platform/net/NetError.h"
#include "platform/net/NetLoop.h"
#include "platform/net/Rmi.h"

class Channel;
class Link;

// What travels is cut into frames: the length of the rest (32 bits), what it is (one byte), the rest.
enum class eFrame : uint8_t {
  Hello = 1,  // from the client: which protocol it speaks
  Accept,     // from the server: the client's number
  Refuse,     // from the server: an eNetError
  Message,
  Ping,
  Pong,
  Bye,           // nothing follows
  MemberJoined,  // from the server: the number of another client
  MemberLeft
};

// Something from the network for the main thread. A Bye is the last thing that comes from a link; the error tells why.
struct Mail {
  std::shared_ptr<Link> from;
  eFrame frame;
  std::vector<uint8_t> bytes;
  NetError error;
};

// Keeps what arrives, in order, until the main thread looks.
class Mailbox {
 public:
  bool Put(Mail mail);  // false when too much lies here already, or nobody will look again
  std::vector<Mail> TakeAll();
  void Shut();
  bool IsShut();

 private:
  std::mutex m_lock;
  std::vector<Mail> m_mails;
  size_t m_bytes = 0;
  bool m_isShut = false;
};

// One connection between a client and a server, as either of them sees it. It lives on the network thread, where it
// keeps itself alive and notices when the other side is gone; all that is worth telling goes into the mailbox.
class Link : public std::enable_shared_from_this<Link> {
 public:
  static constexpr size_t c_maxMessage = 16 << 20;

  // A client's link has something to say first.
  Link(NetLoop& loop, std::unique_ptr<Channel> channel, std::shared_ptr<Mailbox> mailbox,
       std::vector<uint8_t> hello = {});
  ~Link();

  // From any thread.
  void Start();
  bool Send(eFrame frame, std::span<const uint8_t> bytes = {});  // false when the link is over
  void Close();                                                  // once all is sent
  void Abort();                                                  // at once, without a word

  bool CheckTime(NetLoop::Time now);  // false when the link is over

  // The client's number, kept here by the server.
  HostId client = c_noHost;

 private:
  void Open();
  void Read();
  bool TakeFrames();
  bool IsExpected(eFrame frame) const;
  NetError Receive(eFrame frame, std::span<const uint8_t> bytes);
  void Write();
  void End(NetError error);

  NetLoop& m_loop;
  const std::unique_ptr<Channel> m_channel;
  const std::shared_ptr<Mailbox> m_mailbox;
  const std::vector<uint8_t> m_hello;

  eFrame m_awaited;  // Hello or Accept, then Message
  NetLoop::Time m_started, m_heard, m_pinged, m_closeBy = NetLoop::Time::max();
  std::array<uint8_t, 16384> m_chunk;
  std::vector<uint8_t> m_arrived;
  std::vector<uint8_t> m_writing;

  std::mutex m_lock;  // for the rest
  std::vector<uint8_t> m_outgoing;
  bool m_isWriting = false;
  bool m_isOver = false;
};
