#pragma once

#include "framework/controls/Forward.h"
#include "framework/controls/SelectionStateWatcher.h"
#include "framework/sound/SimpleSound.h"
#include "platform/ui/Button.h"

// The buttons of the game: they click when they go down, and their looks may be more than another colour.
class ButtonEx : public Button {
 public:
  SelectionStateWatcher m_stateChangeWatcher;

  void SetActive(bool on) { Owner().SetActive(on); }
  // It looks disabled, and still answers: with what is missing.
  void SetLooksClosed(bool looksClosed);

  void Awake() override;
  void OnPointerExit(PointerEventData& event) override;

 protected:
  void DoStateTransition(eSelectionState state, bool isInstant) override;

 private:
  void ShowState(eSelectionState state);

  bool m_looksClosed = false;

  UIButtonSound m_soundClick{eButtonSound::Select};
  Ref<ButtonExState> m_buttonExState;  // when none is set, the one on the same object
  SCENE_FIELDS(Button, m_soundClick, m_buttonExState)
};
