/*
 * Reads the server's list of bundles and keeps a note in the preferences of each listed bundle's
 * hash and CRC. ReadList checks the list before a manager is built on it, Save writes the note
 * from that list and the manifest, and LoadSaved reads it back. Failures with the note reach the
 * patch through AssetBundleManager's error code.
 */
#include "framework/assets/BundleVersionManager.h"

#include <algorithm>

#include "framework/assets/AssetBundleManager.h"
#include "platform/assets/BundleManifest.h"
#include "platform/assets/Preferences.h"
#include "util/Json.h"

namespace {
constexpr std::string_view c_bundleInfoPlayerPrefsKey = "bundleInfo_PlayerPrefsKey";
}

std::optional<BundleVersionManager::BundleList> BundleVersionManager::ReadList(std::string_view json) {
  try {
    auto list = Json::Read<std::optional<BundleList>>(json);
    int64_t total = 0;  // of sizes that a disk could hold
    // Refuses negative sizes and a total beyond int64_t, so that sizes of an accepted list can be
    // summed later without overflow. Sizes of 5 and -1 fail at the second entry, while an empty
    // list passes.
    const auto adds = [&](const auto& entry) {
      return entry.second.fileSize >= 0 && !__builtin_add_overflow(total, entry.second.fileSize, &total);
    };
    if (list && std::ranges::all_of(*list, adds)) return list;
    Log::Error("the list of bundles is none");
  } catch (const std::exception& error) {
    Log::Error(std::string("the list of bundles can't be read: ") + error.what());
  }
  return std::nullopt;
}

const BundleInfo* BundleVersionManager::Find(std::string_view name) const {
  const auto found = m_dicBundleInfo.find(name);
  return found == m_dicBundleInfo.end() ? nullptr : &found->second;
}

bool BundleVersionManager::HasSaved() {
  return Preferences::Current().Has(c_bundleInfoPlayerPrefsKey);
}

std::optional<BundleVersionManager::Versions> BundleVersionManager::LoadSaved() {
  const std::string text = Preferences::Current().GetString(c_bundleInfoPlayerPrefsKey);
  // No note is no error: only an unreadable one sets the code.
  if (text.empty()) return std::nullopt;
  try {
    return Json::Read<Versions>(text);
  } catch (const std::exception& error) {
    Log::Error(std::string("the versions of this device's bundles can't be read: ") + error.what());
    // Without this the same broken text would fail the next patch, too.
    Preferences::Current().Delete(c_bundleInfoPlayerPrefsKey);
    AssetBundleManager::SetPatchErrorCode(PatchErrorCode::Load_BundleInfo_Parse_Failed);
    return std::nullopt;
  }
}

void BundleVersionManager::Save(const BundleManifest& manifest) const {
  Versions versions;
  for (const auto& [name, info] : m_dicBundleInfo) versions[name] = {manifest.HashOf(name).Text(), info.CRC};
  std::string text;
  if (!Guarded("noting the bundles' versions", [&] { text = Json::Write(versions); }))
    AssetBundleManager::SetPatchErrorCode(PatchErrorCode::Save_BundleInfo_Parse_Failed);
  // Also done when writing failed: the empty text then replaces the older note, and LoadSaved
  // answers none.
  Preferences::Current().SetString(c_bundleInfoPlayerPrefsKey, text);
  Preferences::Current().Save();
}
