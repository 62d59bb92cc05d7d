#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// Text is UTF-8, but limits on names and chat lines, and the servers, count 16-bit units. Whatever is broken (a stray
// byte, half a surrogate pair) reads as U+FFFD.
class Text16 {
 public:
  static constexpr char32_t c_broken = 0xFFFD;

  static size_t Length(std::string_view text);
  // Cuts the text in two. A character of two units that the cut would split goes to the second part.
  static std::string_view First(std::string_view text, size_t units);
  static std::string_view After(std::string_view text, size_t units);

  // Little-endian, as it travels: two bytes a unit, without an end mark. Half a unit is broken text too.
  static void Write(std::vector<uint8_t>& bytes, std::string_view text);
  static std::string Read(std::span<const uint8_t> bytes);

  // Takes the first code point off a text that isn't empty.
  static char32_t TakeCodePoint(std::string_view& text);
  static void Append(std::string& text, char32_t codePoint);
  // Takes the first character that players see off a text that isn't empty: a letter with its accents, a flag, or an
  // emoji with its colours and whatever else is tied to it.
  static std::string_view TakeCharacter(std::string_view& text);
  static bool IsSpace(char32_t codePoint);   // of any script, line ends included
  static bool IsUnseen(char32_t codePoint);  // shows nothing, or turns the texts around it
  // Small letters of any script, the same in every language.
  static char32_t ToLower(char32_t codePoint);
  static std::string ToLower(std::string_view text);
};
