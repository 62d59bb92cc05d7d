// Whole evenings: from the first start over the patch to the lobby, and back out in every way there is.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <optional>

#include "framework/assets/AssetBundleManager.h"
#include "framework/base/TimeEventManager.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/AppMain.h"
#include "framework/pages/LoadingManager.h"
#include "framework/pages/LoadingScreen.h"
#include "framework/pages/PageBase.h"
#include "framework/sound/SoundManager.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/WindowManager.h"
#include "platform/assets/Preferences.h"
#include "support/GamePlayer.h"

namespace {
constexpr std::string_view c_server = "http://cdn/live/";

// The empty Pre_Init holds the start back until GoOn calls Init. That gives StartGame time to set
// the device folder and the web answers before anything asks for them.
class JourneyMain : public AppMain {
 public:
  void GoOn() { Init(); }

 protected:
  void Pre_Init() override {}  // until the test says so
  // The loaded bundles go before the base class logs out, so the next patch doesn't begin with
  // those of the last round still in memory.
  void doLogOut(bool bLogOutByUser) override {
    AssetBundleManager::AllUnloadLoadedAssetBundle();
    AppMain::doLogOut(bLogOutByUser);
  }
  SCENE_FIELDS(AppMain)
};

class JourneyData : public AppData {
 protected:
  std::string getSoundPath(const std::string& soundID) const override { return "sound/" + soundID; }
  // Ignores the volumes passed in and sets 1 throughout, so what a test hears doesn't depend on
  // what was saved.
  void initSoundVolumeByLastSaved(const SoundVolumes&) override {
    SoundManager::SetVolume(SoundVolumes{1, 1, 1, 1, 1});
  }
  SCENE_FIELDS(AppData)
};

class LobbyPage : public PageBase {
 protected:
  void doBackKey() override { AppMain::QuitAppMsgBox(); }
  SCENE_FIELDS(PageBase)
};

// Brings the device up to date and goes on to the lobby.
class PatchPage : public PageBase {
 public:
  void Start() override { Patch(); }

