/*
 * Does the work that the player's stored decks and the one being edited share: listing cards,
 * summing costs, finding skills and trimming names. MyCard casts cells without a check, so they
 * must be MyDeckCellData and the index must exist. Whoever changes cards has to call AccumCost for
 * the stored sum to follow.
 */
#include <algorithm>

#include "model/account/UserData_Account.h"
#include "model/decks/UserData_MyDeck.h"
#include "util/Text16.h"

UserData_MyDeckData::UserData_MyDeckData(uint8_t deckID, Cells cells)
    : UserData_Deck(std::move(cells)), m_deckID(deckID) {
  SetUserNo(UserData_Account::userNo());
}

UserData_MyDeckData::CardList UserData_MyDeckData::GetCardList() const {
  CardList cards;
  for (int i = 0; i < Deck::CELL_COUNT; ++i)
    if (MyCard(i)) cards.push_back(MyCard(i));
  // Stable, so copies with the same PID keep the order of their cells.
  std::ranges::stable_sort(cards, {}, [](const auto& card) { return card->PID(); });
  return cards;
}

bool UserData_MyDeckData::IsContainCard(const UserData_MyCard& card) const {
  // Compares addresses: another copy of the same card doesn't count.
  for (int i = 0; i < Deck::CELL_COUNT; ++i)
    if (MyCard(i).get() == &card) return true;
  return false;
}

int UserData_MyDeckData::AccumCost() {
  int costSum = 0;
  for (int i = 0; i < Deck::CELL_COUNT; ++i) costSum += MyCard(i) ? MyCard(i)->cost() : 0;
  SetCostSum(costSum);
  return costSum;
}

void UserData_MyDeckData::SetDeckSkill(int deckSkillPID, uint8_t activeTurn) {
  UserData_Deck::SetDeckSkill(UserData_Account::GetDeckSkill(deckSkillPID), activeTurn);
}

bool UserData_MyDeckData::CheckDeckNameLength(std::string& deckName) const {
  // The comparison comes after the cut, so a long name whose beginning equals the present name
  // counts as unchanged.
  deckName = deckName.empty() ? this->deckName() : std::string(Text16::First(deckName, DeckDefine::NAME_LENGTH_MAX));
  return deckName != this->deckName();
}

void UserData_MyDeckData::ReplaceDataFrom(const UserData_MyDeckData& src, bool bReplaceDeckName) {
  ReplaceFrom(src, bReplaceDeckName);
  SetCostSum(src.costSum());
}
