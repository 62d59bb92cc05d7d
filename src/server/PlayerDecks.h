#pragma once

#include "net/records/Deck.h"

class Member;

// The decks of one player. Each has a number from 0 up, and keeps it while others come and go.
class PlayerDecks {
 public:
  static constexpr int c_none = -1;

  explicit PlayerDecks(Member& member) : m_player(member) {}

  std::vector<TDeck> All() const;
  TDeck Find(int deck) const;  // refuses one that isn't there
  int Count() const;
  int CountMax() const;  // what his grade in the war allows, and what he has bought
  int CountBought() const;

  int InUse() const;  // the one that he fought with last
  void Use(int deck);
  int Locked() const;
  void Lock(int deck, bool isLocked);

  uint8_t Unused() const;  // a number for a new one
  // Whoever calls has checked what he keeps.
  void Store(const TDeck& deck);
  void Delete(int deck);

 private:
  Member& m_player;
};
