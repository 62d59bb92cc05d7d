#include "framework/pictures/UILocalizeImageConverter.h"

REGISTER_SCENE_CLASS(UILocalizeImageConverterBase)
REGISTER_SCENE_CLASS(UILocalizeImageConverter)
REGISTER_SCENE_CLASS(UILocalizeRawImageConverter)
REGISTER_SCENE_CLASS(UILocalizeImageCollectionConverter)

void UILocalizeImageConverter::OnLanguageChanged(SystemLanguage language) {
  const auto found = std::ranges::find(m_convertData, language, &ConvertData::sysLangType);
  if (m_targetImage && found != m_convertData.end() && found->sprite) m_targetImage->SetSprite(found->sprite);
}

void UILocalizeRawImageConverter::OnLanguageChanged(SystemLanguage language) {
  if (!m_targetImage) return;
  if (auto texture = LocalizeConvertData::Load<Texture>(m_convertData, language))
    m_targetImage->SetTexture(std::move(texture));
}

void UILocalizeImageCollectionConverter::OnLanguageChanged(SystemLanguage language) {
  if (m_targetImage) m_targetImage->SetCollection(LocalizeConvertData::Load<CollectionData>(m_convertData, language));
}
