#include "framework/texts/UICombinedTextConverter.h"

#include "framework/base/Parts.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UICombinedTextConverter)

void UICombinedTextConverter::Awake() {
  UILanguageConverter::Awake();
  if (!m_txtTarget) m_txtTarget = Get<Text>();
}

void UICombinedTextConverter::SetText(const std::string& text) {
  ::SetText(m_txtTarget, text);
}

void UICombinedTextConverter::SetColor(Color color) {
  ::SetColor(m_txtTarget, color);
}

void UICombinedTextConverter::ApplyConvertedText() {
  ::SetText(m_txtTarget, GetCombinedText());
}

void UICombinedTextConverter::OnLanguageChanged(SystemLanguage) {
  if (isNeedRefreshText()) ApplyConvertedText();
}
