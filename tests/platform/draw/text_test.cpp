#include "platform/draw/Text.h"

#include <gtest/gtest.h>

#include "platform/core/Application.h"
#include "platform/draw/Camera.h"
#include "platform/draw/Canvas.h"
#include "platform/draw/PixelFixture.h"
#include "platform/draw/ScenePainter.h"
#include "platform/draw/Screen.h"
#include "util/Text16.h"

namespace {
std::string Lines(const TextLayout& layout) {
  std::string text;
  float line = -1e9f;
  for (const auto& character : layout.Characters()) {
    if (character.code == '\n') continue;
    if (line > character.at.y) text += '/';
    line = character.at.y;
    Text16::Append(text, character.code);
  }
  return text;
}

class TextLayoutTest : public testing::Test {
 protected:
  TextFormat format{.font = Font::Default().get(), .size = 20, .wraps = true, .overflow = eTextOverflow::Spill};
  float Width(std::string_view text, int size = 20) const {
    return static_cast<float>(Font::Default()->Width(text, size));
  }
};
}  // namespace

TEST_F(TextLayoutTest, LinesBreakWhereTheirScriptAllows) {
  const struct {
    const char* text;
    const char* widest;  // what just fits into a line
    const char* lines;
  } cases[] = {
      {"strikes the front row", "strikes the", "strikes the/front row"},
      {"strikes the front row", "strikes th", "strikes/the front/row"},
      {"one\ntwo\n\nthree", "three", "one/two/three"},
      {"Gigantomachy", "Gigantom", "Gigantom/achy"},
      {"炎の騎士が前列を攻撃。", "炎の騎士が", "炎の騎士が/前列を攻/撃。"},  // no line begins with a full stop
      {"炎「の騎士", "炎の", "炎/「の/騎士"},
      {"次のダメージが増える", "次のダメ", "次の/ダメージ/が増える"},  // words in katakana stay whole where they fit
      {"불꽃 기사가 앞줄을 친다", "불꽃 기사가", "불꽃 기사가/앞줄을 친다"},
      {"aa\u200Da\u200Da\u200Daa", "aaa", "a/a\u200Da\u200Da\u200D/aa"},  // tied together, but too long for a line
  };
  for (const auto& one : cases) {
    std::string lines = Lines(TextLayout(one.text, format, Vec2{Width(one.widest), 500}));
    std::string expected = one.lines;
    for (std::string* text : {&lines, &expected}) std::erase(*text, ' ');  // a line may end in blanks
    EXPECT_EQ(lines, expected) << one.text;
  }
}

TEST_F(TextLayoutTest, WhatIsTooLargeShrinksALittleAndThenEndsInDots) {
  format.wraps = false;
  format.overflow = eTextOverflow::Shrink;
  const std::string name = "Lantern Page";
  const TextLayout smaller(name, format, Vec2{Width(name, 19), 30});
  EXPECT_EQ(Lines(smaller), name);
  EXPECT_EQ(smaller.Characters()[0].size, 19);
  const TextLayout cut(name, format, Vec2{Width(name, 18) - 20, 30});
  EXPECT_TRUE(Lines(cut).starts_with("Lantern"));
  EXPECT_TRUE(Lines(cut).ends_with("…")) << Lines(cut);
  EXPECT_LE(cut.Size().x, Width(name, 18) - 20);
  // "x1500…" would be another number, and so would "1…".
  for (const std::string number : {"x150000", "1"}) {
    const TextLayout small(number, format, Vec2{Width(number, 13), 30});
    EXPECT_EQ(Lines(small), number);
    EXPECT_EQ(small.Characters()[0].size, 13);
  }

  format.wraps = true;
  format.overflow = eTextOverflow::Cut;
  const TextLayout rows("one two three four", format, Vec2{Width("one two "), 50});
  EXPECT_EQ(rows.Size().y, 50);
  EXPECT_TRUE(Lines(rows).ends_with("…")) << Lines(rows);
}

TEST_F(TextLayoutTest, AlignmentPlacesTheWholeText) {
  for (const auto& item : EnumItems<eAlignment>()) {
    format.alignment = item.value;
    const TextLayout layout("ab\nabc", format, Vec2{200, 100});
    const Vec2 room = RoomBefore(item.value);
    EXPECT_EQ(layout.Characters().front().at.x, (200 - Width("ab")) * room.x) << item.name;
    // Two lines of 25 units each.
    EXPECT_NEAR(layout.Characters().front().at.y, 100 - 50 * room.y - 12.5f - 20 * 0.38f, 0.01f) << item.name;
  }
}

