/*
 * Writes one battle stat as a number and colours it by how the current value compares with the
 * base; with a card, its setters reach SetValue through SetValue2.
 */
#include "ui/widgets/UIBattleCardStatText.h"

#include <algorithm>
#include <string>

#include "framework/base/Parts.h"
#include "model/battles/BattleCardData.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UIBattleCardStatText)

void UIBattleCardStatText::SetHP(const BattleCardData* card) {
  card ? SetValue2(card->baseStatData().HP, card->currHP()) : SetZero();
}

void UIBattleCardStatText::SetAT(const BattleCardData* card) {
  card ? SetValue2(card->baseStatData().AT, card->currAT()) : SetZero();
}

void UIBattleCardStatText::SetAG(const BattleCardData* card) {
  card ? SetValue2(card->baseStatData().AG, card->currAG()) : SetZero();
}

void UIBattleCardStatText::SetValue(int value, int difference) {
  // The number stops at 0 but the colour doesn't: base 5 and current -2 show 0 in
  // m_belowStatColor.
  m_txtStat->SetText(std::to_string(std::max(value, 0)));
  m_txtStat->SetColor(difference < 0 ? m_belowStatColor : difference > 0 ? m_overStatColor : m_normalColor);
}

void UIBattleCardStatText::SetZero() {
  SetText(m_txtStat, "0");
}
