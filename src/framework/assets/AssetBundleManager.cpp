/*
 * Finds and loads assets by looking through the downloaded bundles first and then in what came
 * with the game. UseBundles sets which bundles are searched and in what order, and FindInBundles
 * takes the first that has a fitting file. Assets inside a bundle come back through the same
 * search for whatever they refer to, so a reference may lead into another bundle or to the
 * built-in assets. Without an instance only the built-in assets are found.
 */
#include "framework/assets/AssetBundleManager.h"

#include <algorithm>

#include "framework/assets/AssetBundleDownloader.h"

REGISTER_SCENE_CLASS(AssetBundleManager)

AssetBundleManager::AssetBundleManager() = default;
// Defined here because the header only declares AssetBundleDownloader, and a unique_ptr needs the
// complete type to delete it.
AssetBundleManager::~AssetBundleManager() = default;

namespace {
// What is in a bundle refers to other assets wherever they lie, and to those beside it by their full paths.
class AllAssets final : public AssetSource {
 public:
  std::shared_ptr<void> LoadAsset(std::string_view kind, std::string_view path) override {
    return AssetBundleManager::LoadAsset(kind, Short(path));
  }
  bool HasAsset(std::string_view kind, std::string_view path) override {
    return AssetBundleManager::HasAsset(kind, Short(path));
  }

 private:
  // FindInBundles puts the root in front again, so it must come off here:
  // "assets/assetbundleresources/ui/a.png" becomes "ui/a.png".
  static std::string_view Short(std::string_view path) {
    return path.starts_with(AssetBundleManager::c_root) ? path.substr(AssetBundleManager::c_root.size()) : path;
  }
};
}  // namespace

void AssetBundleManager::Create(SceneObject& obj) {
  if (instance()) return;
  obj.Add<AssetBundleManager>();
  IsLoadAssetbundle = true;
}

void AssetBundleManager::UseBundles(const BundleCache& cache,
                                    const std::vector<std::pair<std::string, Hash128>>& versions) {
  static AllAssets s_allAssets;
  if (!instance()) return;
  // Holds the former bundles until the end, so that those with the same name and hash are carried
  // over instead of being opened twice.
  const auto before = std::exchange(instance()->m_bundles, {});
  for (const auto& [name, hash] : versions) {
    const auto known = std::ranges::find_if(
        before, [&](const Version& one) { return one.bundle->Name() == name && one.hash == hash; });
    const auto bundle = known == before.end() ? cache.Open(name, hash) : known->bundle;
    // A bundle that can't be opened is left out, and the search goes on without it.
    if (!bundle) continue;
    bundle->SetReferences(s_allAssets);
    instance()->m_bundles.push_back({hash, bundle});
  }
}

void AssetBundleManager::OnBundleReplaced(std::string_view name) {
  if (!instance()) return;
  // Without its hash the entry no longer matches in UseBundles, which then opens the new file even
  // if its version is the same, as after a damaged one was fetched again.
  for (Version& one : instance()->m_bundles)
    if (one.bundle->Name() == name) one.hash = {};
}

std::optional<AssetBundleManager::Place> AssetBundleManager::FindInBundles(std::string_view kindName,
                                                                           std::string_view path) {
  const AssetKind* kind = AssetKind::Find(kindName);
  if (kind && instance() && IsLoadAssetbundle)
    for (const Version& one : instance()->m_bundles)
      if (std::string file = one.bundle->GetFiles().Find(std::string(c_root).append(path), kind->extensions);
          !file.empty())
        return Place{*one.bundle, std::move(file)};
  return std::nullopt;
}

AssetBundleManager::Place AssetBundleManager::BuiltIn(std::string_view kindName, std::string_view path) {
  static AssetStore s_none(AssetFiles::InFolders({}));
  AssetStore& builtIn = AssetStore::BuiltIn() ? *AssetStore::BuiltIn() : s_none;
  // What came with the game may be written in another form, and is looked for without its extension, too.
  const size_t dot = path.rfind('.'), slash = path.rfind('/');
  // A dot in a folder's name doesn't count: "v1.2/icon" has no extension.
  const bool hasExtension = dot != path.npos && (slash == path.npos || dot > slash);
  // If there is no "ui/icon.png" as written, "ui/icon" is handed on instead.
  if (hasExtension && AssetKind::Find(kindName) && builtIn.GetFiles().Find(path, {}).empty())
    path = path.substr(0, dot);
  return {builtIn, std::string(path)};
}

std::shared_ptr<void> AssetBundleManager::LoadAsset(std::string_view kind, std::string_view path) {
  // When the bundle has the file but can't load it, the built-in asset is tried next, not another
  // bundle.
  if (const auto place = FindInBundles(kind, path))
    if (auto asset = place->store.LoadAsset(kind, place->path)) return asset;
  const Place place = BuiltIn(kind, path);
  return place.store.LoadAsset(kind, place.path);
}

bool AssetBundleManager::HasAsset(std::string_view kind, std::string_view path) {
  const Place place = BuiltIn(kind, path);
  return FindInBundles(kind, path) || place.store.HasAsset(kind, place.path);
}

std::shared_ptr<AsyncOperation> AssetBundleManager::UnloadUnusedAssets() {
  AllUnloadLoadedAssetBundle();
  // The operation covers the built-in assets alone and is null when there are none, so check it
  // before waiting.
  return AssetStore::BuiltIn() ? AssetStore::BuiltIn()->UnloadUnused() : nullptr;
}

void AssetBundleManager::AllUnloadLoadedAssetBundle() {
  if (!instance()) return;
  for (const Version& one : instance()->m_bundles) one.bundle->UnloadUnused();
}
