/*
 * Types texts into a label an eighth of a second at a time and compares what it says after each
 * step. Type hands over a text with a callback that counts endings in done, and Follow steps until
 * the typing is over, collecting the label's texts.
 */
#include <gtest/gtest.h>

#include "framework/texts/UITyppingText.h"
#include "platform/draw/Text.h"
#include "support/Player.h"
#include "util/RichText.h"

namespace {
class UITyppingTextTest : public testing::Test {
 protected:
  static constexpr double c_letter = 0.125;  // at eight a second

  void Type(const std::string& text) {
    typing.SetTyppingText(&label, text, [this] { ++done; });
  }
  // What the label says until the end.
  std::vector<std::string> Follow() {
    // Taken before the first step, since the first letter shows at once. The bound of 50 below
    // stops a typing that never ends.
    std::vector<std::string> said{label.GetText()};
    while (!typing.isTyppingDone() && said.size() < 50) {
      player.app.Step(c_letter);
      said.push_back(label.GetText());
    }
    return said;
  }

  Player player;
  UITyppingText& typing = *player.Place("<UITyppingText charsPerSecond='8'/>").Get<UITyppingText>();
  Text& label = *player.Place("<Text text='before'/>").Get<Text>();
  int done = 0;
};
}  // namespace

TEST_F(UITyppingTextTest, LettersComeOneByOneWithBalancedTags) {
  // A space comes along with the next letter, so the eight characters of "Hi there" take seven
  // steps. The empty text clears the label, tags without a letter leave "before", and both still
  // end once.
  const std::pair<const char*, std::vector<std::string>> cases[] = {
      {"Hi there", {"H", "Hi", "Hi t", "Hi th", "Hi the", "Hi ther", "Hi there"}},
      {"<color=red>A<b>B</b>C</color>",
       {"<color=red>A</color>", "<color=red>A<b>B</b></color>", "<color=red>A<b>B</b>C</color>"}},
      {"a\\nb\U0001F600", {"a", "a\nb", "a\nb\U0001F600"}},
      {"", {""}},
      {"<b><i></i></b>", {"before"}},
  };
  for (const auto& [text, steps] : cases) {
    label.SetText("before");
    done = 0;
    Type(text);
    EXPECT_EQ(Follow(), steps) << text;
    EXPECT_EQ(done, 1) << text;
  }
  // Tags that don't match are read as text from the first letter on.
  Type("<b>A</i>");
  std::string seen;
  for (const std::string& said : Follow()) seen += RichText(said).Plain() + " ";
  EXPECT_EQ(seen, "< <b <b> <b>A <b>A< <b>A</ <b>A</i <b>A</i> ");
}

TEST_F(UITyppingTextTest, SkippingShowsTheRestAndTellsOnce) {
  Type("one\\n<b>two</b>");
  typing.SetTyppingDone();
  typing.SetTyppingDone();
  EXPECT_EQ(label.GetText(), "one\n<b>two</b>");
  EXPECT_EQ(done, 1);
}

TEST_F(UITyppingTextTest, ANewTextOrHidingGivesUpTheOldOne) {
  Type("long ago");
  // Were the end of "long ago" told as well, the count would pass 101. "ab" itself adds nothing;
  // the "x" begun by its callback does.
  done = 100;
  typing.SetTyppingText(&label, "ab", [&] { Type("x"); });  // the end of one begins another
  EXPECT_EQ(Follow(), (std::vector<std::string>{"a", "x"}));
  EXPECT_EQ(done, 101);

  Type("long ago");
  typing.SetActive(false);
  EXPECT_TRUE(typing.isTyppingDone());
  typing.SetActive(true);
  player.Wait(1);
  EXPECT_EQ(label.GetText(), "l");
  EXPECT_EQ(done, 101);
}

TEST_F(UITyppingTextTest, AtLeastOneLetterComesEachSecond) {
  auto& slow = *player.Place("<UITyppingText charsPerSecond='0'/>").Get<UITyppingText>();
  slow.SetTyppingText(&label, "ab", {});
  // With a speed of 0 the second letter is due after one second: not at 0.9, but at 1.1.
  player.Wait(0.9);
  EXPECT_EQ(label.GetText(), "a");
  player.Wait(0.2);
  EXPECT_EQ(label.GetText(), "ab");
}
