#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "util/Fields.h"

class BundleManifest;

// A bundle as the download server lists it.
struct BundleInfo {
  static constexpr std::string_view FILE_NAME = "BundleInfo.txt";
  static constexpr std::string_view IGNORE_BUNDLE_NAME = "ignore_bundle";  // never downloaded

  std::string bundleName;
  bool isPreDownload = false;  // before the game begins
  int64_t fileSize = 0;
  uint32_t CRC = 0;  // of the whole file; with 0 no download ever counts as the right one
  FIELDS(bundleName, isPreDownload, fileSize, CRC)
};

// The server's list of bundles, and this device's note of the versions that it had after the last patch.
class BundleVersionManager {
 public:
  struct BundleVersionInfo {
    std::string hash;
    uint32_t crc = 0;
    FIELDS(hash, crc)
  };
  using BundleList = std::map<std::string, BundleInfo, std::less<>>;
  using Versions = std::map<std::string, BundleVersionInfo, std::less<>>;

  explicit BundleVersionManager(BundleList list) : m_dicBundleInfo(std::move(list)) {}
  // None when it can't be read, with one line in the log.
  static std::optional<BundleList> ReadList(std::string_view json);

  const BundleInfo* Find(std::string_view name) const;

  static bool HasSaved();
  // An unreadable note is forgotten, and the patch fails for this time.
  static std::optional<Versions> LoadSaved();
  void Save(const BundleManifest& manifest) const;

 private:
  BundleList m_dicBundleInfo;
};
