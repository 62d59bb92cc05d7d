#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "platform/assets/DataAsset.h"

class ObjectDictionary {
 public:
  virtual ~ObjectDictionary() = default;
};

// Things that windows exchange while they are open, such as icons, banners and badges, by name and by number.
class CollectionData : public DataAsset {
 public:
  // To look something up at once; it isn't kept, since it ends with the page. Null when there is none.
  virtual ObjectDictionary* GetDictionary() const = 0;

 private:
  SCENE_FIELDS(DataAsset)
};

// A collection of its own things. All who use it share one dictionary, which is made when it is first asked for.
class ObjectCollectionData : public CollectionData {
 public:
  ObjectDictionary* GetDictionary() const override;
  virtual std::unique_ptr<ObjectDictionary> AllocDictionary() const = 0;

 private:
  SCENE_FIELDS(CollectionData)
};

// An entry has a key and tells its name; without one it is skipped, as are further ones of a name that is taken. Of
// several with one key the first is found.
template <class Entry>
class ObjectDictionaryT : public ObjectDictionary {
 public:
  explicit ObjectDictionaryT(const std::vector<Entry>& entries) {
    for (const Entry& entry : entries) {
      std::string name = entry.Name();
      if (name.empty() || !m_byName.try_emplace(std::move(name), m_entries.size()).second) continue;
      m_byKey.try_emplace(entry.key, m_entries.size());
      m_entries.push_back(entry);
    }
  }

  Entry* Find(std::string_view name) { return At(m_byName, name); }
  Entry* Find(int key) { return At(m_byKey, key); }
  // What has the same key, under its old name.
  void Replace(const Entry& entry) {
    Entry* replaced = entry.Name().empty() ? nullptr : Find(entry.key);
    if (replaced) *replaced = entry;
  }

 protected:
  std::vector<Entry> m_entries;

 private:
  template <class Index, class Key>
  Entry* At(const Index& index, const Key& key) {
    const auto found = index.find(key);
    return found == index.end() ? nullptr : &m_entries[found->second];
  }

  std::map<std::string, size_t, std::less<>> m_byName;
  std::unordered_map<int, size_t> m_byKey;
};

// Whoever derives from it names the list in its fields.
template <class Entry, class Dictionary>
class ObjectCollectionDataT : public ObjectCollectionData {
 public:
  Dictionary* GetDictionary() const override { return static_cast<Dictionary*>(ObjectCollectionData::GetDictionary()); }
  std::unique_ptr<ObjectDictionary> AllocDictionary() const override {
    return std::make_unique<Dictionary>(m_objectDataList);
  }

 protected:
  // The other collection's things, with those of this one in the place of what has the same key.
  std::unique_ptr<ObjectDictionary> CreateDictionaryClone(const ObjectCollectionDataT* baseCollection) const {
    const Dictionary* base = baseCollection ? baseCollection->GetDictionary() : nullptr;
    if (!base) return nullptr;
    auto clone = std::make_unique<Dictionary>(*base);
    for (const Entry& entry : m_objectDataList) clone->Replace(entry);
    return clone;
  }

  std::vector<Entry> m_objectDataList;
};