 private:
  void Patch() {
    // Two callbacks drive the page. The first gets the size and the action that begins the
    // download, and leaves that action to the OK button, so the download waits for the player's
    // consent. The second gets the outcome.
    AssetBundleManager::StartPatch(
        [](const std::string& size, Action start) {
          WinMsgBox::OpenMessage({.idMsg = "Download " + size + "?", .buttonData = {{eMsgBoxButton::OK, start}}});
        },
        [this](bool success) {
          // After a failure the Yes button calls Patch from the top, so the round can repeat until
          // it succeeds.
          if (!success)
            return WinMsgBox::OpenMessage(
                {.idMsg = "Again?", .buttonData = {{eMsgBoxButton::Yes, [this] { Patch(); }}}});
          // The data is read again only after a successful patch, since the files may have
          // changed, and before LoadingStart, whose callback opens the lobby when the queue is
          // done.
          AppMain::ReloadAppDataAndLoadMasterTableAll();
          LoadingManager::LoadingStart({.fnLoadingDone = [] { AppMain::ChangePage<LobbyPage>(true); }});
        });
  }
  SCENE_FIELDS(PageBase)
};

class JourneyWindow : public WinPopupBase {
  SCENE_FIELDS(WinPopupBase)
};
// The XML below uses these names as elements and as type values, so each class has to be
// registered under its own name.
REGISTER_SCENE_CLASS(JourneyMain)
REGISTER_SCENE_CLASS(JourneyData)
REGISTER_SCENE_CLASS(LobbyPage)
REGISTER_SCENE_CLASS(PatchPage)
REGISTER_SCENE_CLASS(JourneyWindow)

const GamePlayer::Files c_journeyFiles{
    {"config/settings.xml", R"(<JourneyData appDataPage="config/pages" appDataWindow="config/windows"
        appDataObject="config/objects" appDataDialog="config/dialogs" touchEfx="overlay/touch">
        <audioData audioMixer="sound/mixer" groupBGM="sound/mixer/BGM" groupUI="sound/mixer/UI"
          groupFX="sound/mixer/FX" groupVoice="sound/mixer/Voice" dB_VolumnMin="-40" dB_VolumnMax="0"
          volumeNotExclusive="0.2" voiceAdjustBgmVol="0.5"/></JourneyData>)"},
    {"config/pages.xml", R"(<AppDataPage>
        <objectData guid="patch" path="page/patch" type="PatchPage"/>
        <objectData guid="lobby" path="page/lobby" type="LobbyPage"/>
        <loadingScreen guid="Loading" path="overlay/loading"/><netIndicatorScreen guid="Wait" path="overlay/wait"/>
        <logOutMsgScreen guid="LogOut" path="overlay/logout"/></AppDataPage>)"},
    {"page/patch.xml", "<PatchPage rect='fill' bgmMuteWhenBgmSoundIDIsEmpty='true'/>"},
    {"page/lobby.xml", "<LobbyPage rect='fill' bgmSoundID='harbour' isNeedToRestoreOpenedWindows='true'/>"},
    {"window/shop.xml", "<JourneyWindow name='Shop' rect='fill'/>"},
};

class JourneyTest : public testing::Test {
 protected:
  JourneyTest() {
    AssetBundleManager::DownloadRootPath = c_server;
    // This lobby has the News text, the one in c_journeyFiles has not. Reading "Autumn fair"
    // therefore proves that the page came from the downloaded bundle and not from the game's own
    // files.
    content.Write("page/lobby.xml", R"(<LobbyPage rect="fill" bgmSoundID="harbour" isNeedToRestoreOpenedWindows="true">
        <Text name="News" rect="fill" text="Autumn fair"/></LobbyPage>)");
    content.Write("config/settings.xml", c_journeyFiles.at("config/settings.xml"));
    // The script packs the content folder into bundles under packed. It has to run after both
    // files are written and before StartGame, which serves its output.
    const std::string command = "tools/content/bundles.py " + packed.path.string() + " " + content.path.string();
    EXPECT_EQ(std::system(command.c_str()), 0);
    StartGame();
  }
  // The root path is static and would otherwise still be set in the tests that follow.
  ~JourneyTest() override { AssetBundleManager::DownloadRootPath.clear(); }

  // On the same device, with what it remembers.
  void StartGame() {
    // The old game has to be gone before the next begins, because both work with the same static
    // managers.
    game.reset();
    game.emplace(c_journeyFiles, "<JourneyMain appDataPath='config/settings'/>");
    // The folder belongs to the fixture and not to the game, so downloads survive a second
    // StartGame.
    game->device.folder = device.path;
    // Serves every file the script made for Linux under the server's root, with its plain file
    // name as the last part.
    for (const auto& file : std::filesystem::directory_iterator(packed.path / "Linux"))
      game->web.Answer(std::string(c_server) + "Linux/" + file.path().filename().string(), packed.Read(file.path()));
    // Must come after the folder and the answers are in place, as the start leads straight into
    // the patch.
    static_cast<JourneyMain*>(AppMain::instance())->GoOn();
    game->Wait(0.5);
  }
  // "First" is the OK button of the download question, so this suits a device that still has
  // something to download. The assertion ends just this helper, not the test that calls it.
  void GoToTheLobby() {
    game->Press("First");
    game->Wait(3);
    ASSERT_TRUE(PageBase::IsCurrentPage<LobbyPage>());
  }
  // What would keep a player from going on.
  static std::string Hindrances() {
    // The findings are gathered as text, so a failed comparison with "" names what is in the way.
    std::string found;
    if (!UIManager::IsEnableTouch()) found += "touch is locked; ";
    if (LoadingScreenMgr::IsVisible()) found += "the loading screen is there; ";
    if (!LoadingManager::IsLoadingQueueEmpty()) found += "something is left to load; ";
    return found;
  }

