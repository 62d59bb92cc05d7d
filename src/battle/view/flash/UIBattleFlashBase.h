#pragma once

#include "framework/tweens/SimpleTweenGroup.h"

// Something that lies over the whole screen for a moment. Its template says what moves, and calls OnPlayDone at the
// end.
class UIBattleFlashBase : public BehaviourEx {
 public:
  void Play(bool forward);
  virtual void OnPlayDone() { SetActive(false); }

  void Awake() override;

 private:
  Ref<SimpleTweenGroup> m_tweenGroup;
  SCENE_FIELDS(BehaviourEx, m_tweenGroup)
  SCENE_HANDLERS(OnPlayDone)
};
