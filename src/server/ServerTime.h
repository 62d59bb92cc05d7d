#pragma once

#include <algorithm>

#include "util/Clock.h"

// The one clock of the server, in seconds since 1970. It follows the machine's, but never goes back while the server
// runs; tests wind it on.
class ServerTime {
 public:
  int64_t Now() const {
    const int64_t machine = (Clock::UtcNow() - Clock::c_unixEpoch) / Clock::c_ticksPerSecond;
    m_ahead = std::max(m_ahead, m_last - machine);  // when it has been put back, time goes on from here
    return m_last = machine + m_ahead;
  }
  // What has gone wrong by itself may go better then. Meanwhile the rest goes on.
  int64_t NextTry() const { return Now() + 60; }
  void WindOn(int64_t seconds) { m_ahead += seconds; }

 private:
  mutable int64_t m_ahead = 0;
  mutable int64_t m_last = 0;
};
