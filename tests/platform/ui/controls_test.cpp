/*
 * Places small scenes written as markup, sends fingers and keys through a Player and checks what
 * buttons, toggles, sliders and dropdowns report and show. Most tests gather the callbacks in a
 * string and empty it after each check, so a missing, doubled or misplaced call shows up.
 * Positions are in screen pixels on 1280 by 720, with y growing upwards, and layouts and fades
 * move on only when the player steps or waits. Two subclasses make hidden behaviour visible or
 * change one option. The last test plays at random from a fixed seed and compares every usable
 * control's look with its state.
 */
#include <gtest/gtest.h>

#include <cmath>
#include <random>

#include "platform/draw/Image.h"
#include "platform/draw/ScreenArea.h"
#include "platform/draw/Sprite.h"
#include "platform/draw/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/Dropdown.h"
#include "platform/ui/EventSystem.h"
#include "platform/ui/InputField.h"
#include "platform/ui/Slider.h"
#include "platform/ui/Toggle.h"
#include "support/Player.h"
#include "util/Format.h"

namespace {
// A button that tells its states instead of showing them.
class TellingButton : public Button {
 public:
  std::string told;

 protected:
  // Picks the letter by the number of the state, so the string has to follow the order of the
  // enum: 2, for example, is Pressed and gives P. An exclamation mark stands for a change without
  // a fade. The base isn't called, so the picture keeps its colours.
  void DoStateTransition(eSelectionState state, bool isInstant) override {
    told += "NHPD"[static_cast<int>(state)];
    if (isInstant) told += "!";
  }
  SCENE_FIELDS(Button)
};
REGISTER_SCENE_CLASS(TellingButton)

std::string Join(std::string name, const char* what) {
  // Takes a std::string because two character pointers can't be added.
  return name + what;
}

class ControlsTest : public testing::Test {
 protected:
  Player player;
};
}  // namespace

TEST_F(ControlsTest, AControlTellsEachStateOnce) {
  player.Place("<TellingButton name='ok' rect='left 0 0 200 80'><add.Image/></TellingButton>");
  auto& button = player.Get<TellingButton>("ok");
  // Hands out the text and empties it, so that each check sees only what came since the last one.
  const auto told = [&] { return std::exchange(button.told, ""); };
  EXPECT_EQ(told(), "N!");
  // The button covers x from 0 to 200 and y from 320 to 400, so this is its middle and y 600 is
  // well outside.
  player.Down({100, 360});
  EXPECT_EQ(told(), "HP");  // the finger is over it before it presses
  player.Move({100, 600});
  player.Move({100, 365});
  // The finger is still down when it returns, so the button goes straight back to pressed.
  EXPECT_EQ(told(), "NP");
  player.Up();
  EXPECT_EQ(told(), "HN");
  player.Down({100, 600});
  player.Move({100, 360});
  // This press began elsewhere. The finger counts as being over the button but doesn't press it.
  EXPECT_EQ(told(), "H");
  player.Up();
  button.SetInteractable(false);
  button.SetInteractable(false);
  player.Down({100, 360});
  player.Up();
  // The N is from lifting the finger, the D from the first call that disabled it. The second call
  // and the tap add nothing.
  EXPECT_EQ(told(), "ND");
  // A hidden button tells nothing about its change. When it is shown again it takes its present
  // state at once, without a fade.
  button.Owner().SetActive(false);
  button.SetInteractable(true);
  button.Owner().SetActive(true);
  EXPECT_EQ(told(), "N!");
}

TEST_F(ControlsTest, ADisabledButtonDoesNothingButCoversWhatIsBehind) {
  player.Place(R"(<Object rect="fill">
    <Button name="back" rect="fill"><add.Image/></Button>
    <Button name="front" rect="fill"><add.Image/></Button>
  </Object>)");
  std::string clicked;
  player.Get<Button>("back").onClick.Add([&] { clicked += "back "; });
  player.Get<Button>("front").onClick.Add([&] { clicked += "front "; });
  player.Press("front");
  player.Get<Button>("front").SetInteractable(false);
  EXPECT_FALSE(player.CanPress("front"));
  // The disabled button in front still takes the touch, so the one behind can't be reached.
  EXPECT_FALSE(player.CanPress("back"));
  player.Down({640, 360});
  player.Up();
  EXPECT_EQ(clicked, "front ");
}

