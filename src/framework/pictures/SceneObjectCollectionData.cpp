#include "framework/pictures/SceneObjectCollectionData.h"

#include <filesystem>

#include "framework/assets/ResourceLoader.h"

REGISTER_SCENE_CLASS(SceneObjectCollectionData)

std::string SceneObjectData::Name() const {
  return std::filesystem::path(path).stem().string();
}

SceneObjectDictionary::~SceneObjectDictionary() {
  for (const SceneObjectData& entry : m_entries)
    for (const Ref<SceneObject>& object : entry.unused)
      if (object) object->Destroy();
}

SceneObject* SceneObjectDictionary::Take(SceneObjectData& entry) {
  std::erase(entry.unused, nullptr);  // gone with the scene they were in
  if (!entry.unused.empty()) {
    SceneObject* object = entry.unused.front().Get();
    entry.unused.erase(entry.unused.begin());
    return object;
  }
  const auto made = ResourceLoader::Load<Template>(entry.path);
  if (!made) return nullptr;
  SceneObject& object = made->Create();
  object.SetName(entry.Name());
  return &object;
}

void SceneObjectDictionary::ReturnInstantObject(std::string_view name, SceneObject& object) {
  SceneObjectData* entry = Find(name);
  if (!entry) return;
  object.SetActive(false);
  object.SetParent(nullptr);
  entry->unused.emplace_back(object);
}
