/*
 * Checks the linkers, components that hold the guid of a window or an object and open it on
 * demand. The guid leads through the tables of the fixture to a path, and from there to the XML
 * that is loaded. The tests press buttons and keys as a player would, and then ask both the linker
 * and the screen what is open. They also cover guids that lead nowhere, objects that are made once
 * and used again, and a bar that follows its window.
 */
#include <gtest/gtest.h>

#include "framework/pages/AppMain.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/WinKinds.h"
#include "framework/windows/WindowManager.h"
#include "platform/ui/Toggle.h"
#include "support/GamePlayer.h"

namespace {
class Bar : public WinSubBase {
  SCENE_FIELDS(WinSubBase)
};
// Opens the bar that belongs to a window. The test sets usesKey to decide whether the linker keeps
// the Back key to itself or lets the window have it.
class BarLinker : public UILinkerLobbyTopBase {
 public:
  bool OnBackKey() override { return usesKey; }
  bool usesKey = false;

 protected:
  bool IsValidDoLink() override { return true; }
  WinOpenArgs GetLinkWinOpenParam(WinBase*) override { return {}; }
  SCENE_FIELDS(UILinkerLobbyTopBase)
};
REGISTER_SCENE_CLASS(Bar)
REGISTER_SCENE_CLASS(BarLinker)

class LinkerTest : public testing::Test {
 protected:
  // A missing window counts as 0, so a bar that didn't open fails the comparison instead of
  // crashing the test.
  static int Depth(const WinBase* win) { return win ? win->GetCanvas()->GetCanvasSortingOrder() : 0; }
  template <class T>
  T& Place(const std::string& xml) {
    return *player.Place(xml).Get<T>();
  }

  // The deck's XML puts a BarLinker on the same object, and lobbyTopLinker='@Deck' points back to
  // it. That is how the window finds its linker.
  GamePlayer player{{
      {"config/windows.xml", R"(
        <AppDataWindow>
          <objectData guid="Mail" path="window/mail" type="WinPopupBase"/>
          <objectData guid="Deck" path="window/deck" type="WinMenuPageBase"/>
          <objectData guid="Bar" path="window/bar" type="Bar"/>
        </AppDataWindow>)"},
      {"config/objects.xml", "<AppDataObject><objectData guid='Coin' path='widget/coin'/></AppDataObject>"},
      {"window/mail.xml", "<WinPopupBase name='Mail' rect='center 0 0 400 300' modalScreenType='None'/>"},
      {"window/deck.xml", "<WinMenuPageBase name='Deck' rect='fill' lobbyTopLinker='@Deck' BarLinker.guidObj='Bar'/>"},
      {"window/bar.xml", "<Bar name='Bar' rect='top-fill 0 0 0 64'/>"},
      {"widget/coin.xml", "<Image name='Coin' rect='center 0 0 32 32'/>"},
  }};
};
}  // namespace

TEST_F(LinkerTest, AButtonOpensTheWindowThatItsLinkerNames) {
  auto& linker = Place<UILinkerWindow>(R"(
    <UILinkerWindow guidObj="Mail" onClickNotify="DoLink">
      <Button name="Open" rect="center 0 0 90 48" onClick="OnClickNotify"><Image rect="fill"/></Button>
      <Toggle name="Tab" rect="center 0 100 90 48" onValueChanged="OnToggleNotify"><Image rect="fill"/></Toggle>
    </UILinkerWindow>)");
  player.Press("Open");
  EXPECT_TRUE(player.Sees("Mail"));
  linker.CloseLinkedWindow();
  EXPECT_FALSE(player.Sees("Mail"));
  EXPECT_EQ(linker.linkedWindow(), nullptr);

  player.Press("Tab");
  EXPECT_TRUE(player.Sees("Mail"));
  player.Key(eKey::Back);
  linker.CloseLinkedWindow();
  EXPECT_NE(linker.linkedWindow(), nullptr);
  // The second press turns the toggle off, and after it Mail must not be seen.
  player.Press("Tab");
  EXPECT_FALSE(player.Sees("Mail"));

  EXPECT_FALSE(linker.isLinkedWindowFullScreen());
  // The guid alone decides the answers: Mail is a popup, Deck a menu page that fills the screen.
  linker.ChangeLinkedObjGUID("Deck");
  EXPECT_TRUE(linker.isLinkedWindowFullScreen());
  EXPECT_EQ(linker.linkedObjectPath(), "window/deck");
  EXPECT_NE(linker.Preload(true), nullptr);
}

