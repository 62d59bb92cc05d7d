/*
 * Opens popups in a lobby, leaves the page and comes back, and checks which windows return, in
 * which order and with which arguments. The popups, and a listener for the window on top, write
 * into one shared string, which the tests compare word for word, so the order of events counts
 * too. The fixture begins in the lobby with a, b and c open, and ComeBack makes the return trip
 * and hands over what was written on the way. Other tests use the same windows for loading ahead,
 * for windows that arrive late or not at all, and for logging out.
 */
#include <gtest/gtest.h>

#include "framework/messages/NetIndicatorScreen.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/AppMain.h"
#include "framework/pages/LoadingManager.h"
#include "framework/pages/LoadingScreen.h"
#include "framework/pages/PageBase.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/WinKinds.h"
#include "framework/windows/WindowManager.h"
#include "support/GamePlayer.h"

namespace {
struct Memory : IWinOpenParam {
  explicit Memory(std::string text) : text(std::move(text)) {}
  std::string text;
};

// Filled by the windows and by the listener. "A:a " is a fresh opening with the argument a, "A~a "
// one with the restore flag set, "A.closed " a closing, "top:A " the listener's word. It outlives
// a test, so the fixture empties it.
std::string s_restored;

class KeptPopup : public WinPopupBase {
 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override {
    WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
    // Arguments that are null or of another type leave the text empty, so the entry ends right
    // after its mark.
    const auto note = std::dynamic_pointer_cast<Memory>(args);
    s_restored += Owner().Name() + (bOnRestorePage ? "~" : ":") + (note ? note->text : "") + " ";
  }
  void onClosed() override { s_restored += Owner().Name() + ".closed "; }
  SCENE_FIELDS(WinPopupBase)
};
// A class of its own, so that calls that take a class can tell c and d from a and b.
class TopPopup : public KeptPopup {
  SCENE_FIELDS(KeptPopup)
};
class KeptFull : public WinPageBase {
  SCENE_FIELDS(WinPageBase)
};
// Opens a window by itself whenever it is shown.
class GreetingPage : public PageBase {
 public:
  // Static, because the page is made from its XML and the test holds no object to set it on. It is
  // the path of the window to open, and empty opens nothing.
  static inline std::string s_greeting;

 protected:
  void onPageEnabled() override {
    if (!s_greeting.empty()) WindowManager::OpenWindow(s_greeting, std::make_shared<Memory>("greeting"));
  }
  SCENE_FIELDS(PageBase)
};
REGISTER_SCENE_CLASS(KeptPopup)
REGISTER_SCENE_CLASS(TopPopup)
REGISTER_SCENE_CLASS(KeptFull)
REGISTER_SCENE_CLASS(GreetingPage)

class WindowRestoreTest : public testing::Test {
 protected:
  WindowRestoreTest() {
    // This must come before GoTo, for the lobby is a GreetingPage and would open what an earlier
    // test has left here.
    GreetingPage::s_greeting.clear();
    WindowManager::AddListenerWindowOpenEvent(
        [](Ref<WinBase> win) { s_restored += "top:" + win->Owner().Name() + " "; });
    GoTo("lobby");
    // b and d have no entry in config/windows.xml, so they are opened by path alone. The Said
    // below throws away what these three openings wrote.
    for (const char* name : {"a", "b", "c"}) WindowManager::OpenWindow(Path(name), std::make_shared<Memory>(name));
    Said();
  }

  static std::string Path(const std::string& name) { return "window/" + name; }
  void GoTo(const std::string& page) {
    AppMain::ChangePage(page, "page/" + page, false);
    player.Wait(1);
  }
  // Forgets what was written before the way back, so the result holds just what the return itself
  // caused.
  std::string ComeBack() {
    Said();
    GoTo("lobby");
    return Said();
  }
  static std::string Said() { return std::exchange(s_restored, {}); }

  // Of the two pages only the lobby asks for its windows back. broken.xml holds a plain Image
  // where the list promises a KeptFull, so no such window can come out of it.
  GamePlayer player{{
      {"config/pages.xml", R"(
        <AppDataPage>
          <objectData guid="battle" path="page/battle" type="PageBase"/>
          <objectData guid="lobby" path="page/lobby" type="GreetingPage"/>
          <loadingScreen guid="Loading" path="overlay/loading"/>
        </AppDataPage>)"},
      {"config/windows.xml", R"(
        <AppDataWindow>
          <objectData guid="message" path="window/message" type="WinMsgBox"/>
          <objectData guid="a" path="window/a" type="KeptPopup"/>
          <objectData guid="c" path="window/c" type="TopPopup"/>
          <objectData guid="f" path="window/f" type="KeptFull"/>
          <objectData guid="broken" path="window/broken" type="KeptFull"/>
        </AppDataWindow>)"},
      {"page/battle.xml", "<PageBase rect='fill'/>"},
      {"page/lobby.xml", "<GreetingPage rect='fill' isNeedToRestoreOpenedWindows='true'/>"},
      {"window/a.xml", "<KeptPopup name='A' rect='fill'/>"},
      {"window/b.xml", "<KeptPopup name='B' rect='fill'/>"},
      {"window/c.xml", "<TopPopup name='C' rect='fill'/>"},
      {"window/d.xml", "<TopPopup name='D' rect='fill'/>"},
      {"window/f.xml", "<KeptFull name='F' rect='fill'/>"},
      {"window/broken.xml", "<Image name='Broken'/>"},
  }};
};
}  // namespace

