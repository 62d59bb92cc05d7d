#pragma once

#include <cstdint>
#include <random>

// Something that random numbers can be drawn from.
class RandomSource {
 public:
  virtual ~RandomSource() = default;
  // One draw: a value between the two bounds, both included, in whatever order they come.
  virtual int Next(int minValue, int maxValue) = 0;
};

// The dice of a battle. The servers throw the same ones, so the arithmetic is fixed to the last bit.
class MersenneTwister final : public RandomSource {
 public:
  explicit MersenneTwister(int seed) : m_engine(static_cast<uint32_t>(seed)) {}

  void init_genrand(uint32_t seed) { m_engine.seed(seed); }
  uint32_t genrand_int32() { return static_cast<uint32_t>(m_engine()); }
  // From 0 to 1, both included.
  double genrand_real1() { return genrand_int32() * (1.0 / 4294967295.0); }

  int Next(int minValue, int maxValue) override;
  int Next(int maxValue) { return Next(0, maxValue); }

 private:
  // std::mt19937, which takes twice the room here.
  std::mersenne_twister_engine<uint32_t, 32, 624, 397, 31, 0x9908b0df, 11, 0xffffffff, 7, 0x9d2c5680, 15, 0xefc60000,
                               18, 1812433253>
      m_engine;
};
