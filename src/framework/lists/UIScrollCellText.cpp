#include "framework/lists/UIScrollCellText.h"

#include "framework/texts/UITextConverter.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UIScrollCellText)
REGISTER_SCENE_CLASS(UIScrollCellTextConverter)

void UIScrollCellText::SetData(const std::string& text) {
  if (m_uiText) m_uiText->SetText(text);
}

void UIScrollCellTextConverter::SetData(const std::string& idText, TextArgs args) {
  if (m_uiText) m_uiText->SetConvCode(idText, std::move(args));
}
