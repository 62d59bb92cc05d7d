#include "framework/texts/UICombinedTextConverter.h"

#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UICombinedTextConverter)

void UICombinedTextConverter::Awake() {
  UILanguageConverter::Awake();
  if (!m_txtTarget) m_txtTarget = Get<Text>();
}

void UICombinedTextConverter::SetText(const std::string& text) {
  if (m_txtTarget) m_txtTarget->SetText(text);
}

void UICombinedTextConverter::SetColor(Color color) {
  if (m_txtTarget) m_txtTarget->SetColor(color);
}

void UICombinedTextConverter::ApplyConvertedText() {
  if (m_txtTarget) m_txtTarget->SetText(GetCombinedText());
}

void UICombinedTextConverter::OnLanguageChanged(SystemLanguage) {
  if (isNeedRefreshText()) ApplyConvertedText();
}
