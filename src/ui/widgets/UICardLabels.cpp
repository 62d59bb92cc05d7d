/*
 * Composes two texts about a card. Each setter stores its input before it calls
 * ApplyConvertedText, because GetCombinedText reads only what is stored.
 */
#include "ui/widgets/UICardLabels.h"

#include <algorithm>

#include "framework/texts/MasterTable_TextBase.h"
#include "model/cards/UserData_Card.h"

REGISTER_SCENE_CLASS(UICardInfo_LocalizeAbilityNames)
REGISTER_SCENE_CLASS(UILocalizeCardEnablePosRow)

namespace {
struct Row {
  Card::eRowFlag flag;
  const char* name;
};
constexpr Row c_rows[] = {
    {Card::eRowFlag::Front, "UI00019"}, {Card::eRowFlag::Middle, "UI00020"}, {Card::eRowFlag::Back, "UI00021"}};

// Drops bits outside All, so that a value with extra bits still compares equal to None or All.
int Bits(Card::eRowFlag flags) {
  return static_cast<int>(flags) & static_cast<int>(Card::eRowFlag::All);
}
}  // namespace

void UICardInfo_LocalizeAbilityNames::SetData(std::shared_ptr<UserData_Card> card) {
  m_cardData = std::move(card);
  ApplyConvertedText();
}

std::string UICardInfo_LocalizeAbilityNames::GetCombinedText() const {
  return m_cardData ? m_cardData->GetAbilitiesAsString(m_separator) : std::string();
}

void UILocalizeCardEnablePosRow::SetRowFlag(Card::eRowFlag flags) {
  m_rowFlag = flags;
  ApplyConvertedText();
}

std::string UILocalizeCardEnablePosRow::GetCombinedText() const {
  const int bits = Bits(m_rowFlag);
  // No row and all rows have texts of their own. Other sets are listed in the order of c_rows:
  // Front with Back gives the texts UI00019 and UI00021, with m_separator between them.
  if (bits == Bits(Card::eRowFlag::None)) return MasterTable_TextBase::GetText("UI00040");
  if (bits == Bits(Card::eRowFlag::All)) return MasterTable_TextBase::GetText("UI00030");
  std::string text;
  for (const Row& row : c_rows) {
    if (!(bits & Bits(row.flag))) continue;
    if (!text.empty()) text += m_separator;
    text += MasterTable_TextBase::GetText(row.name);
  }
  return text;
}
