/*
 * Walks through the war page as a player would, by buttons and the back key, and checks what is
 * shown and when the page is left. GoToWar() fills the war list and opens the page in its test
 * mode, where the map answers by itself. The first visit to the nation war starts a story that
 * covers the page, so tests that don't want it save the story flag before they go there. What
 * remains afterwards is read from WarManager, which is gone once the war is left.
 */
#include "app/pages/PageOpenParams.h"
#include "app/story/UIScenarioPlayer.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/AppMain.h"
#include "framework/pictures/ImageEx.h"
#include "framework/tutorial/NavigationSystemBase.h"
#include "model/account/PlayerPrefManager.h"
#include "model/war/IWarNetworkManager.h"
#include "net/messages/NetManager_GS.h"
#include "platform/assets/Preferences.h"
#include "platform/draw/ScreenArea.h"
#include "war/map/WarManager.h"
#include "war/menu/WarMenuPlayer.h"

namespace {
class PlayWar : public WarMenuTest {
 protected:
  // The map without a server behind it.
  void GoToWar(int64_t uid = c_nationWar) {
    // Both wars are listed as joined, whichever is entered. The nation war is running and the team
    // war is already over, which the clock text of the team test relies on.
    UserData_War::Recv_Rpy_War_List({War(c_nationWar, EWAR_PLAYING, true), War(701, EWAR_RESULT_MAINTAIN, true)});
    const auto war = std::make_shared<PageWarOpenParam>();
    war->warUID = uid;
    war->warID = 1;
    war->isTest = true;
    AppMain::ChangePage(ClassInfo::Find("PageWar"), false, war);
    player.Wait(2);
    // Drops the requests made on the way in, so that a test can expect none from the page itself.
    player.server.Asked();
  }
  // Gives an empty string for a hidden picture or one without a sprite, so a single comparison
  // checks both that it is visible and what it shows.
  std::string Sprite(const char* image) const {
    const auto& shown = player.Get<ImageEx>(image);
    return shown.activeInHierarchy() && shown.GetSprite() ? shown.GetSprite()->Name() : "";
  }

  Preferences preferences;
};

// Notes what the page and its window tell them.
class Lessons : public NavigationSystemBase {
 public:
  bool AreWaiting() const { return m_ignoreWindowOpenEvent; }

  bool isPlayingNavi() const override { return false; }
  int currnetNaviPID() const override { return -1; }
  int currentNaviStep() const override { return -1; }
  void StartTutorial(int, Action, Action) override {}
  bool ObserveChangeWindow(int) override {
    // Once set it stays set: one window change that arrives while the lessons aren't held back is
    // enough.
    haveBegun |= !AreWaiting();
    return false;
  }
  bool CheckWindowEvent(int) override { return false; }
  bool CheckInGameEvent(int, int, int) override { return false; }
  void ForceNextStep() override {}

  bool haveBegun = false;
};
}  // namespace

TEST_F(PlayWar, ShowsWhoLeads) {
  PlayerPrefManager::SaveCountryWarStartScenarioFlag(c_nationWar);
  GoToWar();
  EXPECT_EQ(player.Read("Points1"), "3000");
  EXPECT_EQ(player.Read("Points4"), "0");
  WarManager::SetJoinCountry(CBDefine::COUNTRY::SARASVA);
  // Before the first fight nobody has a place.
  WarManager::SetScore({{CBDefine::COUNTRY::SARASVA, 70, 2}, {CBDefine::COUNTRY::XERLUX, 70, 0}});
  // The entries hold country, score and place. SARASVA is the second country and takes the first
  // slot, with the sign for its own nation in place 2. XERLUX has place 0, none yet, and is shown
  // with place 4.
  EXPECT_EQ(Sprite("Ground1"), "slot-2");
  EXPECT_EQ(Sprite("OwnPlace1"), "place-2-own");
  EXPECT_TRUE(player.Sees("Own1"));
  EXPECT_EQ(Sprite("Place2"), "place-4");
  EXPECT_FALSE(player.Sees("Own2") || player.Sees("OwnPlace2"));
  UserData_War::SetCurBattleJoinCnt(2);
  // Setting the count alone isn't relied on to refresh the button; the window is told by name,
  // after the new value is stored.
  NamedWindows::Tell(NamedWindows::Find("WinPlayWar"), "UpdateCurBattleCount");
  EXPECT_EQ(player.Read("Fight"), TextOf("WAR00083") + "(2/5)");
  EXPECT_EQ(player.server.Asked(), "");

  // No server answers here, yet the base window opens and the owner is filled in.
  WarManager::NetworkMgr()->Send_Req_War_BasePos_Info(17);
  player.Wait(1);
  EXPECT_TRUE(player.Sees("WarBase"));
  EXPECT_EQ(WarManager::GetWarBase(17)->BaseStateData().OwnerCountry(), CBDefine::COUNTRY::SEVENS);
}

