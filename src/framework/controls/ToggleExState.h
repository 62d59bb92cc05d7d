#pragma once

#include "framework/controls/ButtonExState.h"

// What a toggle looks like: as a button, pressed while it is on, and with marks for on and off. Marks for "neither" are
// shown in their place where being on or off has no meaning now, as on the button of a sorting that isn't the chosen
// one.
class ToggleExState : public ButtonExState {
 public:
  void SetStateSelected(bool bOn);
  void SetStateNormal() override;  // ends being disabled, too
  void SetStateDisabled() override;

  // The marks. While they are hidden by force none of the first four operations brings them back.
  void ShowSelUnSelObj(bool bSel);
  void ShowSelected(bool bShow);
  void ShowUnselected(bool bShow);
  void SetForceHideSelUnSelObject(bool bForceHide);
  void ShowNoneMark(bool bShow);

 private:
  std::vector<Ref<SceneObject>> m_selectedObjects, m_unselectedObjects, m_noApply;
  bool m_hideSelectedObjectsWhenDisableState = false;
  bool m_noChangeWhenDisableSate = false;                 // disabled, it still looks on or off
  bool m_returnChangeValueEventWhenDisableState = false;  // disabled, it looks the same whatever its value

  bool m_isOn = false;
  bool m_isDisabled = false;
  bool m_isForceHideSelUnSelObj = false;
  bool m_hasHiddenSelected = false;  // being disabled did, not its value
  SCENE_FIELDS(ButtonExState, m_selectedObjects, m_unselectedObjects, m_noApply, m_hideSelectedObjectsWhenDisableState,
               m_noChangeWhenDisableSate, m_returnChangeValueEventWhenDisableState)
};
