/*
 * Drives the root of the user interface: its layers and size, the locks on touch, fades, the back
 * key, dragging and the change of language. A toggle called Sound lies in the middle of the screen
 * as a probe, and whether the player can press it shows if touch gets through. Fades log their
 * endings in said, and IsDark reads a pixel of the drawn picture to see if the screen is black.
 */
#include <gtest/gtest.h>

#include "framework/pages/PageBase.h"
#include "framework/texts/UILanguageConverter.h"
#include "framework/windows/UIManager.h"
#include "platform/draw/Image.h"
#include "platform/ui/PointerEventData.h"
#include "support/GamePlayer.h"

namespace {
class KeyPage : public PageBase {
 public:
  int backKeys = 0;

 protected:
  void doBackKey() override { ++backKeys; }
  SCENE_FIELDS(PageBase)
};

class Sign : public UILanguageConverter {
 public:
  void OnLanguageChanged(SystemLanguage language) override { languages.push_back(language); }
  std::vector<SystemLanguage> languages;

 protected:
  // Has the sign told the language when it is enabled too, not just when the language changes.
  bool isCallEventOnEnable() const override { return true; }
  SCENE_FIELDS(UILanguageConverter)
};

// The layouts and the page list name these classes as text, so they must be registered to be
// created from there.
REGISTER_SCENE_CLASS(KeyPage)
REGISTER_SCENE_CLASS(Sign)

class UIManagerTest : public testing::Test {
 protected:
  UIManagerTest() { player.Place("<Toggle name='Sound' rect='center 0 0 80 48'><Image rect='fill'/></Toggle>"); }
  // Makes a component on an object of its own, to hold a lock on touch. Destroying that object
  // ends the holder.
  Component& Holder(const char* name) { return SceneObject::Create(name).Add<BehaviourEx>(); }
  // Brightness in the middle of the screen, where nothing but the sky's place is.
  bool IsDark() {
    const Pixel pixel = player.TakePicture().At(300, 600);
    return pixel.r + pixel.g + pixel.b == 0;
  }

  GamePlayer player{
      {{"config/pages.xml", "<AppDataPage><objectData guid='k' path='page/k' type='KeyPage'/></AppDataPage>"},
       {"page/k.xml", "<KeyPage rect='fill'><Image rect='fill'/></KeyPage>"},
       {"overlay/wait.xml", "<Image name='Wait' rect='center 0 0 400 300' raycastTarget='true'/>"}}};
  std::string said;
  Action Say(const std::string& what) {
    return [this, what] { said += what + " "; };
  }
};
}  // namespace

TEST_F(UIManagerTest, LayersLieInTheirOrderOnTheDesignsSize) {
  EXPECT_TRUE(player.Sees("UIRoot(1280x720)"));
  EXPECT_EQ(UIManager::GetSafeAreaRectTransform()->GetTransform().Size(), (Vec2{1280, 720}));
  // The design's 720 units of height span 2 * 5 = 10 units of the world, so one is about 0.0139.
  EXPECT_FLOAT_EQ(UIManager::GetMainCanvasWorldScale(), 2.0f / 720 * 5);
  EXPECT_TRUE(player.CanPress("Sound"));
  UIManager::LoadOverlay("overlay/wait");
  player.Step();
  // The overlay's picture of 400 by 300 takes touches and covers the toggle of 80 by 48 in the
  // same place.
  EXPECT_FALSE(player.CanPress("Sound"));
  EXPECT_EQ(UIManager::LoadDialog("overlay/none"), nullptr);
}

TEST_F(UIManagerTest, CanBeBuiltAnewInItsPlace) {
  const SceneObject* root = &UIManager::instance()->Owner();
  // Building again keeps the root object but drops what was placed in it, so pointers to old
  // widgets must not be used afterwards.
  UIManager::Create(nullptr, {});
  EXPECT_EQ(&UIManager::instance()->Owner(), root);
  EXPECT_FALSE(player.Sees("Sound"));
  player.Place("<Toggle name='New' rect='center 0 0 80 48'><Image rect='fill'/></Toggle>");
  EXPECT_TRUE(player.CanPress("New"));
}

TEST_F(UIManagerTest, TouchComesBackWithTheLastLock) {
  Component &a = Holder("a"), &b = Holder("b");
  UIManager::SetEnableTouchUI(a, false);
  // Locks belong to their holder and aren't counted: a locks twice, and one release below is
  // enough. Touch then still waits for b.
  UIManager::SetEnableTouchUI(a, false);
  UIManager::SetEnableTouchUI(b, false);
  EXPECT_FALSE(player.CanPress("Sound"));
  UIManager::SetEnableTouchUI(a, true);
  EXPECT_FALSE(UIManager::IsEnableTouch());
  // A holder that is destroyed without unlocking must not block touch for good. Two frames pass
  // before its lock has to be gone.
  b.Owner().Destroy();
  player.Step(2);
  EXPECT_TRUE(UIManager::IsEnableTouch());
  EXPECT_TRUE(player.CanPress("Sound"));
}

