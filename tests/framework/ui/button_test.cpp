/*
 * Presses, leaves and disables buttons through a simulated player and compares what can then be
 * seen. Look sums up the visible parts and the icon's sprite in one string, and Tint gives the
 * icon's colour, so a test can follow a button from state to state. The last test swaps pictures
 * by index instead.
 */
#include <gtest/gtest.h>

#include "framework/ui/ButtonEx.h"
#include "framework/ui/ButtonExState.h"
#include "framework/ui/UIButtonImage.h"
#include "framework/ui/UIButtonText.h"
#include "framework/ui/UINamedButton.h"
#include "platform/draw/Image.h"
#include "platform/draw/Sprite.h"
#include "support/Player.h"

namespace {
constexpr Color c_black{0, 0, 0, 1};

class ButtonExTest : public testing::Test {
 protected:
  // state is bound to a component of button, so button has to be declared before it, and player
  // before both.
  ButtonExTest() : state(*button.Get<ButtonExState>()) {}

  // What can be seen of it, and the colour of its label.
  std::string Look() {
    std::string look;
    for (const char* part : {"Rest", "Down", "Off"})
      if (player.Sees(part)) look += std::string(part) + " ";
    return look + player.Get<Image>("Icon").GetSprite()->Name();
  }
  Color Tint() { return player.Get<Image>("Icon").GetColor(); }

  Player player;
  ButtonEx& button = *player
                          .Place(R"(<ButtonEx name="Ok" rect="left 0 0 200 80" transition="None">
    <add.Image/>
    <add.ButtonExState normalObjects="@Rest" pressObjects="@Down" disabledObjects="@Off">
      <spriteSwapData image="@Icon" normalSprite="ui/icon-coin" pressSprite="ui/icon-gem"/>
      <graphicTintData pressColor="#000000" targets="@Icon"/>
    </add.ButtonExState>
    <Object name="Rest"/><Object name="Down"/><Object name="Off"/>
    <Image name="Icon" rect="center 0 0 20 20" raycastTarget="false"/>
  </ButtonEx>)")
                          .Get<ButtonEx>();
  ButtonExState& state;
};
}  // namespace

TEST_F(ButtonExTest, ShowsOneOfThreeLooks) {
  EXPECT_EQ(Look(), "Rest icon-coin");
  // This point lies on the button, (100, 700) off it. Sliding off with the finger still down
  // brings the resting look back.
  player.Down({100, 360});
  EXPECT_EQ(Look(), "Down icon-gem");
  player.Move({100, 700});
  EXPECT_EQ(Look(), "Rest icon-coin");
  player.Up();
  button.SetInteractable(false);
  // Off is shown on top of Rest, not in its place. No disabled sprite or colour is set, so the
  // icon keeps its coin and turns the default grey.
  EXPECT_EQ(Look(), "Rest Off icon-coin");
  EXPECT_EQ(Tint(), GraphicTintData::c_grey);
  button.SetInteractable(true);
  EXPECT_EQ(Look(), "Rest icon-coin");
}

TEST_F(ButtonExTest, NewColoursShowWithTheNextLook) {
  state.ChangePressColorTint({1, 0, 0});
  player.Down({100, 360});
  EXPECT_EQ(Tint(), (Color{1, 0, 0}));
  state.ResetColorTint();
  // Resetting doesn't repaint what is shown, so the icon stays red until the finger has left and
  // come back. Then the pressed look is applied anew with the black of pressColor.
  EXPECT_EQ(Tint(), (Color{1, 0, 0}));
  player.Move({100, 700});
  player.Move({100, 360});
  EXPECT_EQ(Tint(), c_black);
}

TEST_F(ButtonExTest, TellsWhenItCanNoLongerBeUsed) {
  std::string told;
  button.m_stateChangeWatcher.m_onInteractableStateChanged.Add([&](bool isOn) { told += isOn ? "on " : "off "; });
  button.SetInteractable(false);
  // Setting the same value again tells nothing.
  button.SetInteractable(false);
  EXPECT_EQ(told, "off ");
  button.SetActive(false);
  // A change made while the button is hidden is told when it is shown again.
  button.SetInteractable(true);
  EXPECT_EQ(told, "off ");
  button.SetActive(true);
  EXPECT_EQ(told, "off on ");
}

TEST(ButtonEx, AFingerThatComesOverItNeedNotPressIt) {
  Player player;
  player.Place(R"(<ButtonEx name="Ok" rect="left 0 0 200 80"><add.Image/>
    <add.ButtonExState usePressedAsHighlightedToo="false" pressObjects="@Down"/><Object name="Down" active="false"/>
  </ButtonEx>)");
  // The finger goes down beside the button and slides onto it, which with
  // usePressedAsHighlightedToo off must not look like a press.
  player.Down({100, 700});
  player.Move({100, 360});
  EXPECT_FALSE(player.Sees("Down"));
}

TEST(UIButtonImage, ShowsOneOfItsPictures) {
  Player player;
  SceneObject& object =
      player.Place("<UIButtonImage imgButtonImages='ui/icon-coin ui/icon-gem'><Image/></UIButtonImage>");
  auto& button = *object.Get<UIButtonImage>();
  const Image& image = *object.FindInChildren<Image>();
  button.SetButtonSprtie(1);
  EXPECT_EQ(image.GetSprite()->Name(), "icon-gem");
  // Two pictures make 0 and 1 the valid indices; 2 and -1 leave the last picture in place.
  button.SetButtonSprtie(2);
  button.SetButtonSprtie(-1);
  EXPECT_EQ(image.GetSprite()->Name(), "icon-gem");
}
