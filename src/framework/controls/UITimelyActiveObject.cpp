/*
 * Hides its object after a set time, counted by a routine that starts on enabling.
 */
#include "framework/controls/UITimelyActiveObject.h"

REGISTER_SCENE_CLASS(UITimelyActiveObject)

void UITimelyActiveObject::ShowObject(bool bShow) {
  // An object that is already active isn't enabled anew by SetActive, so the time is restarted by
  // hand.
  if (bShow && activeSelf())
    OnEnable();
  else
    SetActive(bShow);
}

void UITimelyActiveObject::OnEnable() {
  // An earlier wait left running would hide the object too soon.
  ForceStopRoutine(m_waitFinishRoutine);
  if (m_showTime > 0) m_waitFinishRoutine = StartRoutine(HideAfterwards());
}

Routine UITimelyActiveObject::HideAfterwards() {
  if (m_unscaledTime)
    co_await RealSeconds(m_showTime);
  else
    co_await Seconds(m_showTime);
  SetActive(false);
}
