/*
 * Adds marks for on and off to the looks of a button. The value is remembered apart from what is
 * shown, so that marks hidden by force or by being disabled can come back as the value demands.
 */
#include "framework/controls/ToggleExState.h"

#include <utility>

#include "framework/base/BehaviourEx.h"

REGISTER_SCENE_CLASS(ToggleExState)

void ToggleExState::SetStateSelected(bool bOn) {
  m_isOn = bOn;
  // The value is stored before this return, so a later SetStateNormal can still go by it.
  if (m_isDisabled && m_returnChangeValueEventWhenDisableState) return;
  if (bOn)
    SetStatePressed();
  else
    SetStateNormal();
  ShowSelUnSelObj(m_isOn);
}

void ToggleExState::SetStateNormal() {
  m_isDisabled = false;
  ButtonExState::SetStateNormal();
  // The flag is cleared in the same step, so the marks are restored once for each time that being
  // disabled hid them.
  if (std::exchange(m_hasHiddenSelected, false)) ShowSelected(m_isOn);
}

void ToggleExState::SetStateDisabled() {
  m_isDisabled = true;
  if (m_noChangeWhenDisableSate) {
    if (m_isOn)
      SetStatePressed();
    else
      SetStateNormal();
    return;
  }
  if (m_hideSelectedObjectsWhenDisableState) {
    ShowSelected(false);
    m_hasHiddenSelected = true;
  }
  ButtonExState::SetStateDisabled();
}

void ToggleExState::ShowSelUnSelObj(bool bSel) {
  ShowSelected(bSel);
  ShowUnselected(!bSel);
}

void ToggleExState::ShowSelected(bool bShow) {
  // Force wins over the caller here but leaves m_isOn as it is, which lets
  // SetForceHideSelUnSelObject(false) show the right mark again.
  BehaviourEx::SetActive(m_selectedObjects, bShow && !m_isForceHideSelUnSelObj);
}
void ToggleExState::ShowUnselected(bool bShow) {
  BehaviourEx::SetActive(m_unselectedObjects, bShow && !m_isForceHideSelUnSelObj);
}

void ToggleExState::SetForceHideSelUnSelObject(bool bForceHide) {
  m_isForceHideSelUnSelObj = bForceHide;
  ShowSelUnSelObj(m_isOn);
}

void ToggleExState::ShowNoneMark(bool bShow) {
  BehaviourEx::SetActive(m_noApply, bShow);
}
