#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "framework/base/BehaviourExSingleton.h"
#include "platform/assets/AssetStore.h"
#include "platform/assets/BundleCache.h"
#include "util/TextArg.h"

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
  CachedAssetBundleList_Is_Null,
  AssetBundle_Store_Failed  // no room on this device; there is another text for it than for the rest
};

class AssetBundleDownloader;

enum class ResourcePathType { StreamingAssetsPath, DownloadURL, PersistentDataPath };

// Brings the art, sounds and tables on this device up to date, and finds assets in what was downloaded. In a bundle an
// asset lies under c_root and its path, in any case.
class AssetBundleManager : public BehaviourExSingleton<AssetBundleManager> {
 public:
  using PatchDownload = Delegate<void(const std::string& sizeText, Action start)>;
  using PatchComplete = Delegate<void(bool success)>;

  static constexpr std::string_view c_root = "assets/assetbundleresources/";

  AssetBundleManager();
  ~AssetBundleManager() override;
  static void Create(SceneObject& obj);

  // From the bundles, the first that has it, or else what came with the game; that also stands in for damaged ones.
  static std::shared_ptr<void> LoadAsset(std::string_view kind, std::string_view path);
  static bool HasAsset(std::string_view kind, std::string_view path);
  template <class T>
  static std::shared_ptr<AssetRequest<T>> LoadAsync(std::string_view path) {
    const Place place = FindInBundles(T::c_assetKind, path).value_or(BuiltIn(T::c_assetKind, path));
    return place.store.template LoadAsync<T>(place.path);
  }
  // Assets that are in use stay, with both.
  static std::shared_ptr<AsyncOperation> UnloadUnusedAssets();
  static void AllUnloadLoadedAssetBundle();
  // After a patch: these are the versions on this device. A bundle that is in use already goes on as it is.
  static void UseBundles(const BundleCache& cache, const std::vector<std::pair<std::string, Hash128>>& versions);

  // Whoever is using it goes on with the old file until the next UseBundles.
  static void OnBundleReplaced(std::string_view name);

  // Brings this device up to date. `patchDownload` asks the player when there is something to download, and `start`
  // then begins; without it nothing more happens. A patch that is still under way is given up for the new one.
  static void StartPatch(PatchDownload patchDownload, PatchComplete patchComplete);
  // The bundles that hold these assets, by their full paths, also those that aren't needed from the start.
  void DownloadBundle(const std::vector<std::string>& assetPathList);
  // With `immediateExecute` all listeners are told at once how it stands.
  static void AddEventDownloadProgress(Delegate<void(float)> func, bool immediateExecute);
  static void RemoveEventDownloadProgress(const Delegate<void(float)>& func);
  static void AddEventDownloadMsg(Delegate<void(std::string)> func, bool immediateExecute);
  static void RemoveEventDownloadMsg(const Delegate<void(std::string)>& func);
  static bool IsPatchError() { return !instance() || patchErrorCode() != PatchErrorCode::None; }
  static PatchErrorCode patchErrorCode() { return instance() ? instance()->m_patchErrorCode : PatchErrorCode::None; }
  static void SetPatchErrorCode(PatchErrorCode code);
  static std::string PatchErrorText();  // what to tell the player, with the question whether to try again
  static std::string GetTableText(const std::string& textID, const TextArgs& args = {});

  static std::string BundleFolderName();
  static std::string RootPath(ResourcePathType type);
  static std::string GetDownloadPath(std::string_view assetBundleName);
  static std::string GetCachingPath(std::string_view assetBundleName);
  static std::string GetLoadPath_Editor(std::string_view path) { return std::string(c_root).append(path); }

  void Awake() override;

  // Switched off, assets come from what the game brought along, patched or not.
  static inline bool IsLoadAssetbundle = false;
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
  static std::optional<Place> FindInBundles(std::string_view kind, std::string_view path);
  static Place BuiltIn(std::string_view kind, std::string_view path);

  void Patch(Routine check);
  Routine CoPatch(Routine check);
  Routine CoDownload();
  void StartDownload();
  void IndexAssets();
  void Complete(bool success);

  std::vector<Version> m_bundles;
  std::unique_ptr<AssetBundleDownloader> m_downloader;
  PatchErrorCode m_patchErrorCode = PatchErrorCode::None;
  PatchDownload m_patchDownloadEvent;
  PatchComplete m_patchCompleteEvent;
  RoutineHandle m_coPatch;
  SCENE_FIELDS(BehaviourExSingleton<AssetBundleManager>)
};
