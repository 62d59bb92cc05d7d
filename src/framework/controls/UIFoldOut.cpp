/*
 * Shows or hides a list through its cell parent, and resets the heading's toggle for a new number
 * of entries.
 */
#include "framework/controls/UIFoldOut.h"

#include "framework/controls/ToggleEx.h"

REGISTER_SCENE_CLASS(UIFoldOutBase)

void UIFoldOutBase::SetExpandToggle(int cntObj) {
  if (!m_toggleExpand) return;
  // A toggle that is already off has no change to tell, so its event is raised by hand to reach
  // the listeners all the same.
  if (m_toggleExpand->IsOn())
    m_toggleExpand->SetOn(false);
  else
    m_toggleExpand->onValueChanged.Raise(false);
  m_toggleExpand->SetInteractable(cntObj > 0);
  m_toggleExpand->SetForceHideToggleExStateSelUnSelObject(cntObj < 1);
}

void UIFoldOutBase::OnClickFoldOut(bool bExpand) {
  cellParent().SetActive(bExpand);
  m_onClickFoldOut.Raise();
}
