/*
 * Drives buttons as a finger would and checks what they show, say and play. ButtonExTest works on
 * one button in a bare Player, with objects, pictures and a tint that follow its state.
 * ButtonInGameTest uses a GamePlayer with settings, since click sounds and converted captions come
 * from AppData. The XML of a test wires parts by name, such as @Caption, and the test then presses
 * and reads them through the player.
 */
#include <gtest/gtest.h>

#include "framework/controls/ButtonEx.h"
#include "framework/controls/ButtonExState.h"
#include "framework/controls/UIButtonImage.h"
#include "framework/controls/UIButtonText.h"
#include "framework/controls/UINamedButton.h"
#include "framework/controls/UIToggleText.h"
#include "framework/sound/SoundManager.h"
#include "platform/draw/Image.h"
#include "platform/draw/Sprite.h"
#include "support/GamePlayer.h"

namespace {
constexpr Color c_black{0, 0, 0, 1};

class ButtonExTest : public testing::Test {
 protected:
  // Members are initialised in the order they are declared: player first, then button, which is
  // placed in it, and state last, which is taken from the button.
  ButtonExTest() : state(*button.Get<ButtonExState>()) {}

  // What can be seen of it, and the colour of its label.
  std::string Look() {
    std::string look;
    // The parts are asked for in this fixed order, so a disabled button reads "Rest Off
    // icon-coin".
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
    <Image name="Icon" rect="center 0 0 20 20"/>
  </ButtonEx>)")
                          .Get<ButtonEx>();
  ButtonExState& state;
};

// Settings with a text for every id, and a sound for choosing things.
class ButtonTestData : public AppData {
 protected:
  // The prefix shows whether a caption went through the text look-up or was set as it stands.
  std::string getLanguageText(const std::string& id, const TextArgs&) const override { return "text of " + id; }
  std::string getSoundPath(const std::string& soundID) const override { return "sound/" + soundID; }
  // Only Select has a sound, so a click proves that the button asked for that type.
  std::string getButtonSoundID(eButtonSound type) const override { return type == eButtonSound::Select ? "click" : ""; }
  void initSoundVolumeByLastSaved(const SoundVolumes&) override {
    SoundManager::SetVolume(SoundVolumes{1, 1, 1, 1, 1});
  }
  SCENE_FIELDS(AppData)
};
REGISTER_SCENE_CLASS(ButtonTestData)

class ButtonInGameTest : public testing::Test {
 protected:
  GamePlayer player{{{"config/settings.xml", R"(<ButtonTestData><audioData audioMixer="sound/mixer"
    groupUI="sound/mixer/UI" dB_VolumnMin="-40"/></ButtonTestData>)"}}};
};
}  // namespace

TEST_F(ButtonExTest, ShowsOneOfThreeLooks) {
  EXPECT_EQ(Look(), "Rest icon-coin");
  // The button is 80 high and centred at the left edge, so with a screen height of 720 it spans y
  // 320 to 400: 360 hits it and 700 misses.
  player.Down({100, 360});
  EXPECT_EQ(Look(), "Down icon-gem");
  player.Move({100, 700});
  EXPECT_EQ(Look(), "Rest icon-coin");
  player.Up();
  button.SetInteractable(false);
  // Off is shown beside Rest, not instead of it. No disabled sprite or colour is set, so the
  // normal picture stays and the tint is the default grey.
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
  // The button is still held, so the reset waits until the finger leaves and comes back.
  EXPECT_EQ(Tint(), (Color{1, 0, 0}));
  player.Move({100, 700});
  player.Move({100, 360});
  EXPECT_EQ(Tint(), c_black);
}

TEST_F(ButtonExTest, TellsWhenItCanNoLongerBeUsed) {
  std::string told;
  button.m_stateChangeWatcher.m_onInteractableStateChanged.Add([&](bool isOn) { told += isOn ? "on " : "off "; });
  button.SetInteractable(false);
  // The value stays the same, so nobody is told a second time.
  button.SetInteractable(false);
  EXPECT_EQ(told, "off ");
  // While the button is inactive a change is held back, and it is told once the button is active
  // again.
  button.SetActive(false);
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
  // The press starts outside; with the flag off, sliding onto the button does not give it the
  // pressed look.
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
  // Indexes past either end are ignored and the last picture stays.
  button.SetButtonSprtie(2);
  button.SetButtonSprtie(-1);
  EXPECT_EQ(image.GetSprite()->Name(), "icon-gem");
}

TEST_F(ButtonInGameTest, ClicksWhenItGoesDown) {
  player.Place(R"(<Object rect="fill"><ButtonEx name="Ok" rect="left 0 0 200 80"><add.Image/></ButtonEx>
    <ToggleEx name="Sort" rect="right 0 0 200 80"><add.Image/></ToggleEx>
    <ButtonEx name="Mute" rect="top 0 0 200 80" soundClick="Mute"><add.Image/></ButtonEx></Object>)");
  player.Down(player.PointOn("Ok"));
  EXPECT_EQ(player.Heard(), "click");
  player.Up();
  player.Press("Mute");
  EXPECT_EQ(player.Heard(), "");
  player.Press("Sort");
  EXPECT_EQ(player.Heard(), "click");
  player.Get<ButtonEx>("Ok").SetInteractable(false);
  player.Down(player.PointOn("Ok"));
  EXPECT_EQ(player.Heard(), "");
}

TEST_F(ButtonInGameTest, SaysWhatItDoesNext) {
  player.Place(
      R"(<UIButtonTextState name="Speed" rect="left 0 0 200 80" button="@Speed" txtName="@Caption" stateText="A|B|C">
    <add.ButtonEx/><add.Image/><Text name="Caption" UITextConverter.enabled="true"/></UIButtonTextState>)");
  auto& speed = player.Get<UIButtonTextState>("Speed");
  std::string told;
  speed.m_onStageChanged.Add([&](int state) { told += std::to_string(state); });
  EXPECT_EQ(player.Read("Speed"), "text of A");
  for (const char* text : {"text of B", "text of C", "text of A"}) {
    player.Press("Speed");
    EXPECT_EQ(player.Read("Speed"), text);
  }
  speed.SetState(4);
  speed.SetState(1);
  EXPECT_EQ(player.Read("Speed"), "text of B");
  // Three presses tell 1, 2 and 0, wrapping around after C; the two SetState calls add a single 1
  // between them.
  EXPECT_EQ(told, "1201");
  // This text is shown without the prefix, so it bypasses the look-up.
  speed.SetValue(false, "as it stands", false);
  EXPECT_EQ(player.Read("Speed"), "as it stands");
  EXPECT_FALSE(player.CanPress("Speed"));
}

TEST_F(ButtonInGameTest, IsThereOnlyWithAName) {
  auto& button = *player
                      .Place(R"(<UINamedButton name="Named" rect="left 0 0 200 80" button="@Named" txtName="@Caption">
    <add.ButtonEx/><Text name="Caption" UITextConverter.convCode="Old"/></UINamedButton>)")
                      .Get<UINamedButton>();
  // An empty name hides the button and returns false, unless the second argument is true, as in
  // the last call, which returns true and leaves an empty caption.
  EXPECT_FALSE(button.SetButton("", false));
  EXPECT_FALSE(player.Sees("Named"));
  EXPECT_TRUE(button.SetButton("Buy", false));
  EXPECT_EQ(player.Read("Named"), "text of Buy");
  EXPECT_TRUE(button.SetButton("", true));
  EXPECT_EQ(player.Read("Named"), "");
}

TEST_F(ButtonInGameTest, AToggleSaysWhetherItIsOn) {
  player.Place(R"(<UIToggleText name="Sound" rect="left 0 0 200 80" toggle="@Sound" txtToggleName="@Caption">
    <add.ToggleEx/><add.Image/><Text name="Caption" UITextConverter.enabled="true"/></UIToggleText>)");
  // The toggle starts off, and its state picks the text id, Off or On, which is then looked up.
  EXPECT_EQ(player.Read("Sound"), "text of Off");
  player.Press("Sound");
  EXPECT_EQ(player.Read("Sound"), "text of On");
}
