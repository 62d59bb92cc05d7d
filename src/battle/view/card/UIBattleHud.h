#pragma once

#include "data/BattleEffectDefine.h"
#include "framework/tweens/SimpleTweenGroup.h"
#include "platform/draw/Forward.h"

// A number that rises over a card: what it lost, or what it got.
class UIBattleHud : public BehaviourEx {
 public:
  void Init();  // hidden until there is a number
  float GetPlayTime() const { return m_tweenGroup->GetPlayTime(); }
  void SetValue(BattleEffectDefine::eHudType type, int value, float size = 1);
  void OnPlayDone() { SetActive(false); }

 private:
  Ref<Text> m_txtValue;
  Ref<SimpleTweenGroup> m_tweenGroup;
  SCENE_FIELDS(BehaviourEx, m_txtValue, m_tweenGroup)
  SCENE_HANDLERS(OnPlayDone)
};