TEST_F(ControlsTest, StatesTintOrSwapThePicture) {
  player.Place(R"(<Object rect="fill">
    <Button name="tinted" rect="left 0 0 200 80" pressedColor="#808080" disabledColor="#000000"><add.Image/></Button>
    <Button name="swapped" rect="right 0 0 200 80" transition="SpriteSwap"><add.Image/></Button>
  </Object>)");
  const Image& tinted = player.Get<Image>("tinted");
  player.Down(player.PointOn("tinted"));
  player.Step(3);
  // The colour fades from 1 to 128/255, about 0.502. After three steps it has to be above that
  // still.
  EXPECT_GT(tinted.ShownColor().r, 0.51f);  // on its way
  player.Wait(0.1);
  EXPECT_NEAR(tinted.ShownColor().r, 0.5f, 0.01f);
  // The tint is kept apart from the picture's own colour, which stays as it was.
  EXPECT_EQ(tinted.GetColor(), Color());
  player.Up();
  player.Wait(0.1);
  EXPECT_EQ(tinted.ShownColor(), Color());
  player.Get<Button>("tinted").SetInteractable(false);
  player.Wait(0.2);
  EXPECT_EQ(tinted.ShownColor(), (Color{0, 0, 0, 1}));

  const Image& swapped = player.Get<Image>("swapped");
  // It has no texture, which is enough here, as only the pointer is compared.
  const auto pressed = std::make_shared<Sprite>("pressed", nullptr, Rect{});
  player.Get<Button>("swapped").SetStateSprite(eSelectionState::Pressed, pressed);
  player.Down(player.PointOn("swapped"));
  // No step in between: a swap shows at once, unlike a tint.
  EXPECT_EQ(swapped.ShownSprite(), pressed);
  player.Up();
  // The picture had no sprite of its own, so null is what it goes back to.
  EXPECT_EQ(swapped.ShownSprite(), nullptr);
}

TEST_F(ControlsTest, AToggleTellsRealChangesOnly) {
  player.Place(
      R"(<Toggle name="sound" rect="left 0 0 200 80" on="true"><add.Image/><Image as="m_mark" name="mark"/></Toggle>)");
  Toggle& toggle = player.Get<Toggle>("sound");
  std::string told;
  toggle.onValueChanged.Add([&](bool on) { told += on ? "on " : "off "; });
  EXPECT_TRUE(player.Sees("mark"));
  player.Press("sound");
  // The press has switched it off already, so this changes nothing and must not be told. The same
  // goes for the second SetOn(true).
  toggle.SetOn(false);
  EXPECT_FALSE(player.Sees("mark"));
  toggle.SetOn(true);
  toggle.SetOn(true);
  EXPECT_EQ(told, "off on ");
}

TEST_F(ControlsTest, OneToggleOfAGroupIsOn) {
  player.Place(R"(<ToggleGroup name="tabs" rect="fill">
    <Toggle name="a" rect="left 0 0 200 80" on="true"><add.Image/></Toggle>
    <Toggle name="b" rect="center 0 0 200 80"><add.Image/></Toggle>
    <ToggleGroup rect="right 0 0 200 80"><Toggle name="other" rect="fill" on="true"/></ToggleGroup>
  </ToggleGroup>)");
  Toggle &a = player.Get<Toggle>("a"), &b = player.Get<Toggle>("b");
  std::string told;
  // "other" stands in a nested group of its own. Were it counted among the outer tabs, its letters
  // would turn up in the texts below.
  for (const char* name : {"a", "b", "other"})
    player.Get<Toggle>(name).onValueChanged.Add([&told, name](bool on) { told += Join(name, on ? "+ " : "- "); });
  player.Press("b");
  // The old one is told as off before the new one is told as on.
  EXPECT_EQ(std::exchange(told, ""), "a- b+ ");
  player.Press("b");
  b.SetOn(false);
  EXPECT_EQ(told, "");  // somebody has to be on
  b.Owner().SetActive(false);
  a.SetOn(true);  // what is hidden is switched off, too
  EXPECT_EQ(std::exchange(told, ""), "b- a+ ");
  // Goes past the rule that one has to be on, which SetOn(false) obeys above.
  a.SwitchOff();  // as whoever closes them all does
  EXPECT_EQ(std::exchange(told, ""), "a- ");
  a.SetOn(true);
  EXPECT_EQ(std::exchange(told, ""), "a+ ");
  player.Get<ToggleGroup>("tabs").SetAllowNone(true);
  player.Press("a");
  EXPECT_EQ(told, "a- ");
}

