#pragma once

#include <cstddef>
#include <random>

// Any place in a list that isn't empty, for what is only looked at: tips, pictures, greetings. Battles have a source of
// their own, RandomUtil.
inline size_t PickIndex(size_t count) {
  static thread_local std::minstd_rand s_engine{std::random_device()()};
  return std::uniform_int_distribution<size_t>(0, count - 1)(s_engine);
}
