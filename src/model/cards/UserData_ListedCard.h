#pragma once

#include "model/cards/UserData_Card.h"

// One of somebody's deck of which the cards were told, but not their levels. It reads like one of level 1, and shows
// none.
class UserData_ListedCard : public UserData_StaticCard {
 public:
  explicit UserData_ListedCard(const MasterData_Card* card) : UserData_StaticCard(card, 1) {}
};