TEST_F(PlayWar, TheTeamsHaveColoursOfTheirOwn) {
  // The story flag isn't saved on purpose: a team war must not start the nation's story even so.
  GoToWar(701);
  EXPECT_FALSE(UIScenarioPlayer::isPlayingScenario());
  EXPECT_EQ(player.Read("Clock/State"), TextOf("WAR00009"));
  EXPECT_EQ(Sprite("Ground1"), "slot-team-4");
}

TEST_F(PlayWar, TheBackKeyLeadsFromAnIslandToTheMapAndOutOfTheWar) {
  PlayerPrefManager::SaveCountryWarStartScenarioFlag(c_nationWar);
  GoToWar();
  EXPECT_FALSE(player.Sees("ToRight") || player.Sees("UpRight"));
  // Islands count from 0, and -1 stands for the whole map, where no arrows are shown. Going right
  // from island 0 leads to 1.
  WarManager::SetIslandView(0);
  EXPECT_TRUE(player.Sees("ToRight") && player.Sees("Up") && player.Sees("UpRight"));
  Press("ToRight");
  EXPECT_EQ(WarManager::IslandViewIndex(), 1);
  EXPECT_EQ(Sprite("Title/TitleSign"), "Logo_Island_1");
  player.Key(eKey::Back);
  player.Wait(0.5);
  EXPECT_EQ(WarManager::IslandViewIndex(), -1);
  EXPECT_EQ(player.Read("Title/TitleText"), TextOf("MENU_WAR"));
  // The same key has two meanings: on an island it goes back to the map, and on the map it leaves
  // the war.
  player.Key(eKey::Back);
  player.Wait(0.5);
  EXPECT_FALSE(WarManager::instance());
  EXPECT_EQ(UserData_War::LastEntryWar(), WarDefine::WAR_TYPE::WAR_TYPE_NATION_MATCH);
}

TEST_F(PlayWar, ArrowsCoverNoBase) {
  PlayerPrefManager::SaveCountryWarStartScenarioFlag(c_nationWar);
  GoToWar();
  for (const Vec2 screen : {Vec2{1280, 720}, {1600, 720}, {720, 1280}, {768, 1024}}) {
    player.SetScreen(screen);
    for (int island = 0; island < WarDefine::WAR_MAP_ISLAND_COUNT; ++island) {
      WarManager::SetIslandView(island);
      // Brings the bases to their island look before anything is measured, since the parts checked
      // below belong to that view.
      WarManager::ForceChangeWarBaseLODEvent(WarDefine::WAR_BASE_LOD::ISLAND);
      player.Wait(0.3);
      int arrows = 0;
      for (const char* arrow : {"ToLeft", "ToRight", "Up", "Down", "UpLeft", "UpRight", "DownLeft", "DownRight"}) {
        if (!player.Sees(arrow)) continue;
        ++arrows;
        EXPECT_TRUE(player.CanPress(arrow)) << arrow << " on island " << island << " at " << screen.x;
        // Goes up from base 1 until no base is found, so it relies on base numbers without gaps.
        // Bases of other islands are skipped.
        for (int base = 1; const WarBaseRef shown = WarManager::GetWarBase(base); ++base)
          for (const char* part : {"State", "Picture", "Number"})
            if (shown->BaseOwnerIslandPID() == island)
              EXPECT_TRUE(ScreenArea(player.Find(arrow))
                              .Intersect(ScreenArea(*shown->BaseTransform()->FindChild(part)))
                              .IsEmpty())
                  << arrow << " covers " << part << " of base " << base << " at " << screen.x;
      }
      // Without this the test would also pass if no arrow was shown at all, as hidden ones are
      // skipped above.
      EXPECT_GE(arrows, 3);
    }
  }
}

