#pragma once

#include "framework/messages/NetIndicatorScreen.h"

// Shows that something is awaited, for as long as this lasts: a routine that is broken off takes it along.
class WaitScreen {
 public:
  explicit WaitScreen(int id) : m_id(id) { NetIndicatorScreen::Open(id); }
  ~WaitScreen() { NetIndicatorScreen::Close(m_id); }
  WaitScreen(const WaitScreen&) = delete;
  WaitScreen& operator=(const WaitScreen&) = delete;

 private:
  const int m_id;
};