  // Members are destroyed in reverse order: the game ends first, while its folders and preferences
  // still exist.
  TempFolder device, content, packed;
  Preferences preferences;
  std::optional<GamePlayer> game;
};
}  // namespace

TEST_F(JourneyTest, ThePatchLeadsToTheLobbyAndLoggingOutBackToIt) {
  EXPECT_THAT(game->Read("Message/Text"), testing::MatchesRegex("Download [0-9]+Byte\\?"));
  GoToTheLobby();
  EXPECT_EQ(game->Read("News"), "Autumn fair");
  EXPECT_EQ(game->Heard(), "harbour");
  EXPECT_EQ(Hindrances(), "");

  WindowManager::OpenWindow("window/shop", {});
  game->Wait(0.5);
  EXPECT_TRUE(game->Sees("Shop"));
  AppMain::DoLogOut(true);
  game->Wait(5);
  // Nothing was left to download: the way leads to the lobby at once, and to an empty one.
  EXPECT_TRUE(PageBase::IsCurrentPage<LobbyPage>());
  EXPECT_EQ(game->Read("News"), "Autumn fair");
  EXPECT_TRUE(SoundManager::IsPlaying("harbour"));
  // The lobby restores opened windows by its settings, but a log-out must not bring the shop back.
  EXPECT_FALSE(game->Sees("Shop"));
  EXPECT_EQ(Hindrances(), "");
}

TEST_F(JourneyTest, WhatWasDownloadedIsThereAfterARestart) {
  GoToTheLobby();
  // No button is pressed after this start: with nothing to download there is no question, and the
  // patch page goes on by itself.
  StartGame();
  game->Wait(3);
  EXPECT_EQ(game->Read("News"), "Autumn fair");
  // The new game counts its requests from zero, so these two belong to the second start alone. A
  // third would mean that a bundle was fetched again.
  EXPECT_EQ(game->web.requests.size(), 2u) << "the manifest and the list";
}

TEST_F(JourneyTest, ALostConnectionCanBeAnsweredWhateverIsLocked) {
  GoToTheLobby();
  // Touch is locked and the wait indicator is open, and the message box still has to take the
  // presses below.
  UIManager::SetEnableTouchUI(*PageBase::Current(), false);
  NetIndicatorScreen::Open(1);
  int tries = 0;
  AppMain::OpenNetDisconnectedMsgBox("Lost", [&] { ++tries; });
  game->Wait(0.5);
  game->Press("First");
  EXPECT_EQ(tries, 1);
  AppMain::OpenNetDisconnectedMsgBox("Lost", {});
  game->Wait(0.5);
  game->Press("Second");
  game->Wait(0.5);
  game->Key(eKey::Back);
  game->Wait(0.5);
  // With a silent web the patch gets no answer, so the game stays on PatchPage, where the check
  // can find it. Otherwise it would go on to the lobby.
  game->web.SetSilent(true);
  game->Press("First");
  game->Wait(2);
  EXPECT_TRUE(PageBase::IsCurrentPage<PatchPage>());
  EXPECT_EQ(Hindrances(), "");
  game->web.SetSilent(false);
}

// Logs out 0 to 11 frames after a page change has begun, to hit it at different stages of its
// loading.
TEST_F(JourneyTest, LoggingOutWhileAPageIsUnderWay) {
  GoToTheLobby();
  for (int frames = 0; frames < 12; ++frames) {
    AppMain::ChangePage<LobbyPage>(true);
    game->Step(frames);
    game->web.SetSilent(true);
    AppMain::DoLogOut(false);
    game->Wait(3);
    EXPECT_TRUE(PageBase::IsCurrentPage<PatchPage>()) << frames;
    EXPECT_EQ(Hindrances(), "") << frames;
    // Inactive pages are counted too, so a half-loaded lobby that was left behind would show up as
    // a second one.
    EXPECT_EQ(UIManager::GetSafeAreaRectTransform()->FindAllInChildren<PageBase>(eInactive::Include).size(), 1u);
    EXPECT_EQ(game->app.Scenes().size(), 2u) << "the one that is kept, and the page's";
    // Once the web answers, the patch finishes and leads back to the lobby, where the next round
    // has to begin.
    game->web.SetSilent(false);
    game->Wait(3);
    EXPECT_TRUE(PageBase::IsCurrentPage<LobbyPage>()) << frames;
  }
}

