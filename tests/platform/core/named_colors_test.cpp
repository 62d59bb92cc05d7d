/*
 * Checks that a colour text, in hex or as a name with an optional percentage, is read exactly or
 * refused, and that a faulty colour list names its line.
 */
#include <gtest/gtest.h>

#include <optional>

#include "support/ColorSource.h"

namespace {
std::optional<Color> Read(std::string_view text, ValueSource& source) {
  Color color;
  return Color::FromText(text, color, source) ? std::optional(color) : std::nullopt;
}
}  // namespace

TEST(NamedColors, AreFoundByNameAndMayBeSeeThrough) {
  ColorSource source("<Colors><Sky night='#0000FF'/><!-- --><Glass pane='#FF000080' clear='#00000000'/></Colors>");
  EXPECT_EQ(source.error, "");
  EXPECT_EQ(Read("night", source), (Color{0, 0, 1, 1}));
  EXPECT_EQ(Read("night/40", source), (Color{0, 0, 1, 0.4f}));
  EXPECT_EQ(Read("night/0", source), (Color{0, 0, 1, 0}));
  // The percentage scales the alpha that the colour has already: hex 80 is 128 of 255, and 50
  // halves it.
  EXPECT_EQ(Read("pane/50", source), (Color{1, 0, 0, 128 / 255.0f / 2}));
  EXPECT_EQ(Read("#00FF00", source), (Color{0, 1, 0, 1}));
  for (const char* bad : {"", "nigt", "night/", "night/101", "night/-1", "night/5%", "night 50", "#00FF0", "#00FF0G"})
    EXPECT_EQ(Read(bad, source), std::nullopt) << bad;
}

TEST(NamedColors, AMistakeIsNamedWithItsLine) {
  // In the second case the names clash although their elements differ, and the line is that of the
  // later one.
  const struct {
    const char* xml;
    const char* error;
  } cases[] = {
      {"<Colors>\n<Sky night='blue'/></Colors>", "colors.xml:2: 'blue' is no #RRGGBB"},
      {"<Colors><Sky night='#0000FF'/>\n<Sea night='#00FF00'/></Colors>",
       "colors.xml:2: there are two colours named night"},
  };
  for (const auto& one : cases) EXPECT_EQ(ColorSource(one.xml).error, one.error);
}
