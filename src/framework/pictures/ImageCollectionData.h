#pragma once

#include <algorithm>

#include "framework/assets/ResourceLoader.h"
#include "framework/pictures/CollectionData.h"
#include "framework/settings/SystemLanguage.h"
#include "platform/draw/Sprite.h"

struct SpriteData {
  using Asset = Sprite;
  int key = 0;
  std::shared_ptr<Sprite> sprite;
  SCENE_RECORD(key, sprite)

  std::string Name() const { return sprite ? sprite->Name() : ""; }
  bool IsOf(const Sprite& other) const { return sprite.get() == &other; }
  std::shared_ptr<Sprite> Load() const { return sprite; }
};

// Large pictures are loaded when they are first shown.
struct TextureData {
  using Asset = Texture;
  int key = 0;
  std::string path;
  SCENE_RECORD(key, path)

  std::string Name() const { return NameOf(path); }
  bool IsOf(const Texture& other) const { return NameOf(other.Name()) == Name(); }
  std::shared_ptr<Texture> Load() const { return ResourceLoader::Load<Texture>(path); }

 private:
  static std::string NameOf(const std::string& path);
};

template <class Entry>
class ImageDictionary : public ObjectDictionaryT<Entry> {
 public:
  using Asset = typename Entry::Asset;
  using ObjectDictionaryT<Entry>::ObjectDictionaryT;

  // -1 when it isn't here.
  int GetKey(const Asset* asset) const {
    for (const Entry& entry : this->m_entries)
      if (asset && entry.IsOf(*asset)) return entry.key;
    return -1;
  }
};
using SpriteDictionary = ImageDictionary<SpriteData>;
using TextureDictionary = ImageDictionary<TextureData>;

// Small pictures by name and number:
//
//   <SpriteCollectionData>
//     <objectDataList key="1" sprite="ui/icon-coin"/>
//   </SpriteCollectionData>
class SpriteCollectionData : public ObjectCollectionDataT<SpriteData, SpriteDictionary> {
  SCENE_FIELDS(ObjectCollectionData, m_objectDataList)
};

// Large ones: <objectDataList key="1" path="banner/autumn"/>
class TextureCollectionData : public ObjectCollectionDataT<TextureData, TextureDictionary> {
  SCENE_FIELDS(ObjectCollectionData, m_objectDataList)
};

// Only what looks different in one language; the rest comes from the collection of another.
class LocalizeSpriteOverrideCollectionData : public SpriteCollectionData {
 public:
  std::unique_ptr<ObjectDictionary> AllocDictionary() const override {
    return CreateDictionaryClone(m_baseCollection.get());
  }

 private:
  std::shared_ptr<SpriteCollectionData> m_baseCollection;
  SCENE_FIELDS(SpriteCollectionData, m_baseCollection)
};

class LocalizeTextureOverrideCollectionData : public TextureCollectionData {
 public:
  std::unique_ptr<ObjectDictionary> AllocDictionary() const override {
    return CreateDictionaryClone(m_baseCollection.get());
  }

 private:
  std::shared_ptr<TextureCollectionData> m_baseCollection;
  SCENE_FIELDS(TextureCollectionData, m_baseCollection)
};

// Which asset is the one for a language.
struct LocalizeConvertData {
  SystemLanguage sysLangType = SystemLanguage::Unknown;
  std::string path;
  SCENE_RECORD(sysLangType, path)

  // Of several for one language the first counts.
  template <class T>
  static std::shared_ptr<T> Load(const std::vector<LocalizeConvertData>& all, SystemLanguage language) {
    const auto found = std::ranges::find(all, language, &LocalizeConvertData::sysLangType);
    return found == all.end() ? nullptr : ResourceLoader::Load<T>(found->path);
  }
};

// Pictures with writing on them: a collection for each language, in which the same picture has the same key. What is
// looked up here is in the player's language.
class LocalizeImageCollectionDataGroup : public CollectionData {
 public:
  ObjectDictionary* GetDictionary() const override;

 private:
  std::vector<LocalizeConvertData> m_convertData;
  SCENE_FIELDS(CollectionData, m_convertData)
};
