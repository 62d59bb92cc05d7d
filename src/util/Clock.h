#pragma once

#include <cstdint>
#include <functional>

// The device's wall clock. Dates are 100 ns ticks since the start of year 1.
class Clock {
 public:
  static constexpr int64_t c_ticksPerSecond = 10'000'000;
  static constexpr int64_t c_unixEpoch = 621'355'968'000'000'000;  // 1970-01-01 in ticks

  static int64_t UtcNow();
  static int64_t LocalNow() { return ToLocal(UtcNow()); }
  static int64_t ToLocal(int64_t utc);
  static int64_t ToUtc(int64_t local);
  // Milliseconds since some start, for seeds and time-outs; wraps around.
  static int32_t TickCount();
  // Ticks since some start. Nobody can set it, and it goes on while the machine sleeps.
  static int64_t Uptime();

  // For tests: a fixed or hand-driven clock and time zone; empty functions bring the device's back. Unless the test
  // says otherwise, the machine has been running since the start of year 1.
  static void Replace(std::function<int64_t()> utcNow, std::function<int64_t(int64_t utc)> localOffset = {},
                      std::function<int64_t()> uptime = {});
};
