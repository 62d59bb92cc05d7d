/*
 * Opens message boxes and answers them as a player would, by button, Back key or Enter key.
 * Buttons get their actions from Say, which writes to the fixture's string what was pressed and
 * whether the box was still open, so a single comparison shows both order and state. The other
 * tests set the box against popups, a window that fills the screen, fades and a touch lock, and
 * look at the sorting order of its canvas and of the shade below it.
 */
#include <gtest/gtest.h>

#include "framework/messages/WinMsgBox.h"
#include "framework/pages/AppMain.h"
#include "framework/windows/ModalScreen.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/WindowManager.h"
#include "platform/draw/Image.h"
#include "platform/draw/Sprite.h"
#include "platform/draw/Text.h"
#include "support/GamePlayer.h"

namespace {
using enum eMsgBoxButton;

class Asking : public WinPopupBase {
 public:
  Action onFocus;

 protected:
  // Takes the action out before calling it, so it runs for one return of the focus only and may
  // set a new one itself.
  void onRestoreFocus() override { std::exchange(onFocus, {})(); }
  SCENE_FIELDS(WinPopupBase)
};
REGISTER_SCENE_CLASS(Asking)

class Harbour : public WinPageBase {
  SCENE_FIELDS(WinPageBase)
};
REGISTER_SCENE_CLASS(Harbour)

class MessageTest : public testing::Test {
 protected:
  Action Say(const std::string& what) {
    // Whether the box is open is asked when the button's action runs, not when Say is called.
    return [this, what] { said += what + (WindowManager::IsOpenWindow<WinMsgBox>() ? "(open) " : " "); };
  }
  void Ask(MsgBoxData data) {
    WinMsgBox::OpenMessage(std::move(data));
    // The frame lets the box take up its message before anything is read or pressed.
    player.Step();
  }
  std::string SpriteOf(const char* name) { return player.Get<Image>(name).GetSprite()->Name(); }

  GamePlayer player{{{"window/asking.xml", "<Asking name='Asking' rect='fill'/>"},
                     {"window/harbour.xml", "<Harbour name='Harbour' rect='fill'><Image rect='fill'/></Harbour>"}}};
  std::string said;
};
}  // namespace

TEST_F(MessageTest, NoOtherTakesThePlaceOfAFinalOne) {
  Ask({.idMsg = "Sail?"});
  // This replaces the question before it, but the two messages and the withdrawal that follow
  // leave it standing. Back presses button 0, and once the box has closed, ordinary messages are
  // shown again.
  Ask({.idMsg = "The ship has sunk.", .buttonData = {{OK, Say("swim")}}, .idxCancelButton = 0, .isFinal = true});
  Ask({.idMsg = "More sail?"});
  WinMsgBox::OpenErrorMessage("No wind.");
  WinMsgBox::Withdraw("No wind.");
  player.Step();
  EXPECT_EQ(player.Read("Message/Text"), "The ship has sunk.");
  player.Key(eKey::Back);
  EXPECT_EQ(said, "swim ");
  Ask({.idMsg = "More sail?"});
  EXPECT_EQ(player.Read("Message/Text"), "More sail?");
}

TEST_F(MessageTest, AButtonClosesTheBoxAndThenDoesItsWork) {
  // None and an empty caption make no button, and those after them move up. No therefore stands in
  // Second, and there is no Third.
  Ask({.idMsg = "Sail?", .buttonData = {{Yes, Say("yes")}, {None}, {""}, {No, Say("no")}}});
  EXPECT_EQ(player.Read("Title") + ": " + player.Read("Message/Text"), "Notify: Sail?");
  EXPECT_EQ(player.Read("First") + "/" + player.Read("Second"), "Yes/No");
  EXPECT_FALSE(player.Sees("Third"));
  EXPECT_EQ(SpriteOf("First"), "button-main");
  EXPECT_EQ(SpriteOf("Second"), "button-second");
  player.Press("Second");
  EXPECT_EQ(said, "no ");
  EXPECT_FALSE(player.Sees("Message"));

  Ask({.idTitle = "Course", .buttonData = {{"A"}, {"B"}, {"C", Say("c")}, {"D"}}});
  EXPECT_EQ(player.Read("Title") + player.Read("Third"), "CourseC");
  // With two buttons the first was the main one. With four the first looks like a second one.
  EXPECT_EQ(SpriteOf("First"), "button-second");
  player.Press("Third");
  EXPECT_EQ(said, "no c ");
  Ask({.idMsg = "Wait."});
  EXPECT_TRUE(player.Sees("Message"));
  // Without buttons the whole row that holds them is hidden.
  EXPECT_FALSE(player.Sees("Buttons"));
}

