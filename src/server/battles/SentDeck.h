#pragma once

#include "net/records/Deck.h"
#include "net/records/Values.h"
#include "server/neighbours/Crew.h"

class Member;

// A deck that somebody has sent into a battle that begins later. It fights as it was then, whatever has become of its
// cards.
struct SentDeck {
  uint8_t index = 0;  // among his own
  std::vector<TDeckSlot> slots;
  TBattle_Deck cards;
  FIELDS(index, slots, cards)

  // Refuses one that may not fight at all, or not by these rules.
  static SentDeck Of(Member& member, uint8_t index, const Crew::Rules& rules, int ifUnfit);
};
