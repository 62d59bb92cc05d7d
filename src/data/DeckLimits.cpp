/*
 * Tests one card against the lists of a war or a tournament and gives back each limit that it
 * hits, joined as flags.
 */
#include "data/DeckLimits.h"

#include <algorithm>

#include "data/CardTables.h"

namespace {
template <class List, class Value>
bool Contains(const List& list, Value value) {
  // Bytes and 32-bit numbers both come here, so the value takes the list's own element type first.
  return std::ranges::count(list, static_cast<typename List::value_type>(value)) > 0;
}
}  // namespace

DeckDefine::eCellInvalidCodeFlag DeckLimits::Check(const MasterData_Card& card) const {
  using enum DeckDefine::eCellInvalidCodeFlag;
  // A card without gender stays clear of the gender limit, whatever the list holds.
  const bool hasGender = card.genderType != Card::eGenderType::None;
  return (Contains(costs, card.cost) ? LimitCost : None) |
         (hasGender && Contains(genders, card.genderType) ? LimitGender : None) |
         (Contains(attributes, card.attrType) ? LimitAttr : None) |
         (Contains(rarities, card.rarityType) ? LimitRarity : None) |
         (Contains(packs, card.packPID) ? LimitSeries : None);
}
