/*
 * Leads a player through the page that downloads content, from the question with its two answers
 * to the login or the end of the game. Publish() packs a real bundle and lets the fake web serve
 * it, and Open() changes to the page. A test that leaves Publish() out gets a failed download
 * instead.
 */
#include <gtest/gtest.h>

#include "app/pages/PageOpenParams.h"
#include "app/pages/PagePatch.h"
#include "data/MasterTable_Text.h"
#include "framework/assets/AssetBundleManager.h"
#include "framework/pages/AppMain.h"
#include "support/TablesPlayer.h"

namespace {
// A player whose device lacks what the download server has.
class PatchPage : public testing::Test {
 protected:
  PatchPage() {
    player.Wait(3);  // at the title
    AssetBundleManager::DownloadRootPath = "http://ships/live";
  }
  // The path is static and would send the next test to this server too.
  ~PatchPage() override { AssetBundleManager::DownloadRootPath.clear(); }

  void Publish() {
    const TempFolder content, packed;
    content.Write("Text/Hello.txt", "hello");
    // The script is named by a relative path, so the tests have to run from the project's root.
    // Its files are read into the answers before the temporary folders go away.
    ASSERT_EQ(std::system(("tools/content/bundles.py " + packed.path.string() + " " + content.path.string()).c_str()),
              0);
    for (const auto& file : std::filesystem::directory_iterator(packed.path / "Linux"))
      player.web.Answer("http://ships/live/Linux/" + file.path().filename().string(), packed.Read(file.path()));
  }
  void Open() {
    AppMain::ChangePage<PagePatch>(false, std::make_shared<PageLoginOpenParam>(CBDefine::LOGIN_STEP::Login));
    player.Wait(1);
  }

  GamePlayer player{{}, "<CloudbarqueMain appDataPath='config/game'/>"};
};
}  // namespace

TEST_F(PatchPage, AsksBeforeItDownloadsAndGoesOnWithAllTables) {
  Publish();
  Open();
  EXPECT_TRUE(player.SeesText("New cargo is waiting"));
  EXPECT_TRUE(player.SeesText("Byte"));
  EXPECT_FALSE(player.Sees("BarqueIntro/Gallery"));
  // A silent web holds the download back, so that the gallery stays long enough to be seen.
  player.web.SetSilent(true);
  player.Press("Download/Yes");
  player.Wait(0.5);
  EXPECT_TRUE(player.Sees("BarqueIntro/Gallery"));  // something to look at
  player.web.SetSilent(false);
  player.Wait(6);
  EXPECT_TRUE(player.Sees("Login"));
  EXPECT_EQ(MasterTable_Text::GetText("NATION_1"), "Gullwick");
}

TEST_F(PatchPage, AsksNothingWhenNothingIsMissing) {
  AssetBundleManager::DownloadRootPath.clear();
  AppMain::ChangePage<PagePatch>(false, std::make_shared<PageLoginOpenParam>(CBDefine::LOGIN_STEP::Login));
  // Looks after each frame, because a question that appears for a moment would be gone at the end.
  for (int i = 0; i < 60; ++i) {
    player.Step();
    ASSERT_FALSE(player.Sees("Download")) << i;
  }
}

TEST_F(PatchPage, WhoDoesntWantItLeaves) {
  Publish();
  Open();
  player.Press("Download/No");
  EXPECT_TRUE(player.app.WantsToQuit());
}

TEST_F(PatchPage, TriesAgainWhenItHasFailed) {
  // Nothing is published yet, so the first request fails. Publishing before the press lets the
  // second try find the files.
  Open();
  EXPECT_EQ(player.Read("Message/Text"), "The download has failed (error 2). Try again?");
  Publish();
  player.Press("Message/First");
  player.Wait(1);
  EXPECT_TRUE(player.CanPress("Download/Yes"));
}