TEST_F(MessageTest, TheBackKeyPressesTheCancelButton) {
  struct Case {
    std::vector<MsgBoxButtonData> buttons;
    int cancel;
    const char* said;
    bool isOpen;
  };
  // The index picks the button whose action Back runs. An index past the last button, 1 with only
  // OK there, closes the box without any action. With -1 Back does nothing and the box stays.
  const Case cases[] = {
      {{{Yes, Say("yes")}, {No, Say("no")}}, 1, "no ", false},
      {{{OK, Say("ok")}}, 0, "ok ", false},
      {{{OK, Say("ok")}}, 1, "", false},
      {{{Quit, Say("quit")}}, -1, "", true},
  };
  for (const Case& one : cases) {
    said.clear();
    Ask({.buttonData = one.buttons, .idxCancelButton = one.cancel});
    player.Key(eKey::Back);
    EXPECT_EQ(said, one.said);
    EXPECT_EQ(player.Sees("Message"), one.isOpen);
  }
}

TEST_F(MessageTest, TheEnterKeyPressesTheMainButton) {
  struct Case {
    MsgBoxData data;
    const char* said;
  };
  // With one or two buttons the first is the main one, unless idxSpecialButton names another: 1
  // makes it No. Three buttons have no main one, so Enter does nothing.
  for (const Case& one : {Case{{.buttonData = {{Yes, Say("yes")}, {No, Say("no")}}}, "yes "},
                          {{.buttonData = {{Yes, Say("yes")}, {No, Say("no")}}, .idxSpecialButton = 1}, "no "},
                          {{.buttonData = {{OK, Say("ok")}}}, "ok "},
                          {{.buttonData = {{"A", Say("a")}, {"B", Say("b")}, {"C", Say("c")}}}, ""}}) {
    said.clear();
    Ask(one.data);
    player.Key(eKey::Submit);
    player.Step(2);
    EXPECT_EQ(said, one.said);
  }
}

TEST_F(MessageTest, AnAnswerMayLeadToTheNextQuestion) {
  const Action ask = [&] { WinMsgBox::OpenMessage({.buttonData = {{OK, Say("sure")}}}); };
  // The box that closes and the one that its action opens are the same window, so closing must be
  // done before the action runs, or the new question would vanish with the old.
  Ask({.buttonData = {{Yes}, {No, ask}}});
  player.Key(eKey::Back);
  EXPECT_TRUE(player.CanPress("First"));

  // Also when it is asked by the window below, which has just got the focus.
  auto* below = static_cast<Asking*>(WindowManager::OpenWindow("window/asking"));
  Ask({.buttonData = {{OK, Say("ok")}}});
  // The press closes the box, the window below gets the focus and asks, and only then does the
  // action of OK run. It finds the new box open, hence "ok(open) ". At the next press onFocus is
  // already used up, so "sure " finds no box.
  below->onFocus = ask;
  player.Press("First");
  EXPECT_EQ(said, "ok(open) ");
  player.Press("First");
  EXPECT_EQ(said, "ok(open) sure ");
  EXPECT_FALSE(player.Sees("Message"));
}

// Also above a popup that opens later: it is answered first.
TEST_F(MessageTest, LiesAboveAllWindowsWithItsShade) {
  Ask({.buttonData = {{OK, Say("ok")}}, .idxCancelButton = 0});
  WinBase* later = WindowManager::OpenWindow("window/asking");
  player.Step();
  // The second round looks again after the popup has been opened once more. The shade stays
  // exactly one below the box in both.
  for (int opened = 0; opened < 2; ++opened, WindowManager::OpenWindow("window/asking")) {
    EXPECT_EQ(WindowManager::GetOpenedWindow<WinMsgBox>()->GetCanvas()->SortOrder(), 12100);
    EXPECT_EQ(ModalScreen::instance()->GetCanvas()->SortOrder(), 12099);
  }
  player.Key(eKey::Back);
  EXPECT_EQ(said, "ok ");
  EXPECT_EQ(WindowManager::GetTopWindow(), later);
  // The shade has moved down with the answer and now lies behind the popup that is left.
  EXPECT_LT(ModalScreen::instance()->GetCanvas()->SortOrder(), later->GetCanvas()->SortOrder());
}

