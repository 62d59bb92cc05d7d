/*
 * Compares what the download server offers with what this device has stored, lists the bundles
 * that are missing and fetches them one after another. Check reads the manifest, which gives each
 * bundle's hash, and then the bundle list, which gives size and CRC; CheckBundles reuses both for
 * the names it is given. DownloadList then works through the list that either has made. The
 * routines return nothing: they leave an error code with the AssetBundleManager, and the caller
 * looks at it before going on. The saved versions are brought up to date only when nothing is left
 * to fetch, apart from the very first patch.
 */
#include "framework/assets/AssetBundleDownloader.h"

#include <algorithm>

#include "framework/assets/AssetBundleManager.h"
#include "framework/assets/AsyncOperations.h"
#include "platform/core/Application.h"
#include "util/Format.h"

namespace {
constexpr std::string_view c_manifestAsset = "AssetBundleManifest";

void Fail(PatchErrorCode code) {
  AssetBundleManager::SetPatchErrorCode(code);
}

BundleCache::Expected ExpectedOf(const BundleInfo& info) {
  return {static_cast<uint64_t>(info.fileSize), info.CRC};
}
}  // namespace

Routine AssetBundleDownloader::Check() {
  // Clears the error of an earlier run, which would otherwise end this one after its first step.
  Fail(PatchErrorCode::None);
  co_await Run(DownloadManifest());
  if (AssetBundleManager::IsPatchError()) co_return;
  co_await Run(DownloadBundleInfo());
  if (AssetBundleManager::IsPatchError()) co_return;

  // Without a saved record no bundle counts as cached, and even those whose files are here would
  // be fetched again. Once it is written, the cache itself decides.
  if (!BundleVersionManager::HasSaved()) m_bundleVersionManager->Save(*m_assetBundleManifest);
  // Has to come before the list is made, so that bundles removed as damaged are missing from the
  // cache and get listed.
  co_await Run(RemoveDamaged());
  std::vector<std::string> all;
  for (const auto& [name, bundle] : m_assetBundleManifest->Bundles()) all.push_back(name);
  MakeDownloadList(eWanted::PreDownload, all);
}

Routine AssetBundleDownloader::CheckBundles(std::vector<std::string> names) {
  Fail(PatchErrorCode::None);
  if (names.empty()) {
    Fail(PatchErrorCode::Download_Request_BundleList_Is_Null);
    co_return;
  }
  co_await Run(RemoveDamaged());
  MakeDownloadList(eWanted::All, names);
}

// Anew for every patch: new content must not be filed under an old version.
Routine AssetBundleDownloader::DownloadManifest() {
  const auto address = AssetBundleManager::GetDownloadPath(AssetBundleManager::BundleFolderName());
  const auto request = WebRequest::GetAsset<AssetBundle>(address);
  SetMsg(AssetBundleManager::GetTableText("PATCH10004"));
  co_await Run(Follow(request));
  const auto bundle = request->Error() == eWebError::None ? request->Asset<AssetBundle>() : nullptr;
  if (bundle) {
    const auto loading = bundle->LoadAsync<BundleManifest>(c_manifestAsset);
    co_await Done(loading);
    // An empty manifest is accepted only while the cache is empty too; otherwise it ends in the
    // failure below, like a request that went wrong.
    if (const auto manifest = loading->Asset(); manifest && !IsMishap(manifest->Bundles().empty())) {
      m_assetBundleManifest = manifest;
      co_return;
    }
  }
  Fail(PatchErrorCode::AssetBundleManifest_Download_Failed);
}

Routine AssetBundleDownloader::DownloadBundleInfo() {
  const auto request = WebRequest::Get(AssetBundleManager::GetDownloadPath(BundleInfo::FILE_NAME));
  SetMsg(AssetBundleManager::GetTableText("PATCH10005"));
  co_await Run(Follow(request));
  if (request->Error() != eWebError::None) {
    Fail(PatchErrorCode::Download_BundleInfo_Failed);
    co_return;
  }
  auto list = BundleVersionManager::ReadList(request->Text());
  if (list && !IsMishap(list->empty()))
    m_bundleVersionManager.emplace(std::move(*list));
  else
    Fail(PatchErrorCode::BundleInfo_Parse_Failed);
}

// A server that offers nothing at all is out of order, and no reason to throw away what this device has.
bool AssetBundleDownloader::IsMishap(bool isNothingOffered) const {
  const bool isMishap = isNothingOffered && !m_cache.IsEmpty();
  if (isMishap) Log::Error("the download server offers no bundles; those on this device stay");
  return isMishap;
}

// What the disk has spoilt doesn't count as being here.
Routine AssetBundleDownloader::RemoveDamaged() {
  const auto cached = CachedBundles();
  // This also guards the use of m_bundleVersionManager below: as long as that is unset,
  // CachedBundles finds nothing.
  if (!cached || cached->empty()) co_return;
  const auto checked = std::make_shared<AsyncOperationWaitTrigger>();
  // Works on copies, since it runs in the background while the members may change.
  const auto check = [cache = m_cache, cached = *cached, list = *m_bundleVersionManager] {
    for (const auto& [name, hash] : cached) {
      // Find can't give null here, as a bundle counts as cached only if the list knows it.
      if (cache.IsWhole(name, hash, ExpectedOf(*list.Find(name)))) continue;
      Log::Error("the bundle " + name + " is damaged on the disk and has to be fetched anew");
      cache.Remove(name, hash);
    }
  };
  Application::Current()->Background().Add(check, [checked] { checked->SetTrigger(); });
  // The routine waits until the check is through, so the callers see the cache without the damaged
  // files.
  co_await Done(checked);
}

