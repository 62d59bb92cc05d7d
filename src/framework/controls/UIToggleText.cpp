/*
 * Passes texts, ids, arguments and affixes on to the caption of a toggle. UIToggleText chooses
 * between two ids whenever the base class reports a value, which includes the one found on waking.
 */
#include "framework/controls/UIToggleText.h"

#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"

REGISTER_SCENE_CLASS(UIToggleWithText)
REGISTER_SCENE_CLASS(UIToggleText)

void UIToggleWithText::SetText(const std::string& text) {
  ::SetText(m_txtToggleName, text);
}
void UIToggleWithText::SetTextConvCode(const std::string& idText) {
  SetConvCode(m_txtToggleName, idText);
}
void UIToggleWithText::SetTextArg(TextArgs args) {
  SetArgs(m_txtToggleName, std::move(args));
}
void UIToggleWithText::SetPrefix(const std::string& str) {
  // Without a caption the prefix is dropped, not kept for later.
  if (m_txtToggleName) m_txtToggleName->SetPrefix(str);
}
void UIToggleWithText::SetPostfix(const std::string& str) {
  if (m_txtToggleName) m_txtToggleName->SetPostfix(str);
}
