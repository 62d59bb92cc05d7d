#include "util/Text16.h"

#include <clocale>
#include <cwctype>

namespace {
constexpr char32_t c_firstPair = 0x10000;

size_t Units(char32_t codePoint) {
  return codePoint < c_firstPair ? 1 : 2;
}
bool IsHigh(char32_t unit) {
  return unit >= 0xD800 && unit < 0xDC00;
}
bool IsLow(char32_t unit) {
  return unit >= 0xDC00 && unit < 0xE000;
}
}  // namespace

char32_t Text16::TakeCodePoint(std::string_view& text) {
  const auto first = static_cast<uint8_t>(text[0]);
  const size_t more = first < 0xC2 || first > 0xF4 ? 0 : first < 0xE0 ? 1 : first < 0xF0 ? 2 : 3;
  char32_t point = first < 0x80 ? first : more == 0 ? c_broken : first & (0x3Fu >> more);
  // The second byte is bounded so that no long form of a short character, no surrogate and nothing beyond the last code
  // point gets through.
  uint8_t low = first == 0xE0 ? 0xA0 : first == 0xF0 ? 0x90 : 0x80;
  uint8_t high = first == 0xED ? 0x9F : first == 0xF4 ? 0x8F : 0xBF;
  size_t used = 1;
  for (; used <= more; ++used) {
    const uint8_t next = used < text.size() ? static_cast<uint8_t>(text[used]) : 0;
    if (next < low || next > high) {
      point = c_broken;
      break;
    }
    point = point << 6 | (next & 0x3Fu);
    low = 0x80;
    high = 0xBF;
  }
  text.remove_prefix(used);
  return point;
}

void Text16::Append(std::string& text, char32_t codePoint) {
  if (IsHigh(codePoint) || IsLow(codePoint) || codePoint > 0x10FFFF) codePoint = c_broken;
  const auto tail = [&](int shift) { text += static_cast<char>(0x80 | (codePoint >> shift & 0x3F)); };
  if (codePoint < 0x80) {
    text += static_cast<char>(codePoint);
  } else if (codePoint < 0x800) {
    text += static_cast<char>(0xC0 | codePoint >> 6);
    tail(0);
  } else if (codePoint < c_firstPair) {
    text += static_cast<char>(0xE0 | codePoint >> 12);
    tail(6);
    tail(0);
  } else {
    text += static_cast<char>(0xF0 | codePoint >> 18);
    tail(12);
    tail(6);
    tail(0);
  }
}

bool Text16::IsSpace(char32_t codePoint) {
  constexpr std::u32string_view others = U"\x20\x85\xA0\x1680\x2028\x2029\x202F\x205F\x3000";
  return (codePoint >= 9 && codePoint <= 13) || (codePoint >= 0x2000 && codePoint <= 0x200A) ||
         others.find(codePoint) != others.npos;
}

char32_t Text16::ToLower(char32_t codePoint) {
  static const locale_t s_anyLanguage = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
  return s_anyLanguage ? static_cast<char32_t>(towlower_l(static_cast<wint_t>(codePoint), s_anyLanguage)) : codePoint;
}

std::string Text16::ToLower(std::string_view text) {
  std::string lower;
  while (!text.empty()) Append(lower, ToLower(TakeCodePoint(text)));
  return lower;
}

size_t Text16::Length(std::string_view text) {
  size_t length = 0;
  while (!text.empty()) length += Units(TakeCodePoint(text));
  return length;
}

std::string_view Text16::First(std::string_view text, size_t units) {
  return text.substr(0, text.size() - After(text, units).size());
}

std::string_view Text16::After(std::string_view text, size_t units) {
  while (!text.empty()) {
    std::string_view rest = text;
    const size_t taken = Units(TakeCodePoint(rest));
    if (taken > units) break;
    units -= taken;
    text = rest;
  }
  return text;
}

void Text16::Write(std::vector<uint8_t>& bytes, std::string_view text) {
  const auto write = [&](char32_t unit) {
    bytes.push_back(static_cast<uint8_t>(unit));
    bytes.push_back(static_cast<uint8_t>(unit >> 8));
  };
  while (!text.empty()) {
    const char32_t point = TakeCodePoint(text);
    if (point >= c_firstPair) write(0xD800 + ((point - c_firstPair) >> 10));
    write(point < c_firstPair ? point : 0xDC00 + (point & 0x3FF));
  }
}

std::string Text16::Read(std::span<const uint8_t> bytes) {
  const size_t count = bytes.size() / 2;
  const auto unit = [&](size_t i) { return static_cast<char32_t>(bytes[2 * i] | bytes[2 * i + 1] << 8); };
  size_t size = bytes.size() % 2 * 3;
  for (size_t i = 0; i < count; ++i) size += unit(i) < 0x80 ? 1 : unit(i) < 0x800 ? 2 : 3;
  std::string text;
  text.reserve(size);
  for (size_t i = 0; i < count; ++i) {
    const char32_t first = unit(i);
    const bool isPair = IsHigh(first) && i + 1 < count && IsLow(unit(i + 1));
    Append(text, isPair ? c_firstPair + ((first & 0x3FF) << 10) + (unit(++i) & 0x3FF) : first);
  }
  if (bytes.size() % 2) Append(text, c_broken);
  return text;
}
