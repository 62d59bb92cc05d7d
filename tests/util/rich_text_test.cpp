#include <gtest/gtest.h>

#include "util/RichText.h"

namespace {
// Each run as "text" with its style behind it, so that a case fits on a line.
std::string Describe(std::string_view text) {
  std::string out;
  for (const auto& run : RichText(text).Runs()) {
    out += "[" + run.text;
    char color[16];
    if (run.style.color && std::snprintf(color, sizeof color, " #%08x", *run.style.color)) out += color;
    if (run.style.size) out += " " + std::to_string(*run.style.size);
    out += std::string(run.style.isBold ? " b" : "") + (run.style.isItalic ? " i" : "") + "]";
  }
  return out;
}
}  // namespace

TEST(RichText, StylesNestAndUnknownTagsAreText) {
  const std::pair<std::string_view, std::string_view> cases[] = {
      {"", ""},
      {"plain", "[plain]"},
      {"<color=red>A<b>B</b>C</color>D", "[A #ff6b5bff][B #ff6b5bff b][C #ff6b5bff][D]"},
      {"<COLOR=#12aB5680><Size=16><i>x</i></size></color>", "[x #12ab5680 16 i]"},
      {"<color=\"#010203\">x</color>", "[x #010203ff]"},
      {"<color=red>a<color=lime>b</color>c</color>", "[a #ff6b5bff][b #00ff00ff][c #ff6b5bff]"},
      {"1 < 2 <u>x</u> <> </> <b x> <b/> 3 > 2", "[1 < 2 <u>x</u> <> </> <b x> <b/> 3 > 2]"},
      {"a<<b>x</b>", "[a<][x b]"},
      {"<b></b>", ""},
      {"<size=9999>x", "[<size=9999>x]"},
      {"<color=#12345>x", "[<color=#12345>x]"},
      // From the outermost open tag on, all is text once the tags don't match.
      {"<i>1</i>2<b>A<i>B</b></i>", "[1 i][2][<b>A<i>B</b></i>]"},
      {"<i>1</i></b><i>2</i>", "[1 i][</b><i>2</i>]"},
      {"<i>1</i>a<b>never <i>closed</i>", "[1 i][a][<b>never <i>closed</i>]"},
      {"<b", "[<b]"},
  };
  for (const auto& [text, runs] : cases) EXPECT_EQ(Describe(text), runs) << text;
}

TEST(RichText, WhatPlayersWriteIsNoTag) {
  for (const std::string name : {"<b>Ann", "Ann</color>", "<size=99>A</size>", "<<i>", "a<", "<"}) {
    const RichText rich("<i>" + RichText::Escape(name) + "</i>, <b>ahoy</b>");
    EXPECT_EQ(rich.Plain(), name + ", ahoy");
    EXPECT_TRUE(rich.Runs().back().style.isBold);
    for (size_t at = 0; at < name.size(); ++at)
      EXPECT_EQ(RichText(rich.Cut(at, name.size() - at)).Plain(), name.substr(at)) << "nor is it one in a part";
  }
}

TEST(RichText, CutsKeepTheirTagsBalanced) {
  const std::string_view text = "<color=red>A<b>\U0001F600</b><b>C</b></color> D";
  const RichText rich(text);
  EXPECT_EQ(rich.Plain(), "A\U0001F600C D");
  EXPECT_EQ(rich.Length(), 6u);
  EXPECT_EQ(rich.Cut(0, 6), text);

  const struct {
    size_t from, units;
    std::string_view part;
  } cases[] = {
      {0, 0, ""},
      {0, 1, "<color=red>A</color>"},
      {0, 2, "<color=red>A</color>"},  // the next character takes two units
      {0, 3, "<color=red>A<b>\U0001F600</b></color>"},
      {3, 1, "<color=red><b>C</b></color>"},
      {3, 99, "<color=red><b>C</b></color> D"},
      {5, 1, "D"},
      {6, 1, ""},
  };
  for (const auto& [from, units, part] : cases) EXPECT_EQ(rich.Cut(from, units), part) << from << '+' << units;
}
