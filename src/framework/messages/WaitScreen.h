#pragma once

#include <optional>
#include <utility>

#include "framework/messages/NetIndicatorScreen.h"

// Shows that something is awaited, for as long as this lasts: a routine that is broken off takes it along, and a window
// that is closed.
class WaitScreen {
 public:
  explicit WaitScreen(int id) : m_id(id) { NetIndicatorScreen::Open(id); }
  ~WaitScreen() {
    if (m_id) NetIndicatorScreen::Close(*m_id);
  }
  WaitScreen(WaitScreen&& other) noexcept : m_id(std::exchange(other.m_id, {})) {}
  WaitScreen& operator=(WaitScreen&& other) noexcept {
    std::swap(m_id, other.m_id);
    return *this;
  }

 private:
  std::optional<int> m_id;
};
