#include "framework/texts/UIDropdownConverter.h"

#include <algorithm>

#include "framework/base/Parts.h"
#include "framework/settings/AppData.h"

REGISTER_SCENE_CLASS(UIDropdownConverter)

void UIDropdownConverter::Awake() {
  UILanguageConverter::Awake();
  FindDropdown();
}

Dropdown* UIDropdownConverter::FindDropdown() {
  if (!m_dropdownTarget) m_dropdownTarget = Get<Dropdown>();
  return m_dropdownTarget.Get();
}

void UIDropdownConverter::Init(const Callback& callback) {
  FindDropdown();
  AddOnValueChanged(callback);
}

void UIDropdownConverter::AddOnValueChanged(const Callback& callback) {
  if (m_dropdownTarget) m_dropdownTarget->onValueChanged.Add(callback);
}

void UIDropdownConverter::ClearLabels() {
  m_labelList.clear();
  m_maxIndex = 0;
}

void UIDropdownConverter::AddLabel(bool bCode, const std::string& text, TextArgs args) {
  m_labelList.push_back({bCode, text, std::move(args)});
}

void UIDropdownConverter::ApplyLabels() {
  ApplyConvertedText();
  m_maxIndex = std::max(static_cast<int>(m_labelList.size()) - 1, 0);
}

void UIDropdownConverter::ApplyConvertedText() {
  if (!m_dropdownTarget) return;
  std::vector<std::string> options;
  for (const LabelData& label : m_labelList)
    options.push_back(label.bCode ? AppData::GetLanguageText(label.text, label.args) : label.text);
  m_dropdownTarget->SetOptions(std::move(options));
}

void UIDropdownConverter::SetSelection(int i) {
  if (m_dropdownTarget) m_dropdownTarget->SetValue(std::min(i, m_maxIndex));
}

void UIDropdownConverter::SetEnableDropdown(bool bEnable) {
  SetInteractable(m_dropdownTarget, bEnable);
}

void UIDropdownConverter::OnLanguageChanged(SystemLanguage) {
  ApplyConvertedText();
  if (m_dropdownTarget) m_dropdownTarget->Close();
}
