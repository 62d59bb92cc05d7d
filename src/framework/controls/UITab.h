#pragma once

#include "framework/base/Forward.h"
#include "framework/controls/Forward.h"
#include "framework/controls/UIToggleWithBase.h"

// What is seen while a tab is chosen.
class UITabContent : public BehaviourEx {
 public:
  void SetLinkedTabButton(UITab* tabButton) { m_linkedTabButton = tabButton; }
  void SetActiveTabButton(bool bActive);

  void OnDestroy() override { m_linkedTabButton = nullptr; }

 private:
  Ref<UITab> m_linkedTabButton;
  SCENE_FIELDS(BehaviourEx)
};

// One of several tabs: shows its content while it is on.
class UITab : public UIToggleWithBase {
 public:
  void Awake() override;

 protected:
  void onToggleValue(bool bOn) override;
  UITabContent* tabContent() const { return m_tabContent.Get(); }

 private:
  Ref<UITabContent> m_tabContent;
  SCENE_FIELDS(UIToggleWithBase, m_tabContent)
};
