#pragma once

#include "net/records/Values.h"

struct MasterData_Card;
class Member;

// One copy of a card that a player has, while a request of his is answered.
struct OwnedCard {
  int64_t uid = 0;
  int exp = 0;
  uint8_t breaks = 0;
  bool isLocked = false;
  const MasterData_Card* master = nullptr;

  // Refuses cards that he doesn't have, or that are of another kind than he says.
  static OwnedCard Find(Member& member, const TDeckSlot& named);
  // Each of them once.
  static std::vector<OwnedCard> FindAll(Member& member, const std::vector<TDeckSlot>& named);

  int Level() const;
  int LevelMax() const;
  TReward AsReward() const;

  // Keeps what it has learnt.
  void Store(Member& member) const;
  // They are gone, and with them each deck that one of them stood in; these are named. Refuses locked cards and decks,
  // and to leave the player without a deck.
  static std::vector<uint8_t> UseUp(Member& member, const std::vector<OwnedCard>& cards);
};
