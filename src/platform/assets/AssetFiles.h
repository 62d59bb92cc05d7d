#pragma once

#include <cstdint>
#include <filesystem>
#include <map>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// The files that assets are made from, wherever they lie. Any thread may read them.
class AssetFiles {
 public:
  // Folders whose contents lie one over the other, the first on top.
  static std::shared_ptr<AssetFiles> InFolders(std::vector<std::filesystem::path> folders);
  // A zip file, on the disk or in memory. Null when it is damaged, with one line in the log.
  static std::shared_ptr<AssetFiles> InZip(const std::filesystem::path& zip);
  static std::shared_ptr<AssetFiles> InZip(std::string name, std::vector<uint8_t> zip);

  virtual ~AssetFiles() = default;

  // The file at a path of any case, with or without a slash before it and one of the extensions behind. Empty when
  // there is none.
  std::string Find(std::string_view path, std::span<const std::string_view> extensions) const;
  std::vector<std::string> Names() const;  // in lower case
  // None when it is damaged, with one line in the log.
  virtual std::optional<std::vector<uint8_t>> Read(const std::string& file) const = 0;

 protected:
  void Add(std::string file);

 private:
  std::map<std::string, std::string, std::less<>> m_files;  // by their names in lower case
};
