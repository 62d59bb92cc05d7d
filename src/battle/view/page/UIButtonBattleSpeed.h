/*
 * Declares the speed button. Its range, step and label format are scene fields, but the current
 * speed isn't: it stands at 3 until Init replaces it with the saved one.
 */
#pragma once

#include <string>

#include "framework/base/BehaviourEx.h"
#include "platform/draw/Forward.h"
#include "platform/ui/Button.h"

// How quickly battles are shown. The player's choice holds for all that follow.
class UIButtonBattleSpeed : public BehaviourEx {
 public:
  Button* button() const { return m_button.Get(); }
  void Init();
  void ApplyBattleSpeed();
  void OnClickTimeScale();

 private:
  Ref<Button> m_button;
  Ref<Text> m_txtBattleSpeed;
  float m_timeScaleMin = 1, m_timeScaleMax = 5, m_timeScaleOffset = 1;
  std::string m_timeScaleFormat = "x{0}";
  float m_currTimeScale = 3;
  SCENE_FIELDS(BehaviourEx, m_button, m_txtBattleSpeed, m_timeScaleMin, m_timeScaleMax, m_timeScaleOffset,
               m_timeScaleFormat)
  SCENE_HANDLERS(OnClickTimeScale)
};