TEST_F(ControlsTest, ASliderFollowsTheFinger) {
  // Every direction has to give the same values, because the function below turns a part of the
  // way into the matching screen position.
  for (const eDirection direction :
       {eDirection::LeftToRight, eDirection::RightToLeft, eDirection::BottomToTop, eDirection::TopToBottom}) {
    SceneObject& object =
        player.Place("<Slider direction='" + EnumText(direction) + R"(' rect="center 0 0 200 200" min="10" max="20">
      <add.Image/><Image as="m_fill" name="fill" rect="fill"/><Image as="m_handle" name="handle" rect="fill"/>
    </Slider>)");
    Slider& slider = *object.Get<Slider>();
    player.Find("handle").GetTransform().SetSizeDelta({20, 20});
    std::string told;
    // Tenths as whole numbers, so 12.5 reads 125 and rounding in the last digits doesn't matter.
    slider.onValueChanged.Add([&](float value) { told += std::to_string(std::lround(value * 10)) + " "; });
    const bool isBack = direction == eDirection::RightToLeft || direction == eDirection::TopToBottom;
    const bool isAcross = direction == eDirection::LeftToRight || direction == eDirection::RightToLeft;
    // The slider is 200 long around 640, 360. A part of 0.25 lies 50 before the middle, or 50
    // behind it where the direction runs backwards.
    const auto at = [&](float part) {
      const float place = (isBack ? 1 - part : part) * 200 - 100;
      return isAcross ? Vec2{640 + place, 360} : Vec2{640, 360 + place};
    };
    player.Down(at(0.25f));
    player.Up();
    // A quarter of the way from 10 to 20 is 12.5.
    EXPECT_EQ(std::exchange(told, ""), "125 ");
    // Gripped beside its middle, the handle doesn't jump.
    player.Down(at(0.29f));
    EXPECT_EQ(told, "");
    // The grip was 0.04, or 8 pixels, beside the middle of the handle, and that distance is kept:
    // 0.54 gives one half, so 15. Going to 3, far past the end, stops at 20.
    player.Move(at(0.54f));
    player.Move(at(3));
    player.Up();
    EXPECT_EQ(std::exchange(told, ""), "150 200 ");
    // It is 20 already, so nothing is told. The 5 is raised to the minimum of 10, and the new
    // range then lifts that to 12.
    slider.SetValue(20);
    slider.SetValue(5);
    slider.SetRange(12, 20);
    EXPECT_EQ(std::exchange(told, ""), "100 120 ");
    slider.SetValue(16);
    const Vec2 size = player.Find("fill").GetTransform().Size();
    // 16 is halfway between 12 and 20, so the fill takes 100 of the 200.
    EXPECT_EQ(size, (isAcross ? Vec2{100, 200} : Vec2{200, 100}));
    slider.SetInteractable(false);
    player.Down(at(0));
    player.Up();
    EXPECT_EQ(slider.Value(), 16);
    // Removed at once, or the next direction would find this slider's handle and fill by the same
    // names.
    object.DestroyNow();
  }
}

TEST_F(ControlsTest, ADisabledSliderIsPaleAsAWhole) {
  player.Place(
      R"(<Slider name="volume" rect="center 0 0 200 48" fill="@fill"><add.Image/><Image name="fill" rect="fill"/></Slider>)");
  // This is a child's picture, not the slider's own: the whole control has to look disabled, and
  // does so without any waiting.
  const Graphic& fill = player.Get<Graphic>("fill");
  EXPECT_EQ(fill.StateTint(), Color());
  player.Get<Slider>("volume").SetInteractable(false);
  EXPECT_LT(fill.StateTint().a, 0.9f);
  player.Get<Slider>("volume").SetInteractable(true);
  EXPECT_EQ(fill.StateTint(), Color());
}

namespace {
// Offers only what lies behind the first option.
class PickyDropdown : public Dropdown {
 protected:
  // Counts the items of one opening. The first finds 0 and is disabled, the others can be picked.
  Toggle& CreateItem(const Toggle& original) override {
    Toggle& item = Dropdown::CreateItem(original);
    item.SetInteractable(m_made++ > 0);
    return item;
  }
  void DestroyItem(Toggle& item) override {
    // The items go when the list closes, so the next opening counts from 0 again.
    m_made = 0;
    Dropdown::DestroyItem(item);
  }

 private:
  int m_made = 0;
  SCENE_FIELDS(Dropdown)
};
REGISTER_SCENE_CLASS(PickyDropdown)
}  // namespace

