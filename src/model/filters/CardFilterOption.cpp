/*
 * Puts a test to the player's copies behind a card, finding out at run time whether it is a group,
 * one copy or neither.
 */
#include "model/filters/CardFilterOption.h"

#include "model/cards/UserData_MyCardGroup.h"

bool ApplyFilterToCopies(UserData_Card& card, const std::function<bool(const UserData_MyCard&)>& isFiltered,
                         bool other) {
  if (auto* group = dynamic_cast<UserData_CardGroupBase*>(&card)) return group->ApplyFilterToAllCards(isFiltered);
  const auto* copy = dynamic_cast<const UserData_MyCard*>(&card);
  return copy ? isFiltered(*copy) : other;
}
