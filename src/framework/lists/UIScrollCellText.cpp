#include "framework/lists/UIScrollCellText.h"

#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UIScrollCellText)
REGISTER_SCENE_CLASS(UIScrollCellTextConverter)

void UIScrollCellText::SetData(const std::string& text) {
  SetText(m_uiText, text);
}

void UIScrollCellTextConverter::SetData(const std::string& idText, TextArgs args) {
  SetConvCode(m_uiText, idText, std::move(args));
}
