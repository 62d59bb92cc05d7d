/*
 * Joins the groups for a card's values, rows, lock and deck use into one test, and counts by
 * rarity what is left. MakeTest asks each group for its test, and a card is hidden as soon as one
 * of them says so. OnApplyFilterDone expects the list as it is after filtering, and
 * filteredCardCount adds up what was stored then.
 */
#include "model/filters/CardFilterCardParameterGroup.h"

#include "model/account/UserData_Account.h"

bool IsLockedCopy(const UserData_MyCard& copy) {
  return copy.isLock();
}

bool IsCopyInDeck(const UserData_MyCard& copy) {
  return UserData_Account::IsDeckSetCard(copy);
}

void CardFilterCardRarity::OnApplyFilterDone(const UserData_CardFilter::CardList& cards) {
  // An option that is off counts 0, even if cards of its rarity stay in the list because they
  // serve only for limit breaks.
  m_filteredCardCount =
      isOn() ? static_cast<int>(std::ranges::count_if(cards, [this](const auto& card) { return CheckFilter(*card); }))
             : 0;
}

// No option stands for special rows: cards that may stand there are never shown.
CardFilterOptionGroup::Test CardFilterLimitPosGroup::MakeTest(bool bShowLimitBreakMtrlOnlyCard) const {
  return TestOthers(bShowLimitBreakMtrlOnlyCard,
                    [off = static_cast<int>(Card::eRowFlag::All) & ~MakeFiltersAsFlag()](const UserData_Card& card) {
                      // One row that is off is enough: with only Back off, a card that may stand
                      // in Front and Back is hidden.
                      return (static_cast<int>(card.enableRowFlag()) & off) != 0;
                    });
}

CardFilterOptionGroup::Test CardFilterGenderGroup::MakeTest(bool bShowLimitBreakMtrlOnlyCard) const {
  return TestOthers(bShowLimitBreakMtrlOnlyCard, [on = MakeFiltersAsFlag()](const UserData_Card& card) {
    // Unlike with rows, one bit in common with those that are on is enough to stay.
    return (static_cast<int>(card.genderType()) & on) == 0;
  });
}

namespace {
std::vector<Card::eSpeciesType> AllSpecies() {
  auto species = AllValues<Card::eSpeciesType>();
  std::erase(species, Card::eSpeciesType::Invalid);
  return species;
}
}  // namespace

CardFilterCardParameterGroup::CardFilterCardParameterGroup()
    : Species(AllSpecies(), CardDefine::GetSpeciesTextCode),
      m_groups{&Rarity, &Cost,     &Attribute, &CardType, &LimitSheets, &LimitPos,
               &Gender, &CardLock, &DeckUse,   &Species,  &Faction} {}

bool CardFilterCardParameterGroup::isChosen() const {
  return std::ranges::any_of(m_groups, &CardFilterOptionGroup::isChosen);
}
void CardFilterCardParameterGroup::Reset() {
  for (CardFilterOptionGroup* group : m_groups) group->Reset();
}

CardFilterOptionGroup::Test CardFilterCardParameterGroup::MakeTest(bool bShowLimitBreakMtrlOnlyCard) const {
  std::vector<Test> tests;
  for (const CardFilterOptionGroup* group : m_groups)
    if (Test test = group->MakeTest(bShowLimitBreakMtrlOnlyCard)) tests.push_back(std::move(test));
  return [tests = std::move(tests)](UserData_Card& card) {
    // The order of m_groups matters: any_of stops at the first test that hides the card, so later
    // ones, which may take copies from a group, aren't run on it.
    return std::ranges::any_of(tests, [&](const Test& isFiltered) { return isFiltered(card); });
  };
}

void CardFilterCardParameterGroup::OnApplyFilterDone(const CardList& cards) {
  for (CardFilterCardRarity& rarity : Rarity.filters()) rarity.OnApplyFilterDone(cards);
}
int CardFilterCardParameterGroup::filteredCardCount() const {
  int count = 0;
  for (const CardFilterCardRarity& rarity : Rarity.filters()) count += rarity.filteredCardCount();
  return count;
}
