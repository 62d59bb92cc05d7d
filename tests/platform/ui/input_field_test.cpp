#include <gtest/gtest.h>

#include "platform/draw/Image.h"
#include "platform/draw/ScreenArea.h"
#include "platform/draw/Text.h"
#include "platform/ui/EventSystem.h"
#include "platform/ui/InputField.h"
#include "support/Player.h"

namespace {
class InputFieldTest : public testing::Test {
 protected:
  InputFieldTest() {
    player.Place(R"(<Object rect="fill">
      <InputField name="name" rect="center 0 0 300 60" text="Deck" characterLimit="10"><add.Image/>
        <Text as="m_label" name="label" rect="fill"><Image as="m_caret" name="caret" rect="left-fill 0 0 0 2"/></Text>
        <Text as="m_placeholder" name="hint" rect="fill"/>
      </InputField>
      <Button name="ok" rect="bottom 0 0 200 60"><add.Image/></Button>
    </Object>)");
    field = player.Get<InputField>("name");
    const auto tell = [this](const char* what) {
      return [this, what](const std::string& text) { told += what + text + " "; };
    };
    field->onValueChanged.Add(tell("="));
    field->onSubmit.Add(tell("!"));
    field->onEndEdit.Add(tell("."));
  }
  std::string Told() { return std::exchange(told, ""); }

  std::string told;  // until the very end
  Player player;
  Ref<InputField> field;
};
}  // namespace

TEST_F(InputFieldTest, WhatIsTypedArrivesUntilThePlayerTouchesSomethingElse) {
  player.Press("name");
  ASSERT_TRUE(player.app.GetInput().TextArea());
  EXPECT_EQ(*player.app.GetInput().TextArea(), (Rect{{490, 330}, {790, 390}}));
  player.Type(" one");
  player.Type("23");
  EXPECT_EQ(Told(), "=Deck one =Deck one23 ");
  player.Type("4");  // full
  EXPECT_EQ(Told(), "");
  player.Press("ok");
  EXPECT_EQ(Told(), ".Deck one23 ");
  EXPECT_FALSE(player.app.GetInput().TextArea());
  EXPECT_EQ(player.Read("label"), "Deck one23");
}

TEST_F(InputFieldTest, ConfirmedGivenUpOrHiddenItEnds) {
  const struct {
    std::function<void()> end;
    const char* told;
  } cases[] = {
      {[&] { player.Key(eKey::Submit); }, "=Deckx .Deckx !Deckx "},
      {[&] { player.Key(eKey::Back); }, "=Deckx =Deck .Deck "},
      {[&] { EventSystem::Current()->SetSelected(nullptr); }, "=Deckx .Deckx "},
      {[&] { field->SetInteractable(false); }, "=Deckx .Deckx "},
      {[&] { field->Owner().SetActive(false); }, "=Deckx .Deckx "},
  };
  for (const auto& one : cases) {
    field->Owner().SetActive(true);
    field->SetInteractable(true);
    field->SetText("Deck");
    player.Press("name");
    Told();
    player.Type("x");
    one.end();
    EXPECT_EQ(Told(), one.told);
    EXPECT_FALSE(field->IsEditing());
    EXPECT_FALSE(Input::WasKey(eKey::Back) || Input::WasKey(eKey::Submit));
  }
}

TEST_F(InputFieldTest, WhoeverHearsOfALineMayLetHimGoOn) {
  field->onSubmit.Add([this](const std::string&) {
    field->SetText({});
    field->StartEditing();
  });
  player.Press("name");
  player.Key(eKey::Submit);
  player.Type("next");
  EXPECT_EQ(field->GetText(), "next");
}

TEST_F(InputFieldTest, ANumberIsTypedAnewUnlessTheCaretHasMoved) {
  field->SetCharacters(eCharacters::Digits);
  const struct {
    std::function<void()> first;
    const char* shown;
  } cases[] = {{[] {}, "34"},
               {[&] { player.Type("x"); }, "34"},
               {[&] { player.Key(eKey::End); }, "1234"},
               {[&] { player.Press("name"); }, "1234"},
               {[&] { player.Key(eKey::Backspace); }, "134"}};
  for (const auto& [first, shown] : cases) {
    field->SetText("12");
    player.Press("name");
    first();
    player.Type("3");
    player.Type("4");
    EXPECT_EQ(field->GetText(), shown);
    player.Press("ok");
  }
}

