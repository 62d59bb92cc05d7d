// Everything here is still to be built; whoever does so deletes it.
#include "framework/core/AssetBundleManager.h"
#include "framework/core/Unwritten.h"

void AssetBundleManager::StartPatch(PatchDownload, PatchComplete) {
  Unwritten();
}
void AssetBundleManager::AddEventDownloadProgress(Delegate<void(float)>, bool) {
  Unwritten();
}
void AssetBundleManager::RemoveEventDownloadProgress(const Delegate<void(float)>&) {
  Unwritten();
}
void AssetBundleManager::AddEventDownloadMsg(Delegate<void(std::string)>, bool) {
  Unwritten();
}
void AssetBundleManager::RemoveEventDownloadMsg(const Delegate<void(std::string)>&) {
  Unwritten();
}
PatchErrorCode AssetBundleManager::patchErrorCode() {
  return Unwritten();
}