TEST_F(LinkerTest, ALinkThatLeadsNowhereDoesNothing) {
  // An empty guid and one that isn't in the tables must both end quietly, with no window and no
  // operation.
  for (const char* guid : {"", "Unknown"}) {
    UILinkerWindow& linker = Place<UILinkerWindow>("<UILinkerWindow guidObj='" + std::string(guid) + "'/>");
    linker.DoLink();
    linker.CloseLinkedWindow();
    EXPECT_FALSE(linker.isValidLinker());
    EXPECT_EQ(linker.Preload(true), nullptr);
    EXPECT_FALSE(linker.ReserveDoLink(true, nullptr, {}));
    EXPECT_EQ(WindowManager::GetTopWindow(), nullptr);
  }
}

TEST_F(LinkerTest, AnObjectIsMadeOnceAndPutWhereItBelongs) {
  UILinkerObject& linker = Place<UILinkerObject>("<UILinkerObject guidObj='Coin'/>");
  SceneObject& place = player.Place("<Object name='Place' rect='fill'/>");
  linker.SetObjParent(&place);
  std::string made;
  const auto loading = linker.LoadAsync([&](SceneObject& coin) { made = coin.Name(); });
  ASSERT_TRUE(loading);
  player.Wait(0.2);
  EXPECT_EQ(made, "Coin");
  // The Ref becomes false when the object is destroyed, which the last check needs.
  const Ref<SceneObject> coin = linker.instObj();
  EXPECT_EQ(coin->Parent(), &place);
  // The object exists, so there is nothing left to load and no operation to wait for.
  EXPECT_EQ(linker.LoadAsync(), nullptr);

  linker.SetObjActive(false);
  // DoLink shows the hidden coin again and makes no second one: the pointer is the same.
  linker.DoLink();
  EXPECT_EQ(linker.instObj(), coin.Get());
  EXPECT_TRUE(player.Sees("Coin"));

  linker.SetObjParent(nullptr);
  // The linker owns what it made. When it goes, the coin has to go too, even after its parent was
  // reset.
  linker.Owner().Destroy();
  player.Step(2);
  EXPECT_FALSE(coin);
}

TEST_F(LinkerTest, TheBarStaysRightAboveItsWindow) {
  WinBase* deck = WindowManager::OpenWindow("window/deck");
  player.Wait(1.2);
  auto& linker = player.Get<BarLinker>("Deck");
  // The bar sits 100 above its window, which leaves it below a window opened later.
  EXPECT_EQ(Depth(linker.linkedWindow()), Depth(deck) + 100);
  WinBase* mail = WindowManager::OpenWindow("window/mail");
  EXPECT_GT(Depth(mail), Depth(linker.linkedWindow()));
  mail->OnClickClose();
  // Raising the deck can change its depth, so the bar has to move along to keep the distance of
  // 100.
  deck->SetTopWindow(true);
  EXPECT_EQ(Depth(linker.linkedWindow()), Depth(deck) + 100);

  // While the linker takes the key, Deck stays open. Once it doesn't, the key closes Deck, and the
  // bar goes with it.
  linker.usesKey = true;
  player.Key(eKey::Back);
  EXPECT_TRUE(player.Sees("Deck"));
  linker.usesKey = false;
  player.Key(eKey::Back);
  EXPECT_FALSE(player.Sees("Deck"));
  EXPECT_FALSE(player.Sees("Bar"));
}
