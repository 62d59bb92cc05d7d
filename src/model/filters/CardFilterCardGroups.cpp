/*
 * Turns the chosen options into tests on cards, where true means that the card is filtered out. An
 * empty test stands for a group that filters nothing. Packs and abilities are gathered into sets
 * first, so that each card needs just quick lookups.
 */
#include "model/filters/CardFilterCardGroups.h"

#include <unordered_set>

#include "model/cards/UserData_MyCard.h"

CardFilterOptionGroup::Test CardFilterCardPackSeriesGroup::MakeTest(bool /*bShowLimitBreakMtrlOnlyCard*/) const {
  // Gathers what is off rather than what is on, so a card from a pack that isn't among the options
  // stays.
  std::unordered_set<int> hidden;
  for (const CardFilterCardPackSeries& series : filters())
    for (const CardFilterCardPack& pack : series.subOptions.filters())
      if (!pack.isOn()) hidden.insert(pack.filterData->PID);
  if (hidden.empty()) return {};
  return [hidden](const UserData_Card& card) { return hidden.contains(card.packPID()); };
}

CardFilterOptionGroup::Test FilterCardAbilityFamilyGroup::MakeTest(bool /*bShowLimitBreakMtrlOnlyCard*/) const {
  if (isAllOn()) return {};
  std::unordered_set<const MasterData_CardSkillAbility*> wanted;
  for (const CardFilterCardAbilityFamily& family : filters())
    for (const CardFilterCardAbility& ability : family.subOptions.filters())
      if (ability.isOn()) wanted.insert(ability.filterData);
  // A card without abilities is filtered out too, as none_of is true for an empty list.
  return [wanted](const UserData_Card& card) {
    return std::ranges::none_of(card.abilitySkills(),
                                [&](const auto& ability) { return wanted.contains(ability.masterAbility); });
  };
}

bool CardFilterCardStat::CheckFilter(int value) const {
  switch (m_state) {
    case AtLeast:
      return value >= m_value;
    case AtMost:
      return value <= m_value;
    case Equal:
      return value == m_value;
    default:
      return false;
  }
}

bool CardFilterCardStatGroup::isChosen() const {
  return Level.isChosen() || HP.isChosen() || AT.isChosen() || AG.isChosen();
}
void CardFilterCardStatGroup::Reset() {
  for (CardFilterCardStat* stat : {&Level, &HP, &AT, &AG}) stat->Reset();
}

CardFilterOptionGroup::Test CardFilterCardStatGroup::MakeTest(bool /*bShowLimitBreakMtrlOnlyCard*/) const {
  // A copy must meet all four conditions. This reads the group itself when the test runs, so the
  // group must outlive the test.
  const auto isFiltered = [this](const UserData_MyCard& copy) {
    return !Level.CheckFilter(copy.level()) || !HP.CheckFilter(copy.HP()) || !AT.CheckFilter(copy.AT()) ||
           !AG.CheckFilter(copy.AG());
  };
  return [isFiltered](UserData_Card& card) { return ApplyFilterToCopies(card, isFiltered, true); };
}
