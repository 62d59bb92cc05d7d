#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "framework/core/BehaviourExSingleton.h"
#include "platform/assets/AssetStore.h"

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

// Brings the art, sounds and tables on this device up to date, and finds assets in what was downloaded.
class AssetBundleManager : public BehaviourExSingleton<AssetBundleManager> {
 public:
  using PatchDownload = Delegate<void(const std::string& sizeText, Action start)>;
  using PatchComplete = Delegate<void(bool success)>;

  static void Create(SceneObject& obj);

  // From the bundles, or else what came with the game. Nothing is kept; ResourceLoader does that.
  static std::shared_ptr<void> LoadAsset(std::string_view kind, const std::string& path);
  template <class T>
  static std::shared_ptr<AssetRequest<T>> LoadAsync(const std::string& path) {
    return StoreOf(T::c_assetKind, path).template LoadAsync<T>(path);
  }
  // Assets that are in use stay, with both.
  static std::shared_ptr<AsyncOperation> UnloadUnusedAssets();
  static void AllUnloadLoadedAssetBundle();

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
  static AssetStore& StoreOf(std::string_view kind, const std::string& path);
  SCENE_FIELDS(BehaviourExSingleton<AssetBundleManager>)
};
