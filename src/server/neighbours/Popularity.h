#pragma once

#include "net/records/Values.h"

class Member;

// Which cards and decks are played most, by the last battles in the arena.
struct Popularity {
  static void Note(const Member& member, const TArenaInfo& deck, bool isWon);
};
