/*
 * Keeps loaded assets by path in front of AssetBundleManager, which is asked directly while no
 * loader exists. Create sets up both services, and Clear empties the cache.
 */
#include "framework/assets/ResourceLoader.h"

REGISTER_SCENE_CLASS(ResourceLoader)

void ResourceLoader::Create(SceneObject& obj) {
  if (!instance()) obj.Add<ResourceLoader>();
  AssetBundleManager::Create(obj);
}

std::shared_ptr<void> ResourceLoader::LoadCached(std::string_view kind, const std::string& path) {
  if (path.empty()) return nullptr;
  if (!instance()) return AssetBundleManager::LoadAsset(kind, path);
  auto& cache = instance()->m_dicObject;
  const auto known = cache.find(path);
  // A path is kept with one kind: asked for as another, it gives null. A failed load is kept as
  // null, too.
  if (known != cache.end()) return known->second.first == kind ? known->second.second : nullptr;
  auto asset = AssetBundleManager::LoadAsset(kind, path);  // may load others on the way
  // If a nested load has stored this path meanwhile, its entry stays and is the one returned.
  return instance()->m_dicObject.try_emplace(path, kind, std::move(asset)).first->second.second;
}

Routine ResourceLoader::Report(Action report, std::shared_ptr<AsyncOperation> request) {
  co_await Done(request);
  report();
}

void ResourceLoader::Clear() {
  if (instance()) instance()->m_dicObject.clear();
}

void ResourceLoader::OnDestroy() {
  m_dicObject.clear();
  BehaviourExSingleton::OnDestroy();
}
