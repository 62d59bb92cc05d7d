#include "framework/controls/UIToggleText.h"

#include "framework/texts/UITextConverter.h"

REGISTER_SCENE_CLASS(UIToggleWithText)
REGISTER_SCENE_CLASS(UIToggleText)

void UIToggleWithText::SetText(const std::string& text) {
  if (m_txtToggleName) m_txtToggleName->SetText(text);
}
void UIToggleWithText::SetTextConvCode(const std::string& idText) {
  if (m_txtToggleName) m_txtToggleName->SetConvCode(idText);
}
void UIToggleWithText::SetTextArg(TextArgs args) {
  if (m_txtToggleName) m_txtToggleName->SetArgs(std::move(args));
}
void UIToggleWithText::SetPrefix(const std::string& str) {
  if (m_txtToggleName) m_txtToggleName->SetPrefix(str);
}
void UIToggleWithText::SetPostfix(const std::string& str) {
  if (m_txtToggleName) m_txtToggleName->SetPostfix(str);
}
