/*
 * Tries small controls one at a time: a slider with a caption, a counter and a limit for typed
 * text, a tap listener, text helpers and an object that hides itself after a while. The tests
 * drive them through the simulated player or their own methods, then read back the text, value or
 * visibility.
 */
#include <gtest/gtest.h>

#include "framework/controls/PointerClickChecker.h"
#include "framework/controls/UIInputFieldCount.h"
#include "framework/controls/UISlider.h"
#include "framework/controls/UITimelyActiveObject.h"
#include "framework/texts/UICommon.h"
#include "platform/core/Time.h"
#include "platform/draw/Text.h"
#include "platform/ui/InputField.h"
#include "platform/ui/Slider.h"
#include "support/Player.h"
#include "util/Format.h"

TEST(UISlider, KeepsWhatWasSetBeforeItWoke) {
  Player player;
  SceneObject& object = player.Place(R"(<UISlider name="Exp" active="false" slider="@Bar" txtDesc="@Caption">
    <Slider name="Bar" value="0.5"/><Text name="Caption" text="?"/>
  </UISlider>)");
  auto& exp = *object.Get<UISlider>();
  const auto& bar = *object.FindChild("Bar")->Get<Slider>();
  // Copied before SetData and not yet woken, so it holds no data; once switched on it shows 0 and
  // not the 0.5 of the markup.
  SceneObject& unset = object.Clone(object.Parent());
  exp.SetData(0.25f, 1234);
  object.SetActive(true);
  EXPECT_EQ(bar.Value(), 0.25f);
  EXPECT_EQ(player.Read("Exp"), "1234");
  EXPECT_EQ(object.Clone(object.Parent()).FindInChildren<Slider>()->Value(), 0.25f);
  object.SetActive(false);
  unset.SetActive(true);
  EXPECT_EQ(unset.FindInChildren<Slider>()->Value(), 0);
}

TEST(UIInputFieldCount, CountsWhatIsTyped) {
  Player player;
  player.Place(R"(<InputField name="Name" rect="center 0 0 300 48" characterLimit="10" label="@Label"><add.Image/>
    <Text name="Label" rect="fill"/><Text name="Count" rect="right 0 0 80 48" UIInputFieldCount.maxCount="0"/>
  </InputField>)");
  // With a maxCount of 0 the limit comes from the field's characterLimit.
  EXPECT_EQ(player.Read("Count"), "(0/10)");
  player.Type("Name", "a😀");
  // Length is counted in UTF-16 units: 1 for the letter and 2 for the emoji.
  EXPECT_EQ(player.Read("Count"), "(3/10)");
  player.Get<InputField>("Name").SetText("four");
  EXPECT_EQ(player.Read("Count"), "(4/10)");
}

TEST(InputTextLengthChecker, CutsWhatIsTooLong) {
  Player player;
  player.Place(
      R"(<InputField name="Name" rect="center 0 0 300 48"><add.Image/><add.InputTextLengthChecker/></InputField>)");
  // The limit is 10 units. Nine digits and an emoji make 9 + 2 = 11, and as half an emoji can't be
  // kept, all of it goes and 9 remain.
  for (const auto& [typed, kept] :
       {std::pair("0123456789", "0123456789"), {"01234567890", "0123456789"}, {"012345678😀", "012345678"}}) {
    player.Type("Name", typed);
    EXPECT_EQ(player.Get<InputField>("Name").GetText(), kept);
  }
}

TEST(PointerClickChecker, HearsTaps) {
  Player player;
  SceneObject& lamp =
      player.Place("<PointerClickChecker name='Lamp' rect='center 0 0 80 80'><add.Image/></PointerClickChecker>");
  int taps = 0;
  lamp.Get<PointerClickChecker>()->m_onClick.Add({[&] { ++taps; }});
  player.Down(player.PointOn("Lamp"));
  // A press alone is no tap yet; it counts on release.
  EXPECT_EQ(taps, 0);
  player.Up();
  EXPECT_EQ(taps, 1);
}

TEST(UICommon, WritesWhatStandsForNothing) {
  Player player;
  Text& label = SceneObject::Create("label").Add<Text>();
  UICommon::SetText(&label, -5);
  EXPECT_EQ(label.GetText(), "-5");
  UICommon::SetNotYetSetText(&label);
  EXPECT_EQ(label.GetText(), "―");
  UICommon::SetTextZero(&label);
  EXPECT_EQ(label.GetText(), "0");
  UICommon::SetTextEmpty(&label);
  EXPECT_EQ(label.GetText(), "");
  UICommon::SetTextEmpty(nullptr);
}

class TimelyTest : public testing::Test {
 protected:
  UITimelyActiveObject& Place(const char* settings) {
    return *player.Place(Format("<UITimelyActiveObject name='Hint' {0}/>", settings)).Get<UITimelyActiveObject>();
  }
  Player player;
};

TEST_F(TimelyTest, GoesByItselfFiveSecondsAfterItWasShownLast) {
  auto& hint = Place("");
  player.Wait(4);
  // Showing it again starts the five seconds anew: it is due at 4 + 5 = 9, so it is still there at
  // 8.5 and gone at 9.5.
  hint.ShowObject();
  player.Wait(4.5);
  EXPECT_TRUE(player.Sees("Hint"));
  player.Wait(1);
  EXPECT_FALSE(player.Sees("Hint"));
  hint.ShowObject();
  EXPECT_TRUE(player.Sees("Hint"));
  hint.ShowObject(false);
  EXPECT_FALSE(player.Sees("Hint"));
}

TEST_F(TimelyTest, StaysWhileItsTimeStandsStill) {
  Place("unscaledTime='false'");
  // At scale 0 scaled time doesn't advance, so waiting six seconds uses up none of the five.
  Time::SetScale(0);
  player.Wait(6);
  EXPECT_TRUE(player.Sees("Hint"));
  Time::SetScale(1);
  player.Wait(6);
  EXPECT_FALSE(player.Sees("Hint"));
}

TEST_F(TimelyTest, StaysWithoutATime) {
  // A showTime of 0 means no limit, not hiding at once.
  Place("showTime='0'");
  player.Wait(10);
  EXPECT_TRUE(player.Sees("Hint"));
}
