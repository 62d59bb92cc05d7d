#pragma once

#include "framework/controls/Forward.h"
#include "framework/controls/SelectionStateWatcher.h"
#include "framework/sound/SimpleSound.h"
#include "platform/ui/Toggle.h"

// The toggles of the game: they click when they go down, and stay down while they are on.
class ToggleEx : public Toggle {
 public:
  SelectionStateWatcher m_stateChangeWatcher;

  // Hides the marks for on and off, whatever the value. The second form shows those for "neither" meanwhile.
  void SetForceHideToggleExStateSelUnSelObject(bool bForceHide);
  void SetForceHideToggleExStateSelUnSelObjectAndNone(bool bForceHide);

  void Awake() override;
  void OnPointerExit(PointerEventData& event) override;

 protected:
  void DoStateTransition(eSelectionState state, bool isInstant) override;

 private:
  void ShowState(eSelectionState state, bool isInteractableChanged);

  UIButtonSound m_soundClick{eButtonSound::Select};
  Ref<ToggleExState> m_toggleExState;  // when none is set, the one on the same object
  SCENE_FIELDS(Toggle, m_soundClick, m_toggleExState)
};
