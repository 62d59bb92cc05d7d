#pragma once

#include <algorithm>
#include <string>
#include <string_view>

// Small and capital Latin letters, for names of files, tags and headers. Other letters stay as they are.
constexpr char ToLower(char c) {
  return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 0x20) : c;
}

inline std::string ToLower(std::string_view text) {
  std::string lower(text);
  for (char& c : lower) c = ToLower(c);
  return lower;
}

inline bool EqualInAnyCase(std::string_view a, std::string_view b) {
  return std::ranges::equal(a, b, [](char one, char other) { return ToLower(one) == ToLower(other); });
}
