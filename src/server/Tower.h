#pragma once

class Member;
struct MasterData_TowerOfGod;

struct Tower {
  static const MasterData_TowerOfGod* FindFloor(int stagePID);  // null for all other stages
  static int TriesLeft(const Member& member);                   // today
};
