#include "framework/controls/ButtonEx.h"

#include <utility>

#include "framework/controls/ButtonExState.h"

REGISTER_SCENE_CLASS(ButtonEx)

void ButtonEx::Awake() {
  Button::Awake();
  if (!m_buttonExState) m_buttonExState = Get<ButtonExState>();
  m_soundClick.InitSoundData();
  m_stateChangeWatcher.InitWatcher(*this);
}

void ButtonEx::SetLooksClosed(bool looksClosed) {
  if (std::exchange(m_looksClosed, looksClosed) != looksClosed) DoStateTransition(State(), true);
}

void ButtonEx::DoStateTransition(eSelectionState state, bool isInstant) {
  m_stateChangeWatcher.DoStateTransition(*this);
  const eSelectionState look = m_looksClosed ? eSelectionState::Disabled : state;
  Button::DoStateTransition(look, isInstant);
  if (m_buttonExState) ShowState(look);
  if (state == eSelectionState::Pressed && IsInteractable()) m_soundClick.Play();
}

void ButtonEx::ShowState(eSelectionState state) {
  switch (state) {
    case eSelectionState::Normal:
      return m_buttonExState->SetStateNormal();
    case eSelectionState::Highlighted:
      return m_buttonExState->SetStateHighlighted();
    case eSelectionState::Pressed:
      return m_buttonExState->SetStatePressed();
    case eSelectionState::Disabled:
      return m_buttonExState->SetStateDisabled();
  }
}

void ButtonEx::OnPointerExit(PointerEventData& event) {
  Button::OnPointerExit(event);
  if (IsInteractable()) DoStateTransition(eSelectionState::Normal, true);
}
