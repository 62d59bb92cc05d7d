#pragma once

#include "model/cards/UserData_Card.h"

// One of somebody's deck of which the cards were told, but not their levels: that is 0. Its values are those of
// level 1.
class UserData_ListedCard : public UserData_StaticCard {
 public:
  explicit UserData_ListedCard(const MasterData_Card* card) : UserData_StaticCard(card, 1) {}
  int level() const override { return 0; }
};