TEST_F(WindowRestoreTest, APageComesBackWithItsWindows) {
  GoTo("battle");
  // Nothing is written, not even ".closed": leaving a page puts its windows away without onClosed.
  EXPECT_EQ(Said(), "");
  EXPECT_FALSE(player.Sees("A"));
  EXPECT_EQ(WindowManager::GetTopWindow(), nullptr);
  // They return in the order in which they were opened, and the listener hears once, of the last.
  EXPECT_EQ(ComeBack(), "A~a B~b C~c top:C ");
  EXPECT_EQ(WindowManager::GetTopWindowCanvasDepth(), 1300);  // above the shade

  GoTo("battle");
  WindowManager::OpenWindow(Path("d"));  // this page doesn't ask for its windows
  EXPECT_EQ(ComeBack(), "A~a B~b C~c top:C ");
  // Windows closed before the page is left are not saved, so nothing returns.
  WindowManager::CloseAllWindows();
  GoTo("battle");
  EXPECT_EQ(ComeBack(), "");
}

// However far the page change is when it comes.
TEST_F(WindowRestoreTest, AMessageIsAnsweredOnWhateverPageComesNext) {
  // Each round opens the box at another moment of the page change, from the same frame up to seven
  // frames later. ComeBack ends each round in the lobby, where the next one starts.
  for (int frames = 0; frames < 8; ++frames) {
    AppMain::ChangePage("battle", "page/battle", false);
    player.Step(frames);
    WinMsgBox::OpenErrorMessage("Lost");
    player.Wait(1);
    ASSERT_TRUE(player.Sees("Message")) << frames;
    player.Press("First");
    EXPECT_EQ(ComeBack(), "A~a B~b C~c top:C ") << frames;
  }
}

TEST_F(WindowRestoreTest, TheBackKeyLeavesWhatTheLoadingScreenCovers) {
  GoTo("battle");
  Said();
  AppMain::ChangePage("lobby", "page/lobby", true);
  player.Step();
  while (LoadingScreenMgr::IsVisible()) player.Key(eKey::Back);
  player.Wait(1);
  // There is no ".closed" among the words, so no press of the key got through to a window.
  EXPECT_EQ(Said(), "A~a B~b C~c top:C ");
}

TEST_F(WindowRestoreTest, TheSavedWindowsCanBeChangedBeforeTheyComeBack) {
  const ClassInfo *kept = &KeptPopup::StaticClass(), *top = &TopPopup::StaticClass();
  const auto note = std::make_shared<Memory>("new");
  GoTo("battle");
  // c is on top of the saved windows. KeptPopup is merely its base class, and that isn't enough
  // for a match.
  EXPECT_FALSE(WindowManager::WinRestoreStackPopIfTop(kept));
  EXPECT_TRUE(WindowManager::WinRestoreStackPopIfTop(top));
  // With false the window goes beneath the saved ones: d returns first and b, not d, ends on top.
  WindowManager::WinRestoreStackPush(false, top, Path("d"), note);
  EXPECT_EQ(ComeBack(), "D~new A~a B~b top:B ");

  GoTo("battle");
  // With true the saved windows are dropped first, so d returns alone.
  WindowManager::WinRestoreStackPush(true, top, Path("d"), note);
  EXPECT_EQ(ComeBack(), "D~new top:D ");

  GoTo("battle");
  // Saved for a page by its name, a comes back alone. D, which was open when the lobby was left,
  // is gone although the flag is false.
  WindowManager::WinRestoreStackPush("lobby", false, kept, Path("a"), note);
  EXPECT_EQ(ComeBack(), "A~new top:A ");

  GoTo("battle");
  EXPECT_FALSE(WindowManager::IsEmptyWinRestoreStack());
  // After a push for the battle page the stack counts as empty, yet what the lobby has saved
  // stays: A returns and B doesn't.
  WindowManager::WinRestoreStackPush("battle", true, kept, Path("b"), note);
  EXPECT_TRUE(WindowManager::IsEmptyWinRestoreStack());
  EXPECT_EQ(ComeBack(), "A~new top:A ");

  GoTo("battle");
  WindowManager::OnHomeKey();
  EXPECT_EQ(ComeBack(), "");
}

