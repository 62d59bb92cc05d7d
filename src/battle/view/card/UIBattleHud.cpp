/*
 * Shows a number in the colour of its kind, plays its tween group and hides again in OnPlayDone.
 * Init leaves it hidden until SetValue is called.
 */
#include "battle/view/card/UIBattleHud.h"

#include <cstdlib>
#include <string>

#include "battle/view/stage/BattleColorData.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UIBattleHud)

void UIBattleHud::Init() {
  SimpleTweenGroup::Validate(Owner(), m_tweenGroup);
  SetActive(false);
}

void UIBattleHud::SetValue(BattleEffectDefine::eHudType type, int value, float size) {
  using enum BattleEffectDefine::eHudType;
  const auto change = [](bool isGood) {
    return isGood ? BattleColorData::HUD_STAT_UP_COLOR() : BattleColorData::HUD_STAT_DOWN_COLOR();
  };
  const auto color = [&] {
    switch (type) {
      case Hit:
        return BattleColorData::HUD_DAMAGE_COLOR();
      case Heal:
        return BattleColorData::HUD_HEAL_COLOR();
      case AT:
      case AG:
        // Zero counts as a gain here, but as a loss for SpGauge below.
        return change(value >= 0);
      case SpGauge:  // the turns until the special skill: fewer are better
        return change(value < 0);
    }
    return m_txtValue->GetColor();
  };
  SetActive(true);
  GetTransform().SetLocalScale({size, size, 1});
  // The sign is dropped and only the colour tells the direction: AT with -30 reads 30 in the
  // colour for a fall.
  m_txtValue->SetText(std::to_string(std::abs(value)));
  m_txtValue->SetColor(color());
  m_tweenGroup->Play(true);
}
