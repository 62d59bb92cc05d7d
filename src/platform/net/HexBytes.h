#pragma once

#include <array>
#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>

// A fixed number of bytes, written as hexadecimal digits; dashes between them don't count. Anything else throws, or
// does not compile where the text is a constant.
template <size_t size>
struct HexBytes {
  static constexpr std::string_view c_typeName = "row of hexadecimal digits";

  std::array<uint8_t, size> bytes{};

  constexpr HexBytes() = default;
  constexpr explicit HexBytes(std::string_view text) {
    size_t digits = 0;
    for (const char c : text) {
      if (c == '-') continue;
      const int digit = c >= '0' && c <= '9'   ? c - '0'
                        : c >= 'a' && c <= 'f' ? c - 'a' + 10
                        : c >= 'A' && c <= 'F' ? c - 'A' + 10
                                               : -1;
      if (digit < 0 || digits == 2 * size) throw std::invalid_argument("not the expected hexadecimal digits");
      uint8_t& byte = bytes[digits++ / 2];
      byte = static_cast<uint8_t>(byte << 4 | digit);
    }
    if (digits != 2 * size) throw std::invalid_argument("too few hexadecimal digits");
  }

  static bool FromText(std::string_view text, HexBytes& value) {
    try {
      value = HexBytes(text);
      return true;
    } catch (const std::invalid_argument&) {
      return false;
    }
  }

  std::string ToText() const {
    std::string text;
    for (const uint8_t byte : bytes)
      for (const int digit : {byte >> 4, byte & 15}) text += "0123456789abcdef"[digit];
    return text;
  }

  friend constexpr bool operator==(const HexBytes&, const HexBytes&) = default;
};

// Tells protocols and their versions apart.
using Guid = HexBytes<16>;
// What we know of a server's key: the SHA-256 digest of its public half.
using KeyPin = HexBytes<32>;