TEST_F(UIManagerTest, ForcedTouchLastsUntilItIsTakenBack) {
  UIManager::ForceSetEnableTouchUI(true);
  // With no lock to override, forcing has no effect.
  EXPECT_FALSE(UIManager::IsForceEnableTouchUI());
  Component& holder = Holder("holder");
  UIManager::SetEnableTouchUI(holder, false);
  UIManager::ForceSetEnableTouchUI(true);
  EXPECT_TRUE(UIManager::IsForceEnableTouchUI());
  EXPECT_TRUE(player.CanPress("Sound"));
  // Ends the forcing, and the holder's lock counts again.
  UIManager::ForceSetDisableTouchUI();
  EXPECT_FALSE(player.CanPress("Sound"));
  // The holder never releases its lock, yet after these two calls touch is on.
  UIManager::ForceSetEnableTouchUI(false);
  UIManager::ForceSetDisableTouchUI();
  EXPECT_TRUE(UIManager::IsEnableTouch());
}

TEST_F(UIManagerTest, FadesIntoTheDarkAndBack) {
  UIManager::LoadOverlay("overlay/wait");
  EXPECT_FALSE(IsDark());
  UIManager::SetFadeOut(Say("out"), 0.5f);
  // A second fade the same way joins the one that runs: both callbacks come, in order, when it
  // ends at 0.5 seconds. So nothing is said at 0.3, and both are at 0.6.
  UIManager::SetFadeOut(Say("out too"), 0.5f);
  player.Wait(0.3);
  EXPECT_FALSE(IsDark());
  EXPECT_FALSE(UIManager::IsEnableTouch());
  EXPECT_EQ(said, "");
  player.Wait(0.3);
  EXPECT_EQ(said, "out out too ");
  EXPECT_TRUE(IsDark());
  EXPECT_EQ(player.TakePicture().At(640, 300).r, 255);  // what covers all stays visible
  UIManager::SetFadeIn(Say("in"), 0.5f);
  EXPECT_FALSE(UIManager::IsEnableTouch());
  player.Wait(0.6);
  EXPECT_EQ(said, "out out too in ");
  EXPECT_FALSE(IsDark());
  EXPECT_TRUE(UIManager::IsEnableTouch());
}

TEST_F(UIManagerTest, AFadeTheOtherWayEndsTheFirst) {
  UIManager::SetFadeOut(Say("out"), 0.5f);
  // Turning round finishes the running fade first, so "out" is told before the new one begins. A
  // length of 0 then ends the fade in within the call.
  UIManager::SetFadeIn(Say("in"), 0);
  EXPECT_EQ(said, "out in ");
  EXPECT_TRUE(UIManager::IsEnableTouch());

  said.clear();
  UIManager::SetFadeOut(Say("out"), 0.5f);
  player.Wait(0.25);
  UIManager::SetFadeIn(Say("in"), 0.5f);
  UIManager::SetFadeOut(Say("out again"), 0.5f);
  // Each turn has told the end of the fade it cut short, while "out again" still needs its own
  // half second.
  EXPECT_EQ(said, "out in ");
  EXPECT_FALSE(UIManager::IsEnableTouch());
  player.Wait(0.6);
  EXPECT_EQ(said, "out in out again ");
  EXPECT_TRUE(IsDark());
}

TEST_F(UIManagerTest, TheBackKeyReachesThePageWhileTouchIsOn) {
  // The cast is unchecked and relies on the fixture's page list, whose one page is a KeyPage.
  auto& page = static_cast<KeyPage&>(*PageBase::Current());
  player.Key(eKey::Back);
  EXPECT_EQ(page.backKeys, 1);
  UIManager::SetEnableTouchUI(Holder("holder"), false);
  // A lock on touch holds back the back key too, so the count stays at 1.
  player.Key(eKey::Back);
  EXPECT_EQ(page.backKeys, 1);
}

TEST_F(UIManagerTest, OneThingIsDraggedAtATime) {
  SceneObject& first = player.Place("<Image name='First' rect='center 0 0 40 40'/>");
  SceneObject& second = player.Place("<Image name='Second' rect='center 0 0 40 40'/>");
  PointerEventData event;
  event.position = {320, 500};
  event.pressCamera = UIManager::GetCamera();
  UIManager::SetDragDropObject(event, first);
  // Beginning the second drag takes the first object from view. The second must lie under the
  // pointer, not in the centre where it was placed.
  UIManager::SetDragDropObject(event, second);
  EXPECT_FALSE(player.Sees("First"));
  const Vec2 at = player.PointOn("Second");
  EXPECT_NEAR(at.x, 320, 0.01f);
  EXPECT_NEAR(at.y, 500, 0.01f);
}

TEST_F(UIManagerTest, SignsFollowTheLanguageWhileTheyAreEnabled) {
  using enum SystemLanguage;
  Sign& sign = *player.Place("<Sign/>").Get<Sign>();
  UIManager::OnLanguageChanged(English);
  sign.SetActive(false);
  UIManager::OnLanguageChanged(Korean);
  // Japanese came when the sign was enabled on being placed. Korean was set while it was off, so
  // it arrives when the sign is enabled again.
  EXPECT_EQ(sign.languages, (std::vector{Japanese, English}));
  sign.SetActive(true);
  EXPECT_EQ(sign.languages, (std::vector{Japanese, English, Korean}));
}
