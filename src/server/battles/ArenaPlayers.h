#pragma once

#include "net/records/Values.h"

class Member;
struct TDeck;

// Everybody who can be met in the arena: all accounts, each with the deck that defends it, and the neighbours.
class ArenaPlayers {
 public:
  explicit ArenaPlayers(Member& member) : m_player(member) {}

  // From now on others may meet the player.
  void Enter() const;
  // The player himself, with the deck that defends him, or with another.
  TArenaInfo Me() const;
  TArenaInfo Me(const TDeck& deck) const;
  // Somebody whom he has met before. Without cards once there is nobody left to fight.
  TArenaInfo Find(int64_t no) const;
  static TBattle_Deck AsBattleDeck(const TArenaInfo& player);
  // Somebody about as good as he is, and not the one whom he has just met. Players choose who defends them, so each of
  // them counts once a day: two who show each other a weak deck would climb as high as they like.
  TArenaInfo Match(int64_t lastNo) const;
  void NoteBattle(int64_t no) const;

 private:
  Member& m_player;
};
