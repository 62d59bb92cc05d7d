#include "util/MersenneTwister.h"

#include <algorithm>
#include <cmath>

int MersenneTwister::Next(int minValue, int maxValue) {
  const auto [low, high] = std::minmax(minValue, maxValue);
  const double value = std::floor(genrand_real1() * (high - low + 1) + low);
  // The highest of all outputs would land one past the end.
  return static_cast<int>(std::clamp<double>(value, low, high));
}
