#include "battle/view/card/UIBattleHud.h"

#include <cstdlib>
#include <string>

#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UIBattleHud)

Color UIBattleHud::ColorOf(BattleEffectDefine::eHudType type, int value) const {
  using enum BattleEffectDefine::eHudType;
  if (type == Hit) return m_damageColor;
  if (type == Heal) return m_healColor;
  // The gauge counts the turns until the special skill: fewer are better.
  const bool isGood = type == SpGauge ? value < 0 : value >= 0;
  return isGood ? m_statUpColor : m_statDownColor;
}

void UIBattleHud::SetValue(BattleEffectDefine::eHudType type, int value) {
  SetActive(true);
  if (m_txtValue) {
    m_txtValue->SetText(std::to_string(std::abs(value)));
    m_txtValue->SetColor(ColorOf(type, value));
  }
  if (m_tweenGroup) m_tweenGroup->Play(true);
}
