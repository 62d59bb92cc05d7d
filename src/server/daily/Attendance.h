#pragma once

class Member;

// The gifts for those who come each day, on five tracks: first those of a new player's week, then the daily ones with a
// second row for all days together, and the same two again for those who have bought a pass.
struct Attendance {
  // He has taken today's, or at least looked at them.
  static bool HasComeToday(const Member& member);
};
