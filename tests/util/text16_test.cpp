#include "util/Text16.h"

#include <gtest/gtest.h>

namespace {
using Bytes = std::vector<uint8_t>;

Bytes Wire(std::string_view text) {
  Bytes bytes;
  Text16::Write(bytes, text);
  return bytes;
}

TEST(Text16, TravelsAsLittleEndianUnits) {
  const std::pair<std::string_view, Bytes> cases[] = {
      {"", {}},
      {"Aé", {0x41, 0, 0xE9, 0}},
      {"ア한", {0xA2, 0x30, 0x5C, 0xD5}},
      {"\uFFFF", {0xFF, 0xFF}},
      {"\U00010000", {0x00, 0xD8, 0x00, 0xDC}},
      {"\U0010FFFF", {0xFF, 0xDB, 0xFF, 0xDF}},
  };
  for (const auto& [text, bytes] : cases) {
    EXPECT_EQ(Wire(text), bytes) << text;
    EXPECT_EQ(Text16::Read(bytes), text);
    EXPECT_EQ(Text16::Length(text) * 2, bytes.size()) << text;
  }
}

TEST(Text16, WhatIsBrokenBecomesOneMark) {
  const std::pair<std::string_view, std::string_view> utf8[] = {
      {"a\x80z", "a\uFFFDz"},                  // a tail without a head
      {"\xE3\x82", "\uFFFD"},                  // cut short
      {"\xE3\x82z", "\uFFFDz"},                // what follows is read again
      {"\xC0\xAF", "\uFFFD\uFFFD"},            // long form of '/'
      {"\xED\xA0\x80", "\uFFFD\uFFFD\uFFFD"},  // a surrogate
      {"\xF4\x90\x80\x80", "\uFFFD\uFFFD\uFFFD\uFFFD"},
      {"\xFFz", "\uFFFDz"},
  };
  for (const auto& [broken, mended] : utf8) EXPECT_EQ(Text16::Read(Wire(broken)), mended) << mended;

  const std::pair<Bytes, std::string_view> units[] = {
      {{0x3D, 0xD8}, "\uFFFD"},            // the first half, then nothing
      {{0x3D, 0xD8, 0x41, 0}, "\uFFFDA"},  // the first half, then a letter
      {{0x00, 0xDE, 0x41, 0}, "\uFFFDA"},  // the second half alone
      {{0x3D, 0xD8, 0x3D, 0xD8, 0x00, 0xDE}, "\uFFFD\U0001F600"},
      {{0x41, 0, 0x42}, "A\uFFFD"},  // half a unit
  };
  for (const auto& [bytes, mended] : units) EXPECT_EQ(Text16::Read(bytes), mended);
}

TEST(Text16, CutsNeverSplitACharacter) {
  const std::string_view text = "a\U0001F600한b";  // 1 + 2 + 1 + 1 units
  const std::string_view starts[] = {"", "a", "a", "a\U0001F600", "a\U0001F600한", text, text};
  for (size_t units = 0; units < std::size(starts); ++units) {
    EXPECT_EQ(Text16::First(text, units), starts[units]) << units;
    EXPECT_EQ(std::string(Text16::First(text, units)).append(Text16::After(text, units)), text) << units;
  }
}

TEST(Text16, TellsWhatPlayersSeeAsOneCharacter) {
  const std::string_view characters[] = {"a",           "한", "e\u0301",  // with an accent
                                         "😀",          "❤️",              // in colour
                                         "👍🏽",                          // with a skin of his own
                                         "👩‍🚀",                   // an astronaut, tied together
                                         "🇰🇷",          "🇯🇵", "1️⃣",       "\u200B", "\n", "\uFFFD"};
  std::string text;
  for (const std::string_view one : characters) text += one;
  std::string_view rest = text;
  for (const std::string_view one : characters) EXPECT_EQ(Text16::TakeCharacter(rest), one);
  EXPECT_EQ(rest, "");
}
}  // namespace
