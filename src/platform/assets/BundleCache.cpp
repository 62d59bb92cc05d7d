/*
 * Keeps downloaded bundles on disk, each in a folder for its name and, inside that, one for its
 * hash. Download streams the answer through a BundleSink, which checks every piece on its way into
 * a NewFile and finishes the file only if size and checksum fit. Holds asks just whether the file
 * is there, IsWhole reads it through the same Check, and Open makes an AssetBundle of it.
 */
#include "platform/assets/BundleCache.h"

#include <zlib.h>

#include <fstream>
#include <system_error>
#include <vector>

#include "util/Files.h"
#include "util/Log.h"

namespace fs = std::filesystem;

namespace {
constexpr std::string_view c_file = "__data";
constexpr std::streamsize c_piece = 1 << 18;

const AssetDecoder<AssetBundle> s_bundles({}, [](const std::string& address, AssetBytes bytes) {
  auto files = AssetFiles::InZip(address, std::move(bytes));
  // The bundle is named by what follows the last slash; without one, rfind gives npos, and adding
  // 1 wraps to 0, the whole address.
  return files ? std::make_shared<AssetBundle>(address.substr(address.rfind('/') + 1), std::move(files)) : nullptr;
});

// Compares a bundle with what the server has announced, piece by piece.
class Check {
 public:
  explicit Check(const BundleCache::Expected& expected) : m_expected(expected) {}
  void Add(std::span<const uint8_t> bytes) {
    m_size += bytes.size();
    // Carrying the sum on gives the same result however the bytes are cut into pieces.
    m_crc = static_cast<uint32_t>(crc32_z(m_crc, bytes.data(), bytes.size()));
  }
  bool IsTooLong() const { return m_expected.size != 0 && m_size > m_expected.size; }
  // A 0 in the expected size or checksum means that it isn't compared.
  bool IsRight() const {
    return (m_expected.size == 0 || m_size == m_expected.size) && (m_expected.crc == 0 || m_crc == m_expected.crc);
  }

 private:
  BundleCache::Expected m_expected;
  uint64_t m_size = 0;
  uint32_t m_crc = 0;
};

class BundleSink final : public WebSink {
 public:
  BundleSink(fs::path file, const BundleCache::Expected& expected)
      : m_name(file.string()), m_file(std::move(file)), m_check(expected) {}

  eWebError Write(std::span<const uint8_t> bytes) override {
    m_check.Add(bytes);
    // Ends early: with 1000 bytes announced and pieces of 600, the second is refused before it is
    // written. A short download shows only in Finish.
    if (m_check.IsTooLong()) return Refuse();
    return m_file.Write(bytes) ? eWebError::None : eWebError::Storage;
  }
  eWebError Finish() override {
    if (!m_check.IsRight()) return Refuse();
    return m_file.Finish() ? eWebError::None : eWebError::Storage;
  }

 private:
  eWebError Refuse() const {
    Log::Error("the download of " + m_name + " has another size or checksum than announced");
    return eWebError::Content;
  }

  // Initialised before m_file, which takes the path by move.
  std::string m_name;
  NewFile m_file;
  Check m_check;
};
}  // namespace

fs::path BundleCache::FileOf(std::string_view name, const Hash128& hash) const {
  // The empty path for a refused name makes Holds answer no.
  return Files::IsPlainName(name) ? m_folder / name / hash.Text() / c_file : fs::path();
}

// Folders left without a bundle don't count, and a missing cache folder is empty too.
bool BundleCache::IsEmpty() const {
  std::error_code error;
  for (fs::recursive_directory_iterator it(m_folder, error), end; !error && it != end; it.increment(error))
    if (it->path().filename() == c_file) return false;
  return true;
}

bool BundleCache::Holds(std::string_view name, const Hash128& hash) const {
  std::error_code error;
  return fs::is_regular_file(FileOf(name, hash), error);
}

bool BundleCache::IsWhole(std::string_view name, const Hash128& hash, const Expected& expected) const {
  Check check(expected);
  std::ifstream file(FileOf(name, hash), std::ios::binary);
  std::vector<uint8_t> piece(c_piece);
  // The last read fails but still delivers the rest: 600000 bytes come as two pieces of 262144 and
  // one of 75712, then gcount is 0.
  while (file.read(reinterpret_cast<char*>(piece.data()), c_piece) || file.gcount() > 0)
    check.Add(std::span(piece).first(static_cast<size_t>(file.gcount())));
  return check.IsRight();
}

std::shared_ptr<AssetBundle> BundleCache::Open(std::string_view name, const Hash128& hash) const {
  // Asking Holds first keeps an absent bundle from being logged as damaged.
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
  // The whole folder of this hash goes, not just the file; other versions stay.
  if (Files::IsPlainName(name)) fs::remove_all(FileOf(name, hash).parent_path(), error);
}

void BundleCache::RemoveOthers(std::string_view name, const Hash128& kept) const {
  std::error_code error;
  if (!Files::IsPlainName(name)) return;
  const fs::path file = FileOf(name, kept);
  // Both paths are built from m_folder / name, so comparing them as text is enough to spare the
  // kept version.
  for (const auto& version : fs::directory_iterator(m_folder / name, error))
    if (version.path() != file.parent_path()) fs::remove_all(version.path(), error);
  NewFile::RemoveAbandoned(file);
}
