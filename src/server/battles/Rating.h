#pragma once

#include "net/records/Values.h"
#include "server/Chance.h"

class Member;

// How good a deck is: which neighbour is its equal, found out in a few battles.
class Rating {
 public:
  explicit Rating(TBattle_Deck deck);
  explicit Rating(Member player);  // the best that he can put together

  int64_t Player() const { return m_deck.lUserNo; }
  bool IsKnown() const { return m_battlesLeft == 0 || m_weaker + 1 >= m_stronger; }
  int Strength() const { return m_weaker; }  // the neighbour's place among them all
  void Fight(Chance& chance);                // once more

 private:
  TBattle_Deck m_deck;
  int m_weaker = 1, m_stronger;
  int m_battlesLeft = 7;
};
