#pragma once

#include "framework/base/BehaviourEx.h"

// Is seen for a while and then goes by itself.
class UITimelyActiveObject : public BehaviourEx {
 public:
  void ShowObject(bool bShow = true);  // showing it again starts the time anew

  void OnEnable() override;
  void OnDisable() override { ForceStopRoutine(m_waitFinishRoutine); }

 private:
  Routine HideAfterwards();

  float m_showTime = 5;  // seconds; 0: until somebody hides it
  bool m_unscaledTime = true;
  RoutineHandle m_waitFinishRoutine;
  SCENE_FIELDS(BehaviourEx, m_showTime, m_unscaledTime)
};
