#pragma once

#include "framework/base/BehaviourEx.h"
#include "platform/ui/Forward.h"

// Base of what does something with each change of a toggle.
class UIToggleWithBase : public BehaviourEx {
 public:
  bool isOn() const { return m_isToggleOn; }
  void setToggleValue(bool bOn);
  void SetForceToggle(bool bOn);  // tells of the value even when it is the old one
  bool interactable() const { return m_isInteractable; }
  void SetInteractable(bool bInteractable);

  void Awake() override;

 protected:
  virtual void onToggleValue([[maybe_unused]] bool bOn) {}

 private:
  void OnToggleChanged(bool bOn);

  Ref<Toggle> m_toggle;
  bool m_isInteractable = false;
  bool m_isToggleOn = false;
  SCENE_FIELDS(BehaviourEx, m_toggle)
};