// The box opens 0 to 11 frames into a page change, and must still be there when the new page
// stands.
TEST_F(JourneyTest, AQuestionOutlivesThePageChange) {
  GoToTheLobby();
  for (int frames = 0; frames < 12; ++frames) {
    AppMain::ChangePage<LobbyPage>(true);
    game->Step(frames);
    AppMain::OpenNetDisconnectedMsgBox("Lost", {});
    game->Wait(3);
    EXPECT_TRUE(game->Sees("Message")) << frames;
    // Pressed only if seen, so that a lost box is reported by the check above and the remaining
    // rounds still run.
    if (game->Sees("Message")) game->Press("First");
    EXPECT_EQ(Hindrances(), "") << frames;
  }
}

TEST_F(JourneyTest, APauseChangesNothing) {
  GoToTheLobby();
  game->Heard();
  AppMain::ChangePage<PatchPage>(true);
  game->Step(2);
  game->app.SetPaused(true);
  // One huge step of 3600 while paused, two frames into the change. None of that time may count
  // for the loading.
  game->app.Step(3600);
  game->app.SetPaused(false);
  game->Wait(5);
  EXPECT_TRUE(PageBase::IsCurrentPage<LobbyPage>());
  EXPECT_EQ(Hindrances(), "");
}

TEST_F(JourneyTest, TheBackKeyAsksWhetherToQuit) {
  GoToTheLobby();
  game->Key(eKey::Back);
  game->Wait(0.5);
  // "Second" declines and "First" agrees. Both are tried, since a box that quits on either button
  // would pass with one.
  game->Press("Second");
  EXPECT_FALSE(game->app.WantsToQuit());
  game->Key(eKey::Back);
  game->Wait(0.5);
  game->Press("First");
  EXPECT_TRUE(game->app.WantsToQuit());
}

// Whatever is going on: an exception or a crash fails the test.
TEST_F(JourneyTest, TheGameCanEndAtAnyTime) {
  GoToTheLobby();
  WindowManager::OpenWindow("window/shop", {});
  SoundPlayReqData loud = SoundPlayReqData::CreateFxData("jingle", true, 1);
  loud.Play();
  // The clock is added by hand and given a server time, so that the repeating countdown is running
  // when the game ends.
  TimeEventManager& clock = AppMain::instance()->Owner().Add<TimeEventManager>();
  TimeEventManager::SetServerTime(1'000'000, false);
  const auto countdown = TimeEventData::Create(eTimeEventType::Repeat, [](TimeEventData&) {});
  countdown->SetTimeValue(5);
  game->Step(3);
  EXPECT_TRUE(clock.IsActiveAndEnabled());
  game->web.SetSilent(true);
  // The web is silent, so this patch is still waiting for its answer at the shutdown, along with
  // the page change begun next.
  AssetBundleManager::StartPatch({}, {});
  AppMain::ChangePage<LobbyPage>(true);
  game->Step(3);
  // Called here and not left to the fixture, so that the static pointers can be checked
  // afterwards: they must not point to destroyed objects.
  game->app.Shutdown();
  EXPECT_EQ(AppMain::instance(), nullptr);
  EXPECT_EQ(PageBase::Current(), nullptr);
  EXPECT_FALSE(SoundManager::IsPlaying(eSoundType::BGM));
}
