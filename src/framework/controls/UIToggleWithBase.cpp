/*
 * Keeps its own copy of a toggle's value and calls onToggleValue when the two differ. Awake
 * reports the first value and then listens for changes.
 */
#include "framework/controls/UIToggleWithBase.h"

#include "platform/ui/Toggle.h"

REGISTER_SCENE_CLASS(UIToggleWithBase)

void UIToggleWithBase::Awake() {
  if (!m_toggle) return;
  m_isInteractable = m_toggle->IsInteractable();
  m_isToggleOn = m_toggle->IsOn();
  onToggleValue(m_isToggleOn);
  m_toggle->onValueChanged.Add(this, &UIToggleWithBase::OnToggleChanged);
}

void UIToggleWithBase::OnToggleChanged(bool bOn) {
  if (bOn == m_isToggleOn) return;
  m_isToggleOn = bOn;
  onToggleValue(bOn);
}

void UIToggleWithBase::setToggleValue(bool bOn) {
  if (!m_toggle || bOn == m_isToggleOn) return;
  m_toggle->SetOn(bOn);
  // Before Awake nobody listens yet and m_isInteractable starts false, so the change is told here.
  // If the listener has already told it, the comparison in OnToggleChanged drops the second call.
  if (!m_isInteractable) OnToggleChanged(bOn);
}

void UIToggleWithBase::SetForceToggle(bool bOn) {
  // An unchanged value would end setToggleValue early, so it is reported directly.
  if (!m_toggle || bOn == m_isToggleOn)
    onToggleValue(bOn);
  else
    setToggleValue(bOn);
}

void UIToggleWithBase::SetInteractable(bool bInteractable) {
  if (!m_toggle || bInteractable == m_toggle->IsInteractable()) return;  // it may not have woken yet
  m_isInteractable = bInteractable;
  m_toggle->SetInteractable(bInteractable);
}
