/*
 * Cuts the text of an input field back to a limit each time its value changes.
 */
#include "framework/controls/InputTextLengthChecker.h"

#include <algorithm>

#include "platform/ui/InputField.h"
#include "util/Text16.h"

REGISTER_SCENE_CLASS(InputTextLengthChecker)

void InputTextLengthChecker::Awake() {
  if (!m_inputField) m_inputField = Get<InputField>();
  if (m_inputField) m_inputField->onValueChanged.Add(this, &InputTextLengthChecker::CheckTextLength);
}

void InputTextLengthChecker::CheckTextLength(std::string text) {
  // A negative limit counts as 0, since the cast would turn it into a huge one.
  const std::string_view allowed = Text16::First(text, static_cast<size_t>(std::max(m_limitCount, 0)));
  // A text within the limit isn't written back, so if SetText raises the event again, that call
  // ends here.
  if (m_inputField && allowed.size() < text.size()) m_inputField->SetText(allowed);
}
