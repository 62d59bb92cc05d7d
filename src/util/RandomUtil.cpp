/*
 * Draws numbers for the calling thread from its own Sequence: a given source comes first, then the
 * seeded twister, and with neither GetValue returns 0. GetIndex and IsRandomOK draw through
 * GetValue, so their draws enter the tally too. A new seed restarts the tally.
 */
#include "util/RandomUtil.h"

#include <optional>
#include <string>

#include "util/Clock.h"

namespace {
struct Sequence {
  std::optional<MersenneTwister> seeded;
  RandomSource* given = nullptr;
  IDebug* log = nullptr;
  RandomTally tally;

  RandomSource* Source() { return given ? given : seeded ? &*seeded : nullptr; }
};

thread_local Sequence s_random;

void Count(RandomTally& tally, int value, int maxVal) {
  constexpr uint64_t c_prime = 0x100000001b3;
  ++tally.draws;
  // Multiplying after each step makes the order of the draws matter.
  tally.checksum = (tally.checksum ^ static_cast<uint32_t>(value)) * c_prime;
  tally.checksum = (tally.checksum ^ static_cast<uint32_t>(maxVal)) * c_prime;
}

void Trace(const char* what, int value, int maxVal) {
  if (s_random.log) s_random.log->Log(what + std::to_string(value) + " / " + std::to_string(maxVal));
}
}  // namespace

int RandomUtil::PickRandomSeed() {
  return Clock::TickCount();
}

void RandomUtil::SetSeed(int seed) {
  s_random.seeded.emplace(seed);
  s_random.tally = {};
}

void RandomUtil::SetDebugLog(IDebug* log) {
  s_random.log = log;
}

// A given source and the tally stay as they are.
void RandomUtil::Release() {
  s_random.seeded.reset();
  s_random.log = nullptr;
}

int RandomUtil::GetValue(int maxVal) {
  int value = 0;
  if (RandomSource* source = s_random.Source()) {
    value = source->Next(0, maxVal);
    Count(s_random.tally, value, maxVal);
  }
  Trace("@RandomValue: ", value, maxVal);
  return value;
}

int RandomUtil::GetIndex(int cnt) {
  const int last = cnt - 1;
  // Five entries draw from 0 to 4. An empty list also gives 0, so callers have to check for that.
  const int index = last < 1 ? 0 : GetValue(last);
  Trace(".. @RandomIndex: ", index, last);
  return index;
}

bool RandomUtil::IsRandomOK(int ckVal, int maxVal) {
  if (ckVal < 0) return false;
  // 250 out of 1000 comes true on 0 to 249.
  return ckVal >= maxVal || GetValue(maxVal) < ckVal;
}

const RandomTally& RandomUtil::Tally() {
  return s_random.tally;
}

void RandomUtil::SetSource(RandomSource* source) {
  s_random.given = source;
}