TEST_F(ControlsTest, ADropdownOffersItsOptions) {
  player.Place(R"(<Canvas overrideSorting="true" sortOrder="1000" rect="fill"><add.Raycaster/>
    <Button name="behind" rect="fill"><add.Image/></Button>
    <PickyDropdown name="sort" options="Name|Level|Rarity" rect="top 0 0 200 50"><add.Image/>
      <Text as="m_caption" name="caption" rect="fill"/>
      <VerticalGroup as="m_list" name="list" active="false" rect="bottom 0 -150 200 150"><add.Image/>
        <Toggle name="option" rect="center 0 0 200 50"><add.Image/><Text rect="fill"/></Toggle>
      </VerticalGroup>
    </PickyDropdown>
  </Canvas>)");
  Dropdown& dropdown = player.Get<Dropdown>("sort");
  std::string told;
  dropdown.onValueChanged.Add([&](int index) { told += std::to_string(index); });
  // Opens the list, lets a step lay it out and taps the middle of the option. It taps by position
  // because option 0 is disabled, and what a tap on it does is part of the test.
  const auto pick = [&](size_t index) {
    player.Press("sort");
    player.Step();
    const SceneObject& item = player.Find("list").Child(index + 1);  // behind the hidden original
    player.Down(ScreenArea(item).Center());
    player.Up();
  };
  pick(2);
  EXPECT_EQ(told, "2");
  EXPECT_FALSE(dropdown.IsOpen());
  EXPECT_EQ(player.Read("caption"), "Rarity");
  pick(2);  // the same again
  // A disabled option takes the tap without choosing anything, so the list stays open.
  pick(0);  // not on offer
  EXPECT_TRUE(dropdown.IsOpen());
  EXPECT_FALSE(player.CanPress("behind"));
  // A tap beside the list closes it, and only then can the button behind be pressed again.
  player.Down({100, 100});
  player.Up();
  player.Step();
  EXPECT_FALSE(dropdown.IsOpen());
  EXPECT_TRUE(player.CanPress("behind"));
  player.Press("sort");
  player.Key(eKey::Back);
  EXPECT_FALSE(dropdown.IsOpen());
  // The dropdown uses the key up, so nobody who asks later sees it.
  EXPECT_FALSE(Input::WasKey(eKey::Back)) << "it would close the window, too";
  player.Press("sort");
  // A change of the screen's size closes the list as well.
  player.SetScreen({720, 1280});
  player.Step();
  EXPECT_FALSE(dropdown.IsOpen());
  EXPECT_TRUE(player.CanPress("behind"));
  // There is no option 99, and nobody is told of a change.
  dropdown.SetValue(99);
  EXPECT_EQ(told, "2");
  dropdown.SetOptions({"One"});
  // The chosen index no longer exists with a single option, so the caption falls back to the one
  // there is, without a call to the listeners.
  EXPECT_EQ(player.Read("caption"), "One");
  dropdown.SetValue(0);
  EXPECT_EQ(told, "2");
}

TEST_F(ControlsTest, ADropdownOpensBeyondTheListItStandsIn) {
  player.Place(R"(<RectMask rect="center 0 0 300 60">
    <Dropdown name="sort" options="Name|Level|Rarity" rect="center 0 0 200 50"><add.Image/>
      <VerticalGroup as="m_list" name="list" active="false" rect="bottom 0 -150 200 150"><add.Image/>
        <Toggle name="option" rect="center 0 0 200 50"><add.Image/><Text rect="fill"/></Toggle>
      </VerticalGroup>
    </Dropdown>
  </RectMask>)");
  // Measured before opening, to compare the list's place with it. The mask is 60 high and the list
  // 150, so a list that stayed inside the mask would be cut off.
  const Rect field = ScreenArea(player.Find("sort"));
  player.Press("sort");
  player.Step();
  const Rect list = ScreenArea(player.Find("list"));
  EXPECT_NEAR(list.max.y, field.min.y, 0.01f);
  EXPECT_NEAR(list.min.x, field.min.x, 0.01f);
  // Three options of 50 each: 25 above the lower edge is the middle of the last one, index 2.
  player.Down({640, list.min.y + 25});
  player.Up();
  EXPECT_EQ(player.Get<Dropdown>("sort").Value(), 2);
}

