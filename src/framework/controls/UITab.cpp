/*
 * Shows a tab's content while its toggle is on, and lets the content show or hide the tab in turn.
 */
#include "framework/controls/UITab.h"

REGISTER_SCENE_CLASS(UITab)
REGISTER_SCENE_CLASS(UITabContent)

void UITabContent::SetActiveTabButton(bool bActive) {
  SetActive(m_linkedTabButton, bActive);
}

void UITab::Awake() {
  // With a toggle set, this already calls onToggleValue, so the content is shown or hidden before
  // it is linked.
  UIToggleWithBase::Awake();
  if (m_tabContent) m_tabContent->SetLinkedTabButton(this);
}

void UITab::onToggleValue(bool bOn) {
  SetActive(m_tabContent, bOn);
}
