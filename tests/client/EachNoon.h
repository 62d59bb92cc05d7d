#pragma once

#include <utility>

#include "platform/core/Application.h"
#include "platform/core/Time.h"
#include "util/Clock.h"

// Days that begin at noon, whatever the clock on the wall says. The first is a Monday.
class EachNoon {
 public:
  EachNoon() {
    Clock::Replace([this] { return Clock::c_unixEpoch + Now() * Clock::c_ticksPerSecond; },
                   [](int64_t) { return int64_t{0}; });
  }
  ~EachNoon() { Clock::Replace({}); }
  EachNoon(const EachNoon&) = delete;
  EachNoon& operator=(const EachNoon&) = delete;

  void NextDay() { ++m_day; }
  void WindOn(int64_t seconds) { m_seconds += seconds; }
  // However long the test takes meanwhile, neighbours do nothing.
  void Hold() { m_held = Now(); }
  void GoOn() {
    const int64_t held = std::exchange(m_held, 0);
    m_seconds -= Now() - held;
  }

 private:
  int64_t Now() const {
    if (m_held) return m_held;
    constexpr int64_t c_begin = 1'767'614'400;  // the 5th of January 2026
    const bool isPlaying = Application::Current() != nullptr;
    return c_begin + m_day * 86400 + m_seconds + (isPlaying ? static_cast<int64_t>(Time::RealNow()) : 0);
  }

  int64_t m_day = 0, m_seconds = 0, m_held = 0;
};