TEST_F(InputFieldTest, ATabLeadsToTheNextOneThatHeCouldTouch) {
  player.Place(R"(<Object rect="fill">
    <InputField name="locked" interactable="false" rect="top 0 0 300 60"><add.Image/></InputField>
    <Object rect="fill"><InputField name="last" rect="top 0 80 300 60"><add.Image/></InputField></Object>
    <InputField name="covered" rect="top 0 160 300 60"><add.Image/></InputField>
    <Image rect="top 0 160 300 60" raycastTarget="true"/>
  </Object>)");
  player.Press("name");
  for (const char* each : {"\t", "x", "\t", "y"}) player.Type(each);
  EXPECT_EQ(player.Get<InputField>("last").GetText(), "x");
  EXPECT_EQ(Told(), ".Deck =Decky ");
}

TEST_F(InputFieldTest, CodeThatWritesBackIsHeardOncePerChange) {
  field->onValueChanged.Add([this](const std::string& text) {
    if (text.size() > 5) field->SetText(text.substr(0, 5));
  });
  player.Press("name");
  player.Type("abc");
  EXPECT_EQ(field->GetText(), "Decka");
  EXPECT_EQ(Told(), "=Deckabc =Decka ");
  field->SetText("Decka");
  EXPECT_EQ(Told(), "");
}

TEST_F(InputFieldTest, TheCaretStandsWhereThePlayerTouches) {
  const auto caret = [&] { return player.Get<Image>("caret").GetTransform().AnchoredPosition().x; };
  const TextLayout layout = player.Get<Text>("label").Layout();
  const float k = layout.Characters()[3].at.x;
  EXPECT_FALSE(player.Sees("caret"));
  player.Press("name");  // in the middle, far behind the text
  EXPECT_EQ(caret(), layout.Size().x);
  player.Down({490 + k + 1, 360});
  player.Up();
  EXPECT_NEAR(caret(), k, 1);
  player.app.GetInput().Compose("ば");
  player.Type("s");
  EXPECT_EQ(field->GetText(), "Decsk");
  const float behindS = caret();
  player.Type("👩‍🚀");
  EXPECT_EQ(caret(), behindS + static_cast<float>(*Font::Default()->Advance(U'□', 20)));
  player.Key(eKey::Home);
  EXPECT_EQ(caret(), 0);

  Text& label = player.Get<Text>("label");
  label.SetAlignment(eAlignment::MiddleCenter);
  player.Type("name", "");
  EXPECT_EQ(caret(), label.GetTransform().Size().x / 2);
  player.Key(eKey::Submit);
}

TEST_F(InputFieldTest, ATouchFindsItsPlaceBesideWhatIsComposed) {
  player.Press("name");
  player.Key(eKey::Home);
  player.app.GetInput().Compose("まだ");
  player.Step();
  const auto touch = [&](size_t character) {
    player.Down({491 + player.Get<Text>("label").Layout().Characters()[character].at.x, 360});
    player.Up();
  };
  touch(4);  // before "c"
  touch(3);  // in the middle of what is composed, which stands there now
  player.Type("x");
  EXPECT_EQ(field->GetText(), "Dexck");
}

TEST_F(InputFieldTest, ALongTextMovesAsideForItsEnd) {
  field->SetCharacterLimit(0);
  const Transform& label = player.Get<Text>("label").GetTransform();
  player.Press("name");
  player.Type(std::string(100, 'm'));
  EXPECT_LT(label.AnchoredPosition().x, -500);
  EXPECT_EQ(label.AnchoredPosition().x + player.Get<Image>("caret").GetTransform().AnchoredPosition().x, 300);
  player.Key(eKey::Home);
  EXPECT_EQ(label.AnchoredPosition().x, 0);
  player.Key(eKey::End);
  player.Press("ok");
  EXPECT_EQ(label.AnchoredPosition().x, 0);
}

TEST_F(InputFieldTest, AnotherLineBeginsWhereTheTemplateSaysSo) {
  player.Place(R"(<VerticalGroup rect="top 0 0 300 200" controls="Both" expands="Width">
    <InputField name="story" rect="center" severalLines="true" LayoutElement.min="0 60"><add.Image/>
      <Text as="m_label" rect="fill 0 0 10 10"><Image as="m_caret" name="pen" rect="left 0 0 2 20"/></Text>
    </InputField>
  </VerticalGroup>)");
  const InputField& story = player.Get<InputField>("story");
  const auto height = [&] { return story.GetTransform().Size().y; };
  player.Step();
  player.Press("story");
  player.Type("mmm\r\n");  // pasted
  player.Type("iiiiii");
  EXPECT_EQ(height(), 70) << "two lines of 25";
  player.Key(eKey::NewLine);
  player.Key(eKey::NewLine);
  player.Type("end");
  EXPECT_EQ(story.GetText(), "mmm\niiiiii\n\nend");
  EXPECT_EQ(height(), 120);

  const auto type = [&](std::initializer_list<eKey> keys, const char* text) {
    for (const eKey key : keys) player.Key(key);
    player.Type(text);
  };
  using enum eKey;
  type({Up}, "1");
  type({Up, Up, End}, "2");
  type({Down, Home}, "3");
  type({Up, Up, Home, Left}, "4");
  type({Down, Down, Down, Down, End}, "5");
  EXPECT_EQ(story.GetText(), "4mmm2\n3iiiiii\n1\nend5");
  const Vec2 pen = player.Get<Image>("pen").GetTransform().AnchoredPosition();
  EXPECT_EQ(pen.y, -37.5f) << "in the last of four lines";
  const Rect label = ScreenArea(player.Find("story"));
  player.Down({label.min.x + 1, label.max.y - 50});
  player.Up();
  player.Type("6");
  EXPECT_EQ(story.GetText(), "4mmm2\n63iiiiii\n1\nend5");

  player.Press("name");  // it has one line
  player.Key(NewLine);
  EXPECT_EQ(Told(), ".Deck !Deck ");
}

