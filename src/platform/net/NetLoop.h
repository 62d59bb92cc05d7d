#pragma once

#include <chrono>
#include <functional>
#include <memory>
#include <thread>
#include <vector>

namespace asio {
class io_context;
}
class Link;

// The network thread: all links read, write and watch the clock on this one, so they live on while the game is busy.
// Driven by hand there is no thread; pumping a client or server does what is ready, and the clock stands until a test
// moves it.
class NetLoop {
 public:
  enum class eDrive { OwnThread, ByHand };
  using Time = std::chrono::steady_clock::time_point;

  explicit NetLoop(eDrive drive);
  // Gives links that are closing a moment to send what is left.
  ~NetLoop();

  void Post(std::function<void()> work);
  // For the main thread: done when it returns.
  void PostAndWait(const std::function<void()>& work);
  asio::io_context& Io() { return *m_io; }
  // For threads that may outlast the loop. Whatever waits in here must not hold on to it.
  const std::shared_ptr<asio::io_context>& SharedIo() const { return m_io; }

  Time Now() const;
  void RunReady();
  void Advance(std::chrono::milliseconds time);

  // On the network thread: from now on the link is told the time, twice a second.
  void Watch(const std::shared_ptr<Link>& link) { m_links.push_back(link); }

 private:
  void Run();
  void CheckLinks();

  const eDrive m_drive;
  std::shared_ptr<asio::io_context> m_io;
  std::vector<std::weak_ptr<Link>> m_links;
  Time m_handTime;
  Time m_endBy = Time::max();
  std::thread m_thread;
};
