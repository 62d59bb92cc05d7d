/*
 * Throws random sequences of key presses, closings, messages and openings at the window system and
 * checks that it comes to rest in good order. Each seed starts from the lobby page, performs
 * twelve actions with or without pauses between them, waits, and has Faults() compare the open
 * windows, the page and the shade with each other. The seeds are fixed, so the same sequences come
 * with each run. All rounds share one player, so each has to clear up after itself.
 */
#include <gtest/gtest.h>

#include <random>

#include "framework/messages/NetIndicatorScreen.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/AppMain.h"
#include "framework/pages/PageBase.h"
#include "framework/windows/ModalScreen.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/WindowManager.h"
#include "support/GamePlayer.h"

namespace {
class AnyPage : public WinPageBase {
  SCENE_FIELDS(WinPageBase)
};
class AnyPopup : public WinPopupBase {
  SCENE_FIELDS(WinPopupBase)
};
REGISTER_SCENE_CLASS(AnyPage)
REGISTER_SCENE_CLASS(AnyPopup)

const GamePlayer::Files c_randomFiles{
    {"config/pages.xml", R"(<AppDataPage>
        <objectData guid="lobby" path="page/lobby" type="PageBase"/>
        <objectData guid="battle" path="page/battle" type="PageBase"/>
        <netIndicatorScreen guid="Wait" path="overlay/wait"/></AppDataPage>)"},
    {"config/windows.xml", R"(<AppDataWindow>
        <objectData guid="Message" path="window/message" type="WinMsgBox"/></AppDataWindow>)"},
    {"page/lobby.xml", R"(<PageBase rect="fill" isNeedToRestoreOpenedWindows="true">
        <Object as="rootVisbileObjects" name="Harbour" rect="fill"/></PageBase>)"},
    {"page/battle.xml", "<PageBase rect='fill'><Object as='rootVisbileObjects' name='Board' rect='fill'/></PageBase>"},
    {"window/0.xml", "<AnyPage name='Shop' rect='fill'/>"},
    {"window/1.xml", "<AnyPage name='Decks' rect='fill'/>"},
    {"window/2.xml", "<AnyPopup name='Card' rect='fill'/>"},
    {"window/3.xml", "<AnyPopup name='Gift' rect='fill'/>"},
    {"window/4.xml", "<AnyPopup name='Hint' rect='fill' modalScreenType='None'/>"},
    {"window/5.xml", "<AnyPopup name='Menu' rect='fill' modalScreenType='None'/>"},
};

std::vector<Ref<WinBase>> OpenWindows() {
  std::vector<Ref<WinBase>> open;
  // Returning false lets the search go on to the next window instead of ending at the first.
  // Faults() takes the last one in the list as the topmost.
  WindowManager::FindVisibleWindow([&](const WinBase& win) {
    open.emplace_back(const_cast<WinBase*>(&win));
    return false;
  });
  return open;
}

// What is wrong with the screen once everything has come to rest.
std::string Faults() {
  std::string faults;
  if (!UIManager::IsEnableTouch() || NetIndicatorScreen::IsVisible()) faults += "nothing can be touched; ";
  const auto windows = OpenWindows();
  int above = UIManager::SORT_ORDER_DIALOG * 2;
  bool isSeen = true;
  // Goes down from the top and ends after the first full-screen window, since what lies under it
  // isn't seen. isSeen is then false and the page must be hidden too; without such a window it
  // stays true.
  for (size_t i = windows.size(); i-- > 0 && isSeen; isSeen = !windows[i]->isFullScreen()) {
    const int order = windows[i]->GetCanvas()->GetCanvasSortingOrder();
    if (!windows[i]->activeSelf()) faults += windows[i]->Owner().Name() + " is hidden; ";
    if (order >= above) faults += windows[i]->Owner().Name() + " covers what came after it; ";
    above = order;
  }
  if (PageBase::IsShowPageVIsibleObjects() != isSeen)
    faults += "the page is " + std::string(isSeen ? "hidden; " : "shown; ");
  // Null when nothing is open or a page lies on top; no shade may show then.
  const auto* popup = dynamic_cast<WinPopupBase*>(WindowManager::GetTopWindow());
  if (ModalScreen::IsVisible() != (popup && popup->isModal())) faults += "the shade is wrong; ";
  return faults;
}
}  // namespace

// Players, servers and lessons open and close windows at any time, also while others are on their way.
TEST(RandomWindows, LieAsTheyCameWhateverHappens) {
  GamePlayer player{c_randomFiles};
  for (uint32_t seed = 1; seed <= 200; ++seed) {
    std::mt19937 random(seed);
    // `end` must not be 0. Both mt19937 and % give the same numbers with every standard library,
    // which the standard's distributions don't promise.
    const auto upTo = [&](size_t end) { return static_cast<int>(random() % end); };
    AppMain::ChangePage("lobby", "page/lobby", false);
    player.Wait(0.5);
    for (int i = 0; i < 12; ++i) {
      const auto open = OpenWindows();
      // Four of the eight numbers open a window; a change to battle has a chance of 1/8 * 1/3, or
      // 1 in 24.
      switch (upTo(8)) {
        case 0:
          player.Key(eKey::Back);
          break;
        case 1:
          if (!open.empty()) open[static_cast<size_t>(upTo(open.size()))]->OnClickClose();
          break;
        case 2:
          WinMsgBox::OpenErrorMessage("Lost");
          break;
        case 3:
          if (upTo(3) == 0) AppMain::ChangePage("battle", "page/battle", false);
          break;
        default:
          WindowManager::OpenWindow("window/" + std::to_string(upTo(6)));
      }
      if (upTo(2) == 0) player.Step(upTo(80));
    }
    player.Wait(2.5);
    ASSERT_EQ(Faults(), "") << "seed " << seed;
    while (WinMsgBox::IsShown()) player.Key(eKey::Back);
    WindowManager::OnHomeKey();
  }
}