TEST_F(InputFieldTest, ALongLineGoesOnInTheNextOne) {
  player.Place(R"(<VerticalGroup rect="top 0 0 300 110" controls="Both" expands="Width">
    <InputField name="story" rect="center" severalLines="true" LayoutElement.min="0 60"><add.Image/>
      <Text as="m_label" name="words" wrap="true" rect="fill 0 0 10 10">
        <Image as="m_caret" name="pen" rect="left 0 0 2 20"/>
      </Text>
    </InputField>
  </VerticalGroup>)");
  const auto story = [&] { return player.Get<InputField>("story").GetText(); };
  const Transform& words = player.Get<Text>("words").GetTransform();
  const auto pen = [&] {
    const Vec2 at = player.Get<Image>("pen").GetTransform().AnchoredPosition();
    return Vec2{at.x, (words.Size().y / 2 - at.y - 12.5f) / 25};  // lines, from above
  };
  const auto press = [&](std::initializer_list<eKey> keys) {
    for (const eKey key : keys) player.Key(key);
  };
  using enum eKey;
  player.Step();
  player.Press("story");
  player.Type("一二三四五六七八九十一二三四五六七");  // fifteen have room
  EXPECT_EQ(words.Size().y, 50);
  EXPECT_EQ(pen(), (Vec2{40, 1}));
  press({Home});
  EXPECT_EQ(pen(), (Vec2{0, 1}));
  press({Up, End});
  EXPECT_EQ(pen(), (Vec2{300, 0}));
  player.Type("a");
  EXPECT_EQ(story(), "一二三四五六七八九十一二三四五a六七");

  player.Get<InputField>("story").SetText("long enough\n\nto come back");
  press({Up, Up, End, Down, Down});
  player.Type("!");
  EXPECT_EQ(story(), "long enough\n\nto come back!");

  // There is room for three lines and a half.
  press({NewLine, NewLine});
  player.Type("end");
  EXPECT_EQ(words.Size().y, 90);
  EXPECT_EQ(words.AnchoredPosition().y, 17.5f);
  press({Up, Up, Up, Up});
  EXPECT_EQ(words.AnchoredPosition().y, -17.5f);

  const std::string hands = "👍🏽👍🏽👍🏽👍🏽👍🏽👍🏽👍🏽👍🏽👍🏽👍🏽👍🏽👍🏽👍🏽👍🏽👍🏽👍🏽";
  player.Type("story", hands);
  EXPECT_EQ(story(), hands);
  press({Up, End});
  EXPECT_EQ(pen(), (Vec2{300, 0}));
}

TEST_F(InputFieldTest, WhatPlayersWriteIsShownAsItIsOrNotAtAll) {
  field->SetText("<b>炎</b>");
  EXPECT_EQ(player.Get<Text>("label").Layout().Characters().size(), 8u);
  player.Place(
      R"(<InputField name="secret" text="炎a" secret="true" rect="top 0 0 300 60"><Text as="m_label" rect="fill"/></InputField>)");
  EXPECT_EQ(player.Read("secret"), "••");
}

TEST_F(InputFieldTest, CodeMayFillItBeforeItIsEverShown) {
  player.Place("<InputField name='later' text='old text' characterLimit='4' active='false' rect='top 0 0 300 60'/>");
  InputField& later = *player.canvas.Owner().FindChild("later")->Get<InputField>();
  EXPECT_EQ(later.GetText(), "old text");
  later.SetText("");
  EXPECT_EQ(later.GetText(), "");
  later.SetText("abcdef");
  later.Owner().SetActive(true);
  EXPECT_EQ(later.GetText(), "abcd");
}
