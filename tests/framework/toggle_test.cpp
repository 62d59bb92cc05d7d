/*
 * Checks toggles, the objects they show for each state, and the components that follow a toggle: a
 * listener, tabs with their contents and a turning arrow. ToggleExTest places one toggle whose
 * parts are named after the state they stand for. Look lists the parts that can be seen in a fixed
 * order, so that a whole state can be compared as one string.
 */
#include <gtest/gtest.h>

#include "framework/controls/ToggleEx.h"
#include "framework/controls/ToggleExState.h"
#include "framework/controls/UITab.h"
#include "framework/controls/UIToggleTargetWithRot.h"
#include "support/Player.h"
#include "util/Format.h"

namespace {
class ToggleExTest : public testing::Test {
 protected:
  // Rest, Down, On and Off all start active, so what Look finds after placing has been sorted out
  // by ToggleExState. The settings are added to its attributes.
  ToggleEx& Place(bool isOn, std::string_view settings = "") {
    return *player
                .Place(Format(R"(<ToggleEx name="Sort" rect="left 0 0 200 80" transition="None" on="{0}">
      <add.Image/>
      <add.ToggleExState normalObjects="@Rest" pressObjects="@Down" disabledObjects="@Grey" selectedObjects="@On"
        unselectedObjects="@Off" noApply="@None" {1}/>
      <Object name="Rest"/><Object name="Down"/><Object name="Grey" active="false"/>
      <Object name="On"/><Object name="Off"/><Object name="None" active="false"/>
    </ToggleEx>)",
                              isOn ? "true" : "false", settings))
                .Get<ToggleEx>();
  }
  std::string Look() const {
    std::string look;
    for (const char* part : {"Rest", "Down", "Grey", "On", "Off", "None"})
      if (player.Sees(part)) look += (look.empty() ? "" : " ") + std::string(part);
    return look;
  }
  Player player;
};

// Counts what it hears.
class HearingToggle : public UIToggleWithBase {
 public:
  std::string heard;

 protected:
  void onToggleValue(bool bOn) override { heard += bOn ? "on " : "off "; }
  SCENE_FIELDS(UIToggleWithBase)
};
REGISTER_SCENE_CLASS(HearingToggle)
}  // namespace

TEST_F(ToggleExTest, StaysDownWhileItIsOn) {
  Place(false);
  EXPECT_EQ(Look(), "Rest Off");
  // The toggle is 200 wide and 80 high at the middle of the left edge, so this point is its
  // centre, and {100, 700} below is off it.
  player.Down({100, 360});
  EXPECT_EQ(Look(), "Down Off");
  player.Move({100, 700});
  EXPECT_EQ(Look(), "Rest Off");
  // Letting go beside the toggle doesn't switch it.
  player.Up();
  player.Press("Sort");
  // A toggle that is on keeps the pressed look after the finger has gone.
  EXPECT_EQ(Look(), "Down On");
  player.Down({100, 360});
  player.Move({100, 700});
  player.Up();
  EXPECT_EQ(Look(), "Down On");
  player.Press("Sort");
  EXPECT_EQ(Look(), "Rest Off");
}

TEST_F(ToggleExTest, ShowsOneMarkInPlaceOfBoth) {
  ToggleEx& toggle = Place(true);
  // None takes the place of whichever of On and Off would be seen, and follows no change of the
  // value.
  toggle.SetForceHideToggleExStateSelUnSelObjectAndNone(true);
  EXPECT_EQ(Look(), "Down None");
  toggle.SetOn(false);
  EXPECT_EQ(Look(), "Rest None");
  toggle.SetForceHideToggleExStateSelUnSelObjectAndNone(false);
  EXPECT_EQ(Look(), "Rest Off");
}

