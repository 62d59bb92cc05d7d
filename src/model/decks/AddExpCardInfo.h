#pragma once

#include "model/cards/UserData_MyCard.h"

// What a battle has brought one of its cards.
struct AddExpCardInfo {
  // The card has it already; this is what it had before.
  AddExpCardInfo(std::shared_ptr<UserData_MyCard> grown, int prevLevel, int prevExpTotal, float prevExpRate)
      : card(std::move(grown)),
        prevLevel(prevLevel),
        currLevel(card->level()),
        prevExpRate(prevExpRate),
        addExp(std::max(0, card->expTotal() - prevExpTotal)),
        isChecked(card->expTotal() == prevExpTotal) {}

  bool bLevelUp() const { return prevLevel < currLevel; }

  std::shared_ptr<UserData_MyCard> card;
  int prevLevel, currLevel;
  float prevExpRate;  // how full its bar was
  int addExp;
  bool isChecked;  // the player has seen it, or there is nothing to see
};
