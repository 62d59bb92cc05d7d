#pragma once

#include <memory>

// Something that takes a while: loading, a download, a page change. Routines wait for it with `co_await
// Done(operation)`.
class AsyncOperation {
 public:
  virtual ~AsyncOperation() = default;
  virtual bool IsDone() const { return m_isDone; }
  virtual float GetProgress() { return IsDone() ? 1.0f : m_progress; }

 protected:
  void SetProgress(float progress) { m_progress = progress; }
  void SetDone() { m_isDone = true; }

 private:
  float m_progress = 0;
  bool m_isDone = false;
};
