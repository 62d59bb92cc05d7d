#include <gtest/gtest.h>

#include "app/guide/HelpManager.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/WindowManager.h"
#include "support/DataPlayer.h"
#include "ui/common/WinWebView.h"
#include "ui/lobby/WinMenuPopup.h"
#include "ui/lobby/WinTutorialPopup.h"

namespace {
class GuideWindows : public testing::Test {
 protected:
  GuideWindows() { SceneObject::Create("Help").Add<HelpManager>(); }

  DataPlayer player{{{"Text_Table.csv", "PID,text\nDECK,\nNINE,\nTHIRTY,\nNINE_DESC,"},
                     {"Tutorial_Popup_Table.csv",
                      "PID,type,titleStr,lstPages\n1,POPUP_UI,DECK,1 2 3\n2,POPUP_UI,DECK,2\n3,WEBVIEW,https://a.b/c,\n"
                      "4,NONE,DECK,1\n5,WEBVIEW,file:///etc/passwd,"},
                     {"Tutorial_Popup_Page_Table.csv",
                      "PID,titleStr,descStr,imgName\n1,NINE,NINE_DESC,popup-01\n2,THIRTY,NINE_DESC,popup-02\n"
                      "3,NINE,NINE_DESC,popup-03"}}};
};

// A device with web pages of its own.
class Phone final : public Device {
 public:
  struct View final : WebView {
    explicit View(std::string& told) : told(told) {}
    void Load(std::string address) override { told += address + " "; }
    void SetVisible(bool isVisible) override { told += isVisible ? "shown " : "hidden "; }
    void SetMargins(int left, int, int right, int bottom) override {
      told += Format("{0} {1} {2} ", left, right, bottom);
    }
    std::string& told;
  };
  std::unique_ptr<WebView> CreateWebView() override { return std::make_unique<View>(told); }
  std::string told;
};
}  // namespace

TEST_F(GuideWindows, HelpIsReadPageByPage) {
  const auto arrows = [&] { return std::string(player.Sees("Prev") ? "<" : "") + (player.Sees("Next") ? ">" : ""); };
  HelpManagerBase::OpenHelpBox(1);
  player.Wait(0.5);
  EXPECT_EQ(player.Read("Title"), "DECK");
  EXPECT_EQ(player.Read("PageNumber") + arrows(), "1/3>");
  player.Press("Next");
  EXPECT_EQ(player.Read("Subtitle"), "THIRTY");
  EXPECT_EQ(player.Read("PageNumber") + arrows(), "2/3<>");
  player.Press("Next");
  EXPECT_EQ(player.Read("PageNumber") + arrows(), "3/3<");
  player.Press("Prev");
  EXPECT_EQ(player.Read("PageNumber"), "2/3");

  HelpManagerBase::OpenHelpBox(2);
  player.Wait(0.5);
  EXPECT_EQ(player.Read("PageNumber") + arrows(), "1/1");
}

TEST_F(GuideWindows, APictureGrowsAndGoesBack) {
  HelpManagerBase::OpenHelpBox(1);
  player.Wait(0.5);
  for (int i = 0; i < 2; ++i) {
    player.Press("Enlarge");
    EXPECT_FALSE(UIManager::IsEnableTouch());
    player.Wait(0.5);
    EXPECT_TRUE(player.CanPress("Shrink") && !player.CanPress("Next"));
    player.Press("Shrink");
    EXPECT_FALSE(UIManager::IsEnableTouch());
    player.Wait(0.5);
    EXPECT_TRUE(player.CanPress("Next") && !player.Sees("Shrink"));
  }
  player.Press("Enlarge");
  WindowManager::CloseAllWindows();
  EXPECT_TRUE(UIManager::IsEnableTouch());
}

TEST_F(GuideWindows, NothingOpensWithoutHelp) {
  for (const int help : {0, 4, 99}) HelpManagerBase::OpenHelpBox(help);
  EXPECT_EQ(WindowManager::GetTopWindow(), nullptr);
}

TEST_F(GuideWindows, TheBrowserShowsPagesOfTheWeb) {
  HelpManagerBase::OpenHelpBox(3);
  player.Wait(0.5);
  EXPECT_EQ(player.device.openedAddresses, std::vector<std::string>{"https://a.b/c"});
  EXPECT_TRUE(player.SeesText("WEB_IN_BROWSER"));
  player.Press("Again");
  EXPECT_EQ(player.device.openedAddresses.size(), 2u);
  player.Press("Close");

  HelpManagerBase::OpenHelpBox(5);
  player.Wait(0.5);
  EXPECT_TRUE(player.SeesText("WEB_NO_PAGE") && !player.Sees("Again"));
  EXPECT_EQ(player.device.openedAddresses.size(), 2u) << "what isn't a web page is never opened";
}

TEST_F(GuideWindows, NewsAndHelpAreOnTheGamesWebSite) {
  auto& news =
      *player.Place("<WinMenuPopup webHost='https://a.b' helpCenterURL='https://c.d/help'/>").Get<WinMenuPopup>();
  news.OnClickNotice();
  news.OnClickHelpCenter();
  EXPECT_EQ(player.device.openedAddresses,
            (std::vector<std::string>{"https://a.b/notice/index?page=1&category=all", "https://c.d/help"}));
}

TEST_F(GuideWindows, OneNoticeFollowsAnother) {
  int closed = 0;
  const Action next = [&] {
    if (++closed == 1) WinWebView::OpenWebView("https://a.b/2", 1248, 688, "NEWS", [&] { ++closed; });
  };
  WinWebView::OpenWebView("https://a.b/1", 1248, 688, "NEWS", next);
  player.Wait(0.5);
  EXPECT_EQ(player.Read("Title"), "NEWS");
  player.Press("Close");
  player.Wait(0.5);
  EXPECT_EQ(closed, 1);
  EXPECT_EQ(player.device.openedAddresses.back(), "https://a.b/2");
  WindowManager::CloseAllWindows();
  EXPECT_EQ(closed, 2);
  EXPECT_EQ(WindowManager::GetTopWindow(), nullptr);
}

TEST_F(GuideWindows, APhoneShowsThemWithinTheFrame) {
  Phone phone;
  const auto told = [&] { return std::exchange(phone.told, {}); };
  player.SetScreen({2560, 1440});
  WinWebView::OpenWebView("https://a.b/1");
  player.Wait(0.5);
  EXPECT_EQ(told(), "50 50 50 https://a.b/1 shown ");
  player.Press("Close");
  EXPECT_EQ(told(), "hidden ");
  WinWebView::OpenWebView("https://a.b/2");
  EXPECT_EQ(told(), "https://a.b/2 shown ");
  player.SetScreen({1280, 720});
  WinWebView::OpenWebView("https://a.b/2");
  EXPECT_EQ(told(), "25 25 25 https://a.b/2 shown ");
}
