#pragma once

#include <cstdint>

#include "util/IDebug.h"
#include "util/MersenneTwister.h"

// How often was drawn, and a checksum over every draw and its range. Two battles that agree in both went the same way.
struct RandomTally {
  uint32_t draws = 0;
  uint64_t checksum = 0;
  friend bool operator==(const RandomTally&, const RandomTally&) = default;
};

// All chance of a battle comes from here. Each thread has a sequence of its own, so battles can run side by side.
class RandomUtil {
 public:
  // Milliseconds since the device started; draws nothing.
  static int PickRandomSeed();
  static void SetSeed(int seed);
  static void SetDebugLog(IDebug* log);
  static void Release();

  // From 0 to maxVal, both included: a roll out of 1000 has 1001 outcomes. 0 without a seed.
  static int GetValue(int maxVal);
  // An index into a list of that length; a list of one or none needs no draw.
  static int GetIndex(int cnt);
  // Whether a chance of ckVal out of maxVal comes true. What is certain either way needs no draw.
  static bool IsRandomOK(int ckVal, int maxVal);
  // The same test on a value that was drawn before.
  static bool IsOK(int ckVal, int randVal, int maxVal) { return ckVal >= maxVal || (ckVal >= 0 && randVal < ckVal); }

  // Counted since the last seed; stays readable after Release.
  static const RandomTally& Tally();

  // Until it is taken back with null, this thread draws from here instead, whatever is seeded or released meanwhile.
  static void SetSource(RandomSource* source);
};
