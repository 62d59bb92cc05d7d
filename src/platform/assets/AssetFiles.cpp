/*
 * Gives assets one view of their files, whether they lie in folders or in a zip. On construction
 * each source passes its file names to Add, which maps the lower-case name to the real spelling;
 * Find turns a requested path into that spelling, and Read expects it back. The map doesn't change
 * after construction, so Find and Names need no lock, while reading from a zip does.
 */
#include "platform/assets/AssetFiles.h"

#include <zip.h>

#include <algorithm>
#include <mutex>
#include <system_error>

#include "util/Files.h"
#include "util/LetterCase.h"
#include "util/Log.h"

namespace fs = std::filesystem;

namespace {
// An entry that unpacks to more than this, 268435456 bytes, is given up and treated as damaged.
constexpr size_t c_largestFile = 256 << 20;

class FolderFiles final : public AssetFiles {
 public:
  explicit FolderFiles(std::vector<fs::path> folders) : m_folders(std::move(folders)) {
    for (const fs::path& folder : m_folders) {
      std::error_code error;
      constexpr auto options = fs::directory_options::skip_permission_denied;
      for (const auto& entry : fs::recursive_directory_iterator(folder, options, error))
        if (entry.is_regular_file(error)) Add(entry.path().lexically_relative(folder).generic_string());
    }
  }

  std::optional<std::vector<uint8_t>> Read(const std::string& file) const override {
    // The same order as in the constructor, so the first folder that can deliver the file wins.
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
  explicit ZipFiles(const fs::path& path) : m_name(path.string()) {
    Open(zip_source_file_create(path.c_str(), 0, -1, nullptr));
  }
  ZipFiles(std::string name, std::vector<uint8_t> bytes) : m_name(std::move(name)), m_bytes(std::move(bytes)) {
    // The 0 leaves the bytes with this object: libzip neither copies nor frees them, so m_bytes
    // must stay unchanged while the archive is open.
    Open(zip_source_buffer_create(m_bytes.data(), m_bytes.size(), 0, nullptr));
  }

  bool IsOpen() const { return m_zip != nullptr; }

  std::optional<std::vector<uint8_t>> Read(const std::string& file) const override {
    // A zip_t can't serve two threads at once, so one file is unpacked at a time.
    std::scoped_lock guard(m_lock);
    auto bytes = Unpack(file);
    if (!bytes) Log::Error("the bundle " + m_name + " is damaged at " + file);
    return bytes;
  }

 private:
  void Open(zip_source_t* source) {
    m_zip.reset(source ? zip_open_from_source(source, ZIP_RDONLY, nullptr) : nullptr);
    if (!m_zip) {
      // Only a successful open takes over the source; after a failure it has to be freed here.
      zip_source_free(source);
      Log::Error("no bundle can be opened from " + m_name);
      return;
    }
    for (zip_int64_t i = 0; i < zip_get_num_entries(m_zip.get(), 0); ++i)
      if (const char* name = zip_get_name(m_zip.get(), i, 0); name && !std::string_view(name).ends_with('/')) Add(name);
  }

  std::optional<std::vector<uint8_t>> Unpack(const std::string& file) const {
    const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> entry(zip_fopen(m_zip.get(), file.c_str(), 0), zip_fclose);
    std::vector<uint8_t> bytes;
    // A damaged entry gives bytes before it gives its error, so nothing counts until the end is reached.
    for (size_t size = 0; entry && size <= c_largestFile;) {
      // With 100000 bytes and full reads the buffer grows from 65536 to 131072 and then 200000,
      // where a read of 0 marks the end, and is cut back to 100000.
      bytes.resize(std::max<size_t>(1 << 16, 2 * size));
      const zip_int64_t count = zip_fread(entry.get(), bytes.data() + size, bytes.size() - size);
      if (count < 0) break;
      size += count;
      if (count > 0) continue;
      bytes.resize(size);
      bytes.shrink_to_fit();
      return bytes;
    }
    return std::nullopt;
  }

  std::string m_name;
  std::vector<uint8_t> m_bytes;
  // Declared after m_bytes and thus closed before they go.
  std::unique_ptr<zip_t, decltype(&zip_discard)> m_zip{nullptr, zip_discard};
  mutable std::mutex m_lock;
};
}  // namespace

std::shared_ptr<AssetFiles> AssetFiles::InFolders(std::vector<fs::path> folders) {
  return std::make_shared<FolderFiles>(std::move(folders));
}

std::shared_ptr<AssetFiles> AssetFiles::InZip(const fs::path& zip) {
  auto files = std::make_shared<ZipFiles>(zip);
  return files->IsOpen() ? files : nullptr;
}

std::shared_ptr<AssetFiles> AssetFiles::InZip(std::string name, std::vector<uint8_t> zip) {
  auto files = std::make_shared<ZipFiles>(std::move(name), std::move(zip));
  return files->IsOpen() ? files : nullptr;
}

void AssetFiles::Add(std::string file) {
  std::string name = ToLower(file);
  // A name that is already there keeps its first file, which puts the first folder on top.
  m_files.emplace(std::move(name), std::move(file));
}

// "/UI/Panel" with .png and .jpg tries ui/panel, ui/panel.png and ui/panel.jpg, and the first hit
// wins. Extensions must be in lower case, as only the path is lowered.
std::string AssetFiles::Find(std::string_view path, std::span<const std::string_view> extensions) const {
  if (path.starts_with('/')) path.remove_prefix(1);
  const std::string name = ToLower(path);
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
