#pragma once

#include "net/records/Values.h"

struct MasterData_Card;
class Player;

// One copy of a card that a player has, while a request of his is answered.
struct OwnedCard {
  int64_t uid = 0;
  int exp = 0;
  uint8_t breaks = 0;
  bool isLocked = false;
  const MasterData_Card* master = nullptr;

  // Refuses cards that he doesn't have, or that are of another kind than he says.
  static OwnedCard Find(Player& player, const TDeckSlot& named);
  // Each of them once.
  static std::vector<OwnedCard> FindAll(Player& player, const std::vector<TDeckSlot>& named);

  int Level() const;
  int LevelMax() const;
  TReward AsReward() const;

  // Keeps what it has learnt.
  void Store(Player& player) const;
  // They are gone, and with them each deck that one of them stood in; these are named. Refuses locked cards and decks,
  // and to leave the player without a deck.
  static std::vector<uint8_t> UseUp(Player& player, const std::vector<OwnedCard>& cards);
};
