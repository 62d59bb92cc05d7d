#include "framework/pictures/ImageEx.h"

#include <cmath>

REGISTER_SCENE_CLASS(ImageEx)
REGISTER_SCENE_CLASS(RawImageEx)

namespace {
const std::shared_ptr<Sprite>& PictureOf(const Image& image) {
  return image.GetSprite();
}
const std::shared_ptr<Texture>& PictureOf(const RawImage& image) {
  return image.GetTexture();
}
void SetPicture(Image& image, std::shared_ptr<Sprite> sprite) {
  image.SetSprite(std::move(sprite));
}
void SetPicture(RawImage& image, std::shared_ptr<Texture> texture) {
  image.SetTexture(std::move(texture));
}
}  // namespace

template <class Plain, class Entry>
void KeyedImage<Plain, Entry>::Awake() {
  Plain::Awake();
  if (std::dynamic_pointer_cast<LocalizeImageCollectionDataGroup>(m_collection))
    ObjectCollectionManager::AddLocalizedImage(*this);
  if (m_currKey < 0) m_currKey = GetKey(PictureOf(*this).get());
}

template <class Plain, class Entry>
ImageDictionary<Entry>* KeyedImage<Plain, Entry>::Dictionary() const {
  return m_collection ? dynamic_cast<ImageDictionary<Entry>*>(m_collection->GetDictionary()) : nullptr;
}

template <class Plain, class Entry>
int KeyedImage<Plain, Entry>::GetKey(const Asset* asset) const {
  const auto* dictionary = Dictionary();
  return dictionary ? dictionary->GetKey(asset) : -1;
}

template <class Plain, class Entry>
bool KeyedImage<Plain, Entry>::ShowByName(std::string_view name) {
  auto* dictionary = Dictionary();
  const Entry* entry = dictionary ? dictionary->Find(name) : nullptr;
  return entry ? ShowPicture(entry->key, entry->Load()) : ShowPicture(-1, nullptr);
}

template <class Plain, class Entry>
bool KeyedImage<Plain, Entry>::ShowByKey(int key) {
  auto* dictionary = Dictionary();
  const Entry* entry = dictionary ? dictionary->Find(key) : nullptr;
  return ShowPicture(dictionary ? key : -1, entry ? entry->Load() : nullptr);
}

template <class Plain, class Entry>
bool KeyedImage<Plain, Entry>::ShowPicture(int key, std::shared_ptr<Asset> asset) {
  const bool isThere = asset != nullptr;
  m_currKey = key;
  SetPicture(*this, std::move(asset));
  this->SetEnabled(isThere);
  if (isThere && m_setNativeSizeIfChanged) SetNativeSize();
  return isThere;
}

template <class Plain, class Entry>
void KeyedImage<Plain, Entry>::SetEmpty() {
  m_currKey = -1;
  this->SetEnabled(false);
}

template <class Plain, class Entry>
void KeyedImage<Plain, Entry>::SetCollection(std::shared_ptr<CollectionData> collection) {
  using Own = ObjectCollectionDataT<Entry, ImageDictionary<Entry>>;
  if (collection == m_collection || !std::dynamic_pointer_cast<Own>(collection)) return;
  m_collection = std::move(collection);
  if (m_currKey >= 0) ShowByKey(m_currKey);
}

// In a language without pictures of its own everything stays as it is.
template <class Plain, class Entry>
void KeyedImage<Plain, Entry>::RefreshLocalizeImage() {
  if (m_currKey >= 0 && Dictionary()) ShowByKey(m_currKey);
}

template <class Plain, class Entry>
void KeyedImage<Plain, Entry>::SetNativeSize() {
  if (m_fixedSizeType == eFixedSizeType::None || m_fixedSize <= 0) return Plain::SetNativeSize();
  const Vec2 picture = this->PictureSize();
  if (picture.x <= 0 || picture.y <= 0) return;
  const auto fixed = static_cast<float>(m_fixedSize);
  m_sizeDelta = m_fixedSizeType == eFixedSizeType::FixedWidth ? Vec2{fixed, std::trunc(picture.y * fixed / picture.x)}
                                                              : Vec2{std::trunc(picture.x * fixed / picture.y), fixed};
  const auto limit = [](float& side, int most) {
    if (most > 0) side = std::min(side, static_cast<float>(most));
  };
  limit(m_sizeDelta.x, m_fixedSizeMaxWidth);
  limit(m_sizeDelta.y, m_fixedSizeMaxHeight);
  this->GetTransform().SetSize(m_sizeDelta);
}

template <class Plain, class Entry>
float KeyedImage<Plain, Entry>::PreferredSize(int axis) const {
  return m_fixedSizeType == eFixedSizeType::None ? Plain::PreferredSize(axis) : m_sizeDelta[axis];
}

template class KeyedImage<Image, SpriteData>;
template class KeyedImage<RawImage, TextureData>;

void ImageEx::Awake() {
  m_sizeDelta = GetTransform().Size();
  if (m_fixedSize < 1 || m_sizeDelta == Vec2()) m_fixedSizeType = eFixedSizeType::None;
  KeyedImage::Awake();
}
