#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>

// Takes on what would hold up a frame, such as reading and decoding files, one piece after the other.
class BackgroundWork {
 public:
  using Step = std::function<void()>;

  BackgroundWork() = default;
  ~BackgroundWork();  // what hasn't begun is dropped
  BackgroundWork(const BackgroundWork&) = delete;
  BackgroundWork& operator=(const BackgroundWork&) = delete;

  // `work` runs beside the game; `then` on the main thread at the start of a later frame, in the order of adding, also
  // when the work threw.
  void Add(Step work, Step then);
  void BeginFrame();

  // Each frame waits until everything is done, so that a test runs the same way every time.
  void SetPatient(bool isPatient) { m_isPatient = isPatient; }

 private:
  struct Job {
    Step work, then;
  };
  void Run();

  std::mutex m_lock;
  std::condition_variable m_changed;
  std::deque<Job> m_waiting, m_done;
  std::thread m_thread;  // from the first job on
  bool m_isWorking = false;
  bool m_isEnding = false;
  bool m_isPatient = false;
};
