/*
 * Reads blank-separated floats into the caller's span and counts them.
 */
#include "platform/core/NumberText.h"

#include <charconv>
#include <cmath>

int ReadNumbers(std::string_view text, std::span<float> numbers) {
  const char* at = text.data();
  const char* const end = at + text.size();
  for (int count = 0;; ++count) {
    while (at != end && *at == ' ') ++at;
    if (at == end) return count;
    // Blanks are skipped first, so trailing ones don't look like one number too many.
    if (static_cast<size_t>(count) == numbers.size()) return -1;
    const auto result = std::from_chars(at, end, numbers[count]);
    // from_chars also takes "inf" and "nan", hence the second test.
    if (result.ec != std::errc() || !std::isfinite(numbers[count])) return -1;
    at = result.ptr;
  }
}
