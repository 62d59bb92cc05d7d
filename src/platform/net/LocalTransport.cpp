/*
 * Joins two ends of a link inside one process. Open on a channel from MakeChannel looks up the
 * port and hands the listener a second channel on the same two pipes, with the directions swapped.
 * What one end writes waits in a pipe until the other reads. Callbacks are posted to the loop, so
 * none runs inside the call that it belongs to. The pipes have no lock: channels belong on the
 * loop's thread.
 */
#include "platform/net/LocalTransport.h"

#include <algorithm>
#include <mutex>
#include <utility>
#include <vector>

struct LocalTransport::Ports {
  std::mutex lock;
  std::map<uint16_t, OnChannel> listeners;
};

namespace {
// One direction: what is written at one end waits here for the reader at the other.
struct Pipe {
  std::vector<uint8_t> bytes;
  size_t taken = 0;
  bool isClosed = false;
  std::span<uint8_t> into;
  std::function<void(size_t)> reader;

  void Deliver(NetLoop& loop) {
    // With nothing to read and the pipe still open, the reader stays waiting. After Close, what is
    // left is handed out first; a size of 0 then tells the end.
    if (!reader || (taken == bytes.size() && !isClosed)) return;
    const size_t size = std::min(bytes.size() - taken, into.size());
    std::copy_n(bytes.begin() + static_cast<ptrdiff_t>(taken), size, into.begin());
    // Ten bytes read four at a time come as 4, 4 and 2; then taken equals the size and the pipe
    // starts afresh.
    taken += size;
    if (taken == bytes.size()) bytes.clear(), taken = 0;
    // Emptying reader makes it one call per Read: a Write that comes before the posted call must
    // not deliver into the same buffer again.
    loop.Post([reader = std::exchange(reader, {}), size] { reader(size); });
  }
};

class LocalChannel final : public Channel {
 public:
  using Connect = std::function<bool(std::unique_ptr<Channel> otherEnd)>;
  LocalChannel(NetLoop& loop, Connect connect, const KeyPin& key)
      : m_loop(loop), m_connect(std::move(connect)), m_key(key) {}
  LocalChannel(NetLoop& loop, std::shared_ptr<Pipe> in, std::shared_ptr<Pipe> out, const KeyPin& peer)
      : m_loop(loop), m_peer(peer), m_in(std::move(in)), m_out(std::move(out)) {}

  void Open(std::function<void(const NetError&)> done) override {
    NetError error;
    // In and out trade places for the other end. An accepted channel has no m_connect, so its Open
    // just succeeds.
    if (m_connect && !m_connect(std::make_unique<LocalChannel>(m_loop, m_out, m_in, m_key)))
      error = {eNetError::Refused, "nobody listens there"};
    m_loop.Post([done = std::move(done), error] { done(error); });
  }
  void Read(std::span<uint8_t> into, std::function<void(size_t)> done) override {
    m_in->into = into;
    m_in->reader = std::move(done);
    m_in->Deliver(m_loop);
  }
  void Write(std::span<const uint8_t> bytes, std::function<void(bool)> done) override {
    if (!m_out->isClosed) m_out->bytes.insert(m_out->bytes.end(), bytes.begin(), bytes.end());
    m_out->Deliver(m_loop);
    m_loop.Post([done = std::move(done), isWritten = !m_out->isClosed] { done(isWritten); });
  }
  void Close() override {
    for (const auto& pipe : {m_in, m_out}) {
      pipe->isClosed = true;
      pipe->Deliver(m_loop);
    }
  }
  KeyPin Peer() override { return m_peer; }

 private:
  NetLoop& m_loop;
  const Connect m_connect;
  const KeyPin m_key, m_peer;
  const std::shared_ptr<Pipe> m_in = std::make_shared<Pipe>();
  const std::shared_ptr<Pipe> m_out = std::make_shared<Pipe>();
};
}  // namespace

LocalTransport::LocalTransport(NetLoop::eDrive drive) : m_ports(std::make_shared<Ports>()), m_loop(drive) {}

std::unique_ptr<Channel> LocalTransport::MakeChannel(const std::string&, uint16_t port) {
  const auto connect = [ports = m_ports, port](std::unique_ptr<Channel> otherEnd) {
    std::scoped_lock guard(ports->lock);
    const auto listener = ports->listeners.find(port);
    if (listener == ports->listeners.end()) return false;
    // The handler runs under the lock, which isn't recursive: it must not call Listen or destroy a
    // listener of this transport. In return, a listener that is gone gets no more calls.
    listener->second(std::move(otherEnd));
    return true;
  };
  return std::make_unique<LocalChannel>(m_loop, connect, key);
}

std::unique_ptr<Listener> LocalTransport::Listen(uint16_t port, OnChannel onChannel) {
  class LocalListener final : public Listener {
   public:
    LocalListener(std::shared_ptr<Ports> ports, uint16_t port) : m_ports(std::move(ports)), m_port(port) {}
    ~LocalListener() override {
      std::scoped_lock guard(m_ports->lock);
      m_ports->listeners.erase(m_port);
    }
    uint16_t Port() const override { return m_port; }

   private:
    const std::shared_ptr<Ports> m_ports;
    const uint16_t m_port;
  };

  std::scoped_lock guard(m_ports->lock);
  auto& listeners = m_ports->listeners;
  if (port == 0)
    for (port = 49152; listeners.contains(port);) ++port;
  if (!listeners.emplace(port, std::move(onChannel)).second) return nullptr;
  return std::make_unique<LocalListener>(m_ports, port);
}
