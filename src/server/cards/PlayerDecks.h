#pragma once

#include "data/DeckDefine.h"
#include "net/records/Deck.h"

class Member;

// The decks of one player, in the order in which he made them. Each has a number from 0 up, and keeps it while others
// come and go.
class PlayerDecks {
 public:
  static constexpr int c_none = -1;
  static constexpr int c_defence = DeckDefine::DECK_INDEX_INVALID;  // never among the others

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

  // What all its cards cost together; 0 when nobody is in it.
  static int Cost(const TDeck& deck);
  // A deck may be kept, but not fight, when it costs too much. Refuses such a one, and one that is empty or missing.
  TDeck ForBattle(int deck) const;
  // Stands against others in the arena: the deck that he has chosen for it, otherwise the one in use.
  TDeck Defence() const;
  void SetDefence(TDeck deck);

  uint8_t Unused() const;  // a number for a new one
  // Whoever calls has checked what he keeps.
  void Store(const TDeck& deck);
  void Delete(int deck);

 private:
  std::vector<TDeck> WithDefence() const;  // comes last, if there is one

  Member& m_player;
};
