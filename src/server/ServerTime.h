#pragma once

#include "util/Clock.h"

// The one clock of the server, in seconds since 1970. It shows what the machine's did at the start, and goes on from
// there: whoever sets that one meanwhile changes nothing here.
class ServerTime {
 public:
  int64_t Now() const { return (m_start + Clock::Uptime()) / Clock::c_ticksPerSecond + m_ahead; }
  // What has gone wrong by itself may go better then. Meanwhile the rest goes on.
  int64_t NextTry() const { return Now() + 60; }
  void WindOn(int64_t seconds) { m_ahead += seconds; }

 private:
  const int64_t m_start = Clock::UtcNow() - Clock::c_unixEpoch - Clock::Uptime();
  int64_t m_ahead = 0;
};
