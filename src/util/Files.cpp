#include "util/Files.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <cerrno>
#include <fstream>
#include <string>
#include <system_error>
#include <utility>

namespace fs = std::filesystem;

NewFile::NewFile(fs::path file) : m_file(std::move(file)), m_unfinished(m_file) {
  static std::atomic<int> s_count = 0;
  m_unfinished += ".new" + std::to_string(s_count++);
  std::error_code error;
  if (m_file.has_parent_path()) fs::create_directories(m_file.parent_path(), error);
  m_handle = open(m_unfinished.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_NOFOLLOW | O_CLOEXEC, 0600);
  m_isGood = m_handle >= 0;
}

NewFile::~NewFile() {
  if (m_handle < 0) return;
  close(m_handle);
  unlink(m_unfinished.c_str());
}

bool NewFile::Write(std::span<const uint8_t> bytes) {
  while (m_isGood && !bytes.empty()) {
    const ssize_t written = write(m_handle, bytes.data(), bytes.size());
    if (written >= 0) bytes = bytes.subspan(written);
    m_isGood = written >= 0 || errno == EINTR;
  }
  return m_isGood;
}

bool NewFile::Finish() {
  // Without the first step a power cut could leave an empty file under the old name.
  m_isGood = m_isGood && fsync(m_handle) == 0 && rename(m_unfinished.c_str(), m_file.c_str()) == 0;
  if (m_isGood) close(std::exchange(m_handle, -1));
  return m_isGood;
}

std::optional<std::vector<uint8_t>> Files::Read(const fs::path& file) {
  std::error_code error;
  if (!fs::is_regular_file(file, error)) return std::nullopt;
  std::ifstream stream(file, std::ios::binary);
  std::vector<uint8_t> bytes(fs::file_size(file, error));
  if (error || !stream.read(reinterpret_cast<char*>(bytes.data()), bytes.size())) return std::nullopt;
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
