#pragma once

#include <functional>
#include <random>

// The server's dice. Battles have a source of their own, whose draws nobody else may disturb.
class Chance {
 public:
  // From 0 to below the limit.
  int Below(int limit) { return limit < 2 ? 0 : draw(limit); }

  // For tests.
  std::function<int(int limit)> draw = [this](int limit) {
    return std::uniform_int_distribution<int>(0, limit - 1)(m_source);
  };

 private:
  std::mt19937_64 m_source{std::random_device()()};
};
