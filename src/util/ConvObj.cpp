/*
 * Turns a value into text first and judges that text, so a value that can't be formatted counts as
 * empty rather than as an error.
 */
#include "util/ConvObj.h"

#include <algorithm>

#include "util/LetterCase.h"
#include "util/Text16.h"

std::string ConvObj::ToString(const FormatArg& obj) {
  return TryFormatValue(obj, {}).value_or("");
}

std::string ConvObj::ToString(std::span<const FormatArg> args, size_t i) {
  return i < args.size() ? ToString(args[i]) : "";
}

std::string ConvObj::ReplaceAllSpaces(std::string_view src) {
  std::string compact;
  while (!src.empty()) {
    // TakeCodePoint shortens src, so the difference in length is the bytes of the character just
    // read.
    const std::string_view before = src;
    if (!Text16::IsSpace(Text16::TakeCodePoint(src))) compact += before.substr(0, before.size() - src.size());
  }
  return compact;
}

bool ConvObj::StringObjectToBool(const FormatArg& obj, std::string_view strTrue) {
  const std::string text = ToString(obj);
  return !IsNone(obj) && (strTrue.empty() ? !text.empty() : text == strTrue);
}

bool ConvObj::ToBoolean(const FormatArg& obj) {
  const std::string text = ToString(obj);
  const size_t start = std::min(text.find_first_not_of(" \t\r\n"), text.size());
  // For blank text, start is the size and the length wraps to a huge count, which substr clips to
  // an empty word.
  const std::string_view word = std::string_view(text).substr(start, text.find_last_not_of(" \t\r\n") + 1 - start);
  return EqualInAnyCase(word, "true");
}
