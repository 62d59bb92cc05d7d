#include "server/Accounts.h"

#include <openssl/evp.h>

#include <array>

namespace {
std::string Digest(const std::string& text) {
  std::array<unsigned char, 32> bytes;
  EVP_Digest(text.data(), text.size(), bytes.data(), nullptr, EVP_sha256(), nullptr);
  std::string digits;
  for (const unsigned char byte : bytes) {
    constexpr std::string_view c_digits = "0123456789abcdef";
    digits += {c_digits[byte >> 4], c_digits[byte & 15]};
  }
  return digits;
}
}  // namespace

std::string Accounts::SerialOf(uint8_t memberType, const std::string& memberID) {
  return Digest("sign-in " + std::to_string(memberType) + " " + memberID);
}
std::string Accounts::KeyOf(const std::string& serial) {
  return Digest("serial " + serial);
}
