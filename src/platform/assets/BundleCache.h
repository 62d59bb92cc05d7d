#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>
#include <string_view>

#include "platform/assets/AssetBundle.h"
#include "platform/assets/Hash128.h"
#include "platform/assets/WebRequest.h"

// The bundles on this device, each version in a folder of its own: <name>/<hash>/__data. Names that would lead
// elsewhere are never held.
class BundleCache {
 public:
  // What a download must turn out to be. Where it is 0 it isn't known.
  struct Expected {
    uint64_t size = 0;
    uint32_t crc = 0;  // CRC-32 of the whole file
  };

  explicit BundleCache(std::filesystem::path folder) : m_folder(std::move(folder)) {}

  const std::filesystem::path& Folder() const { return m_folder; }
  std::filesystem::path FileOf(std::string_view name, const Hash128& hash) const;
  bool IsEmpty() const;
  bool Holds(std::string_view name, const Hash128& hash) const;
  // Whether the disk still has it as it was downloaded. Reads all of it, on any thread.
  bool IsWhole(std::string_view name, const Hash128& hash, const Expected& expected) const;
  // Null when it isn't held, or damaged.
  std::shared_ptr<AssetBundle> Open(std::string_view name, const Hash128& hash) const;

  // The bundle is held once the request is done without an error.
  std::shared_ptr<WebRequest> Download(std::string address, std::string_view name, const Hash128& hash,
                                       const Expected& expected) const;
  void Remove(std::string_view name, const Hash128& hash) const;
  // Other versions, and what was left of downloads when the game was killed.
  void RemoveOthers(std::string_view name, const Hash128& kept) const;

 private:
  std::filesystem::path m_folder;
};
