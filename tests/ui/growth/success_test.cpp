#include <gtest/gtest.h>

#include "model/growth/UserData_Evolution.h"
#include "platform/core/Time.h"
#include "support/GamePlayer.h"
#include "ui/growth/UIComposeSuccAnimation.h"

namespace {
// A page that waits for the end of its feast.
class WaitingPage : public Component, public IWinCardCompose {
 public:
  UserData_ComposeBase& composeData() override { return m_data; }
  void ReleaseFromDroppableCell(const std::shared_ptr<UserData_MyCard>&) override {}
  void SetComposeSuccAnimationPlayDone() override { ++told; }
  int told = 0;

 private:
  UserData_Evolution m_data;
  SCENE_FIELDS(Component)
};
REGISTER_SCENE_CLASS(WaitingPage)
}  // namespace

// Also while the game's own time stands still, and as often as it is played.
TEST(Success, EndsOnceForEachPlay) {
  GamePlayer player;
  struct {
    const char* fields;
    const char* effect;  // empty: none
    double seconds;
    std::string kind = "UIComposeSuccAnimation";
  } const cases[] = {
      {"", "", 0.1},
      {"efxPlayTime='0.4'", "", 0.4},
      {"", "<Object name='Effect'/>", 0.1},
      {"efxPlayTime='0.4'", "<Object name='Effect'/>", 0.4},
      {"", "<PlayOnceChecker_Time name='Effect' playTime='0.6'/>", 0.6},
      {"", "<PlayOnceChecker_Time name='Effect' playTime='0.6' isAutoDisableWhenPlayDone='false'/>", 0.6},
      {"efxPlayTime='0.4'", "", 0.4, "UIComposeSuccAnimationWithMtrlMove"}};  // nothing flies without a target
  for (const auto& [fields, effect, seconds, kind] : cases) {
    SCOPED_TRACE(kind + fields + effect);
    const std::string root = *effect ? " efxRoot='@Effect' " : " ";
    SceneObject& made = player.Place("<WaitingPage><" + kind + " name='Feast'" + root + fields + ">" + effect + "</" +
                                     kind + "></WaitingPage>");
    auto& page = *made.Get<WaitingPage>();
    auto& feast = *made.FindInChildren<UIComposeSuccAnimation>();
    feast.InitAnimation(page, page.composeData());
    EXPECT_FALSE(player.Sees("Feast") || player.Sees("Effect"));
    Time::SetScale(0);
    for (int play = 1; play <= 3; ++play) {
      feast.Play();
      EXPECT_EQ(player.Sees("Effect"), *effect != 0);
      player.Wait(seconds - 0.05);
      EXPECT_EQ(page.told, play - 1) << "too early";
      player.Wait(0.5);
      EXPECT_EQ(page.told, play);
    }
    feast.Play();
    made.SetActive(false);
    made.SetActive(true);
    EXPECT_FALSE(player.Sees("Feast") || player.Sees("Effect")) << "its page has closed meanwhile";
    player.Wait(1);
    EXPECT_EQ(page.told, 3);
    Time::SetScale(1);
    made.DestroyNow();
  }
}
