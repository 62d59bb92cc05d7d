#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "framework/core/BehaviourExSingleton.h"
#include "platform/assets/AssetStore.h"
#include "platform/assets/BundleCache.h"

// How a patch went wrong. The player is told the number.
enum class PatchErrorCode {
  None,
  User_Canceled,
  AssetBundleManifest_Download_Failed,
  Download_BundleInfo_Failed,
  BundleInfo_Parse_Failed,
  BundleInfo_Data_Is_Null,
  Download_Request_BundleList_Is_Null,
  AssetBundle_Download_Failed,
  Load_BundleInfo_Parse_Failed,
  Save_BundleInfo_Parse_Failed,
  CachedAssetBundleList_Is_Null
};

// Brings the art, sounds and tables on this device up to date, and finds assets in what was downloaded. In a bundle an
// asset lies under c_root and its path, all in lower case.
class AssetBundleManager : public BehaviourExSingleton<AssetBundleManager> {
 public:
  using PatchDownload = Delegate<void(const std::string& sizeText, Action start)>;
  using PatchComplete = Delegate<void(bool success)>;

  static constexpr std::string_view c_root = "assets/assetbundleresources/";

  static void Create(SceneObject& obj);

  // From the bundles, the first that has it, or else what came with the game.
  static std::shared_ptr<void> LoadAsset(std::string_view kind, std::string_view path);
  template <class T>
  static std::shared_ptr<AssetRequest<T>> LoadAsync(std::string_view path) {
    const Place place = Find(T::c_assetKind, path);
    return place.store.template LoadAsync<T>(place.path);
  }
  // Assets that are in use stay, with both.
  static std::shared_ptr<AsyncOperation> UnloadUnusedAssets();
  static void AllUnloadLoadedAssetBundle();
  // After a patch: these are the versions on this device. A bundle that is in use already goes on as it is.
  static void UseBundles(const BundleCache& cache, const std::vector<std::pair<std::string, Hash128>>& versions);

  // `patchDownload` asks the player when there is something to download; `start` then begins.
  static void StartPatch(PatchDownload patchDownload, PatchComplete patchComplete);
  static void AddEventDownloadProgress(Delegate<void(float)> func, bool immediateExecute);
  static void RemoveEventDownloadProgress(const Delegate<void(float)>& func);
  static void AddEventDownloadMsg(Delegate<void(std::string)> func, bool immediateExecute);
  static void RemoveEventDownloadMsg(const Delegate<void(std::string)>& func);
  static PatchErrorCode patchErrorCode();

  // The download server's address, known since the login server has told it.
  static inline std::string DownloadRootPath;

 private:
  struct Place {
    AssetStore& store;
    std::string path;
  };
  struct Version {
    Hash128 hash;
    std::shared_ptr<AssetBundle> bundle;
  };
  static Place Find(std::string_view kind, std::string_view path);

  std::vector<Version> m_bundles;
  SCENE_FIELDS(BehaviourExSingleton<AssetBundleManager>)
};
