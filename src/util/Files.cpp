#include "util/Files.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstdlib>
#include <fstream>
#include <string>
#include <system_error>
#include <utility>

#include "util/Log.h"

namespace fs = std::filesystem;

namespace {
constexpr std::string_view c_unfinished = ".new";

std::error_code LastError() {
  return {errno, std::generic_category()};
}
}  // namespace

NewFile::NewFile(fs::path file) : m_file(std::move(file)) {
  std::error_code error;
  if (m_file.has_parent_path()) fs::create_directories(m_file.parent_path(), error);
  if (!error && !Open()) error = LastError();
  if (error) Fail(error);
}

// Several programs may write the same file at once, each under a name of its own. Who clears up may be faster than the
// lock; then another name is taken.
bool NewFile::Open() {
  do {
    if (m_handle >= 0) close(m_handle);
    m_unfinished = m_file.string().append(c_unfinished).append("XXXXXX");
    m_handle = mkostemp(m_unfinished.data(), O_CLOEXEC);
    if (m_handle >= 0) flock(m_handle, LOCK_EX);
  } while (m_handle >= 0 && access(m_unfinished.c_str(), F_OK) != 0);
  return m_handle >= 0;
}

NewFile::~NewFile() {
  if (m_handle < 0) return;
  unlink(m_unfinished.c_str());
  close(m_handle);
}

void NewFile::Fail(std::error_code reason) {
  m_isGood = false;
  Log::Error("can't write " + m_file.string() + ": " + reason.message());
}

bool NewFile::Write(std::span<const uint8_t> bytes) {
  while (m_isGood && !bytes.empty()) {
    const ssize_t written = write(m_handle, bytes.data(), bytes.size());
    if (written >= 0)
      bytes = bytes.subspan(written);
    else if (errno != EINTR)
      Fail(LastError());
  }
  return m_isGood;
}

bool NewFile::Finish() {
  if (!m_isGood) return false;
  // Without the first step a power cut could leave an empty file under the old name.
  if (fsync(m_handle) != 0 || rename(m_unfinished.c_str(), m_file.c_str()) != 0)
    Fail(LastError());
  else
    close(std::exchange(m_handle, -1));
  return m_isGood;
}

void NewFile::RemoveAbandoned(const fs::path& file) {
  const std::string begin = file.filename().string().append(c_unfinished);
  std::error_code error;
  for (fs::directory_iterator it(file.parent_path(), error), end; !error && it != end; it.increment(error)) {
    if (!it->path().filename().string().starts_with(begin)) continue;
    const int handle = open(it->path().c_str(), O_RDWR | O_NOFOLLOW | O_NONBLOCK | O_CLOEXEC);
    if (handle < 0) continue;
    if (flock(handle, LOCK_EX | LOCK_NB) == 0) unlink(it->path().c_str());
    close(handle);
  }
}

std::optional<std::vector<uint8_t>> Files::Read(const fs::path& file) {
  std::error_code error;
  if (!fs::is_regular_file(file, error)) return std::nullopt;
  // Asked of the open file: another may be put in its place meanwhile.
  std::ifstream stream(file, std::ios::binary | std::ios::ate);
  const std::streamoff size = stream.tellg();
  if (size < 0) return std::nullopt;
  std::vector<uint8_t> bytes(static_cast<size_t>(size));
  if (!stream.seekg(0).read(reinterpret_cast<char*>(bytes.data()), size)) return std::nullopt;
  return bytes;
}

bool Files::Replace(const fs::path& file, std::span<const uint8_t> bytes) {
  NewFile made(file);
  return made.Write(bytes) && made.Finish();
}

bool Files::Replace(const fs::path& file, std::string_view text) {
  return Replace(file, std::span(reinterpret_cast<const uint8_t*>(text.data()), text.size()));
}

bool Files::IsPlainName(std::string_view name) {
  const auto isBad = [](char c) { return c == '/' || c == '\\' || c == ':' || static_cast<uint8_t>(c) < 0x20; };
  return !name.empty() && name.size() <= 200 && name != "." && name != ".." && std::ranges::none_of(name, isBad);
}
