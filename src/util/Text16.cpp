/*
 * Converts between UTF-8, code points and 16-bit units, and sorts code points into classes.
 * Reading UTF-8 goes through TakeCodePoint, which removes at least one byte per call, so the loops
 * over a text end even on broken input. Writing UTF-8 goes through Append, which replaces what
 * can't be encoded. The functions keep no state between calls except the locale that ToLower
 * creates once.
 */
#include "util/Text16.h"

#include <algorithm>
#include <clocale>
#include <cwctype>
#include <utility>

namespace {
constexpr char32_t c_firstPair = 0x10000, c_tie = 0x200D;

using Ranges = std::span<const std::pair<char32_t, char32_t>>;
bool IsIn(Ranges ranges, char32_t codePoint) {
  return std::ranges::any_of(ranges,
                             [&](const auto& range) { return codePoint >= range.first && codePoint <= range.second; });
}

// Accents, frames, colours and skins, and the letters within a flag.
bool JoinsTheOneBefore(char32_t codePoint) {
  static constexpr std::pair<char32_t, char32_t> c_joining[] = {
      {0x300, 0x36F}, {0x200C, c_tie}, {0x20D0, 0x20FF}, {0xFE00, 0xFE0F}, {0x1F3FB, 0x1F3FF}, {0xE0020, 0xE01EF}};
  // The first comparison spares ordinary letters the search. It must not exceed the start of the
  // lowest range in the table.
  return codePoint >= 0x300 && IsIn(c_joining, codePoint);
}
// Two of them make a flag.
bool IsHalfFlag(char32_t codePoint) {
  return codePoint >= 0x1F1E6 && codePoint <= 0x1F1FF;
}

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
  // The number of bytes that should follow. 0x80 to 0xC1 and anything above 0xF4 can't begin a
  // character, so such a byte is taken alone as broken.
  const size_t more = first < 0xC2 || first > 0xF4 ? 0 : first < 0xE0 ? 1 : first < 0xF0 ? 2 : 3;
  // The mask keeps the payload of the first byte: 0x1F, 0x0F or 0x07 for one, two or three more.
  // C3 A9 gives 3, then 3 << 6 | 0x29 = 0xE9.
  char32_t point = first < 0x80 ? first : more == 0 ? c_broken : first & (0x3Fu >> more);
  // The second byte is bounded so that no long form of a short character, no surrogate and nothing beyond the last code
  // point gets through.
  uint8_t low = first == 0xE0 ? 0xA0 : first == 0xF0 ? 0x90 : 0x80;
  uint8_t high = first == 0xED ? 0x9F : first == 0xF4 ? 0x8F : 0xBF;
  size_t used = 1;
  for (; used <= more; ++used) {
    // Past the end, 0 stands in; it is below any lower bound, so a truncated character is broken.
    const uint8_t next = used < text.size() ? static_cast<uint8_t>(text[used]) : 0;
    if (next < low || next > high) {
      // The byte that doesn't fit isn't consumed: E2 82 41 gives one U+FFFD and then 'A'.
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
  // Replacing these first keeps the output valid UTF-8, and lets Read hand over lone surrogates
  // unchecked.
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

std::string_view Text16::TakeCharacter(std::string_view& text) {
  const std::string_view whole = text;
  char32_t before = TakeCodePoint(text);
  bool isHalfFlag = IsHalfFlag(before);
  for (std::string_view rest = text; !rest.empty(); text = rest) {
    const char32_t next = TakeCodePoint(rest);
    // The exchange lets just the second code point complete a flag, so four halves in a row make
    // two flags, not one long character.
    const bool isFlag = std::exchange(isHalfFlag, false) && IsHalfFlag(next);
    // Leaving here skips text = rest, so the code point just looked at stays in the text for the
    // next call.
    if (!isFlag && before != c_tie && !JoinsTheOneBefore(next)) break;
    before = next;
  }
  return whole.substr(0, whole.size() - text.size());
}

bool Text16::IsSpace(char32_t codePoint) {
  constexpr std::u32string_view others = U"\x20\x85\xA0\x1680\x2028\x2029\x202F\x205F\x3000";
  return (codePoint >= 9 && codePoint <= 13) || (codePoint >= 0x2000 && codePoint <= 0x200A) ||
         others.find(codePoint) != others.npos;
}

// This also holds for the tie and for U+FE00 to U+FE0F, which TakeCharacter keeps inside a visible
// character.
bool Text16::IsUnseen(char32_t codePoint) {
  static constexpr std::pair<char32_t, char32_t> c_unseen[] = {
      {0xAD, 0xAD},     {0x34F, 0x34F},   {0x61C, 0x61C},   {0x115F, 0x1160},   {0x17B4, 0x17B5},   {0x180B, 0x180F},
      {0x200B, 0x200F}, {0x2028, 0x202E}, {0x2060, 0x206F}, {0x2800, 0x2800},   {0x3164, 0x3164},   {0xFE00, 0xFE0F},
      {0xFEFF, 0xFEFF}, {0xFFA0, 0xFFA0}, {0xFFF0, 0xFFFB}, {0x1BCA0, 0x1BCA3}, {0x1D173, 0x1D17A}, {0xE0000, 0xE0FFF}};
  return IsIn(c_unseen, codePoint);
}

char32_t Text16::ToLower(char32_t codePoint) {
  static const locale_t s_anyLanguage = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
  // Without the locale, code points come back unchanged, ASCII capitals included.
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

// Built on After, so that both cut at the same place and the two parts together are the whole
// text.
std::string_view Text16::First(std::string_view text, size_t units) {
  return text.substr(0, text.size() - After(text, units).size());
}

std::string_view Text16::After(std::string_view text, size_t units) {
  while (!text.empty()) {
    std::string_view rest = text;
    const size_t taken = Units(TakeCodePoint(rest));
    // With two units, "a" and an emoji part after "a": one unit is left and the emoji needs two.
    // An accent, being a code point of its own, can be cut from its letter.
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
    // U+1F600 becomes D83D DE00: 0xF600 >> 10 is 0x3D, and the low ten bits are 0x200. Subtracting
    // 0x10000 doesn't touch those, so the next line can do without it.
    if (point >= c_firstPair) write(0xD800 + ((point - c_firstPair) >> 10));
    write(point < c_firstPair ? point : 0xDC00 + (point & 0x3FF));
  }
}

std::string Text16::Read(std::span<const uint8_t> bytes) {
  const size_t count = bytes.size() / 2;
  const auto unit = [&](size_t i) { return static_cast<char32_t>(bytes[2 * i] | bytes[2 * i + 1] << 8); };
  // An upper bound for reserve: an odd last byte becomes a U+FFFD of three bytes, and a pair is
  // counted as six though it takes four.
  size_t size = bytes.size() % 2 * 3;
  for (size_t i = 0; i < count; ++i) size += unit(i) < 0x80 ? 1 : unit(i) < 0x800 ? 2 : 3;
  std::string text;
  text.reserve(size);
  for (size_t i = 0; i < count; ++i) {
    const char32_t first = unit(i);
    const bool isPair = IsHigh(first) && i + 1 < count && IsLow(unit(i + 1));
    // The index moves past the low half only when there is a pair.
    Append(text, isPair ? c_firstPair + ((first & 0x3FF) << 10) + (unit(++i) & 0x3FF) : first);
  }
  if (bytes.size() % 2) Append(text, c_broken);
  return text;
}
