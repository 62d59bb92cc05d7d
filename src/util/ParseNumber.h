#pragma once

#include <charconv>
#include <cmath>
#include <concepts>
#include <optional>
#include <string>
#include <string_view>

// The whole text as a number, the same in every language. A plus sign may stand before it, and commas between the
// digits of a real number. None when anything else is in the text, or the number doesn't fit.
template <class T>
std::optional<T> ParseNumber(std::string_view text, int base = 10) {
  if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
  T value{};
  std::from_chars_result result;
  std::string plain;
  if constexpr (std::floating_point<T>) {
    const size_t point = text.find('.');
    for (size_t i = 0; i < text.size(); ++i)
      if (text[i] != ',' || i == 0 || i > point) plain += text[i];
    text = plain;
    result = std::from_chars(text.data(), text.data() + text.size(), value);
    if (!std::isfinite(value)) return std::nullopt;
  } else {
    result = std::from_chars(text.data(), text.data() + text.size(), value, base);
  }
  if (result.ec != std::errc() || result.ptr != text.data() + text.size()) return std::nullopt;
  return value;
}
