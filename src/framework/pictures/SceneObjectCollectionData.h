#pragma once

#include "framework/pictures/CollectionData.h"
#include "platform/core/SceneObject.h"

struct SceneObjectData {
  int key = 0;
  std::string path;
  SCENE_RECORD(key, path)

  std::string Name() const;

  std::vector<Ref<SceneObject>> unused;  // copies that nobody shows now
};

// Copies of templates. Who doesn't need one any more gives it back, for the next who does.
class SceneObjectDictionary : public ObjectDictionaryT<SceneObjectData> {
 public:
  using ObjectDictionaryT::ObjectDictionaryT;
  ~SceneObjectDictionary() override;

  // A new one, or one that came back: that is inactive. Null when there is no such template. By name or key.
  template <class Id>
  SceneObject* GetInstantObject(const Id& id) {
    SceneObjectData* entry = Find(id);
    return entry ? Take(*entry) : nullptr;
  }
  void ReturnInstantObject(std::string_view name, SceneObject& object);

 private:
  static SceneObject* Take(SceneObjectData& entry);
};

// Templates by name and number: <objectDataList key="1" path="widget/autumn-chest"/>
class SceneObjectCollectionData : public ObjectCollectionDataT<SceneObjectData, SceneObjectDictionary> {
  SCENE_FIELDS(ObjectCollectionData, m_objectDataList)
};
