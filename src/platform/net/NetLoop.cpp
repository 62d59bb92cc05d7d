/*
 * Runs posted work and checks the links' time, on a thread of its own or, by hand, inside RunReady
 * and Advance. The thread sleeps until there is work while no link is watched, and otherwise looks
 * at the clock about every 500 ms. At the end it goes on for up to a second while links remain;
 * the rest are aborted, and a last poll runs the handlers that are ready.
 */
#include "platform/net/NetLoop.h"

#include <asio/io_context.hpp>
#include <asio/post.hpp>
#include <future>
#include <utility>

#include "platform/net/Link.h"
#include "util/Log.h"

using namespace std::chrono_literals;

namespace {
constexpr auto c_lookAtClock = 500ms;
constexpr auto c_farewell = 1s;
}  // namespace

NetLoop::NetLoop(eDrive drive) : m_drive(drive), m_io(std::make_shared<asio::io_context>(1)) {
  if (drive == eDrive::OwnThread) m_thread = std::thread([this] { Run(); });
}

NetLoop::~NetLoop() {
  if (m_thread.joinable()) {
    Post([this] {
      // Set on the network thread, where Run reads it; stop then ends the round that is under way.
      m_endBy = Now() + c_farewell;
      m_io->stop();
    });
    m_thread.join();
  }
  for (const auto& link : std::exchange(m_links, {}))
    if (const auto alive = link.lock()) alive->Abort();
  // Links hold on to themselves as long as they wait for something.
  m_io->restart();
  m_io->poll();
}

void NetLoop::Post(std::function<void()> work) {
  asio::post(*m_io, std::move(work));
}

void NetLoop::PostAndWait(const std::function<void()>& work) {
  if (m_drive == eDrive::ByHand) return work();
  std::promise<void> done;
  // Not for use on the network thread, which would wait for itself.
  Post([&] {
    Guarded("the network thread", work);
    done.set_value();
  });
  done.get_future().wait();
}

NetLoop::Time NetLoop::Now() const {
  return m_drive == eDrive::ByHand ? m_handTime : std::chrono::steady_clock::now();
}

void NetLoop::Run() {
  const auto work = asio::make_work_guard(*m_io);
  while (m_endBy == Time::max() || (!m_links.empty() && Now() < m_endBy)) {
    m_io->restart();
    Guarded("the network thread", [this] {
      if (m_links.empty())
        m_io->run_one();
      else
        m_io->run_for(m_endBy == Time::max() ? c_lookAtClock : 1ms);
      CheckLinks();
    });
  }
}

void NetLoop::RunReady() {
  if (m_drive != eDrive::ByHand) return;
  m_io->restart();
  Guarded("the network", [this] { m_io->poll(); });
}

void NetLoop::Advance(std::chrono::milliseconds time) {
  // Ten seconds are one step: a link gets one check, not twenty. What is ready runs before it, and
  // what the check makes ready runs after.
  m_handTime += time;
  RunReady();
  CheckLinks();
  RunReady();
}

void NetLoop::CheckLinks() {
  // CheckTime must not call Watch, which would change m_links during the erase.
  std::erase_if(m_links, [now = Now()](const std::weak_ptr<Link>& watched) {
    const std::shared_ptr<Link> link = watched.lock();
    return !link || !link->CheckTime(now);
  });
}