// Whether it came before the fade, on the way into the dark or on the way back.
TEST_F(MessageTest, StaysOnTopOfAWindowThatFillsTheScreen) {
  // Only one of the two calls below opens the box in a round: before the page window for 0, after
  // it for the others.
  for (const double wait : {0.0, 0.2, 0.7}) {
    const Ref<WinBase> below = WindowManager::OpenWindow("window/asking");
    if (wait == 0) WinMsgBox::OpenErrorMessageQuit("Lost", Say("quit"));
    const Ref<WinBase> full = WindowManager::OpenWindow("window/harbour");
    player.Wait(wait);
    if (wait > 0) WinMsgBox::OpenErrorMessageQuit("Lost", Say("quit"));
    // Long enough for the fade to end, after which the full window has switched off the one below
    // it.
    player.Wait(1.5);
    EXPECT_TRUE(full->activeSelf());
    EXPECT_FALSE(below->activeSelf());
    EXPECT_EQ(ModalScreen::instance()->GetCanvas()->SortOrder(), 12099);

    // Nor does the same window hide it when it is opened once more.
    WindowManager::OpenWindow("window/harbour");
    player.Press("First");
    EXPECT_EQ(std::exchange(said, {}), "quit ") << wait;
    EXPECT_FALSE(ModalScreen::IsVisible());
    EXPECT_EQ(WindowManager::GetTopWindow(), full.Get());
    // Each round begins without windows.
    WindowManager::CloseAllWindows();
  }
}

TEST_F(MessageTest, AnErrorCanBeAnsweredWhileTouchIsLocked) {
  Component& holder = SceneObject::Create("Holder").Add<BehaviourEx>();
  // The lock belongs to its holder. The box can be pressed in spite of it, but answering does not
  // lift it, and only the holder's second call does.
  UIManager::SetEnableTouchUI(holder, false);
  WinMsgBox::OpenErrorMessageQuit("Lost", Say("quit"));
  player.Step();
  EXPECT_TRUE(player.CanPress("First"));
  player.Press("First");
  EXPECT_EQ(said, "quit ");
  EXPECT_FALSE(UIManager::IsEnableTouch());
  UIManager::SetEnableTouchUI(holder, true);
  WinMsgBox::OpenErrorMessage("Lost again");
  player.Step();
  player.Press("First");
  EXPECT_TRUE(UIManager::IsEnableTouch());
}

TEST_F(MessageTest, CanBeReadWhereTheScreenWasDark) {
  // A fade of 0 seconds makes the screen dark at once, and nothing here asks for it to become
  // light again.
  UIManager::SetFadeOut({}, 0);
  WinMsgBox::OpenMessage({.idMsg = "Lost", .buttonData = {{OK, Say("ok")}}});
  player.Wait(0.3);
  player.Press("First");
  // Only looks for the word, so it does not matter whether the box was still open when the action
  // ran.
  EXPECT_NE(said.find("ok"), std::string::npos);
}

TEST_F(MessageTest, AButtonIsAsWideAsItsWords) {
  Ask({.idMsg = "Sail?", .buttonData = {{"Yes"}, {"Back to the harbour"}}});
  const auto width = [&](const char* name) { return player.Find(name).GetTransform().Size().x; };
  // A short caption leaves the button at 152. A long one widens it beyond the text and a margin of
  // 32.
  EXPECT_EQ(width("First"), 152);
  EXPECT_GT(width("Second"), player.Get<Text>("Second").PreferredSize(0) + 32);
}

TEST_F(MessageTest, WithoutAMessageThereIsNoBox) {
  // Opened directly and not through OpenMessage, so it has nothing to show, and the shade stays
  // away as well.
  WindowManager::OpenWindow<WinMsgBox>();
  EXPECT_FALSE(player.Sees("Message"));
  EXPECT_FALSE(ModalScreen::IsVisible());
}

TEST_F(MessageTest, TheBackKeyIsNoAnswerToWhetherHeWantsToLeave) {
  AppMain::QuitAppMsgBox();
  player.Step();
  EXPECT_EQ(player.Read("Message/Text"), AppMain::instance()->GetAppQuitMessageText());
  // Back closes the question without quitting. It has to be asked again before First can confirm
  // it.
  player.Key(eKey::Back);
  EXPECT_FALSE(player.Sees("Message"));
  EXPECT_FALSE(player.app.WantsToQuit());
  AppMain::QuitAppMsgBox();
  player.Press("First");
  EXPECT_TRUE(player.app.WantsToQuit());
}
