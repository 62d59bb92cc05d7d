#pragma once

#include <cstddef>
#include <span>
#include <string>
#include <string_view>

// Digests by which client and servers see that they hold the same data.
class MD5Util {
 public:
  // 32 hexadecimal digits in upper case, as the servers write them.
  static std::string ConvertToMD5Value(std::span<const std::byte> bytes);
  static std::string ConvertToMD5Value(std::string_view utf8) {
    return ConvertToMD5Value(std::as_bytes(std::span(utf8)));
  }
};
