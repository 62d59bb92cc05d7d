#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>

#include "framework/assets/AssetBundleManager.h"
#include "framework/base/BehaviourExSingleton.h"
#include "platform/core/Template.h"

// Loads everything that the game is made of by its path, from downloaded bundles before what came with the game. What a
// page has loaded is kept until the next one; what couldn't be loaded isn't asked for again before that.
class ResourceLoader : public BehaviourExSingleton<ResourceLoader> {
 public:
  template <class T>
  using LoadDone = Delegate<void(const std::string& path, std::shared_ptr<T> asset)>;

  static void Create(SceneObject& obj);

  // Null when there is none, or one of another class. For a component it is the one on a template's uppermost object.
  template <class T>
  static std::shared_ptr<T> Load(const std::string& path) {
    if constexpr (std::is_base_of_v<Component, T>) {
      const auto made = Load<Template>(path);
      return {made, made ? made->Root().template Get<T>() : nullptr};
    } else {
      return AssetAs<T>(LoadCached(T::c_assetKind, path));
    }
  }

  // In the background, past the cache. `fnLoadDone` comes on the main thread, also when there is no such asset.
  template <class T>
  static std::shared_ptr<AsyncOperation> LoadAsync(const std::string& path, LoadDone<T> fnLoadDone = {}) {
    auto request = AssetBundleManager::LoadAsync<T>(path);
    if (instance() && fnLoadDone)
      instance()->StartRoutine(Report([request, path, fnLoadDone] { fnLoadDone(path, request->Asset()); }, request));
    return request;
  }

  // As Load, for what would hold up a frame: it is decoded in the background, once for all who wait for it. When it is
  // here already, `fnLoadDone` comes at once.
  template <class T>
  static void LoadSoon(const std::string& path, LoadDone<T> fnLoadDone) {
    if (!instance() || instance()->m_dicObject.contains(path)) return fnLoadDone(path, Load<T>(path));
    std::shared_ptr<AsyncOperation>& coming = instance()->m_coming[path];
    if (!coming) coming = AssetBundleManager::LoadAsync<T>(path);
    instance()->StartRoutine(Report([path, fnLoadDone] { fnLoadDone(path, Arrived<T>(path)); }, coming));
  }

  static void Clear();

  void OnDestroy() override;

 private:
  template <class T>
  static std::shared_ptr<T> Arrived(const std::string& path) {
    if (instance()) instance()->m_coming.erase(path);
    return Load<T>(path);
  }
  static std::shared_ptr<void> LoadCached(std::string_view kind, const std::string& path);
  static Routine Report(Action report, std::shared_ptr<AsyncOperation> request);

  std::map<std::string, std::pair<std::string_view, std::shared_ptr<void>>, std::less<>> m_dicObject;
  std::map<std::string, std::shared_ptr<AsyncOperation>, std::less<>> m_coming;
  SCENE_FIELDS(BehaviourExSingleton<ResourceLoader>)
};
