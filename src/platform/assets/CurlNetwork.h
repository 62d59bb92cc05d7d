#pragma once

#include <memory>
#include <mutex>
#include <thread>
#include <vector>

#include "platform/assets/WebTransfer.h"

// The web itself. All transfers run side by side on one thread, which starts with the first.
class CurlNetwork final : public WebNetwork {
 public:
  static CurlNetwork& Instance();
  ~CurlNetwork() override;

  void Start(std::shared_ptr<WebTransfer> transfer) override;
  void Wake() override;

 private:
  class Handle;

  CurlNetwork();
  void Run();
  void EndFinished();

  void* m_multi;
  std::vector<std::unique_ptr<Handle>> m_running;  // the thread's own

  std::mutex m_lock;
  std::vector<std::shared_ptr<WebTransfer>> m_new;
  bool m_isEnding = false;
  std::thread m_thread;
};
