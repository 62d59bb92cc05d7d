#pragma once

#include "framework/pictures/ImageCollectionData.h"
#include "framework/pictures/ObjectCollectionManager.h"
#include "platform/draw/Image.h"

// Which side of a picture is given; the other one follows its shape.
enum class eFixedSizeType { None, FixedWidth, FixedHeight };
ENUM_NAMES(eFixedSizeType, None, FixedWidth, FixedHeight)

// What both kinds of images share. Plain is the toolkit's image, Entry what its collections hold.
template <class Plain, class Entry>
class KeyedImage : public Plain, public IImageWithCollection {
 public:
  using Asset = typename Entry::Asset;

  void SetEmpty();
  int GetKey(const Asset* asset) const;  // -1 when it isn't in the collection
  void SetCollection(std::shared_ptr<CollectionData> collection) override;
  void RefreshLocalizeImage() override;
  // With a side fixed, as large as that makes it.
  void SetNativeSize() override;
  float PreferredSize(int axis) const override;

  bool activeSelf() const { return this->Owner().IsActiveSelf(); }
  bool activeInHierarchy() const { return this->Owner().IsActive(); }
  void SetActive(bool bActive) { this->Owner().SetActive(bActive); }

  void Awake() override;

 protected:
  bool ShowByName(std::string_view name);
  bool ShowByKey(int key);
  bool ShowPicture(int key, std::shared_ptr<Asset> asset);

  std::shared_ptr<CollectionData> m_collection;
  bool m_setNativeSizeIfChanged = false;
  eFixedSizeType m_fixedSizeType = eFixedSizeType::None;
  int m_fixedSize = 0;
  int m_fixedSizeMaxWidth = 0, m_fixedSizeMaxHeight = 0;  // 0 for no limit
  Vec2 m_sizeDelta;

 private:
  ImageDictionary<Entry>* Dictionary() const;

  int m_currKey = -1;  // of what is shown, or should be as soon as a collection has it
};

// A small picture that is chosen from a collection, by name or number. It is hidden when the collection has none.
//
//   <ImageEx collection="collection/items" fixedSizeType="FixedHeight" fixedSize="48"/>
class ImageEx : public KeyedImage<Image, SpriteData> {
 public:
  ImageEx() { m_setNativeSizeIfChanged = true; }

  // False when there is none.
  bool SetSprite(const std::string& sprName) { return ShowByName(sprName); }
  bool SetSprite(int key) { return ShowByKey(key); }
  void SetSprite(std::shared_ptr<Sprite> sprite) { ShowPicture(GetKey(sprite.get()), sprite); }

  void Awake() override;

 private:
  SCENE_FIELDS(Image, m_collection, m_setNativeSizeIfChanged, m_fixedSizeType, m_fixedSize, m_fixedSizeMaxWidth,
               m_fixedSizeMaxHeight)
};

// The same for large pictures.
class RawImageEx : public KeyedImage<RawImage, TextureData> {
 public:
  bool SetTexture(const std::string& texName) { return ShowByName(texName); }
  bool SetTexture(int key) { return ShowByKey(key); }
  void SetTexture(std::shared_ptr<Texture> texture) { ShowPicture(GetKey(texture.get()), texture); }

 private:
  SCENE_FIELDS(RawImage, m_collection, m_setNativeSizeIfChanged, m_fixedSizeType, m_fixedSize, m_fixedSizeMaxWidth,
               m_fixedSizeMaxHeight)
};
