#pragma once

#include <cmath>

// Curves and roundings.
class MathUtil {
 public:
  static constexpr float c_HalfPI = 1.5707964f;

  // Eases 0..1 along a quarter of a sine wave: fast first, then slowing down.
  static float ConvToSinRate(float t) { return std::sin(t * c_HalfPI); }

  // To a number of decimals. Halves go to the even neighbour: 2.5 becomes 2.
  static double RoundHalfEven(double value, int decimals = 0) {
    const double unit = std::pow(10.0, decimals);
    return std::nearbyint(value * unit) / unit;
  }
};
