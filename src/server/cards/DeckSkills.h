#pragma once

#include "net/records/Battle.h"
#include "server/Member.h"

// Players learn deck skills by fighting, and a deck's own skill gets better each time.
class DeckSkills {
 public:
  // Every battle ends here, wherever it was fought. Tells the player what has changed, before the reply to what he
  // asked. A result is an EGAME_RESULT. Answers what the deck's own skill has learnt.
  static int AfterBattle(Member& member, EGAME_MAP_TYPE where, int result, int deck);
  // What he can by now and couldn't before.
  static std::vector<TDeckSkill> LearnNew(Member& member);
};