TEST_F(TextLayoutTest, TagsChangeWhatTheyEnclose) {
  const TextLayout layout("a<b>b</b><size=40>c</size><color=#FF0000>d</color><e>", format);
  const auto& all = layout.Characters();
  ASSERT_EQ(all.size(), 7u);
  EXPECT_EQ(all[1].weight, eWeight::Bold);
  EXPECT_EQ(all[2].size, 40);
  EXPECT_EQ(all[3].color, (Color{1, 0, 0, 1}));
  EXPECT_EQ(layout.Size().y, 50);
  format.isRich = false;
  EXPECT_EQ(TextLayout("<b>x</b>", format).Characters().size(), 8u);
}

// Widths are counted in whole units, but on a larger screen each letter would show that.
TEST_F(TextLayoutTest, LettersShareTheLineByTheirOwnWidths) {
  const TextLayout layout("want to million", format);
  const auto& all = layout.Characters();
  const auto room = [&](size_t i) {
    return (all[i + 1].at.x - all[i].at.x) / static_cast<float>(*format.font->Advance(all[i].code, 1000));
  };
  for (size_t i = 1; i + 1 < all.size(); ++i) EXPECT_NEAR(room(i) / room(0), 1, 0.001f) << i;
  EXPECT_EQ(layout.Size().x, Width("want to million"));
}

TEST_F(TextLayoutTest, WhatNoFontHasIsABox) {
  const std::pair<const char*, const char*> cases[] = {
      {"a😀b", "a□b"}, {"👍🏽👩‍🚀🤷‍♀️🇰🇷", "□□□□"}, {"\u2060a\u200B\U000E0041", "a"}};
  for (const eWeight weight : {eWeight::Regular, eWeight::Bold}) {
    format.weight = weight;
    for (const auto& [text, seen] : cases) {
      std::string drawn;
      const TextLayout layout(text, format);
      for (const auto& character : layout.Characters())
        if (character.drawn && character.advance > 0) Text16::Append(drawn, character.drawn);
      EXPECT_EQ(drawn, seen);
      EXPECT_EQ(layout.Size().x, TextLayout(seen, format).Size().x) << text;
    }
  }
}

TEST(Font, MeasuresWithoutKerningAndSaysWhatItLacks) {
  const Font& font = *Font::Default();
  EXPECT_EQ(font.Width("AVAV", 28), 2 * (*font.Advance('A', 28) + *font.Advance('V', 28)));
  EXPECT_EQ(font.Advance(U'炎', 20), 20);
  EXPECT_EQ(font.Advance(0x10FFFD, 20), std::nullopt);
}

TEST(Font, AnOutlineLiesEvenlyAroundItsGlyph) {
  for (const char32_t character : U"Oj4炎") {
    if (!character) continue;
    const auto glyph = Font::Default()->Draw(character, 44, eWeight::Bold);
    const auto outline = Font::Default()->Draw(character, 44, eWeight::Bold, 2);
    EXPECT_EQ(outline->offset, glyph->offset - (Vec2{2, 2}));
    EXPECT_EQ(outline->size, glyph->size + (Vec2{4, 4}));
  }
}

TEST(TextPixels, GlyphsAreSharpAndInTheirOwnColours) {
  PixelWindow window;
  ASSERT_TRUE(window.renderer);
  Screen::Resize({64, 48});
  Application app;
  ScenePainter painter;
  Camera& camera = SceneObject::Create("camera").Add<Camera>();
  camera.SetOrthographic(true);
  camera.SetNearAndFar(-1000, 1000);
  Canvas& canvas = SceneObject::Create("canvas").Add<Canvas>();
  canvas.SetCamera(&camera, 100);
  Text& text = SceneObject::Create("text", &canvas.Owner()).Add<Text>();
  text.GetTransform().SetSize({64, 48});
  text.SetText("I<color=#00FF00>I</color>");
  text.SetSize(40);
  text.SetColor({1, 0, 0, 1});
  app.Step(0.01);
  window.renderer->Clear({0, 0, 0, 1});
  painter.FillLists();
  painter.Draw(*window.renderer);
  window.Keep();

  // Across the middle: each stem has full colour inside and at most one soft pixel at either side.
  int red = 0, green = 0, soft = 0;
  for (int x = 0; x < 64; ++x) {
    const Pixel pixel = window.At(x, 24);
    if (pixel == PixelWindow::c_red)
      ++red;
    else if (pixel == PixelWindow::c_green)
      ++green;
    else if (pixel != PixelWindow::c_black)
      ++soft;
  }
  EXPECT_GE(red, 2);
  EXPECT_GE(green, 2);
  EXPECT_LE(soft, 4);

  // Typed as far as the first letter, which stays where it was.
  const Picture whole = window.picture;
  text.SetSeenCharacters(1);
  app.Step(0.01);
  window.renderer->Clear({0, 0, 0, 1});
  painter.FillLists();
  painter.Draw(*window.renderer);
  window.Keep();
  for (int x = 0; x < 64; ++x) {
    const Pixel before = whole.At(x, 24);
    EXPECT_EQ(window.At(x, 24), before.g > 0 ? PixelWindow::c_black : before) << x;
  }
}
