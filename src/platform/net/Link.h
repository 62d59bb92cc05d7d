#pragma once

#include <array>
#include <atomic>
#include <cstdint>
#include <memory>
#include <mutex>
#include <span>
#include <vector>

#include "platform/net/HexBytes.h"
#include "platform/net/Mailbox.h"
#include "platform/net/NetError.h"
#include "platform/net/NetLoop.h"
#include "platform/net/Rmi.h"

class Channel;

// One connection between a client and a server, as either of them sees it. It lives on the network thread, where it
// keeps itself alive and notices when the other side is gone; all that is worth telling goes into the mailbox.
class Link : public std::enable_shared_from_this<Link> {
 public:
  static constexpr size_t c_maxMessage = 16 << 20;
  // What a client may say to a server at once: as much as signing in needs, and more when the server knows him.
  static constexpr size_t c_maxOfStranger = 16 << 10, c_maxOfClient = 256 << 10;

  // A client's link has something to say first.
  Link(NetLoop& loop, std::unique_ptr<Channel> channel, std::shared_ptr<Mailbox> mailbox,
       std::vector<uint8_t> hello = {});
  ~Link();

  // From any thread.
  void Start();
  bool Send(eFrame frame, std::span<const uint8_t> bytes = {});  // false when the link is over
  void Close();                                                  // once all is sent
  void Abort();                                                  // at once, without a word
  void ReadOn();
  void Trust() { m_longest = c_maxOfClient; }  // the server knows this client

  bool CheckTime(NetLoop::Time now);  // false when the link is over

  // How many bytes may wait for the main thread. A client hears only its server, which may send him long lists.
  size_t Share() const { return IsClient() ? 4 * c_maxMessage : c_maxOfClient; }
  size_t LongestToSend() const { return IsClient() ? c_maxOfClient : c_maxMessage; }
  // Whether a client leaves so many answers lying that he gets no more of them.
  bool HasToRead();

  // The client's number, kept here by the server.
  HostId client = c_noHost;
  // What the other side has proved to have; the same over all links of one program.
  KeyPin peer;

 private:
  friend Mailbox;

  bool IsClient() const { return !m_hello.empty(); }
  bool IsClosing() const { return m_closeBy != NetLoop::Time::max(); }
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

  Unread m_unread;  // guarded by the mailbox

  eFrame m_awaited;  // Hello or Accept, then Message
  std::atomic<size_t> m_longest;
  bool m_isReading = false;
  NetLoop::Time m_started, m_heard, m_pinged, m_closeBy = NetLoop::Time::max();
  std::array<uint8_t, 16384> m_chunk;
  std::vector<uint8_t> m_arrived;
  std::vector<uint8_t> m_writing;

  std::mutex m_lock;  // for the rest
  std::vector<uint8_t> m_outgoing;
  bool m_isWriting = false;
  bool m_isOver = false;
};