TEST_F(PlayWar, WhenItIsOverOneMessageStaysAndLeadsOut) {
  PlayerPrefManager::SaveCountryWarStartScenarioFlag(c_nationWar);
  GoToWar();
  if (!TimeEventManager::instance())
    SceneObject::Create("Clock").Add<TimeEventManager>();  // the last page took it along
  // One second is left and four are waited, so the end surely falls within the wait.
  WarManager::SetWarRemainTime(1);
  player.Wait(4);
  EXPECT_EQ(player.Read("Message/Text"), TextOf("WAR00116"));
  // Neither a later error nor a request to the server may replace the closing message, or the
  // player would lose the way out.
  WinMsgBox::OpenErrorMessage("Too late.");
  NetManager_GS::Send_Req_Rank({});
  Rest();
  EXPECT_EQ(player.Read("Message/Text"), TextOf("WAR00116"));
  player.Key(eKey::Back);
  player.Wait(1);
  EXPECT_FALSE(player.Sees("Message"));
  EXPECT_FALSE(WarManager::instance());
}

TEST_F(PlayWar, WhoeverBuildsADeckWhenItEndsMayFinishIt) {
  PlayerPrefManager::SaveCountryWarStartScenarioFlag(c_nationWar);
  GoToWar();
  if (!TimeEventManager::instance()) SceneObject::Create("Clock").Add<TimeEventManager>();
  auto& deck = static_cast<WinOther&>(*WindowManager::OpenWindow("window/other"));
  // While a question is set, the window asks it before it closes. Leaving the war has to wait for
  // the answer.
  deck.question = "EDITDECK00107";
  WarManager::SetWarRemainTime(1);
  player.Wait(4);
  player.Key(eKey::Back);
  player.Wait(1);
  EXPECT_EQ(player.Read("Message/Text"), TextOf("EDITDECK00107"));
  // The second button declines, so both the deck window and the war must still be there.
  player.Press("Message/Second");
  player.Wait(3);
  EXPECT_TRUE(WarManager::instance() && deck.isOpen());
  // With no question the window closes at once, and only then may the page leave the war.
  deck.question = nullptr;
  deck.Close(false);
  player.Wait(1);
  EXPECT_FALSE(WarManager::instance());
}

TEST_F(PlayWar, ANationTellsItsStoryOnce) {
  const Lessons lessons;
  GoToWar();
  EXPECT_TRUE(UIScenarioPlayer::isPlayingScenario());
  // The flag is already saved while the story is still playing, so breaking it off doesn't bring
  // it back.
  EXPECT_TRUE(PlayerPrefManager::HasKeyCountryWarStartScenarioFlag(c_nationWar));
  EXPECT_TRUE(lessons.AreWaiting() && !lessons.haveBegun);
  // The map's reply calls Init again during play. That must not start a second story: after one
  // skip, nothing may be playing.
  NamedWindows::Tell(NamedWindows::Find("WinPlayWar"), "Init");
  player.Press("Skip");
  player.Wait(0.5);
  player.Press("SkipQuestion/Leave");
  player.Wait(1);
  EXPECT_FALSE(UIScenarioPlayer::isPlayingScenario());
  EXPECT_TRUE(lessons.haveBegun);
}

// Else no lesson would ever begin again.
TEST_F(PlayWar, LessonsDontWaitForAStoryThatNobodyTells) {
  const Lessons lessons;
  const auto leave = [&] {
    WarManager::Release();
    player.Wait(2);
  };
  // The country stays 0, so there is no nation whose story could be told, and the lessons have to
  // begin at once.
  UserData_Account::Recv_Rpy_GS_Login({.lUserNo = 12});  // of no nation
  GoToWar();
  EXPECT_FALSE(UIScenarioPlayer::isPlayingScenario());
  EXPECT_TRUE(lessons.haveBegun);
  leave();

  UserData_Account::Recv_Rpy_GS_Login({.lUserNo = 12, .byCountry = 2});
  GoToWar();
  EXPECT_TRUE(lessons.AreWaiting());
  leave();  // as when the server tells nothing of the war
  // Leaving early must lift the hold as well, since no end of a story will come to do it.
  EXPECT_FALSE(lessons.AreWaiting());
}
