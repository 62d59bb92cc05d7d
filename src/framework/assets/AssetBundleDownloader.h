#pragma once

#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "framework/assets/BundleVersionManager.h"
#include "platform/assets/BundleCache.h"
#include "platform/assets/BundleManifest.h"
#include "platform/core/Routine.h"
#include "util/Event.h"

// Finds out which bundles this device lacks, and fetches them. What goes wrong is told to the AssetBundleManager; the
// routine then ends.
class AssetBundleDownloader : public RefTarget {
 public:
  explicit AssetBundleDownloader(BundleCache cache) : m_cache(std::move(cache)) {}

  // Both make the list of what is to be downloaded.
  Routine Check();                                       // of all that belongs on every device
  Routine CheckBundles(std::vector<std::string> names);  // of these, with what the last patch knew
  Routine DownloadList();
  int64_t DownloadSize() const;

  const BundleCache& Cache() const { return m_cache; }
  // Those of which the current version is here. None before the first patch.
  std::optional<std::vector<std::pair<std::string, Hash128>>> CachedBundles() const;

  Event<float> downloadProgressEvent;  // of the file under way, 0 to 1
  Event<std::string> downloadMsgEvent;
  float DownloadProgress() const { return m_downloadProgress; }
  const std::string& DownloadMsg() const { return m_downloadMag; }

 private:
  enum class eWanted { PreDownload, All };

  Routine DownloadManifest();
  Routine DownloadBundleInfo();
  Routine DownloadBundle(BundleInfo info);
  Routine RemoveDamaged();
  Routine Follow(std::shared_ptr<AsyncOperation> request);
  bool IsMishap(bool isNothingOffered) const;
  void MakeDownloadList(eWanted wanted, const std::vector<std::string>& names);
  bool IsVersionCached(const std::string& name, const BundleVersionManager::Versions* saved) const;
  void DeleteOldVersions();
  void SetProgress(float progress);
  void SetMsg(std::string msg);

  BundleCache m_cache;
  std::shared_ptr<BundleManifest> m_assetBundleManifest;
  std::optional<BundleVersionManager> m_bundleVersionManager;
  std::vector<BundleInfo> m_listDownloadBundle;
  float m_downloadProgress = 0;
  std::string m_downloadMag;
};
