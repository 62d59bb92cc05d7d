#include <gtest/gtest.h>

#include "platform/ui/LineEditor.h"

TEST(LineEditor, TakesWhatIsAllowedAndFits) {
  const struct {
    eCharacters characters;
    int limit;
    const char *before, *typed, *after;
    bool severalLines = false;
  } cases[] = {
      {eCharacters::All, 0, "ab", "c d\n\t", "abc d"},
      {eCharacters::All, 0, "ab", "c\r\n\nd\t3", "abc\n\nd 3", true},
      {eCharacters::All, 4, "ab", "cde", "abcd"},
      {eCharacters::All, 4, "abc", "😀", "abc"},  // counts as two
      {eCharacters::All, 2, "", "炎の騎士", "炎の"},
      {eCharacters::Digits, 3, "1", "a2-3.4", "123"},
      {eCharacters::LettersAndDigits, 0, "", "Lv. 3 é", "Lv3"},
  };
  for (const auto& one : cases) {
    const TextRules rules{one.characters, one.limit, one.severalLines};
    LineEditor editor;
    editor.SetText(one.before, rules);
    editor.Insert(one.typed, rules);
    EXPECT_EQ(editor.Text(), one.after);
  }
}

TEST(LineEditor, TheCaretStepsOverWholeCharacters) {
  LineEditor editor;
  editor.SetText("a炎😀z", {});
  for (const eKey key : {eKey::Left, eKey::Left, eKey::Backspace}) EXPECT_TRUE(editor.Press(key));
  EXPECT_EQ(editor.Text(), "a😀z");
  editor.Press(eKey::Delete);
  EXPECT_EQ(editor.Text(), "az");
  editor.Press(eKey::Home);
  editor.Press(eKey::Left);
  editor.Press(eKey::Backspace);
  editor.Insert("x", {});
  editor.Press(eKey::End);
  editor.Press(eKey::Right);
  editor.Press(eKey::Delete);
  editor.Insert("y", {});
  EXPECT_EQ(editor.Text(), "xazy");
  EXPECT_FALSE(editor.Press(eKey::Submit));

  editor.SetText("❤️👩‍🚀👍🏽", {});
  editor.MoveTo(3);  // between her and her rocket
  editor.Press(eKey::Backspace);
  EXPECT_EQ(editor.Text(), "❤️👍🏽");
  editor.Press(eKey::Delete);
  EXPECT_EQ(editor.Text(), "❤️");
}

TEST(LineEditor, WhereLinesAreJoinedNoWordsAre) {
  LineEditor editor;
  editor.SetText("one\ntwo\nthree", {.severalLines = true});
  editor.JoinLines();
  EXPECT_EQ(editor.Text(), "one\ntwo three");
  editor.MoveTo(4);
  editor.JoinLines();  // another one has just begun here
  editor.JoinLines();
  editor.Insert("!", {});
  EXPECT_EQ(editor.Text(), "one!two three");
}
