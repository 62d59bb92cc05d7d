/*
 * Maps a web address to a file in the data path and reads pictures back from there. The file's
 * name is a number derived from the address alone, so no index is kept.
 */
#include "app/pictures/PictureFile.h"

#include <openssl/evp.h>

#include <array>

#include "framework/base/CommonUtil.h"
#include "platform/draw/Texture.h"
#include "util/Files.h"
#include "util/Text16.h"

// XORs three of the digest's four 8-byte words, lowest byte first; bytes 16 to 23 take no part.
// Files already kept are found by this number, so another formula would lose them.
int64_t PictureFile::GetInt64HashCode(std::string_view address) {
  if (address.empty()) return 0;
  std::vector<uint8_t> text;
  Text16::Write(text, address);
  std::array<uint8_t, 32> digest{};
  EVP_Digest(text.data(), text.size(), digest.data(), nullptr, EVP_sha256(), nullptr);
  uint64_t code = 0;
  for (const size_t word : {0, 8, 24})
    for (size_t i = 0; i < 8; ++i) code ^= uint64_t{digest[word + i]} << (8 * i);
  return static_cast<int64_t>(code);
}

std::string PictureFile::PathOf(std::string_view address) {
  return CommonUtil::GetDataPath() + "/" + std::to_string(GetInt64HashCode(address));
}

std::shared_ptr<Texture> PictureFile::Read(const std::string& path) {
  auto bytes = path.empty() ? std::nullopt : Files::Read(path);
  return bytes && !bytes->empty() ? Texture::Decode(path, std::move(*bytes)) : nullptr;
}

bool PictureFile::Holds(const std::string& path, const AssetBytes& bytes) {
  return Files::Read(path) == bytes;
}
