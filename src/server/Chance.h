#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <random>
#include <span>

#include "util/RandomBytes.h"

// The server's dice. What they have shown doesn't tell what comes next, or somebody would ask until he knew when to
// light a lantern. Battles have a source of their own, whose draws nobody else may disturb.
class Chance {
 public:
  // From 0 to below the limit.
  int Below(int limit) { return limit < 2 ? 0 : draw(limit); }

  // For tests.
  std::function<int(int limit)> draw = [this](int limit) {
    return std::uniform_int_distribution<int>(0, limit - 1)(m_source);
  };

 private:
  // Many numbers at a time cost little more than one.
  class Source {
   public:
    using result_type = uint32_t;
    static constexpr result_type min() { return 0; }
    static constexpr result_type max() { return ~result_type{}; }
    result_type operator()() {
      if (m_left == 0) {
        FillWithRandom({reinterpret_cast<unsigned char*>(m_numbers.data()), sizeof(m_numbers)});
        m_left = m_numbers.size();
      }
      return m_numbers[--m_left];
    }

   private:
    std::array<result_type, 64> m_numbers;
    size_t m_left = 0;
  };
  Source m_source;
};
