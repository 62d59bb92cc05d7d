#pragma once

#include "net/records/Shop.h"

class Member;

// What a player may do only so often in a day, a week or a month. The numbers are stored: new ones go to the end.
enum class eAllowance : uint8_t {
  Offer,
  Summon,
  Dungeon,
  Tower,
  Quest,
  Mission,
  MissionSheet,
  EventStep,
  FriendTest,
  Visitor,
  CertainCard,
  Invitation,
  Tournament,
  FriendRequest,
  UnionRequest,
  Opponent,
  UnionRefusal
};

struct Allowance {
  eAllowance what;
  int64_t subject;  // which offer, summon, dungeon or player
  ESHOP_UPDATE_CYCLE cycle = ENONE_UPDATE;
  int untilDay = 0;  // for what ends by itself, in place of a cycle

  int Used(const Member& member) const;
  void Use(Member& member, int count = 1) const;
  int64_t RemainTime(const Member& member) const;  // until all of it is there again
};
