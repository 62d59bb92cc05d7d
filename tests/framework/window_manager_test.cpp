/*
 * Opens, stacks and closes windows and compares the order of events, the stack and the depths at
 * which they are drawn. The windows are built from small layouts in the fixture and derive from
 * Telling, which writes what happens to them into s_said. A listener adds "top:" entries for the
 * window that comes to the top, so one string shows how the events of several windows interleave.
 * Said returns that log and empties it, so a test calls it to drop what came before the step it
 * checks. Stack lists the open windows from the lowest to the highest.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "framework/pages/PageBase.h"
#include "framework/tutorial/EventCheckSystem.h"
#include "framework/windows/ModalScreen.h"
#include "framework/windows/UI3dObjectBase.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/WinKinds.h"
#include "framework/windows/WindowManager.h"
#include "platform/draw/SceneRenderer.h"
#include "support/ExpectedExceptions.h"
#include "support/GamePlayer.h"

namespace {
// Carries a text to a window as its opening argument. The window finds it by a dynamic cast, so
// other arguments or none count as no text.
struct Note : IWinOpenParam {
  explicit Note(std::string text) : text(std::move(text)) {}
  std::string text;
};

// Global, because the windows are created from layouts and have no way to the fixture. It outlives
// a test, so the fixture's constructor clears it.
std::string s_said;
int s_shown = 0;

// Windows that tell what happens to them.
template <class Base>
class Telling : public Base {
 public:
  // Counts how often a window is enabled, which shows if opening flickers it on and off.
  void OnEnable() override {
    Base::OnEnable();
    ++s_shown;
  }
  void OnFadeInDone() override { Say("fadeIn"); }
  int helpPID() const override { return help; }
  // The base is asked first, so its part is done even when keepsOpen then turns the answer to
  // false and the window stays.
  bool OnBackKey() override { return Base::OnBackKey() && !keepsOpen; }
  const char* QuestionBeforeLeaving() override { return question; }
  int help = 0;
  bool keepsOpen = false;
  int refreshed = 0;
  // Null means that nothing would be lost by leaving.
  const char* question = nullptr;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override {
    Base::onSetOpenArgs(args, bOnRestorePage);
    const auto note = std::dynamic_pointer_cast<Note>(args);
    // Thrown after the base has taken the arguments but before anything is logged, so a failed
    // opening leaves no "opened:" entry.
    if (note && note->text == "fail") throw std::runtime_error("bad arguments");
    Say((bOnRestorePage ? "restored:" : "opened:") + (note ? note->text : ""));
  }
  void onClosed() override {
    Base::onClosed();
    Say("closed");
  }
  void onLoseFocus() override { Say("lost"); }
  void onRefresh() override { ++refreshed; }
  void onRestoreFocus() override {
    Base::onRestoreFocus();
    Say("focus");
  }

 private:
  void Say(const std::string& what) { s_said += this->Owner().Name() + "." + what + " "; }
};

class Full : public Telling<WinPageBase> {
  SCENE_FIELDS(WinPageBase)
};
class Popup : public Telling<WinPopupBase> {
  SCENE_FIELDS(WinPopupBase)
};
// Derives from Popup so that tests can tell an exact match of the class from one that accepts
// derived classes.
class Special : public Popup {
  SCENE_FIELDS(Popup)
};
class Part : public Telling<WinSubBase> {
  SCENE_FIELDS(WinSubBase)
};
REGISTER_SCENE_CLASS(Full)
REGISTER_SCENE_CLASS(Popup)
REGISTER_SCENE_CLASS(Special)
REGISTER_SCENE_CLASS(Part)

class Help : public HelpManagerBase {
 public:
  int opened = 0;

 protected:
  void openHelpBox(int helpPID) override { opened = helpPID; }
  SCENE_FIELDS(HelpManagerBase)
};
REGISTER_SCENE_CLASS(Help)

class WindowManagerTest : public testing::Test {
 protected:
  WindowManagerTest() {
    s_said.clear();
    // Runs after player is built, as members are made before the constructor's body.
    WindowManager::AddListenerWindowOpenEvent([](Ref<WinBase> win) { s_said += "top:" + win->Owner().Name() + " "; });
  }

  WinBase* Open(const std::string& name, const std::string& text = {}) {
    // Without a text the window gets null arguments, which it logs as "opened:" with nothing
    // behind it.
    return WindowManager::OpenWindow("window/" + name, text.empty() ? nullptr : std::make_shared<Note>(text));
  }
  void OpenFull(const std::string& name) {
    Open(name);
    // Long enough for the screen to go dark, the window to open and the light to come back.
    player.Wait(1.2);
  }
  // Empties the log as it reads it, so two calls in a row give the text once and then nothing.
  static std::string Said() { return std::exchange(s_said, {}); }
  static std::string Stack() {
    std::string names;
    // Returning false means not found, so the search goes on through the whole stack and names
    // every window on its way.
    WindowManager::FindVisibleWindow([&](const WinBase& win) {
      names += win.Owner().Name() + (win.activeSelf() ? " " : "(hidden) ");
      return false;
    });
    return names;
  }
  static int Depth(const WinBase* win) { return win->GetCanvas()->GetCanvasSortingOrder(); }
  // Gives 0 while no shade is shown.
  static int ShadeDepth() { return ModalScreen::IsVisible() ? ModalScreen::instance()->GetCanvas()->SortOrder() : 0; }

  // The list in config gives some windows a class before they are loaded; others, such as g and b,
  // are opened by their path alone. "missing" is listed but has no layout, and "empty" has one
  // whose root is no window.
  GamePlayer player{{
      {"config/windows.xml", R"(
        <AppDataWindow>
          <objectData guid="f" path="window/f" type="Full"/>
          <objectData guid="a" path="window/a" type="Popup"/>
          <objectData guid="message" path="window/message" type="WinMsgBox"/>
          <objectData guid="s" path="window/s" type="Special"/>
          <objectData guid="missing" path="window/missing" type="Full"/>
          <objectData guid="empty" path="window/empty" type="Full"/>
        </AppDataWindow>)"},
      {"page/start.xml",
       "<PageBase name='Page' rect='fill'><Image as='rootVisbileObjects' name='PageObjects' rect='fill'/></PageBase>"},
      {"window/f.xml", "<Full name='F' rect='fill'><Image rect='fill'/></Full>"},
      {"window/g.xml", "<Full name='G' rect='fill'/>"},
      {"window/a.xml", "<Popup name='A' rect='center 0 0 400 300' modalScreenType='None'><Image rect='fill'/></Popup>"},
      {"window/b.xml", "<Popup name='B' rect='center 0 0 400 300' modalScreenType='None'/>"},
      {"window/m.xml",
       "<Popup name='M' rect='center 0 0 400 300'><Button name='Yes' rect='center 0 0 90 48'><Image "
       "rect='fill'/></Button></Popup>"},
      {"window/n.xml", "<Popup name='N' rect='center 0 0 200 300' modalScreenType='Transparent'/>"},
      {"window/s.xml", "<Special name='S' rect='center 0 0 400 300' modalScreenType='None'/>"},
      {"window/part.xml", "<Part name='P' rect='top-fill 0 0 0 64'/>"},
      {"window/effect.xml",
       "<Popup name='E' rect='fill' modalScreenType='None'><UI3dEffectObject name='Sparks'/>"
       "<Canvas name='Sub' UISubCanvasSortOrder.canvas='@Sub' "
       "UISubCanvasSortOrder.offsetSortOrder='5'/></Popup>"},
      {"window/framed.xml", "<Popup name='Framed' rect='fill'><UIPopupFrame use='widget/popup'/></Popup>"},
      {"window/empty.xml", "<Image name='NoWindow' rect='fill'/>"},
  }};
};
}  // namespace

TEST_F(WindowManagerTest, AFullScreenWindowHidesWhatLiesBelow) {
  Open("a", "hello");
  EXPECT_EQ(Said(), "top:A A.opened:hello ");
  Open("b");
  EXPECT_EQ(Said(), "A.lost top:B B.opened: ");
  EXPECT_TRUE(player.Sees("PageObjects"));

  // The window is returned at once but joins the stack only when the screen is dark. Until then
  // touch is off and the old windows stay as they are.
  WinBase* f = Open("f");
  EXPECT_EQ(Stack(), "A B ");
  EXPECT_FALSE(UIManager::IsEnableTouch());
  player.Wait(0.45);
  EXPECT_EQ(Said(), "");
  player.Wait(0.2);
  // At 0.65 seconds it is dark, so F opens and what lies below is hidden unseen. F counts as the
  // top window only after the light is back, at 1.15.
  EXPECT_EQ(Said(), "B.lost F.opened: ");
  EXPECT_EQ(Stack(), "A(hidden) B(hidden) F ");
  EXPECT_FALSE(player.Sees("PageObjects"));
  EXPECT_FALSE(UIManager::IsEnableTouch());
  player.Wait(0.5);
  EXPECT_EQ(Said(), "F.fadeIn top:F ");
  EXPECT_TRUE(UIManager::IsEnableTouch());
  // Depths begin at 1000 and rise by 100 a window, so the third lies at 1200.
  EXPECT_EQ(Depth(f), 1200);

  f->OnClickClose();
  // Closing needs no fade. Both revealed popups get the focus event, from the lowest up, but only
  // B is told as the top.
  EXPECT_EQ(Said(), "F.closed A.focus B.focus top:B ");
  EXPECT_EQ(Stack(), "A B ");
  EXPECT_TRUE(player.Sees("PageObjects"));
  EXPECT_FALSE(player.Sees("F"));
}

// Nobody sees the page below in between, and it doesn't begin anything.
TEST_F(WindowManagerTest, APageCanTakeThePlaceOfAllOthers) {
  Open("a");
  // Three cases: a page over a popup, a page over another page, and a page that takes its own
  // place.
  for (const char* next : {"f", "g", "g"}) {
    const std::string before = Stack();
    Said();
    WindowManager::OpenAlone(std::string("window/") + next, {});
    EXPECT_EQ(Stack(), before) << "until it is dark";
    const bool isFirst = player.Sees("PageObjects");
    // When g replaces itself the stack reads the same before and after, so the loop also has to
    // watch the log for a first event.
    while (Stack() == before && Said().empty()) {
      EXPECT_TRUE(WindowManager::IsOpeningPage());
      EXPECT_EQ(player.Sees("PageObjects"), isFirst);
      player.Step();
    }
    EXPECT_EQ(Stack(), *next == 'f' ? "F " : "G ");
    EXPECT_FALSE(player.Sees("PageObjects"));
    player.Wait(0.6);
    EXPECT_FALSE(WindowManager::IsOpeningPage());
  }
  // A page that can't be made must leave the present one standing.
  WindowManager::OpenAlone("window/missing", {});
  player.Wait(1.2);
  EXPECT_EQ(Stack(), "G ");
}

TEST_F(WindowManagerTest, AWindowIsShownOnceWhenItOpens) {
  // Preloading happens before the count is reset, so what is checked is that opening the preloaded
  // window enables it just once, like a fresh one and one behind a fade.
  WindowManager::PreloadWindow("window/b", false);
  for (const char* name : {"a", "b", "f"}) {
    s_shown = 0;
    OpenFull(name);
    EXPECT_EQ(s_shown, 1) << name;
  }
}

TEST_F(WindowManagerTest, ClosingRevealsTheNextFullScreenWindowOnly) {
  Open("a");
  OpenFull("f");
  Open("b");
  OpenFull("g");
  EXPECT_EQ(Stack(), "A(hidden) F(hidden) B(hidden) G ");
  WindowManager::CloseTopMostWindow();
  // F covers the whole screen, so B above it comes back while A and the page below stay hidden.
  EXPECT_EQ(Stack(), "A(hidden) F B ");
  EXPECT_FALSE(player.Sees("PageObjects"));
  WindowManager::CloseTopMostWindow();
  WindowManager::CloseTopMostWindow();
  EXPECT_EQ(Stack(), "A ");
  EXPECT_TRUE(player.Sees("PageObjects"));
}

TEST_F(WindowManagerTest, WhatIsRevealedLiesAsItDidBefore) {
  const WinBase *lowest = Open("a"), *middle = Open("m"), *highest = Open("b");
  OpenFull("f");
  WindowManager::CloseTopMostWindow();
  // Compares the order and not the numbers, since only the order has to survive hiding and
  // showing.
  EXPECT_LT(Depth(lowest), Depth(middle));
  EXPECT_LT(Depth(middle), Depth(highest));
}

TEST_F(WindowManagerTest, AWindowThatIsOpenComesToTheTop) {
  WinBase* a = Open("a");
  Open("b");
  Said();
  // Opening a window that is already open moves the same object up and gives it the new arguments;
  // no second one is made.
  EXPECT_EQ(Open("a", "again"), a);
  EXPECT_EQ(Said(), "A.opened:again ");
  EXPECT_EQ(Stack(), "B A ");
  EXPECT_EQ(Depth(a), 1100);

  OpenFull("f");
  Open("b", "from below");
  // B was hidden under F and is now above it, so it is shown again.
  EXPECT_EQ(Stack(), "A(hidden) F B ");
  Said();
  Open("f");
  EXPECT_EQ(Said(), "F.opened: ");  // without a fade
  EXPECT_EQ(Stack(), "A(hidden) B F ");
}

TEST_F(WindowManagerTest, WindowsAreCountedAsTheyAreDrawn) {
  WinBase* a = Open("a");
  WinBase* fixed = Open("s");
  fixed->SetFixedDepth(12100);
  WinBase* e = Open("effect");
  EXPECT_EQ(Depth(a), 1000);
  EXPECT_EQ(Depth(fixed), 12100);
  // The depth follows from the place in the stack: 1000 + 2 * 100. The window with a fixed depth
  // takes up a place all the same, though it is drawn at 12100.
  EXPECT_EQ(Depth(e), 1200);
  // What belongs to a window is sorted relative to it: the effect one above, the inner canvas by
  // its offset of 5.
  EXPECT_EQ(player.Get<SortingGroup>("Sparks").SortOrder(), 1201);
  EXPECT_EQ(player.Get<Canvas>("Sub").SortOrder(), 1205);
  EXPECT_EQ(WindowManager::GetTopWindowCanvasDepth(), 1200);

  e->SetOverWindow(a, true);  // a, e, fixed
  // Now second in the stack, so 1000 + 100.
  EXPECT_EQ(Depth(e), 1100);
  e->SetOverWindow(fixed, true);
  EXPECT_EQ(Depth(e), 1200);
  a->Owner().DestroyNow();
  // The destroyed window no longer takes a place once the stack is counted again, so E moves down
  // from 1200 to 1100.
  e->doSetTopWindow();
  EXPECT_EQ(Depth(e), 1100);
  EXPECT_EQ(Stack(), "S E ");
}

TEST_F(WindowManagerTest, ClosesWhatItIsAskedTo) {
  Open("a"), Open("s"), Open("b"), Open("m");
  const ClassInfo *popup = &Popup::StaticClass(), *special = &Special::StaticClass();
  EXPECT_EQ(WindowManager::GetOpenedWindow<Popup>()->Owner().Name(), "M");
  EXPECT_TRUE(WindowManager::IsOpenWindow<WinPopupBase>());
  // The template accepts derived classes, while a ClassInfo has to match the window's class
  // exactly, and no open window is a plain WinPopupBase.
  EXPECT_FALSE(WindowManager::IsOpenWindow(&WinPopupBase::StaticClass()));
  // False as nothing was closed: M on top is a Popup already.
  EXPECT_FALSE(WindowManager::CloseOverWindows(popup));
  EXPECT_FALSE(WindowManager::CloseTopWindowIf(special));
  Said();
  EXPECT_TRUE(WindowManager::CloseOverWindows(special));
  // Closes one window after the other until a Special is on top, so B gets the focus for a moment
  // before it is closed itself.
  EXPECT_EQ(Said(), "M.closed B.focus top:B B.closed S.focus top:S ");
  EXPECT_TRUE(WindowManager::CloseTopWindowIf(special));
  EXPECT_EQ(Stack(), "A ");
  // Closed, but still loaded and ready to be opened again.
  EXPECT_EQ(WindowManager::GetWindowIfLoaded<Special>()->Owner().Name(), "S");

  Open("s"), Open("b");
  EXPECT_EQ(WindowManager::CloseSortOfWindows<Special>(), 1);
  EXPECT_EQ(Stack(), "A B ");
  Said();
  WindowManager::CloseAllWindows();
  // Goes from the lowest up and gives nobody the focus in between, unlike closing one by one.
  EXPECT_EQ(Said(), "A.closed B.closed ");
  EXPECT_EQ(Stack(), "");
  EXPECT_FALSE(player.Sees("A"));
}

TEST_F(WindowManagerTest, KnowsFullScreenWindowsBeforeTheyAreMade) {
  // Answered from the class alone, before a window of it exists. Opening one must not change the
  // answer.
  EXPECT_TRUE(WindowManager::IsFullScreenWindow(&Full::StaticClass()));
  EXPECT_FALSE(WindowManager::IsFullScreenWindow(&Popup::StaticClass()));
  Open("g");
  EXPECT_TRUE(WindowManager::IsFullScreenWindow(&Full::StaticClass()));
}

TEST_F(WindowManagerTest, TheTopWindowHasTheKeys) {
  Help& help = SceneObject::Create("Help").Add<Help>();
  auto* a = static_cast<Popup*>(Open("a"));
  auto* b = static_cast<Popup*>(Open("b"));
  a->help = 7;
  WindowManager::OnHelp();
  // B on top has a help of 0, which means none, so the window below is asked.
  EXPECT_EQ(help.opened, 7);
  b->help = 9;
  WindowManager::OnHelp();
  EXPECT_EQ(help.opened, 9);

  b->keepsOpen = true;
  player.Key(eKey::Back);
  EXPECT_EQ(Stack(), "A B ");
  b->keepsOpen = false;
  player.Key(eKey::Back);
  EXPECT_EQ(Stack(), "A ");
  WindowManager::OnHomeKey();
  // After the home key no window is left to take the back key.
  EXPECT_FALSE(WindowManager::OnBackKey());
}

TEST_F(WindowManagerTest, APopupHasAButtonForItsHelp) {
  // The object isn't called Help, so that this name means the button when the player looks for it.
  const Help& help = SceneObject::Create("Guide").Add<Help>();
  auto* framed = static_cast<Popup*>(Open("framed"));
  player.Wait(0.5);
  EXPECT_FALSE(player.Sees("Help"));
  framed->help = 7;
  // Switching the window off and on makes the frame decide anew whether the button is shown, now
  // that help isn't 0.
  framed->SetActive(false);
  framed->SetActive(true);
  player.Wait(0.5);
  player.Press("Help");
  EXPECT_EQ(help.opened, 7);
}

TEST_F(WindowManagerTest, WhoComesToAWindowSeesHowThingsAreNow) {
  auto* a = static_cast<Popup*>(Open("a"));
  EXPECT_EQ(a->refreshed, 1);
  WinBase* b = Open("b");
  // Being covered by a popup is no reason to refresh; coming back is.
  EXPECT_EQ(a->refreshed, 1);
  b->Close(false);
  EXPECT_EQ(a->refreshed, 2) << "back from a popup";
  OpenFull("f");
  WindowManager::CloseTopMostWindow();
  EXPECT_EQ(a->refreshed, 3) << "and from a page";
  Open("a", "for something else");
  EXPECT_EQ(a->refreshed, 4);
  a->Close(false);
  // Closing doesn't refresh the window that goes.
  EXPECT_EQ(a->refreshed, 4);
}

TEST_F(WindowManagerTest, NobodyIsTakenAwayFromWhatHeWouldLose) {
  auto* a = static_cast<Popup*>(Open("a"));
  Open("b");
  // A isn't on top, and still its question has to be asked before everything is left.
  a->question = "Lose it?";
  const auto answer = [&](bool isYes) {
    EXPECT_TRUE(player.SeesText("Lose it?"));
    player.Press(isYes ? "Message/First" : "Message/Second");
    player.Wait(0.1);
  };
  // Both ways out must ask, and after a "no" the stack has to be as before, without the message.
  const std::function<void()> ways[] = {[] { PageBase::OnClickHomeButton(); },
                                        [] { PageBase::OnClickContentsButton(&Full::StaticClass(), "window/f", {}); }};
  for (const auto& leave : ways) {
    leave();
    player.Wait(0.1);
    answer(false);
    EXPECT_EQ(Stack(), "A B ");
  }
  PageBase::OnClickHomeButton();
  player.Wait(0.1);
  answer(true);
  EXPECT_EQ(Stack(), "");

  // Who can't stay may finish first.
  int left = 0;
  for (const bool isGivenUp : {false, true}) {
    Open("a");
    // Set again on each pass because the first one clears it. The pointer stays good, as closing
    // keeps the window and opening it again uses the same object.
    a->question = "Lose it?";
    WindowManager::LeaveSoon([&] { ++left; });
    player.Wait(0.1);
    answer(isGivenUp);
    // After a "no" the callback isn't dropped: it waits and runs once the window is closed below,
    // which makes 1. The "yes" of the second pass makes 2 right away.
    EXPECT_EQ(left, isGivenUp ? 2 : 0);
    if (isGivenUp) break;
    a->question = nullptr;
    a->Close(false);
    player.Wait(0.1);
    EXPECT_EQ(left, 1);
  }
  a->question = nullptr;
  WindowManager::LeaveSoon([&] { ++left; });
  EXPECT_EQ(left, 3) << "at once";
}

TEST_F(WindowManagerTest, APartOfAWindowIsNoWindowOfItsOwn) {
  Open("a");
  Said();
  Open("part", "title");
  // Neither "A.lost" nor "top:P" is told: a part opens without touching the focus or the stack. So
  // the back key below closes A and leaves P.
  EXPECT_EQ(Said(), "P.opened:title ");
  EXPECT_EQ(Stack(), "A ");
  EXPECT_TRUE(player.Sees("P"));
  player.Key(eKey::Back);
  EXPECT_EQ(Stack(), "");
  EXPECT_TRUE(player.Sees("P"));
}

TEST_F(WindowManagerTest, TheShadeLiesRightBelowTheTopPopup) {
  WinBase *m = Open("m"), *n = Open("n");
  // The shade takes the 100 below the top popup and still lies above M, so the two popups must be
  // more than 100 apart.
  EXPECT_EQ(ShadeDepth(), Depth(n) - 100);
  EXPECT_GT(ShadeDepth(), Depth(m));
  EXPECT_FALSE(player.CanPress("Yes"));
  n->OnClickClose();
  EXPECT_EQ(ShadeDepth(), Depth(m) - 100);
  EXPECT_TRUE(player.CanPress("Yes"));
  EXPECT_FALSE(player.CanPress("PageObjects"));

  // M is already open and moves above N, and the shade has to follow it.
  Open("n"), Open("m");
  EXPECT_EQ(ShadeDepth(), Depth(m) - 100);
  EXPECT_TRUE(player.CanPress("Yes"));
  Open("a");
  // The top window wants no shade, so there is none, even with shaded popups still open below.
  EXPECT_FALSE(ModalScreen::IsVisible());
  WindowManager::CloseAllWindows();
  EXPECT_FALSE(ModalScreen::IsVisible());
}

TEST_F(WindowManagerTest, WhatCanNotBeMadeOpensNothing) {
  // "empty" is tried twice, since the second try must not find something left by the first. The
  // wait covers a fade, after which touch has to be back on.
  for (const char* name : {"missing", "empty", "empty", "none"}) {
    EXPECT_EQ(Open(name), nullptr) << name;
    player.Wait(1.2);
    EXPECT_TRUE(UIManager::IsEnableTouch()) << name;
    EXPECT_FALSE(player.Sees("NoWindow")) << name;
  }
}

TEST_F(WindowManagerTest, AWindowThatFailsCanStillBeClosed) {
  const ExpectedExceptions expected;
  Open("a", "fail");
  // The exception from the window is collected and doesn't reach the caller. The window is in the
  // stack nevertheless, so the back key can close it.
  EXPECT_EQ(expected.Texts().size(), 1u);
  EXPECT_EQ(Stack(), "A ");
  player.Key(eKey::Back);
  EXPECT_EQ(Stack(), "");
}