TEST_F(ControlsTest, ADropdownOpensWhereThereIsRoom) {
  constexpr const char* c_dropdown =
      R"(<Dropdown name="sort" options="{0}" value="{1}" rect="{2} 0 10 200 50"><add.Image/>
    <ScrollView as="m_list" name="list" active="false" rect="bottom 0 0 200 0" pivot="0.5 1"><add.Image/>
      <RectMask name="view" rect="fill 0 0 5 5">
        <VerticalGroup as="content" rect="top-fill 0 0 0 0" ContentFitter.fits="Height">
          <Toggle name="option" rect="center 0 0 200 50"><add.Image/><Text rect="fill"/></Toggle>
        </VerticalGroup>
      </RectMask>
    </ScrollView>
  </Dropdown>)";
  // Three options need 150 and the view's margins of 5 on each side another 10, which gives 160.
  // Twenty would need 1010, so they get what remains of 720 after the field's 50 and its gap of
  // 10: 660.
  const struct {
    const char* edge;
    int options, chosen;
    float height;  // 720 are there
  } c_cases[] = {{"top", 3, 0, 160}, {"bottom", 3, 1, 160}, {"bottom", 20, 0, 660}, {"top", 20, 17, 660}};
  for (const auto& [edge, options, chosen, height] : c_cases) {
    SCOPED_TRACE(Format("{0} at the {1}", options, edge));
    std::string names = "Option";
    for (int i = 1; i < options; ++i) names += "|Option";
    SceneObject& placed = player.Place(Format(c_dropdown, names, chosen, edge));
    player.Press("sort");
    player.Step(2);
    const Rect list = ScreenArea(player.Find("list")), field = ScreenArea(player.Find("sort"));
    EXPECT_NEAR(list.Size().y, height, 0.01f);
    // At the upper edge the list hangs below the field, at the lower edge it stands above it.
    if (*edge == 't')
      EXPECT_NEAR(list.max.y, field.min.y, 0.01f);
    else
      EXPECT_NEAR(list.min.y, field.max.y, 0.01f);
    // Without inactive ones the hidden original is left out, and the index equals the number of
    // the option.
    const auto items = player.Find("list").FindAllInChildren<Toggle>(eInactive::Skip);
    // Option 17 begins 850 below the first, beyond the 660 that fit, so the list has to open
    // scrolled to it.
    EXPECT_TRUE(list.Contains(ScreenArea(items.at(static_cast<size_t>(chosen))->Owner()).Center())) << "it is seen";
    placed.DestroyNow();
  }
}

TEST_F(ControlsTest, ADropdownAmongTabsLeavesThemAsTheyAre) {
  player.Place(R"(<ToggleGroup>
    <Toggle name="tab" on="true" rect="top-left 0 0 100 50"><add.Image/></Toggle>
    <Dropdown name="sort" options="Name|Level" rect="top 0 0 200 50" list="@list"><add.Image/>
      <VerticalGroup name="list" active="false" rect="bottom 0 -100 200 100">
        <Toggle name="option" rect="center 0 0 200 50"><add.Image/><Text rect="fill"/></Toggle>
      </VerticalGroup>
    </Dropdown>
  </ToggleGroup>)");
  player.Press("sort");
  player.Step();
  // The options are toggles below the group, too. If one joined it and was switched on, it would
  // switch the tab off.
  EXPECT_TRUE(player.Get<Toggle>("tab").IsOn());
}

