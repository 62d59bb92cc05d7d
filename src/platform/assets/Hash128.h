#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// What tells one version of a bundle from another. As text it has 32 lower-case hexadecimal digits.
struct Hash128 {
  uint64_t high = 0, low = 0;

  std::string Text() const;
  static std::optional<Hash128> FromText(std::string_view text);
  friend auto operator<=>(const Hash128&, const Hash128&) = default;
};
