#pragma once

#include "framework/base/BehaviourEx.h"
#include "platform/ui/Forward.h"

// Turns with a toggle: the arrow of a list that folds out.
class UIToggleTargetWithRot : public BehaviourEx {
 public:
  void OnClickToggle(bool bOn);

  void Awake() override;

 private:
  Ref<Toggle> m_toggle;
  float m_rotZ_on = -90, m_rotZ_off = 90;  // degrees
  SCENE_FIELDS(BehaviourEx, m_toggle, m_rotZ_on, m_rotZ_off)
  SCENE_HANDLERS(OnClickToggle)
};
