#include "util/MD5Util.h"

#include <openssl/evp.h>

#include <stdexcept>

std::string MD5Util::ConvertToMD5Value(std::span<const std::byte> bytes) {
  unsigned char digest[EVP_MAX_MD_SIZE];
  unsigned int length = 0;
  if (!EVP_Digest(bytes.data(), bytes.size(), digest, &length, EVP_md5(), nullptr))
    throw std::runtime_error("this system's crypto library refuses MD5");

  std::string text;
  for (const unsigned char byte : std::span(digest, length))
    text.append({"0123456789ABCDEF"[byte >> 4], "0123456789ABCDEF"[byte & 15]});
  return text;
}
