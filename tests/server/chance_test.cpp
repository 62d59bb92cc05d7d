#include "server/Chance.h"

#include <gtest/gtest.h>

#include <bitset>

// Many generators make each bit out of earlier ones. Whoever has seen as many bits as the shortest such rule is long,
// twice, knows all that follow: of std::mt19937 it is 19,937. Without any rule it is half of all bits.
TEST(Chance, WhatTheDiceHaveShownDoesntTellWhatComesNext) {
  constexpr size_t c_seen = 42'000;
  std::bitset<c_seen> seen, rule(1), former(1);
  size_t length = 0, since = 1;
  Chance chance;
  for (size_t i = 0; i < c_seen; ++i, ++since) {
    seen = seen << 1 | std::bitset<c_seen>(static_cast<unsigned>(chance.Below(2)));
    if ((rule & seen).count() % 2 == 0) continue;  // it has foretold this one
    const auto before = rule;
    rule ^= former << since;
    if (2 * length > i) continue;
    length = i + 1 - length;
    former = before;
    since = 0;
  }
  EXPECT_NEAR(length, c_seen / 2, 50);
}
