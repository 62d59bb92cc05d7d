#include "platform/assets/AssetFiles.h"

#include <zip.h>

#include <algorithm>
#include <mutex>
#include <system_error>

#include "framework/util/Files.h"
#include "framework/util/Log.h"

namespace fs = std::filesystem;

namespace {
constexpr size_t c_largestFile = 256 << 20;

std::string Lower(std::string text) {
  for (char& c : text)
    if (c >= 'A' && c <= 'Z') c = static_cast<char>(c + 0x20);
  return text;
}

class FolderFiles final : public AssetFiles {
 public:
  explicit FolderFiles(std::vector<fs::path> folders) : m_folders(std::move(folders)) {
    for (const fs::path& folder : m_folders) {
      std::error_code error;
      for (const auto& entry : fs::recursive_directory_iterator(folder, error))
        if (entry.is_regular_file(error)) Add(entry.path().lexically_relative(folder).generic_string());
    }
  }

  std::optional<std::vector<uint8_t>> Read(const std::string& file) const override {
    for (const fs::path& folder : m_folders)
      if (auto bytes = Files::Read(folder / file)) return bytes;
    Log::Error("can't read " + file);
    return std::nullopt;
  }

 private:
  std::vector<fs::path> m_folders;
};

class ZipFiles final : public AssetFiles {
 public:
  explicit ZipFiles(const fs::path& path) : m_path(path) {
    int error = 0;
    m_zip.reset(zip_open(path.c_str(), ZIP_RDONLY, &error));
    const zip_int64_t count = m_zip ? zip_get_num_entries(m_zip.get(), 0) : 0;
    for (zip_int64_t i = 0; i < count; ++i)
      if (const char* name = zip_get_name(m_zip.get(), i, 0); name && !std::string_view(name).ends_with('/')) Add(name);
  }

  bool IsOpen() const { return m_zip != nullptr; }

  std::optional<std::vector<uint8_t>> Read(const std::string& file) const override {
    std::scoped_lock guard(m_lock);
    auto bytes = Unpack(file);
    if (!bytes) Log::Error("the bundle " + m_path.string() + " is damaged at " + file);
    return bytes;
  }

 private:
  std::optional<std::vector<uint8_t>> Unpack(const std::string& file) const {
    const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> entry(zip_fopen(m_zip.get(), file.c_str(), 0), zip_fclose);
    std::vector<uint8_t> bytes;
    // A damaged entry gives bytes before it gives its error, so nothing counts until the end is reached.
    for (size_t size = 0; entry && size <= c_largestFile;) {
      bytes.resize(std::max<size_t>(1 << 16, 2 * size));
      const zip_int64_t count = zip_fread(entry.get(), bytes.data() + size, bytes.size() - size);
      if (count < 0) break;
      size += count;
      if (count > 0) continue;
      bytes.resize(size);
      return bytes;
    }
    return std::nullopt;
  }

  fs::path m_path;
  std::unique_ptr<zip_t, decltype(&zip_discard)> m_zip{nullptr, zip_discard};
  mutable std::mutex m_lock;
};
}  // namespace

std::shared_ptr<AssetFiles> AssetFiles::InFolders(std::vector<fs::path> folders) {
  return std::make_shared<FolderFiles>(std::move(folders));
}

std::shared_ptr<AssetFiles> AssetFiles::InZip(const fs::path& zip) {
  auto files = std::make_shared<ZipFiles>(zip);
  if (files->IsOpen()) return files;
  Log::Error("no bundle can be opened from " + zip.string());
  return nullptr;
}

void AssetFiles::Add(std::string file) {
  std::string name = Lower(file);
  m_files.emplace(std::move(name), std::move(file));
}

std::string AssetFiles::Find(std::string_view path, std::span<const std::string_view> extensions) const {
  if (path.starts_with('/')) path.remove_prefix(1);
  const std::string name = Lower(std::string(path));
  auto found = m_files.find(name);
  for (size_t i = 0; found == m_files.end() && i < extensions.size(); ++i)
    found = m_files.find(std::string(name).append(extensions[i]));
  return found == m_files.end() ? "" : found->second;
}

std::vector<std::string> AssetFiles::Names() const {
  std::vector<std::string> names;
  for (const auto& [name, file] : m_files) names.push_back(name);
  return names;
}
