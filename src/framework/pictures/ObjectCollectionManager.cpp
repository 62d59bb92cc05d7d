#include "framework/pictures/ObjectCollectionManager.h"

#include "framework/texts/UILanguage.h"

REGISTER_SCENE_CLASS(ObjectCollectionManager)
REGISTER_SCENE_CLASS(CollectionData)
REGISTER_SCENE_CLASS(ObjectCollectionData)

ObjectDictionary* ObjectCollectionData::GetDictionary() const {
  return ObjectCollectionManager::GetDictionary(*this);
}

void ObjectCollectionManager::Awake() {
  BehaviourExSingleton::Awake();
  Owner().GetOrAdd<UILanguage>().onChanged.Add(this, [] { OnLanguageChanged(); });
}

ObjectDictionary* ObjectCollectionManager::GetDictionary(const ObjectCollectionData& collection) {
  if (!instance()) return nullptr;
  auto& all = instance()->m_dicObjectCollection;
  const auto found = all.find(&collection);
  if (found != all.end() && found->second.collection) return found->second.dictionary.get();
  auto dictionary = collection.AllocDictionary();  // may look for another one
  return (all[&collection] = {collection, std::move(dictionary)}).dictionary.get();
}

void ObjectCollectionManager::Reuse() {
  if (instance()) instance()->m_dicObjectCollection.clear();
}

void ObjectCollectionManager::AddLocalizedImage(IImageWithCollection& image) {
  if (!instance()) return;
  std::erase(instance()->m_localizedImages, nullptr);
  instance()->m_localizedImages.emplace_back(image);
}

void ObjectCollectionManager::OnLanguageChanged() {
  if (!instance()) return;
  const auto images = instance()->m_localizedImages;
  for (const Ref<IImageWithCollection>& image : images)
    if (image) image->RefreshLocalizeImage();
}