// Fingers go anywhere, and whoever hears of them hides, destroys, copies or disables somebody.
TEST_F(ControlsTest, WhateverHappensUnderTheFingersControlsLookAsTheyAre) {
  constexpr const char* c_panel = R"(<ScrollView name="panel" horizontal="true" rect="center 0 0 600 600"><add.Image/>
    <RectMask rect="fill"><VerticalGroup as="m_content" rect="top-left 0 0 700 900">
      <Button rect="center 0 0 300 80"><add.Image/></Button>
      <Toggle rect="center 0 0 300 80"><add.Image/></Toggle>
      <Slider handle="@knob" rect="center 0 0 300 80"><add.Image/><Image name="knob" rect="center 0 0 40 40"/></Slider>
      <InputField label="@writing" rect="center 0 0 300 80"><add.Image/><Text name="writing" rect="fill"/></InputField>
      <Dropdown options="a|b" list="@options" rect="center 0 0 300 80"><add.Image/>
        <VerticalGroup name="options" active="false" rect="bottom 0 -150 200 150"><add.Image/>
          <Toggle rect="center 0 0 200 50"><add.Image/></Toggle>
        </VerticalGroup>
      </Dropdown>
    </VerticalGroup></RectMask>
  </ScrollView>)";
  // The standard lays down what this generator yields for a seed, so a failing round comes again
  // on the next run. The remainder keeps that, whereas the library's distributions may differ.
  std::mt19937 random(1);
  const auto roll = [&](size_t sides) { return random() % sides; };
  // Collected anew each time, because any prank may destroy or copy controls. Hidden ones are
  // included, so that they can be shown again.
  const auto controls = [&] {
    std::vector<Ref<Selectable>> found;
    for (Selectable* one : player.canvas.Owner().FindAllInChildren<Selectable>(eInactive::Include))
      found.emplace_back(one);
    return found;
  };
  // Does nothing in about half of the calls. Otherwise 0 to 2 hide or show, 3 and 4 destroy, 5
  // copies, 6 to 8 switch interactable, 9 enables or disables, 10 reorders and 11 does nothing.
  const auto prank = [&] {
    const auto all = controls();
    if (all.empty() || roll(2)) return;
    Selectable& one = *all[roll(all.size())];
    const size_t what = roll(12);
    if (what < 3) one.Owner().SetActive(!one.Owner().IsActiveSelf());
    if (what == 3) one.Owner().Destroy();
    // The control is gone after this. The lines below compare the number first, so they don't
    // touch it again.
    if (what == 4) one.Owner().DestroyNow();
    // The limit keeps copies of copies from growing without end.
    if (what == 5 && all.size() < 20) one.Owner().Clone(one.Owner().Parent());
    if (what > 5 && what < 9) one.SetInteractable(!one.IsInteractable());
    if (what == 9) one.SetEnabled(!one.IsEnabled());
    if (what == 10) one.Owner().SetAsLastSibling();
  };
  // Called every round for new panels and copies. Controls that have a listener are passed over,
  // so repeated calls don't pile up pranks.
  const auto listen = [&] {
    for (const auto& one : controls()) {
      if (auto* button = dynamic_cast<Button*>(one.Get()); button && !button->onClick.HasListeners())
        button->onClick.Add(prank);
      if (auto* toggle = dynamic_cast<Toggle*>(one.Get()); toggle && !toggle->onValueChanged.HasListeners())
        toggle->onValueChanged.Add([&](bool) { prank(); });
      if (auto* slider = dynamic_cast<Slider*>(one.Get()); slider && !slider->onValueChanged.HasListeners())
        slider->onValueChanged.Add([&](float) { prank(); });
      if (auto* field = dynamic_cast<InputField*>(one.Get()); field && !field->onEndEdit.HasListeners())
        field->onEndEdit.Add([&](const std::string&) { prank(); });
    }
  };
  Ref<SceneObject> panel;
  for (int round = 0; round < 300; ++round) {
    if (round % 4 == 0) {
      // A prank may have destroyed the panel already, in which case the reference is empty.
      if (panel) panel->Destroy();
      panel = player.Place(c_panel);
    }
    listen();
    bool isDown[2] = {};
    for (size_t i = roll(12); i > 0 && !controls().empty(); --i) {
      const int finger = static_cast<int>(roll(2));
      const auto all = controls();
      // Up to 29 pixels right of the middle, which is still on the control but gives sliders and
      // the scroll view something to follow.
      const Vec2 at = ScreenArea(all[roll(all.size())]->Owner()).Center() + Vec2{static_cast<float>(roll(30)), 0};
      // A finger that is down moves or lifts with equal chance. One that is up can only go down,
      // so the player never gets a lift without a press.
      if (isDown[finger] && roll(2)) {
        player.Move(at, finger);
      } else {
        isDown[finger] ? player.Up(finger) : player.Down(at, finger);
        isDown[finger] = !isDown[finger];
      }
      if (!roll(4)) prank();
    }
    // Lifting may set off further pranks, so the controls are collected again for the check.
    for (const int finger : {0, 1})
      if (isDown[finger]) player.Up(finger);
    EventSystem::Select(nullptr);
    // Long enough for the fades to end, as the comparison is with the final colour.
    player.Wait(0.2);
    for (const auto& one : controls()) {
      if (!one->IsActiveAndEnabled()) continue;
      // With no finger down and nothing selected, only these two states are possible.
      const auto state = one->IsInteractable() ? eSelectionState::Normal : eSelectionState::Disabled;
      // The round is printed so that a failure can be found again with the same seed.
      ASSERT_EQ(one->State(), state) << round;
      ASSERT_EQ(one->Get<Image>()->StateTint(), one->StateColor(state)) << round << one->Class().name;
    }
  }
}
