#include "platform/assets/BundleCache.h"

#include <zlib.h>

#include <system_error>

#include "util/Files.h"
#include "util/Log.h"

namespace fs = std::filesystem;

namespace {
const AssetDecoder<AssetBundle> s_bundles({}, [](const std::string& address, AssetBytes bytes) {
  auto files = AssetFiles::InZip(address, std::move(bytes));
  return files ? std::make_shared<AssetBundle>(address.substr(address.rfind('/') + 1), std::move(files)) : nullptr;
});

class BundleSink final : public WebSink {
 public:
  BundleSink(fs::path file, const BundleCache::Expected& expected)
      : m_name(file.string()), m_file(std::move(file)), m_expected(expected) {}

  bool Write(std::span<const uint8_t> bytes) override {
    m_size += bytes.size();
    m_crc = static_cast<uint32_t>(crc32_z(m_crc, bytes.data(), bytes.size()));
    return (m_expected.size == 0 || m_size <= m_expected.size) && m_file.Write(bytes);
  }
  bool Finish() override {
    const bool isRight =
        (m_expected.size == 0 || m_size == m_expected.size) && (m_expected.crc == 0 || m_crc == m_expected.crc);
    if (!isRight) Log::Error("the download of " + m_name + " has another size or checksum than announced");
    return isRight && m_file.Finish();
  }

 private:
  std::string m_name;
  NewFile m_file;
  BundleCache::Expected m_expected;
  uint64_t m_size = 0;
  uint32_t m_crc = 0;
};
}  // namespace

fs::path BundleCache::FileOf(std::string_view name, const Hash128& hash) const {
  return Files::IsPlainName(name) ? m_folder / name / hash.Text() / "__data" : fs::path();
}

bool BundleCache::Holds(std::string_view name, const Hash128& hash) const {
  std::error_code error;
  return fs::is_regular_file(FileOf(name, hash), error);
}

std::shared_ptr<AssetBundle> BundleCache::Open(std::string_view name, const Hash128& hash) const {
  return Holds(name, hash) ? AssetBundle::Open(std::string(name), FileOf(name, hash)) : nullptr;
}

std::shared_ptr<WebRequest> BundleCache::Download(std::string address, std::string_view name, const Hash128& hash,
                                                  const Expected& expected) const {
  // An empty address is refused at once.
  if (!Files::IsPlainName(name)) return WebRequest::Get("");
  return WebRequest::Get(std::move(address), std::make_unique<BundleSink>(FileOf(name, hash), expected));
}

void BundleCache::Remove(std::string_view name, const Hash128& hash) const {
  std::error_code error;
  if (Files::IsPlainName(name)) fs::remove_all(FileOf(name, hash).parent_path(), error);
}

void BundleCache::RemoveOthers(std::string_view name, const Hash128& kept) const {
  std::error_code error;
  if (!Files::IsPlainName(name)) return;
  const fs::path file = FileOf(name, kept);
  for (const auto& version : fs::directory_iterator(m_folder / name, error))
    if (version.path() != file.parent_path()) fs::remove_all(version.path(), error);
  for (const auto& rest : fs::directory_iterator(file.parent_path(), error))
    if (rest.path() != file) fs::remove_all(rest.path(), error);
}
