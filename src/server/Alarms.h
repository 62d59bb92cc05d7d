#pragma once

#include <cstdint>
#include <map>
#include <utility>

class Member;

// Which windows have something new for a player: what EALARM counts, each as a bit.
class Alarms {
 public:
  void Look(const Member& member);
  int32_t Bits() const { return m_bits; }
  // Those that were up already when more came, since this was last asked.
  int32_t TakeMore() { return std::exchange(m_more, 0); }

 private:
  int32_t m_bits = 0, m_more = 0;
  std::map<int, int64_t> m_last;  // what came, by alarm
};
