/*
 * Makes a fresh directory under the system's temporary folder, writes and reads files in it, and
 * removes it with its contents when the object goes.
 */
#pragma once

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <string>
#include <string_view>

// A folder that lasts as long as the test.
class TempFolder {
 public:
  TempFolder() {
    // A writable copy, because mkdtemp replaces the six X's in place.
    std::string name = (std::filesystem::temp_directory_path() / "cloudbarque-XXXXXX").string();
    path = mkdtemp(name.data());
  }
  ~TempFolder() { std::filesystem::remove_all(path); }
  TempFolder(const TempFolder&) = delete;
  TempFolder& operator=(const TempFolder&) = delete;

  std::filesystem::path Write(const std::filesystem::path& name, std::string_view text) const {
    std::filesystem::create_directories((path / name).parent_path());
    std::ofstream(path / name, std::ios::binary) << text;
    return path / name;
  }

  std::string Read(const std::filesystem::path& name) const {
    // A file that can't be opened reads as an empty string.
    std::ifstream stream(path / name, std::ios::binary);
    return {std::istreambuf_iterator<char>(stream), {}};
  }

  std::filesystem::path path;
};
