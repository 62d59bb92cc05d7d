/*
 * Shows toasts, running news, the wait screen and the log-out screen, and checks how long each
 * stays and which gives way to another. Time passes through the player's steps and waits, so the
 * moments of coming and going can be tested closely. Waits are counted by id, and a message box
 * hides them for as long as it is open.
 */
#include <gtest/gtest.h>

#include "framework/messages/LogOutMsgScreen.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/messages/RollingMsg.h"
#include "framework/messages/ToastMsg.h"
#include "framework/messages/WaitScreen.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/AppMain.h"
#include "framework/pages/PageBase.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/WindowManager.h"
#include "platform/core/Time.h"
#include "platform/draw/Text.h"
#include "support/GamePlayer.h"

namespace {
class NoticeTest : public testing::Test {
 protected:
  GamePlayer player;
};
}  // namespace

TEST_F(NoticeTest, AToastPassesByItself) {
  ToastMsg::OpenToastMessage("Deck saved");
  player.Wait(2);
  // A new toast starts the time afresh. It is still there 2 seconds later, 4 after the first one
  // came, and gone by 2.5.
  ToastMsg::OpenToastMessageFormat("{0} of {1}", {3, "nine"});
  EXPECT_EQ(player.Read("Toast"), "3 of nine");
  player.Wait(2);
  EXPECT_TRUE(player.Sees("Toast"));
  player.Wait(0.5);
  EXPECT_FALSE(player.Sees("Toast"));

  AppMain::ChangePage<PageBase>(false);
  player.Wait(0.5);
  // The toast goes with its page, and the next call makes a new one.
  EXPECT_EQ(ToastMsg::instance(), nullptr);
  ToastMsg::OpenToastMessage("Back");
  EXPECT_EQ(player.Read("Toast"), "Back");
}

TEST_F(NoticeTest, ToastsLieAboveMessagesAndTakeNoTouch) {
  WinMsgBox::OpenMessage({.buttonData = {{"OK"}}});
  ToastMsg::OpenToastMessage("Saved");
  EXPECT_EQ(ToastMsg::instance()->GetCanvas()->GetCanvasSortingOrder(), UIManager::SORT_ORDER_TOAST_MSG);
  EXPECT_TRUE(player.CanPress("First"));
}

TEST_F(NoticeTest, NewsRunOnceAcrossTheScreen) {
  // News must run while the game's time stands still.
  Time::SetScale(0);
  RollingMsg::OpenRollingMsg("War begins tonight");
  player.Step(2);
  const Transform& text = player.Get<Text>("News").GetTransform();
  // The text's middle starts at 640 plus half its width and runs to the same distance on the other
  // side. At 60 a second it has moved 300 after 5 seconds, and the whole way takes 2 * start / 60
  // seconds.
  const float start = 640 + std::floor(text.Size().x / 2);
  EXPECT_GT(text.Size().x, 100);
  EXPECT_NEAR(text.AnchoredPosition().x, start, 1);
  player.Wait(5);
  EXPECT_NEAR(text.AnchoredPosition().x, start - 300, 3);

  // The same text again starts from the beginning and is not ignored.
  RollingMsg::OpenRollingMsg("War begins tonight");
  player.Step(2);
  EXPECT_NEAR(text.AnchoredPosition().x, start, 1);
  player.Wait(2 * start / 60 - 0.1);
  EXPECT_TRUE(player.Sees("News"));
  player.Wait(0.3);
  EXPECT_FALSE(player.Sees("News"));
}

TEST_F(NoticeTest, TheWaitScreenStaysUntilTheLastAnswer) {
  player.Place("<Image name='Sail' rect='center 0 0 90 48'/>");
  // Closing what was not opened must not be counted against a later Open.
  NetIndicatorScreen::Close(5014);
  for (const int id : {5014, 5014, NetIndicatorScreen::c_NetIndicatorID_Navigation}) NetIndicatorScreen::Open(id);
  EXPECT_FALSE(player.CanPress("Sail"));
  // One Close more than there were Opens for 5014. The surplus must not use up the wait of the
  // other id.
  for (const int id : {5014, 5014, 5014}) NetIndicatorScreen::Close(id);
  EXPECT_TRUE(NetIndicatorScreen::IsVisible());
  NetIndicatorScreen::Close(NetIndicatorScreen::c_NetIndicatorID_Navigation);
  EXPECT_FALSE(NetIndicatorScreen::IsVisible());

  NetIndicatorScreen::Open(1);
  NetIndicatorScreen::Open(1);
  // Forgets both Opens at once, so the single pair after it is enough to open and close.
  NetIndicatorScreen::ForceClose();
  EXPECT_FALSE(NetIndicatorScreen::IsVisible());
  NetIndicatorScreen::Open(1);
  NetIndicatorScreen::Close(1);
  EXPECT_FALSE(NetIndicatorScreen::IsVisible());
}

// From the moment in which it comes to the one in which it goes, however that happens.
TEST_F(NoticeTest, AMessageComesBeforeAWait) {
  player.Place("<Image name='Sail' rect='left 0 0 90 48'/>");
  const std::function<void()> ends[] = {[&] { player.Press("First"); }, [&] { player.Key(eKey::Back); },
                                        [] { WindowManager::CloseAllWindows(); },
                                        [&] { player.Find("Message").DestroyNow(); }};
  for (const auto& end : ends)
    for (const bool isWaitFirst : {true, false}) {
      std::optional<WaitScreen> wait;
      if (isWaitFirst) wait.emplace(1);
      WinMsgBox::OpenErrorMessage("No wind.");
      // Ends an earlier wait, if there is one, and begins another while the message is up. Neither
      // may bring the wait screen into view.
      wait.emplace(1);
      EXPECT_FALSE(NetIndicatorScreen::IsVisible());
      player.Step(2);
      EXPECT_TRUE(player.CanPress("First"));
      end();
      EXPECT_FALSE(player.Sees("Message"));
      // The wait was only held back and appears as soon as the message is gone, without a frame in
      // between.
      EXPECT_TRUE(NetIndicatorScreen::IsVisible());
      EXPECT_FALSE(player.CanPress("Sail"));
      wait.reset();
      EXPECT_FALSE(NetIndicatorScreen::IsVisible());
    }
}

TEST_F(NoticeTest, ANewDayLeavesOnlyTheLogOut) {
  player.Place("<Image name='Sail' rect='left 0 0 90 48'/>");
  NetIndicatorScreen::Open(1);
  LogOutMsgScreen::Open();
  player.Step();
  // The Ref becomes empty when the page is destroyed, which shows below that a new page has come.
  const Ref<PageBase> before = PageBase::Current();
  EXPECT_FALSE(player.CanPress("Sail"));
  EXPECT_FALSE(UIManager::IsEnableTouch());
  player.Press("LogOut/Button");
  // Pressing the button clears the wait and the touch lock at once, while the change of page needs
  // some time.
  EXPECT_FALSE(NetIndicatorScreen::IsVisible());
  EXPECT_TRUE(UIManager::IsEnableTouch());
  player.Wait(1);
  EXPECT_FALSE(before);
  EXPECT_FALSE(player.Sees("LogOut"));
  EXPECT_NE(PageBase::Current(), nullptr);
}
