/*
 * Writes how long the text of an input field is beside the greatest length, on being enabled and
 * on each change.
 */
#include "framework/controls/UIInputFieldCount.h"

#include "framework/base/Parts.h"
#include "platform/draw/Text.h"
#include "platform/ui/InputField.h"
#include "util/Format.h"
#include "util/Text16.h"

REGISTER_SCENE_CLASS(UIInputFieldCount)

void UIInputFieldCount::Awake() {
  const SceneObject* parent = Owner().Parent();
  if (!m_text) m_text = Get<Text>();
  if (!m_input && parent) m_input = parent->Get<InputField>();
  if (!m_input) return;
  // Read once on waking, so a limit that the field gets later isn't followed.
  if (m_maxCount == 0) m_maxCount = m_input->CharacterLimit();
  m_input->onValueChanged.Add(this, &UIInputFieldCount::OnValueChanged_InputField);
}

// The text that is told goes unused; Refresh reads the field itself.
void UIInputFieldCount::OnValueChanged_InputField(std::string) {
  Refresh();
}

void UIInputFieldCount::Refresh() {
  SetText(m_text, Format("({0}/{1})", m_input ? Text16::Length(m_input->GetText()) : 0, m_maxCount));
}
