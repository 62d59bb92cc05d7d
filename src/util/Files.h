#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <system_error>
#include <vector>

// A file in the making: it takes its place whole or not at all, whenever the program may end. Only its owner can read
// it.
class NewFile {
 public:
  explicit NewFile(std::filesystem::path file);  // makes missing folders
  ~NewFile();
  NewFile(const NewFile&) = delete;
  NewFile& operator=(const NewFile&) = delete;

  bool Write(std::span<const uint8_t> bytes);
  // Where it is made, for libraries that write files themselves; empty when it can't be.
  std::string Unfinished() const { return m_isGood ? m_unfinished : std::string(); }
  // Puts it in place. False when anything went wrong on the way, with one line in the log that says what; then nothing
  // has changed.
  bool Finish();

  // What programs left beside a file that were killed while they wrote it.
  static void RemoveAbandoned(const std::filesystem::path& file);

 private:
  bool Open();
  void Fail(std::error_code reason);

  std::filesystem::path m_file;
  std::string m_unfinished;  // its name so far; the file is locked as long as somebody works on it
  int m_handle = -1;
  bool m_isGood = true;
};

// Whole files at once.
class Files {
 public:
  static std::optional<std::vector<uint8_t>> Read(const std::filesystem::path& file);
  static bool Replace(const std::filesystem::path& file, std::span<const uint8_t> bytes);
  static bool Replace(const std::filesystem::path& file, std::string_view text);

  // Whether a name that somebody else chose stays within the folder that we put it into.
  static bool IsPlainName(std::string_view name);
};
