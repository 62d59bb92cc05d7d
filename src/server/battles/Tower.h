/*
 * Tells other battle code how many tower tries a player has left.
 */
#pragma once

class Member;

struct Tower {
  static int TriesLeft(const Member& member);  // today
};
