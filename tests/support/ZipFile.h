/*
 * Writes a zip archive with libzip, one entry for each pair, in place of a file already there.
 */
#pragma once

#include <zip.h>

#include <filesystem>
#include <string>
#include <utility>
#include <vector>

// Packs texts under their names.
inline void WriteZip(const std::filesystem::path& file,
                     const std::vector<std::pair<std::string, std::string>>& entries) {
  zip_t* zip = zip_open(file.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
  for (const auto& [name, text] : entries)
    zip_file_add(zip, name.c_str(), zip_source_buffer(zip, text.data(), text.size(), 0), ZIP_FL_ENC_UTF_8);
  // The texts are read only now, and libzip holds no copies, so entries must live until here.
  zip_close(zip);
}
