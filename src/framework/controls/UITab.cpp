#include "framework/controls/UITab.h"

REGISTER_SCENE_CLASS(UITab)
REGISTER_SCENE_CLASS(UITabContent)

void UITabContent::SetActiveTabButton(bool bActive) {
  if (m_linkedTabButton) m_linkedTabButton->Owner().SetActive(bActive);
}

void UITab::Awake() {
  UIToggleWithBase::Awake();
  if (m_tabContent) m_tabContent->SetLinkedTabButton(this);
}

void UITab::onToggleValue(bool bOn) {
  if (m_tabContent) m_tabContent->Owner().SetActive(bOn);
}
