/*
 * Puts a rule's lists of barred values to use, as words for the player and as a verdict on one
 * card.
 */
#include "model/decks/IDeckLimitRule.h"

#include <algorithm>

#include "data/CardDefine.h"
#include "data/CardTables.h"
#include "data/DeckLimits.h"
#include "framework/texts/MasterTable_TextBase.h"

// The list names those who are barred, so the text is made of the rest: with only Female barred,
// Male and Other are joined by "ㆍ".
std::string IDeckLimitRule::GetLimitGenderString() const {
  const auto excluded = GetLimitGender();
  if (excluded.empty()) return MasterTable_TextBase::GetText("UI00317");
  std::string text;
  for (const auto gender : {Card::eGenderType::Male, Card::eGenderType::Female, Card::eGenderType::Other})
    if (!std::ranges::count(excluded, static_cast<uint8_t>(gender)))
      text += (text.empty() ? "" : "ㆍ") + CardDefine::ConvGenderTypeToString(gender);
  return text;
}

DeckDefine::eCellInvalidCodeFlag IDeckLimitRule::Check(const MasterData_Card& card) const {
  return DeckLimits{GetLimitCardCost(), GetLimitGender(), GetLimitAttribute(), GetLimitRarity(), GetLimitCardPack()}
      .Check(card);
}