TEST_F(WindowRestoreTest, AWindowThatIsThereAlreadyTakesTheSavedArguments) {
  GoTo("battle");
  GreetingPage::s_greeting = Path("b");
  // The listener hears of b before b gets its arguments, hence "top:B" in front. The restore then
  // finds b open and hands it the saved argument.
  EXPECT_EQ(ComeBack(), "top:B B:greeting A~a B~b C~c top:C ");

  GreetingPage::s_greeting.clear();
  GoTo("battle");
  WindowManager::WinRestoreStackPush(false, &TopPopup::StaticClass(), Path("c"), std::make_shared<Memory>("first"));
  // c is saved twice, at the bottom and on top. It takes both arguments in turn, so the later one,
  // "c", stays.
  EXPECT_EQ(ComeBack(), "C~first A~a B~b C~c top:C ");
}

TEST_F(WindowRestoreTest, WindowsCanBeMadeBeforeTheyAreNeeded) {
  // With false the window is made within the call and there is nothing to wait for. With true the
  // caller gets a loading to follow, or null if the window is there already, as three lines below.
  EXPECT_EQ(WindowManager::PreloadWindow(Path("d"), false), nullptr);
  EXPECT_NE(WindowManager::GetWindowIfLoaded<TopPopup>(), nullptr);
  EXPECT_FALSE(player.Sees("D"));
  EXPECT_EQ(WindowManager::PreloadWindow(Path("d"), true), nullptr);
  // Loading a window that is already open must not hide it.
  EXPECT_EQ(WindowManager::PreloadWindow(Path("a"), false), nullptr);
  EXPECT_TRUE(player.Sees("A"));
  EXPECT_EQ(Said(), "");

  GoTo("battle");
  const auto loading = WindowManager::PreloadWindow(Path("d"), true);
  ASSERT_TRUE(loading);
  EXPECT_EQ(WindowManager::OpenWindow(Path("d"), std::make_shared<Memory>("soon")), nullptr);
  EXPECT_EQ(Said(), "");
  player.Wait(0.2);
  EXPECT_TRUE(loading->IsDone());
  // The opening asked for during the loading is made up for at its end. It carries the restore
  // mark "~", and the listener isn't told.
  EXPECT_EQ(Said(), "D~soon ");
}

TEST_F(WindowRestoreTest, TheLoadingQueueMakesWindowsToo) {
  GoTo("battle");
  WindowManager::PreloadWindowByLoadingManager(&KeptFull::StaticClass());
  // No entry in config/windows.xml has this type. It must not keep the other window from being
  // made.
  WindowManager::PreloadWindowByLoadingManager(&WinPopupBase::StaticClass());
  // The queue has only taken note so far; the work begins with BackGroundLoadingStart.
  EXPECT_EQ(WindowManager::GetWindowIfLoaded<KeptFull>(), nullptr);
  LoadingManager::BackGroundLoadingStart();
  player.Wait(0.5);
  EXPECT_NE(WindowManager::GetWindowIfLoaded<KeptFull>(), nullptr);
  EXPECT_FALSE(player.Sees("F"));
}

// Neither may leave the player before a black screen that takes no touch.
TEST_F(WindowRestoreTest, AFullScreenWindowThatNeverArrivesGivesTheScreenBack) {
  GoTo("battle");
  WindowManager::PreloadWindow(Path("broken"), true);
  EXPECT_EQ(WindowManager::OpenWindow(Path("broken")), nullptr);
  // Touch is locked while a full-screen window is awaited, and has to come back although this one
  // never opens.
  EXPECT_FALSE(UIManager::IsEnableTouch());
  player.Wait(1.5);
  EXPECT_TRUE(UIManager::IsEnableTouch());
  EXPECT_FALSE(NetIndicatorScreen::IsVisible());

  // The page changes while f is on its way, so neither the window nor its lock may reach the
  // lobby.
  WindowManager::OpenWindow(Path("f"));
  GoTo("lobby");
  player.Wait(0.5);
  EXPECT_TRUE(UIManager::IsEnableTouch());
  EXPECT_FALSE(player.Sees("F"));
}

TEST_F(WindowRestoreTest, AWindowOfThePageBeforeIsDroppedWhenItArrives) {
  GoTo("battle");
  WindowManager::PreloadWindow(Path("d"), true);
  WindowManager::OpenWindow(Path("d"));
  Said();
  // Tells the manager of a page change while d is still loading, without really changing the page.
  // The second load then overlaps with the first.
  WindowManager::OnPageChange(PageBase::Current(), PageBase::Current());
  WindowManager::PreloadWindow(Path("d"), true);
  player.Wait(0.2);
  EXPECT_EQ(Said(), "");
  // Hidden windows are counted too, so a second d left over from the dropped load would show up
  // here.
  EXPECT_EQ(WindowManager::GetTransform()->FindAllInChildren<TopPopup>(eInactive::Include).size(), 1u);
}

TEST_F(WindowRestoreTest, ALogOutForgetsAllWindows) {
  AppMain::DoLogOut(true);
  EXPECT_EQ(WindowManager::GetTopWindow(), nullptr);
  player.Wait(1);
  // Of the pages in config/pages.xml only battle has this class, so the log out has left the
  // lobby.
  EXPECT_EQ(PageBase::Current()->Class().name, "PageBase");
  EXPECT_EQ(ComeBack(), "");
}
