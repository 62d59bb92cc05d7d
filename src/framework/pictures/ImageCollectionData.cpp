#include "framework/pictures/ImageCollectionData.h"

#include <filesystem>

#include "framework/texts/UILanguage.h"

REGISTER_SCENE_CLASS(SpriteCollectionData)
REGISTER_SCENE_CLASS(TextureCollectionData)
REGISTER_SCENE_CLASS(LocalizeSpriteOverrideCollectionData)
REGISTER_SCENE_CLASS(LocalizeTextureOverrideCollectionData)
REGISTER_SCENE_CLASS(LocalizeImageCollectionDataGroup)

std::string TextureData::NameOf(const std::string& path) {
  return std::filesystem::path(path).stem().string();
}

ObjectDictionary* LocalizeImageCollectionDataGroup::GetDictionary() const {
  const auto collection = LocalizeConvertData::Load<CollectionData>(m_convertData, UILanguage::Current());
  return collection ? collection->GetDictionary() : nullptr;
}
