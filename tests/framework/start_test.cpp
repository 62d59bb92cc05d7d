/*
 * Starts the application with files given as text and checks what happens and in which order, from
 * launch through page changes to logging out. The pages and the application defined here append
 * short phrases to the shared string s_said; the fixture empties it before each test, and Said()
 * hands over what has gathered since the last call. Tests that change the page step the player
 * before they look at the outcome.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "framework/assets/ResourceLoader.h"
#include "framework/base/DebugLogManager.h"
#include "framework/pages/AppMain.h"
#include "framework/pages/LoadingManager.h"
#include "framework/pages/PageBase.h"
#include "framework/pages/StartErrors.h"
#include "framework/windows/UIManager.h"
#include "support/GamePlayer.h"
#include "support/LogLines.h"

namespace {
std::string s_said;  // what pages and the application did, in order

class TestPage : public PageBase {
 public:
  // Comes from the id attribute of the page's XML and is already set in Awake, so the first phrase
  // of page/a is "a wakes".
  std::string m_id;
  void Awake() override {
    PageBase::Awake();
    Say("wakes");
  }
  void OnDestroy() override {
    Say("goes");
    PageBase::OnDestroy();
  }
  void SetArgs(const PageOpenArgs& args) override { Say(args ? "gets arguments" : "gets none"); }

 protected:
  void onPageEnabled() override { Say("is shown"); }
  void onLoadingDone() override {
    PageBase::onLoadingDone();
    Say("is loaded");
  }
  // The cast relies on the followed page being a TestPage, which holds for the page changes in
  // these tests. Without a page before it nothing is said.
  void SetPrevPage(PageBase* prevPage) override {
    if (prevPage) Say("follows " + static_cast<TestPage*>(prevPage)->m_id);
  }

 private:
  void Say(const std::string& what) { s_said += m_id + " " + what + "; "; }
  SCENE_FIELDS(PageBase, m_id)
};

class OtherPage : public TestPage {
  SCENE_FIELDS(TestPage)
};

class TestMain : public AppMain {
 public:
  bool m_isPatient = false;
  void GoOn() { Init(); }

 protected:
  // With isPatient='true' the start stops here until a test calls GoOn, which runs the Init that
  // was held back.
  void Pre_Init() override { m_isPatient ? void() : Init(); }
  void onAwake() override { s_said += "services are up; "; }
  void playValidBGM() override { s_said += "music; "; }
  SCENE_FIELDS(AppMain, m_isPatient)
};

REGISTER_SCENE_CLASS(TestPage)
REGISTER_SCENE_CLASS(OtherPage)
REGISTER_SCENE_CLASS(TestMain)

const GamePlayer::Files c_startFiles{
    {"config/pages.xml", R"(<AppDataPage restartPageIndex="1">
      <objectData guid="a" path="page/a" type="TestPage"/><objectData guid="b" path="page/b" type="OtherPage"/>
    </AppDataPage>)"},
    {"page/a.xml", "<TestPage id='a'/>"},
    {"page/b.xml", "<OtherPage id='b'/>"},
    {"page/nopage.xml", "<Object/>"},
};
constexpr std::string_view c_testMain = "<TestMain appDataPath='config/settings'/>";

class StartTest : public testing::Test {
 protected:
  StartTest() { s_said.clear(); }
  // Leaves the string empty, so that the next expectation sees only what came after this call.
  static std::string Said() { return std::exchange(s_said, {}); }
};
}  // namespace

TEST_F(StartTest, ServicesFirstThenTheStartPage) {
  GamePlayer player(c_startFiles, c_testMain);
  // The first page says neither "is shown" nor "is loaded"; those two phrases come with a page
  // change.
  EXPECT_EQ(Said(), "services are up; a wakes; a gets none; ");
  EXPECT_TRUE(ResourceLoader::instance() && LoadingManager::instance() && UIManager::instance());
  EXPECT_TRUE(PageBase::IsCurrentPage<TestPage>());
  EXPECT_EQ(player.app.TargetFrameRate(), 0);
}

TEST_F(StartTest, MayWaitForThePlayer) {
  GamePlayer player(c_startFiles,
                    "<TestMain appDataPath='config/settings' isPatient='true' useTargetFrameRate='true'/>");
  player.Step(3);
  EXPECT_EQ(Said(), "");
  // The frame rate is applied although Init hasn't run yet.
  EXPECT_EQ(player.app.TargetFrameRate(), 60);
  static_cast<TestMain*>(AppMain::instance())->GoOn();
  EXPECT_EQ(Said(), "services are up; a wakes; a gets none; ");
}

TEST_F(StartTest, WithoutSettingsNoPage) {
  GamePlayer player(c_startFiles, "<TestMain appDataPath='config/none'/>");
  player.Step(3);
  EXPECT_EQ(Said(), "services are up; ");
  EXPECT_EQ(AppMain::instance()->GetAppQuitMessageText(), "Quit Game?");
}

TEST_F(StartTest, WhatItCantStartWithoutIsNamedOnTheScreen) {
  // Stands before the player, so that it is already there while the start page fails to load.
  const StartErrors errors;
  GamePlayer player(
      {{"page/start.xml", "<PageBase><Object use='widget/night'/></PageBase>"}, {"widget/night.xml", "<Object"}});
  player.Step();
  EXPECT_TRUE(StartErrors::AreShown());
  const std::string text = player.Read("What");
  EXPECT_NE(text.find("The game can't start without page/start."), std::string::npos) << text;
  // The message leads to the included file, which breaks off in its first line, and not just to
  // the page that uses it.
  EXPECT_NE(text.find("widget/night.xml:1: "), std::string::npos) << text;
}

TEST_F(StartTest, DamagedPicturesAndSoundsArentMissed) {
  const LogLines log;
  GamePlayer player({{"ui/moon.png", "no picture"}, {"sound/harbour.wav", "no sound"}});
  player.Step(30);
  EXPECT_TRUE(PageBase::IsCurrentPage<PageBase>());
  EXPECT_TRUE(player.Sees("Moon"));
  EXPECT_THAT(log.all, testing::Contains(testing::HasSubstr("ui/moon.png")));
}

TEST_F(StartTest, APageTakesTheOthersPlaceStepByStep) {
  GamePlayer player(c_startFiles, c_testMain);
  SceneObject& ofThePage = SceneObject::Create("made by page a");
  // Becomes empty once the object is destroyed, which shows that page a takes along what was made
  // while its scene was active.
  const Ref<SceneObject> left = ofThePage;
  Said();
  AppMain::ChangePage<OtherPage>(false, std::make_shared<IPageOpenParam>());
  player.Step(30);
  // Both pages exist for a while: b has its predecessor and its arguments before a is destroyed,
  // and is shown only after that.
  EXPECT_EQ(Said(), "b wakes; b follows a; b gets arguments; a goes; b is shown; b is loaded; music; ");
  EXPECT_EQ(PageBase::Current()->guidPage(), "b");
  EXPECT_FALSE(left);
  EXPECT_EQ(player.app.ActiveScene().Name(), "page/b");
  EXPECT_TRUE(AppMain::instance() && UIManager::GetCamera());
}

TEST_F(StartTest, NoPageNoChange) {
  GamePlayer player(c_startFiles, c_testMain);
  Said();
  AppMain::ChangePage<PageBase>(false);  // isn't in the list
  AppMain::ChangePage("x", "page/nopage", false);
  AppMain::ChangePage("x", "page/missing", false);
  player.Step(30);
  EXPECT_EQ(Said(), "");
  EXPECT_EQ(PageBase::Current()->guidPage(), "");
  // None of the three failed requests may leave an entry behind in the queue.
  EXPECT_TRUE(LoadingManager::IsLoadingQueueEmpty());
}

TEST_F(StartTest, LoggingOutLeadsToTheRestartPage) {
  GamePlayer player(c_startFiles, c_testMain);
  // restartPageIndex is 1 and counts from 0, so this leads to the second entry, page/b.
  AppMain::DoLogOut(true);
  player.Step(30);
  EXPECT_TRUE(PageBase::IsCurrentPage<OtherPage>());
}

TEST_F(StartTest, OldLogsGoWithoutFollowingLinks) {
  const TempFolder device, elsewhere;
  elsewhere.Write("kept.txt", "kept");
  device.Write("LOG/sub/old.txt", "old");
  // The link must vanish with the LOG folder, while the file in the folder it points to stays.
  std::filesystem::create_directory_symlink(elsewhere.path, device.path / "LOG/link");
  RecordingDevice phone;
  phone.folder = device.path;
  DebugLogManager::DeleteOldLogs();
  EXPECT_FALSE(std::filesystem::exists(device.path / "LOG"));
  EXPECT_EQ(elsewhere.Read("kept.txt"), "kept");
}
