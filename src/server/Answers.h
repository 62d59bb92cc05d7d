#pragma once

#include "net/protocol/GameRecords.h"

struct Visitor;
class Member;

// Which requests the server answers, and in which file. Each has a function
//
//   void Answer(Member& member, const Req_Deck_Buy& request, Rpy_Deck_Buy& reply)
//
// whose reply says yes already; what can't be done is refused (Visitor.h). All other requests get result 0.

// clang-format off
// At the door: before the player has signed in.
#define ANSWERS_AT_THE_DOOR(ANSWER) \
  /* SignIn.cpp */ \
  ANSWER(Login_Check) \
  ANSWER(Member_Check) \
  ANSWER(UserCreate)

#define ANSWERS(ANSWER) \
  /* SignIn.cpp */ \
  ANSWER(Login) \
  ANSWER(Country_Pick) \
  ANSWER(Card_Pick) \
  /* Cards.cpp */ \
  ANSWER(CardBook_List) \
  ANSWER(Card_List) \
  ANSWER(CardStack_List) \
  ANSWER(Card_Lock) \
  ANSWER(Card_LevelSet) \
  ANSWER(CardBook_Read) \
  ANSWER(Card_Pack_Collect_Complete) \
  /* Growth.cpp */ \
  ANSWER(Card_Enhance) \
  ANSWER(Card_LimitBreak) \
  ANSWER(Card_Evolution) \
  /* Decks.cpp */ \
  ANSWER(DeckList) \
  ANSWER(DeckSet) \
  ANSWER(DeckSelect) \
  ANSWER(Deck_Lock) \
  ANSWER(Deck_Buy) \
  /* DeckSkills.cpp */ \
  ANSWER(DeckSkill_List) \
  /* Items.cpp */ \
  ANSWER(Item_List) \
  ANSWER(Item_Use)

// Lists of what this server doesn't have yet: empty, and good.
#define EMPTY_LISTS(ANSWER) \
  ANSWER(Popup_Notice)
// clang-format on

#define DECLARE_ANSWER(name) void Answer(Visitor& visitor, const Req_##name& request, Rpy_##name& reply);
ANSWERS_AT_THE_DOOR(DECLARE_ANSWER)
#undef DECLARE_ANSWER
#define DECLARE_ANSWER(name) void Answer(Member& member, const Req_##name& request, Rpy_##name& reply);
ANSWERS(DECLARE_ANSWER)
#undef DECLARE_ANSWER
#define DECLARE_ANSWER(name) \
  inline void Answer(Member&, const Req_##name&, Rpy_##name&) {}
EMPTY_LISTS(DECLARE_ANSWER)
#undef DECLARE_ANSWER
