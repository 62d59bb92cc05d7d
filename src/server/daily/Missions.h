#pragma once

class Member;

// Panels of sheets with missions. A sheet opens when the one before it is done.
struct Missions {
  static bool HasReward(const Member& member);  // one that waits for him
};
