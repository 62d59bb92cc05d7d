#pragma once

class Member;
struct MasterData_Summon;

// Lighting a lantern: who comes, and how likely.
class Summons {
 public:
  static int Draw(Member& member, const MasterData_Summon& summon, int chancePID);
};
