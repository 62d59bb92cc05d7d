#include "framework/texts/UITextConverter.h"

#include "framework/settings/AppData.h"

REGISTER_SCENE_CLASS(UITextConverter)

void UITextConverter::Awake() {
  UICombinedTextConverter::Awake();
  if (m_convCode.empty()) SetEmpty();
  if (m_args.empty()) m_args.assign(m_convCodeArgs.begin(), m_convCodeArgs.end());
}

void UITextConverter::OnDestroy() {
  m_args.clear();
  m_attachedText.clear();
  UICombinedTextConverter::OnDestroy();
}

void UITextConverter::SetConvCode(const std::string& code, TextArgs args) {
  if (code.empty()) return SetEmpty();
  m_convCode = code;
  m_isSetEmptyText = false;
  m_isNeedToConv = true;
  m_attachedText.clear();
  m_args = std::move(args);
  if (m_args.size() == 1 && m_args[0].IsNothing()) m_args.clear();
  ApplyConvertedText();
}

// An empty text leaves the last one in mind: SetArgs brings it back.
void UITextConverter::SetText(const std::string& text) {
  m_isSetEmptyText = text.empty();
  if (!m_isSetEmptyText) {
    m_convCode = text;
    m_isNeedToConv = false;
    m_attachedText.clear();
    m_args.clear();
  }
  ApplyConvertedText();
}

void UITextConverter::SetArgs(TextArgs args) {
  m_isSetEmptyText = m_convCode.empty();
  if (m_isSetEmptyText) return;
  m_isNeedToConv = true;
  m_args = std::move(args);
  ApplyConvertedText();
}

void UITextConverter::SetPrefix(const std::string& str) {
  m_prefix = str;
  ApplyConvertedText();
}

void UITextConverter::SetPostfix(const std::string& str) {
  m_postfix = str;
  ApplyConvertedText();
}

void UITextConverter::SetAttachedText(const std::string& str) {
  m_attachedText = str;
  ApplyConvertedText();
}

std::string UITextConverter::GetCombinedText() const {
  if (m_isSetEmptyText) return {};
  const auto resolve = [](const std::string& text, bool isConvCode) {
    return isConvCode ? AppData::GetLanguageText(text) : text;
  };
  std::string text = m_isNeedToConv ? AppData::GetLanguageText(m_convCode, m_args) : m_convCode;
  if (!m_prefix.empty()) text = resolve(m_prefix, m_isPrefixConvCode) + m_separator + text;
  if (!m_attachedText.empty()) text += m_separator + m_attachedText;
  if (!m_postfix.empty()) text += m_separator + resolve(m_postfix, m_isPostfixConvCode);
  return text;
}
