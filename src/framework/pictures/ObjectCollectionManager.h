#pragma once

#include <memory>
#include <unordered_map>
#include <vector>

#include "framework/base/BehaviourExSingleton.h"
#include "framework/pictures/CollectionData.h"
#include "framework/settings/SystemLanguage.h"

// An image that takes its pictures from a collection.
class IImageWithCollection {
 public:
  virtual ~IImageWithCollection() = default;
  // Shows what has the same key there. Nothing for a collection of something else, or none.
  virtual void SetCollection(std::shared_ptr<CollectionData> collection) = 0;
  // The language has changed.
  virtual void RefreshLocalizeImage() = 0;
};

// Keeps the dictionaries of all collections that are in use.
class ObjectCollectionManager : public BehaviourExSingleton<ObjectCollectionManager> {
 public:
  // Null without a manager.
  static ObjectDictionary* GetDictionary(const ObjectCollectionData& collection);
  // Lets go of all dictionaries; whoever still needs something looks it up again.
  static void Reuse();

  // From now on it hears of every change of the language.
  static void AddLocalizedImage(IImageWithCollection& image);
  static void OnLanguageChanged();

  void Awake() override;

 private:
  struct Built {
    Ref<const ObjectCollectionData> collection;  // another one may come to lie at the same address
    std::unique_ptr<ObjectDictionary> dictionary;
  };
  std::unordered_map<const ObjectCollectionData*, Built> m_dicObjectCollection;
  std::vector<Ref<IImageWithCollection>> m_localizedImages;
  SCENE_FIELDS(BehaviourExSingleton<ObjectCollectionManager>)
};
