#include "util/Uuid.h"

#include <array>
#include <string_view>

#include "util/RandomBytes.h"

std::string MakeRandomUuid() {
  std::array<unsigned char, 16> bytes;
  FillWithRandom(bytes);
  bytes[6] = (bytes[6] & 0x0F) | 0x40;  // the version
  bytes[8] = (bytes[8] & 0x3F) | 0x80;  // the variant
  std::string text;
  for (size_t i = 0; i < bytes.size(); ++i) {
    constexpr std::string_view c_digits = "0123456789abcdef";
    if (i == 4 || i == 6 || i == 8 || i == 10) text += '-';
    text += {c_digits[bytes[i] >> 4], c_digits[bytes[i] & 15]};
  }
  return text;
}
