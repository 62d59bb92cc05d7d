#pragma once

#include <cstdint>
#include <deque>
#include <memory>
#include <mutex>
#include <vector>

#include "platform/net/NetError.h"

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

// What has come over one link, and nobody has looked at yet.
struct Unread {
  std::deque<Mail> mails;
  size_t bytes = 0;
  bool isFull = false;  // the link has stopped reading
};

// Keeps what arrives until the main thread looks. Each link has a share of its own, and its turn.
class Mailbox {
 public:
  bool Put(const std::shared_ptr<Link>& from, Mail mail);  // false when nobody will look again
  // Up to so many from each link, in its order: the first of everybody, then the second.
  std::vector<Mail> Take(size_t ofEach);
  // A link that gets a no is told to read on as soon as there is room.
  bool HasRoomFor(Link& link);
  void Shut();
  bool IsShut();

 private:
  std::mutex m_lock;
  std::vector<std::shared_ptr<Link>> m_senders;  // those with something unread
  bool m_isShut = false;
};