TEST_F(ToggleExTest, DisabledLooksAreAMatterOfTaste) {
  struct Case {
    const char* settings;
    bool isOn;
    const char *disabled, *turned, *enabled;  // turned: by the game, while it is disabled
  };
  const Case cases[] = {
      {"", true, "Grey On", "Rest Off", "Rest Off"},
      {"", false, "Rest Grey Off", "Down Grey On", "Down On"},
      {"noChangeWhenDisableSate='true'", true, "Down On", "Rest Off", "Rest Off"},
      {"noChangeWhenDisableSate='true'", false, "Rest Off", "Down On", "Down On"},
      // Marks follow with the next change.
      {"returnChangeValueEventWhenDisableState='true'", true, "Grey On", "Grey On", "Rest On"},
      {"returnChangeValueEventWhenDisableState='true'", false, "Rest Grey Off", "Rest Grey Off", "Down Off"},
  };
  // By default a turn shows at once, even while the toggle is disabled. noChangeWhenDisableSate
  // keeps Grey away and the normal looks in place. With returnChangeValueEventWhenDisableState the
  // turn isn't seen until the toggle is enabled, and then Rest and Down change while On and Off
  // stay as they were.
  for (const Case& one : cases) {
    SCOPED_TRACE(Format("{0} {1}", one.settings, one.isOn));
    ToggleEx& toggle = Place(one.isOn, one.settings);
    toggle.SetInteractable(false);
    EXPECT_EQ(Look(), one.disabled);
    toggle.SetOn(!one.isOn);
    EXPECT_EQ(Look(), one.turned);
    toggle.SetInteractable(true);
    EXPECT_EQ(Look(), one.enabled);
    // The next round uses the same names, so the old parts must be gone before Look searches for
    // them.
    toggle.Owner().DestroyNow();
  }
}

TEST_F(ToggleExTest, AMarkHiddenWhileDisabledComesBack) {
  ToggleEx& toggle = Place(true, "hideSelectedObjectsWhenDisableState='true'");
  toggle.SetInteractable(false);
  EXPECT_FALSE(player.Sees("On"));
  toggle.SetInteractable(true);
  EXPECT_TRUE(player.Sees("On"));
}

TEST(UIToggleWithBase, HearsOfEachChangeOnce) {
  Player player;
  player.Place(R"(<HearingToggle toggle="@T"><Toggle name="T" rect="center 0 0 80 48" on="true"><add.Image/></Toggle>
    </HearingToggle>)");
  auto& hearing = player.Get<HearingToggle>("HearingToggle");
  const auto heard = [&] { return std::exchange(hearing.heard, ""); };
  // A toggle that starts on is reported without any press.
  EXPECT_EQ(heard(), "on ");
  player.Press("T");
  EXPECT_EQ(heard(), "off ");
  hearing.SetInteractable(false);
  EXPECT_FALSE(player.CanPress("T"));
  // The game may still switch what the player can't press. The second call changes nothing and
  // isn't heard.
  hearing.setToggleValue(true);
  hearing.setToggleValue(true);
  EXPECT_EQ(heard(), "on ");
  // The toggle is on already, but a forced value is reported all the same.
  hearing.SetForceToggle(true);
  EXPECT_EQ(heard(), "on ");
  hearing.SetForceToggle(false);
  EXPECT_EQ(heard(), "off ");
  EXPECT_FALSE(player.Get<Toggle>("T").IsOn());
}

TEST(UITab, ShowsItsContentWhileItIsChosen) {
  Player player;
  player.Place(R"(<ToggleGroup rect="fill">
    <UITab toggle="@A" tabContent="@Cards"><Toggle name="A" on="true" rect="left 0 0 80 48"><add.Image/></Toggle></UITab>
    <UITab toggle="@B" tabContent="@Items"><Toggle name="B" rect="right 0 0 80 48"><add.Image/></Toggle></UITab>
    <UITabContent name="Cards"/><UITabContent name="Items"/>
  </ToggleGroup>)");
  EXPECT_TRUE(player.Sees("Cards"));
  EXPECT_FALSE(player.Sees("Items"));
  player.Press("B");
  EXPECT_FALSE(player.Sees("Cards"));
  EXPECT_TRUE(player.Sees("Items"));
  // The content reaches back to its tab and hides the button there.
  player.Get<UITabContent>("Items").SetActiveTabButton(false);
  EXPECT_FALSE(player.Sees("B"));
}

TEST(UIToggleTargetWithRot, TurnsWithItsToggle) {
  Player player;
  SceneObject& arrow =
      player.Place("<Toggle name='Fold'><UIToggleTargetWithRot toggle='@Fold' rotation='0 30 5'/></Toggle>").Child(0);
  const auto angles = [&] { return arrow.GetTransform().LocalEuler(); };
  // The arrow's z belongs to the toggle, 90 while it is off and 270 while it is on, so the 5 in
  // rotation doesn't show. The 30 for y is taken over.
  EXPECT_NEAR(angles().z, 90, 0.01f);
  player.Get<Toggle>("Fold").SetOn(true);
  EXPECT_NEAR(angles().z, 270, 0.01f);
  EXPECT_NEAR(angles().y, 30, 0.01f);
}
