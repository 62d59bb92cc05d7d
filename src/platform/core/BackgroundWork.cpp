#include "platform/core/BackgroundWork.h"

#include <utility>

#include "util/Log.h"

BackgroundWork::~BackgroundWork() {
  {
    std::scoped_lock guard(m_lock);
    m_isEnding = true;
  }
  m_changed.notify_all();
  if (m_thread.joinable()) m_thread.join();
}

void BackgroundWork::Add(Step work, Step then) {
  {
    std::scoped_lock guard(m_lock);
    m_waiting.push_back({std::move(work), std::move(then)});
  }
  m_changed.notify_all();
  if (!m_thread.joinable()) m_thread = std::thread(&BackgroundWork::Run, this);
}

void BackgroundWork::Run() {
  std::unique_lock guard(m_lock);
  while (true) {
    m_changed.wait(guard, [&] { return m_isEnding || !m_waiting.empty(); });
    if (m_isEnding) return;
    Job job = std::move(m_waiting.front());
    m_waiting.pop_front();
    m_isWorking = true;
    guard.unlock();
    Guarded("background work", job.work);
    job.work = nullptr;
    guard.lock();
    m_isWorking = false;
    m_done.push_back(std::move(job));
    m_changed.notify_all();
  }
}

void BackgroundWork::BeginFrame() {
  std::deque<Job> done;
  {
    std::unique_lock guard(m_lock);
    if (m_isPatient) m_changed.wait(guard, [&] { return m_waiting.empty() && !m_isWorking; });
    done.swap(m_done);
  }
  for (const Job& job : done) Guarded("the end of background work", job.then);
}
