/*
 * Turns the system's clocks and time zone into 100 ns ticks. Each reader first looks for a
 * function set by Replace and otherwise asks the device. Those functions are shared state, and
 * each Replace overwrites all three.
 */
#include "util/Clock.h"

#include <chrono>
#include <ctime>

namespace {
std::function<int64_t()> s_utcNow, s_uptime;
std::function<int64_t(int64_t)> s_localOffset;

int64_t LocalOffset(int64_t utc) {
  if (s_localOffset) return s_localOffset(utc);
  const std::time_t seconds = (utc - Clock::c_unixEpoch) / Clock::c_ticksPerSecond;
  std::tm local{};
  localtime_r(&seconds, &local);
  return local.tm_gmtoff * Clock::c_ticksPerSecond;
}
}  // namespace

int64_t Clock::UtcNow() {
  using Ticks = std::chrono::duration<int64_t, std::ratio<1, c_ticksPerSecond>>;
  if (s_utcNow) return s_utcNow();
  return c_unixEpoch + std::chrono::duration_cast<Ticks>(std::chrono::system_clock::now().time_since_epoch()).count();
}

int64_t Clock::ToLocal(int64_t utc) {
  return utc + LocalOffset(utc);
}

int64_t Clock::ToUtc(int64_t local) {
  // The offset belongs to a UTC time, so the first lookup only gives a guess. If +1 becomes +2 at
  // 01:00 UTC, local 01:30 first gets +2 and the guess 23:30, then +1 and the result 00:30.
  const int64_t guess = local - LocalOffset(local);
  return local - LocalOffset(guess);
}

int32_t Clock::TickCount() {
  using namespace std::chrono;
  const int64_t now = s_utcNow ? s_utcNow() / (c_ticksPerSecond / 1000)
                               : duration_cast<milliseconds>(steady_clock::now().time_since_epoch()).count();
  return static_cast<int32_t>(now);
}

int64_t Clock::Uptime() {
  if (s_uptime || s_utcNow) return s_uptime ? s_uptime() : s_utcNow();
  std::timespec time{};
  clock_gettime(CLOCK_BOOTTIME, &time);
  return time.tv_sec * c_ticksPerSecond + time.tv_nsec * c_ticksPerSecond / 1'000'000'000;
}

void Clock::Replace(std::function<int64_t()> utcNow, std::function<int64_t(int64_t)> localOffset,
                    std::function<int64_t()> uptime) {
  s_utcNow = std::move(utcNow);
  s_localOffset = std::move(localOffset);
  s_uptime = std::move(uptime);
}
