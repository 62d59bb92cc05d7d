#pragma once

#include "data/BattleEffectDefine.h"
#include "framework/tweens/SimpleTweenGroup.h"
#include "platform/draw/Forward.h"

// A number that rises over a card: what it lost, or what it got.
class UIBattleHud : public BehaviourEx {
 public:
  float GetPlayTime() const { return m_tweenGroup ? m_tweenGroup->GetPlayTime() : 0; }
  void SetValue(BattleEffectDefine::eHudType type, int value);

 private:
  Color ColorOf(BattleEffectDefine::eHudType type, int value) const;

  Ref<Text> m_txtValue;
  Ref<SimpleTweenGroup> m_tweenGroup;
  Color m_damageColor, m_healColor, m_statUpColor, m_statDownColor;
  SCENE_FIELDS(BehaviourEx, m_txtValue, m_tweenGroup, m_damageColor, m_healColor, m_statUpColor, m_statDownColor)
};
