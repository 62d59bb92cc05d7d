// The patch: what AssetBundleManager does before the player enters the game.
#include <algorithm>

#include "framework/assets/AssetBundleDownloader.h"
#include "framework/assets/AssetBundleManager.h"
#include "framework/base/CommonUtil.h"
#include "framework/settings/AppData.h"
#include "platform/device/Device.h"

void AssetBundleManager::Awake() {
  // A second manager destroys its own object before it reaches the base's Awake, which would
  // otherwise make it the instance. The first one stays, with its downloader and any patch that
  // runs on it.
  if (instance() && instance() != this) return Owner().Destroy();
  BehaviourExSingleton::Awake();
  m_downloader = std::make_unique<AssetBundleDownloader>(BundleCache(Device::Current().PersistentFolder() / "bundles"));
}

void AssetBundleManager::StartPatch(PatchDownload patchDownload, PatchComplete patchComplete) {
  if (!instance()) return;
  // Both callbacks are in place before Patch starts the routine that calls them.
  instance()->m_patchDownloadEvent = std::move(patchDownload);
  instance()->m_patchCompleteEvent = std::move(patchComplete);
  instance()->Patch(instance()->m_downloader->Check());
}

// Picks the bundles that hold at least one of the paths and sends them through the same Patch as
// StartPatch. A bundle is named once, however many of the paths it holds.
void AssetBundleManager::DownloadBundle(const std::vector<std::string>& assetPathList) {
  std::vector<std::string> names;
  for (const Version& one : m_bundles)
    if (std::ranges::any_of(assetPathList,
                            [&](const std::string& path) { return !one.bundle->GetFiles().Find(path, {}).empty(); }))
      names.push_back(one.bundle->Name());
  Patch(m_downloader->CheckBundles(std::move(names)));
}

void AssetBundleManager::Patch(Routine check) {
  // A patch that still runs is stopped first, so that two routines never work on the same
  // downloader and only the newer one reports.
  m_coPatch.Stop();
  m_coPatch = StartRoutine(CoPatch(std::move(check)));
}

Routine AssetBundleManager::CoPatch(Routine check) {
  co_await Run(std::move(check));
  const int64_t size = m_downloader->DownloadSize();
  // The error is asked before the size: after a failed check a size of 0 would pass for a device
  // that needs nothing. With something to fetch, the routine ends by handing out the size, such as
  // 1.5MB for 1572864 bytes, and StartDownload, and the download waits until the receiver calls
  // that.
  if (IsPatchError())
    Complete(false);
  else if (size == 0)
    IndexAssets();
  else
    m_patchDownloadEvent(CommonUtil::MakePrettySizeString(size), {this, &AssetBundleManager::StartDownload});
}

void AssetBundleManager::StartDownload() {
  // A second call starts the download anew instead of running two side by side.
  m_coPatch.Stop();
  m_coPatch = StartRoutine(CoDownload());
}

Routine AssetBundleManager::CoDownload() {
  co_await Run(m_downloader->DownloadList());
  if (IsPatchError())
    Complete(false);
  else
    IndexAssets();
}

void AssetBundleManager::IndexAssets() {
  // The bundles are put to use before Complete, so whoever hears of success can already load from
  // them. An empty list still counts as success, only a missing one fails.
  const auto cached = m_downloader->CachedBundles();
  if (cached)
    UseBundles(m_downloader->Cache(), *cached);
  else
    SetPatchErrorCode(PatchErrorCode::CachedAssetBundleList_Is_Null);
  Complete(cached.has_value());
}

// Whoever is told may start the next patch.
void AssetBundleManager::Complete(bool success) {
  // The exchange empties the member before the call. Cleared afterwards, it would lose the
  // callback that a StartPatch from within this one has just set.
  std::exchange(m_patchCompleteEvent, {})(success);
}

void AssetBundleManager::AddEventDownloadProgress(Delegate<void(float)> func, bool immediateExecute) {
  if (!instance()) return;
  AssetBundleDownloader& downloader = *instance()->m_downloader;
  downloader.downloadProgressEvent.Add(std::move(func));
  // The new listener is added before this, so it hears the present progress at once instead of
  // waiting for the next change.
  if (immediateExecute) downloader.downloadProgressEvent.Raise(downloader.DownloadProgress());
}
void AssetBundleManager::RemoveEventDownloadProgress(const Delegate<void(float)>& func) {
  if (instance()) instance()->m_downloader->downloadProgressEvent.Remove(func);
}
void AssetBundleManager::AddEventDownloadMsg(Delegate<void(std::string)> func, bool immediateExecute) {
  if (!instance()) return;
  AssetBundleDownloader& downloader = *instance()->m_downloader;
  downloader.downloadMsgEvent.Add(std::move(func));
  if (immediateExecute) downloader.downloadMsgEvent.Raise(downloader.DownloadMsg());
}
void AssetBundleManager::RemoveEventDownloadMsg(const Delegate<void(std::string)>& func) {
  if (instance()) instance()->m_downloader->downloadMsgEvent.Remove(func);
}

void AssetBundleManager::SetPatchErrorCode(PatchErrorCode code) {
  if (instance()) instance()->m_patchErrorCode = code;
}

std::string AssetBundleManager::PatchErrorText() {
  // A failed store has a text of its own, while the other codes share one that shows their number.
  const bool isFull = patchErrorCode() == PatchErrorCode::AssetBundle_Store_Failed;
  return isFull ? GetTableText("PATCH10011") : GetTableText("PATCH10010", {static_cast<int>(patchErrorCode())});
}

std::string AssetBundleManager::GetTableText(const std::string& textID, const TextArgs& args) {
  return AppData::GetLanguageText(textID, args);
}

std::string AssetBundleManager::BundleFolderName() {
  return Device::Current().PlatformName();
}

std::string AssetBundleManager::RootPath(ResourcePathType type) {
  std::string& root = DownloadRootPath;
  switch (type) {
    case ResourcePathType::StreamingAssetsPath:
      return Device::Current().StreamingAssetsFolder().string() + "/" + BundleFolderName() + "/";
    case ResourcePathType::PersistentDataPath:
      return CommonUtil::GetDataPath() + "/" + BundleFolderName() + "/";
    case ResourcePathType::DownloadURL:
      break;
  }
  // Without a root the answer is empty, so GetDownloadPath returns the mere bundle name.
  if (root.empty()) return {};
  // The slash goes into DownloadRootPath itself, through the reference, so later calls find it
  // there: "host/files" becomes "host/files/" once. A root without any slash is left as it is.
  if (root.find('/') != root.npos && !root.ends_with('/')) root += '/';
  return root + BundleFolderName() + "/";
}

std::string AssetBundleManager::GetDownloadPath(std::string_view assetBundleName) {
  return RootPath(ResourcePathType::DownloadURL).append(assetBundleName);
}
std::string AssetBundleManager::GetCachingPath(std::string_view assetBundleName) {
  return RootPath(ResourcePathType::PersistentDataPath).append(assetBundleName);
}
