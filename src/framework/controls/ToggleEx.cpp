/*
 * Ties the value and selection state of a toggle to the ToggleExState that draws them, and plays a
 * sound on a press. A new value reaches the look through the listener added in Awake, other
 * changes of state through DoStateTransition and ShowState.
 */
#include "framework/controls/ToggleEx.h"

#include "framework/controls/ToggleExState.h"

REGISTER_SCENE_CLASS(ToggleEx)

void ToggleEx::Awake() {
  Toggle::Awake();
  if (!m_toggleExState) m_toggleExState = Get<ToggleExState>();
  if (m_toggleExState) {
    m_toggleExState->SetStateSelected(IsOn());
    // Not the value that is told: an earlier listener may have turned the toggle back.
    onValueChanged.Add(m_toggleExState.Get(), [this](bool) { m_toggleExState->SetStateSelected(IsOn()); });
  }
  m_soundClick.InitSoundData();
  m_stateChangeWatcher.InitWatcher(*this);
}

void ToggleEx::DoStateTransition(eSelectionState state, bool isInstant) {
  // Asked just once and kept, because the call updates the watcher and a second one would answer
  // false.
  const bool isInteractableChanged = m_stateChangeWatcher.DoStateTransition(*this);
  Toggle::DoStateTransition(state, isInstant);
  if (m_toggleExState) ShowState(state, isInteractableChanged);
  if (state == eSelectionState::Pressed && IsInteractable()) m_soundClick.Play();
}

void ToggleEx::ShowState(eSelectionState state, bool isInteractableChanged) {
  switch (state) {
    case eSelectionState::Normal:
      // A toggle that is on keeps its look here unless it has just become usable again. Then it
      // goes through the normal look first, because SetStatePressed alone doesn't hide the
      // disabled objects.
      if (!IsOn() || isInteractableChanged) m_toggleExState->SetStateNormal();
      if (IsOn() && isInteractableChanged) m_toggleExState->SetStatePressed();
      return;
    case eSelectionState::Highlighted:
      return m_toggleExState->SetStateHighlighted();
    case eSelectionState::Pressed:
      return m_toggleExState->SetStatePressed();
    case eSelectionState::Disabled:
      return m_toggleExState->SetStateDisabled();
  }
}

void ToggleEx::OnPointerExit(PointerEventData& event) {
  Toggle::OnPointerExit(event);
  // Sets the normal state whatever the base class chose; a toggle that is on or can't be used is
  // left alone.
  if (m_stateChangeWatcher.isInteractable() && !IsOn()) DoStateTransition(eSelectionState::Normal, true);
}

void ToggleEx::SetForceHideToggleExStateSelUnSelObject(bool bForceHide) {
  if (m_toggleExState) m_toggleExState->SetForceHideSelUnSelObject(bForceHide);
}

void ToggleEx::SetForceHideToggleExStateSelUnSelObjectAndNone(bool bForceHide) {
  SetForceHideToggleExStateSelUnSelObject(bForceHide);
  if (m_toggleExState) m_toggleExState->ShowNoneMark(bForceHide);
}
