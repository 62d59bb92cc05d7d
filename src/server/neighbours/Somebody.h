#pragma once

#include "net/records/Friend.h"

class Member;

// What everybody may know of a player, whether he has an account or is a neighbour.
struct Somebody {
  int64_t no = 0;  // 0 when nobody has the number that was asked for
  std::string name;
  uint8_t country = 0;
  int32_t shipExp = 0, battlePoint = 0, warPoint = 0;
  uint8_t warGrade = 0;
  int32_t wins = 0, draws = 0, losses = 0;  // in the arena
  int64_t lastLogin = 0;
  bool isHere = false;

  static Somebody Find(const Member& asker, int64_t no);

  int ShipLevel() const;
  int BattleLevel() const;
};
