#include "framework/core/AssetBundleManager.h"

REGISTER_SCENE_CLASS(AssetBundleManager)

void AssetBundleManager::Create(SceneObject& obj) {
  if (!instance()) obj.Add<AssetBundleManager>();
}

AssetStore& AssetBundleManager::StoreOf(std::string_view, const std::string&) {
  static AssetStore s_none(AssetFiles::InFolders({}));
  AssetStore* builtIn = AssetStore::BuiltIn();
  return builtIn ? *builtIn : s_none;
}

std::shared_ptr<void> AssetBundleManager::LoadAsset(std::string_view kind, const std::string& path) {
  return StoreOf(kind, path).LoadAsset(kind, path);
}

std::shared_ptr<AsyncOperation> AssetBundleManager::UnloadUnusedAssets() {
  AssetStore* builtIn = AssetStore::BuiltIn();
  return builtIn ? builtIn->UnloadUnused() : nullptr;
}

void AssetBundleManager::AllUnloadLoadedAssetBundle() {}
