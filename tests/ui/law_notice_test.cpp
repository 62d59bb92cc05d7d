#include "app/open/ItemWindows.h"
#include "framework/windows/WindowManager.h"
#include "ui/LobbyPlayer.h"
#include "ui/common/WinChargePopup.h"

namespace {
constexpr char c_lawNoticeWindows[] = R"(
  <objectData guid='Charge' path='window/charge' type='WinChargePopup'/>
  <objectData guid='Law' path='window/cash-law' type='WinOverlayCashLawDesc'/>
  <objectData guid='Long' path='window/long-message' type='WinScrollMsgBox'/>
  <objectData guid='Other' path='window/other' type='WinOther'/>
  <objectData guid='Page' path='window/page' type='WinOtherPage'/>)";
}  // namespace

TEST(LawNotice, IsSeenForAsLongAsTheWindowThatSells) {
  LobbyPlayer player(c_lawNoticeWindows);
  const auto open = [&](const char* path) {
    WindowManager::OpenWindow(path);
    player.Wait(1);
  };
  const auto close = [&] {
    WindowManager::CloseTopMostWindow();
    player.Wait(1);
  };
  WinChargePopup::Open(Item::eTypeSub_Stamina::Force);
  player.Wait(1);
  player.Press("CashLaw/Terms");
  player.Wait(1);
  EXPECT_TRUE(player.SeesText("What you buy here"));
  EXPECT_FALSE(player.CanPress("CashLaw/Terms"));
  close();

  open("window/page");
  EXPECT_FALSE(player.Sees("CashLaw")) << "it has gone with its window";
  close();
  EXPECT_TRUE(player.CanPress("CashLaw/Terms"));

  // A page over two popups hides both.
  open("window/other");
  open("window/page");
  EXPECT_FALSE(player.Sees("CashLaw"));
  close();
  EXPECT_TRUE(player.Sees("CashLaw"));
  EXPECT_FALSE(player.CanPress("CashLaw/Terms")) << "the upper one still hides it";
  close();
  EXPECT_TRUE(player.CanPress("CashLaw/Terms"));

  close();
  EXPECT_FALSE(player.Sees("CashLaw"));
}
