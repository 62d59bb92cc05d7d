#pragma once

#include <cstdint>

class Member;

// The lessons that a new player is led through, one after the other.
class Tutorial {
 public:
  // The last one that he has finished. Whoever has an account is through with those that made it.
  static uint8_t LastDone(const Member& member);
  // Who was further on before a lesson was written finds in his mail what it gives.
  static void SendMissedGifts(Member& member);
};
