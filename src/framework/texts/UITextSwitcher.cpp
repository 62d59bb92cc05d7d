#include "framework/texts/UITextSwitcher.h"

#include <algorithm>

#include "framework/texts/UITextConverter.h"

REGISTER_SCENE_CLASS(TextCollectionData)
REGISTER_SCENE_CLASS(UITextSwitcher)

std::string TextCollectionData::GetText(int key) const {
  const auto found = std::ranges::find(m_lstTextData, key, &TextData::key);
  return found == m_lstTextData.end() ? "" : found->text;
}

void UITextSwitcher::SetTextIndex(int i) {
  if (m_textCollection && m_txtTarget) m_txtTarget->SetConvCode(m_textCollection->GetText(i));
}
