#pragma once

#include <memory>
#include <string>
#include <utility>

#include "framework/windows/WinBase.h"
#include "platform/core/AsyncOperation.h"

// A window of this page, by the path of its template: loading, made, or impossible to make. Who waits for it waits
// until it isn't loading any more.
class WinLoadInfo final : public AsyncOperation {
 public:
  explicit WinLoadInfo(std::string path) : m_path(std::move(path)) {}

  const std::string& path() const { return m_path; }
  WinBase* win() const { return m_win.Get(); }
  float GetProgress() override { return m_load ? m_load->GetProgress() : AsyncOperation::GetProgress(); }

  // As when its page is shown again: at once, or when it has loaded.
  void OpenOnRestorePage(const WinOpenArgs& args) {
    if (m_win) return m_win->Open(args, true);
    m_reqOpen = true;
    m_openArgs = args;
  }

  void SetLoad(std::shared_ptr<AsyncOperation> load) {
    if (!IsDone()) m_load = std::move(load);
  }
  void SetLoaded(WinBase* made) {
    m_win = made;
    m_load = nullptr;
    SetDone();
    const WinOpenArgs args = std::exchange(m_openArgs, nullptr);
    if (std::exchange(m_reqOpen, false) && made) made->Open(args, true);
  }
  // Its page has gone.
  void Release() {
    m_reqOpen = false;
    SetLoaded(nullptr);
  }

 private:
  std::string m_path;
  Ref<WinBase> m_win;
  std::shared_ptr<AsyncOperation> m_load;
  bool m_reqOpen = false;
  WinOpenArgs m_openArgs;
};
