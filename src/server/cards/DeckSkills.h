#pragma once

#include "server/Member.h"

// Players learn deck skills by fighting, and a deck's own skill gets better each time.
class DeckSkills {
 public:
  // The rows of Deck_Skill_Exp_Table.
  enum class eBattle { Stage = 1, Arena, Tournament };

  // Tells the player what has changed, before the reply to what he asked. A result is an EGAME_RESULT. Answers what
  // the deck's own skill has learnt.
  static int AfterBattle(Member& member, eBattle kind, int result, int deck);
  // What he can by now and couldn't before.
  static std::vector<TDeckSkill> LearnNew(Member& member);
};
