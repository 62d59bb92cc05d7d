#pragma once

#include <cstdint>

class Member;

// Players try their decks against those of others: of their union as often as they like, of each friend once a day.
struct Testing {
  static bool HasServed(const Member& member, int64_t friendNo);  // today
};
