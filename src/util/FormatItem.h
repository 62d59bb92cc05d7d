#pragma once

#include <algorithm>
#include <string_view>

// How formats are read, by the compiler for those written in the code and at run time for those in text tables.
namespace format_rules {
constexpr int c_maxIndex = 999;
constexpr int c_maxWidth = 999;  // texts come from outside, too

// Literal text, or one item {index,width:format}.
struct Piece {
  enum class eKind { Text, Item, Broken };
  eKind kind = eKind::Broken;
  std::string_view text;  // an item's own format
  int index = 0;
  int width = 0;  // negative when the blanks go behind
};

constexpr bool IsDigit(char c) {
  return c >= '0' && c <= '9';
}

constexpr bool TakeNumber(std::string_view& text, int most, int& number) {
  if (text.empty() || !IsDigit(text[0])) return false;
  for (number = 0; !text.empty() && IsDigit(text[0]); text.remove_prefix(1)) {
    number = number * 10 + (text[0] - '0');
    if (number > most) return false;
  }
  return true;
}

constexpr void SkipBlanks(std::string_view& text) {
  text.remove_prefix(std::min(text.find_first_not_of(' '), text.size()));
}

constexpr bool Take(std::string_view& text, char c) {
  const bool isNext = text.starts_with(c);
  if (isNext) text.remove_prefix(1);
  return isNext;
}

constexpr Piece TakePiece(std::string_view& rest) {
  using enum Piece::eKind;
  size_t brace = 0;
  while (brace < rest.size() && rest[brace] != '{' && rest[brace] != '}') ++brace;
  const bool isDoubled = brace + 1 < rest.size() && rest[brace] == rest[brace + 1];
  if (brace > 0 || isDoubled) {
    const std::string_view text = rest.substr(0, brace + (isDoubled ? 1 : 0));
    rest.remove_prefix(text.size() + (isDoubled ? 1 : 0));
    return {.kind = Text, .text = text, .index = 0, .width = 0};
  }
  const size_t end = rest.find('}');
  if (rest[0] == '}' || end == rest.npos) return {};
  std::string_view item = rest.substr(1, end - 1);
  rest.remove_prefix(end + 1);

  Piece piece;
  piece.kind = Item;
  if (!TakeNumber(item, c_maxIndex, piece.index)) return {};
  SkipBlanks(item);
  if (Take(item, ',')) {
    SkipBlanks(item);
    const bool isLeft = Take(item, '-');
    if (!TakeNumber(item, c_maxWidth, piece.width)) return {};
    if (isLeft) piece.width = -piece.width;
    SkipBlanks(item);
  }
  const bool hasFormat = Take(item, ':');
  if (hasFormat ? item.find('{') != item.npos : !item.empty()) return {};
  piece.text = item;
  return piece;
}

enum class eArgument { Text, Whole, Real, Date };

// A single letter with up to two digits names a format of its own.
constexpr bool IsNamed(std::string_view format) {
  return !format.empty() && format.size() <= 3 && (format[0] | 0x20) >= 'a' && (format[0] | 0x20) <= 'z' &&
         std::all_of(format.begin() + 1, format.end(), IsDigit);
}

constexpr bool Accepts(eArgument kind, std::string_view format) {
  if (kind == eArgument::Text) return true;  // the format is ignored
  if (kind == eArgument::Date) return format.size() != 1;
  const std::string_view names = kind == eArgument::Whole ? "DEFGNPX" : "EFGNP";
  return !IsNamed(format) || names.find(static_cast<char>(format[0] & ~0x20)) != names.npos;
}

constexpr bool IsGood(std::string_view format, const eArgument* kinds, size_t count) {
  while (!format.empty()) {
    const Piece piece = TakePiece(format);
    if (piece.kind == Piece::eKind::Broken) return false;
    if (piece.kind == Piece::eKind::Item &&
        (static_cast<size_t>(piece.index) >= count || !Accepts(kinds[piece.index], piece.text)))
      return false;
  }
  return true;
}
}  // namespace format_rules
