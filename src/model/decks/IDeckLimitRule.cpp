#include "model/decks/IDeckLimitRule.h"

#include <algorithm>

#include "data/CardDefine.h"
#include "data/CardTables.h"
#include "framework/texts/MasterTable_TextBase.h"

namespace {
template <class List, class Value>
bool Contains(const List& list, Value value) {
  return std::ranges::count(list, static_cast<typename List::value_type>(value)) > 0;
}
}  // namespace

std::string IDeckLimitRule::GetLimitGenderString() const {
  const auto excluded = GetLimitGender();
  if (excluded.empty()) return MasterTable_TextBase::GetText("UI00317");
  std::string text;
  for (const auto gender : {Card::eGenderType::Male, Card::eGenderType::Female, Card::eGenderType::Other})
    if (!Contains(excluded, gender)) text += (text.empty() ? "" : "ㆍ") + CardDefine::ConvGenderTypeToString(gender);
  return text;
}

DeckDefine::eCellInvalidCodeFlag IDeckLimitRule::Check(const MasterData_Card& card) const {
  using enum DeckDefine::eCellInvalidCodeFlag;
  const bool hasGender = card.genderType != Card::eGenderType::None;
  return (Contains(GetLimitCardCost(), card.cost) ? LimitCost : None) |
         (hasGender && Contains(GetLimitGender(), card.genderType) ? LimitGender : None) |
         (Contains(GetLimitAttribute(), card.attrType) ? LimitAttr : None) |
         (Contains(GetLimitRarity(), card.rarityType) ? LimitRarity : None) |
         (Contains(GetLimitCardPack(), card.packPID) ? LimitSeries : None);
}