// The full bar is seen for a frame.
Routine AssetBundleDownloader::Follow(std::shared_ptr<AsyncOperation> request) {
  // Ends in the same way whether the request succeeded or failed, with the bar at 1; the caller
  // has to look at its error.
  SetProgress(0);
  while (!request->IsDone()) {
    SetProgress(request->GetProgress());
    co_await NextFrame();
  }
  SetProgress(1);
  co_await NextFrame();
}

void AssetBundleDownloader::MakeDownloadList(eWanted wanted, const std::vector<std::string>& names) {
  m_listDownloadBundle.clear();
  if (!m_bundleVersionManager || !m_assetBundleManifest) return Fail(PatchErrorCode::BundleInfo_Data_Is_Null);
  const auto saved = BundleVersionManager::LoadSaved();
  for (const std::string& name : names) {
    const BundleInfo* info = m_bundleVersionManager->Find(name);
    // Names the server's list doesn't know are passed over without an error.
    if (!info || name == BundleInfo::IGNORE_BUNDLE_NAME || IsVersionCached(name, saved ? &*saved : nullptr)) continue;
    if (wanted == eWanted::All || info->isPreDownload) m_listDownloadBundle.push_back(*info);
  }
  const auto isOld = [&](const auto& version) {
    return version.second.hash != m_assetBundleManifest->HashOf(version.first).Text();
  };
  // With nothing to fetch, the clean-up is done here instead of at the end of DownloadList. An
  // example is a changed bundle that isn't downloaded in advance: it isn't listed, but its old
  // version is dropped and the new hash recorded.
  if (m_listDownloadBundle.empty() && saved && std::ranges::any_of(*saved, isOld)) DeleteOldVersions();
}

bool AssetBundleDownloader::IsVersionCached(const std::string& name,
                                            const BundleVersionManager::Versions* saved) const {
  const BundleInfo* info = m_bundleVersionManager->Find(name);
  // A CRC of 0 never counts as cached, so such a bundle is fetched each time it is wanted.
  if (!info || info->CRC == 0 || !saved) return false;
  const auto version = saved->find(name);
  // The saved CRC alone proves nothing, because the first patch saves the record before it has
  // fetched a single file; so the cache is asked as well.
  return version != saved->end() && version->second.crc == info->CRC &&
         m_cache.Holds(name, m_assetBundleManifest->HashOf(name));
}

std::optional<std::vector<std::pair<std::string, Hash128>>> AssetBundleDownloader::CachedBundles() const {
  if (!m_assetBundleManifest) return std::nullopt;
  std::vector<std::pair<std::string, Hash128>> cached;
  const auto saved = m_bundleVersionManager ? BundleVersionManager::LoadSaved() : std::nullopt;
  for (const auto& [name, bundle] : m_assetBundleManifest->Bundles())
    if (saved && IsVersionCached(name, &*saved)) cached.emplace_back(name, bundle.hash);
  return cached;
}

int64_t AssetBundleDownloader::DownloadSize() const {
  int64_t size = 0;
  // DownloadList takes nothing off the list, so this stays the full size while it runs.
  for (const BundleInfo& info : m_listDownloadBundle) size += info.fileSize;
  return size;
}

Routine AssetBundleDownloader::DownloadList() {
  size_t number = 0;
  // The loop holds on to the list across every wait, so no new list may be made until it has
  // ended.
  for (const BundleInfo& info : m_listDownloadBundle) {
    const std::string text = AssetBundleManager::GetTableText("PATCH10001");
    SetMsg(Format("[{0}/{1}] {2}", ++number, m_listDownloadBundle.size(), text));
    co_await Run(DownloadBundle(info));
    // Stops at the first failure and skips the clean-up: if the second of three fails, the saved
    // record remains as it was.
    if (AssetBundleManager::IsPatchError()) co_return;
  }
  DeleteOldVersions();
}

Routine AssetBundleDownloader::DownloadBundle(BundleInfo info) {
  // The hash names the version to be stored, while size and CRC tell what the file must be like.
  const auto request = m_cache.Download(AssetBundleManager::GetDownloadPath(info.bundleName), info.bundleName,
                                        m_assetBundleManifest->HashOf(info.bundleName), ExpectedOf(info));
  co_await Run(Follow(request));
  if (request->Error() == eWebError::None)
    AssetBundleManager::OnBundleReplaced(info.bundleName);
  else
    Fail(request->Error() == eWebError::Storage ? PatchErrorCode::AssetBundle_Store_Failed
                                                : PatchErrorCode::AssetBundle_Download_Failed);
}

void AssetBundleDownloader::DeleteOldVersions() {
  // Read before Save replaces it, as only the old record still names bundles the server has
  // dropped. Those lose the version recorded for them; bundles still offered lose all but the
  // manifest's version.
  const auto saved = BundleVersionManager::LoadSaved();
  for (const auto& [name, version] : saved.value_or(BundleVersionManager::Versions())) {
    if (m_bundleVersionManager->Find(name))
      m_cache.RemoveOthers(name, m_assetBundleManifest->HashOf(name));
    else if (const auto hash = Hash128::FromText(version.hash))
      m_cache.Remove(name, *hash);
  }
  m_bundleVersionManager->Save(*m_assetBundleManifest);
}

void AssetBundleDownloader::SetProgress(float progress) {
  // Listeners hear of changes only, and the new value is stored first, so DownloadProgress already
  // agrees with what they are told.
  if (progress == m_downloadProgress) return;
  m_downloadProgress = progress;
  downloadProgressEvent.Raise(progress);
}

void AssetBundleDownloader::SetMsg(std::string msg) {
  if (msg == m_downloadMag) return;
  m_downloadMag = std::move(msg);
  downloadMsgEvent.Raise(m_downloadMag);
}
