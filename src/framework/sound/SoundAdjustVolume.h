#pragma once

#include "framework/base/BehaviourEx.h"

// While it is shown, everything sounds softer.
class SoundAdjustVolume : public BehaviourEx {
 public:
  void OnEnable() override;
  void OnDisable() override;

 private:
  float m_adjustRate = 0.5f;
  SCENE_FIELDS(BehaviourEx, m_adjustRate)
};
