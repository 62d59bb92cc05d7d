/*
 * Passes captions and usability on to a button and its text, and runs OnButtonClick on a click if
 * that is wanted. UIButtonTextState overrides this to step through a list of text ids, and tells
 * its listeners of each new index.
 */
#include "framework/controls/UIButtonText.h"

#include "framework/base/Parts.h"
#include "framework/controls/ButtonEx.h"
#include "framework/texts/UITextConverter.h"

REGISTER_SCENE_CLASS(UIButtonText)
REGISTER_SCENE_CLASS(UIButtonTextState)

void UIButtonText::Awake() {
  if (m_button && m_autoAddButtonEvent) m_button->onClick.Add(this, &UIButtonText::OnButtonClick);
}

void UIButtonText::SetNameTextCode(const std::string& textCode, bool bConv) {
  if (!m_txtName) return;
  if (bConv)
    m_txtName->SetConvCode(textCode);
  else
    m_txtName->SetText(textCode);
}

void UIButtonText::SetPrefix(const std::string& str) {
  if (m_txtName) m_txtName->SetPrefix(str);
}
void UIButtonText::SetPostfix(const std::string& str) {
  if (m_txtName) m_txtName->SetPostfix(str);
}
void UIButtonText::SetAttachedText(const std::string& str) {
  if (m_txtName) m_txtName->SetAttachedText(str);
}

void UIButtonText::SetInteractable(bool bEnable) {
  ::SetInteractable(m_button, bEnable);
}

void UIButtonText::SetValue(bool bEnable, const std::string& textCode, bool bConv) {
  SetInteractable(bEnable);
  SetNameTextCode(textCode, bConv);
}

void UIButtonTextState::Awake() {
  UIButtonText::Awake();
  // The index starts at -1, so this counts as a change: the first caption is set and the event is
  // raised on waking.
  SetState(0);
}

void UIButtonTextState::SetState(int idxState) {
  if (m_stateText.empty() || idxState < 0) return;
  // With three texts, a click at index 2 asks for 3, which becomes 0. With a single text, 1
  // becomes 0 again and the next line ends the call without an event.
  idxState %= static_cast<int>(m_stateText.size());
  if (idxState == m_stateIndex) return;
  m_stateIndex = idxState;
  SetNameTextCode(m_stateText[static_cast<size_t>(idxState)], true);
  m_onStageChanged.Raise(idxState);
}
