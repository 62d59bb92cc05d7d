#include <gtest/gtest.h>

#include "app/CloudbarqueMain.h"
#include "client/HomeServers.h"
#include "client/Interruptions.h"
#include "client/NewestStage.h"
#include "client/WindowCheck.h"
#include "data/MasterTable_Text.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/pages/PageBase.h"
#include "framework/tutorial/NavigationSystemBase.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_CampaignChapter.h"
#include "net/links/NetGS.h"
#include "net/messages/NetManager_GS.h"
#include "net/protocol/GameRecords.h"
#include "platform/assets/Preferences.h"
#include "server/ServerTime.h"
#include "server/Storage.h"
#include "server/account/Transfers.h"
#include "support/GamePlayer.h"
#include "util/Format.h"

namespace {
// Somebody who plays at home: on his device lie the settings and the servers' memory, from one day to the next.
class Road : public testing::Test {
 protected:
  // Another day, or the first.
  void Start() {
    m_game.reset();
    m_game = std::make_unique<GamePlayer>(GamePlayer::Files(), "<CloudbarqueMain use='start'/>", m_screen);
    m_servers.Start();
    m_game->Wait(3);
  }
  GamePlayer& Game() { return *m_game; }

  // Meanwhile he presses the first of these buttons that he can.
  void WaitFor(const std::string& what, const std::vector<std::string>& buttons = {}) {
    const double patience = c_patience * (1 + buttons.size());
    for (double waited = 0; waited < patience && !(Game().Sees(what) && Game().CanPress(what)); waited += 0.1) {
      Game().Wait(0.1);
      Look();
      if (m_interruptions) m_interruptions->Ask(Game());
      PressOneOf(buttons);
    }
  }
  void WaitForSight(const char* what) {
    for (double waited = 0; waited < c_patience && !Game().Sees(what); waited += 0.1) Game().Wait(0.1);
  }
  void Press(const char* what) {
    WaitFor(what);
    Game().Press(what);
  }
  // What he is shown before his first battle, he does.
  bool LineUp() {
    static constexpr const char *c_gap = "Lineup/Row_2/Place_0", *c_squire = "Lineup/Row_1/Place_0";
    const auto isShown = [this](const char* guide, const char* what) {
      return Game().Sees(guide) && Game().CanPress(what);
    };
    if (isShown("Lineup/IntoGap", "Lineup/NewCard"))
      Game().Drag("Lineup/NewCard", c_gap);
    else if (isShown("Lineup/Touch", c_squire))
      Game().Press(c_squire);
    else if (isShown("Lineup/ToFront", c_squire))
      Game().Drag(c_squire, "Lineup/Row_2/Place_1");
    else
      return false;
    return true;
  }
  bool PressOneOf(const std::vector<std::string>& buttons) {
    if (LineUp()) return true;
    for (const auto* all : {&c_gifts, &buttons})
      for (const std::string& button : *all) {
        if (!Game().Sees(button) || !Game().CanPress(button)) continue;
        Game().Press(button);
        return true;
      }
    return false;
  }
  // Between two days; perhaps with all that lies beside it.
  void LoseMemory(bool isAll) {
    m_game.reset();
    std::filesystem::resize_file(m_servers.Memory(), 5000);
    if (isAll) std::filesystem::remove(m_servers.Memory() += ".whole");
  }
  // Between two days, to another device, which offers the account at once. The id for it.
  std::string MoveAway(int64_t no) {
    m_game.reset();
    Database database = Storage::Open(m_servers.Memory());
    ServerAccess::Use({ServerAccess::Current().transport});  // as if they stood elsewhere
    EXPECT_TRUE(Transfers::Move(database, no, "somebody on another device"));
    return Transfers::Offer(database, no, "kettle on", ServerTime().Now());
  }
  static void LoseLine() { NetGS::instance()->netbase->Disconnect(); }
  bool IsOn(std::string_view page) const { return PageBase::Current() && PageBase::Current()->Class().name == page; }
  // He says yes to whatever stands in his way, and otherwise presses the first of these that he can.
  void WaitForPage(std::string_view page, const std::vector<std::string>& buttons = {}) {
    for (double waited = 0; waited < c_patience * (1 + buttons.size()) && !IsOn(page); waited += 0.1) {
      Game().Wait(0.1);
      Look();
      if (m_interruptions) m_interruptions->Ask(Game());
      if (!PressOneOf({"Message/First"})) PressOneOf(buttons);
    }
    ASSERT_TRUE(IsOn(page)) << "he is still on " << PageBase::Current()->Class().name;
  }
  void Sign(const std::string& name) {
    WaitFor("Sign");
    Game().Type("Name/Input", name);
    Press("Sign");
  }
  inline static const std::vector<std::string> c_gifts = {"Gift/Done", "FirstWeek/Done", "ShipLevel/Close"};
  inline static const std::vector<std::string> c_story = {"Leave", "Story/Skip", "Story/Next", "Lineup/Fight"};
  inline static const std::vector<std::string> c_summoning = {
      "Message/First",      "Story/Next",          "Buttons/Summon",          "Offer_0", "Skip", "SummonConfirm/Light",
      "SummonResult/Close", "SummonResult/Prompt", "PickingCanvas/HomeButton"};
  // He watches no film to its end, says yes, takes the first of what is offered, and taps through whatever is told him.
  void GoOnToLobby() {
    WaitForPage("PageLobby", {"Choose", "Take", "NewCard/Touch", "Leave", "Story/Skip", "Story/Next", "Lineup/Fight"});
  }
  void MakeAccount(const std::string& name) {
    WaitForPage("PageMakeAccount", {"Prologue/Skip"});
    Sign(name);
    Press("Nation_1");
    GoOnToLobby();
  }
  void SignInAsNewGuest() {
    Press("Guest");
    Press("Message/First");
    Press("Login/TouchToStart");
    WaitForPage("PagePatch");
  }
  // From the first start to the patch.
  void SignUp() {
    Start();
    Press("TouchToStart");
    Press("Terms/Use/Accept");
    EXPECT_FALSE(Game().CanPress("Agree"));
    Press("Terms/Privacy/Accept");
    Press("Agree");
    WaitFor("Guest");
    EXPECT_FALSE(Game().Sees("TakeOver")) << "no other device has anything to do with these servers";
    SignInAsNewGuest();
  }
  // From the first start to the first login.
  void Arrive() {
    SignUp();
    MakeAccount("Ann");
  }
  static int Lesson() { return NavigationSystemBase::instance()->currnetNaviPID(); }
  // His first lantern brings somebody. He keeps whoever comes, and goes back to the lobby, where the next lesson
  // begins.
  void LearnToSummon() {
    constexpr int c_firstStage = 6;
    for (int tenths = 0; tenths < 600 && Lesson() != c_firstStage; ++tenths) {
      Game().Wait(0.1);
      Look();
      if (m_interruptions) m_interruptions->Ask(Game());
      PressOneOf(c_summoning);
    }
    ASSERT_EQ(Lesson(), c_firstStage);
  }
  // Another day, as somebody whom the game knows.
  void ComeBack() {
    Start();
    Press("TouchToStart");
    Press("Login/TouchToStart");
    WaitForPage("PagePatch");
  }

  // ROAD=/tmp/road keeps a picture of every second, to see it as he did.
  void Look(bool isNow = false) {
    static const char* const s_folder = std::getenv("ROAD");
    if (s_folder && (++m_looks % 10 == 0 || isNow))
      Game().TakePicture(Format("{0}/{1:0000}.png", std::string(s_folder), m_looks / 10));
    if (Game().Sees("Story/Menu") && Game().Sees("RightTeam/Name"))
      EXPECT_TRUE(
          ScreenArea(Game().Find("Story/Menu")).Intersect(WrittenArea(Game().Get<Text>("RightTeam/Name"))).IsEmpty())
          << "whoever speaks during a battle hides the enemy's name";
  }

 protected:
  std::unique_ptr<Interruptions> m_interruptions;
  Vec2 m_screen{1280, 720};

 private:
  int m_looks = 0;
  static constexpr double c_patience = 30;  // seconds

  Preferences m_preferences;
  HomeServers m_servers;
  std::unique_ptr<GamePlayer> m_game;
};
}  // namespace

TEST_F(Road, LeadsANewPlayerPastTheTermsAndHomeAnotherDay) {
  Arrive();
  const int64_t no = UserData_Account::userNo();
  ComeBack();
  WaitForPage("PageLobby");
  EXPECT_EQ(UserData_Account::userNo(), no);
  EXPECT_EQ(UserData_Account::Nick(), "Ann");
  WaitFor("Buttons/Summon", {"Story/Next"});
  EXPECT_TRUE(Game().CanPress("Buttons/Summon"));
  EXPECT_FALSE(Game().CanPress("Buttons/Campaign")) << "first things first";
  Game().Wait(3);
  Look(true);
}

// Whatever else there is on the way can't be touched.
TEST_F(Road, LeadsANewPlayerToHisFirstVictory) {
  m_screen = {720, 1280};
  Arrive();
  LearnToSummon();
  constexpr int c_firstStage = 6;
  WaitFor("PickingCanvas/Stage", {"Story/Next", "Buttons/Campaign", "FirstIsland"});
  Press("PickingCanvas/Stage");
  Press("StageInfo/Start");
  Press("BattleReady/Start");
  WaitForPage("PageInGame");
  WaitFor("StageResult/Exit", {"Message/First", "Story/Skip", "Story/Next", "NewCard/Touch"});
  Press("StageResult/Exit");
  Game().Wait(5);
  EXPECT_NE(Lesson(), c_firstStage);
  EXPECT_TRUE(Game().Sees("Campaign"));
  const auto chapter = UserData_Account::GetChapterStageList(1);
  EXPECT_TRUE(chapter->Item(0)->Item(0)->isClearedStage());
}

TEST_F(Road, AnswersWhateverComesBetweenTheStepsOfALesson) {
  m_interruptions = std::make_unique<Interruptions>();
  Arrive();
  LearnToSummon();
  WaitFor("StageResult/Exit", {"Message/First", "Story/Skip", "Story/Next", "NewCard/Touch", "BattleReady/Start",
                               "StageInfo/Start", "PickingCanvas/Stage", "FirstIsland", "Buttons/Campaign"});
  Press("StageResult/Exit");
  Game().Wait(5);
  EXPECT_FALSE(NavigationSystemBase::instance()->isPlayingNavi());
  EXPECT_GE(m_interruptions->Count(), 25u);
}

// He presses whatever stands out most, leaves every story, watches only the first battle, and his strength lasts.
TEST_F(Road, GoesOnThroughTheFirstChapter) {
  Arrive();
  LearnToSummon();
  const auto stages = UserData_Account::GetChapterStageList(1)->Item(0);
  for (int tenths = 0; tenths < 3000 && !stages->isAllCleared(); ++tenths) {
    Game().Wait(0.1);
    Look();
    NameNewestStage(Game());
    if (Game().Sees("BattleReady/Skip") && !BattleData::isBattleCompleteByPlayStart() &&
        Game().CanPress("BattleReady/Skip"))
      Game().Press("BattleReady/Skip");
    PressOneOf({"Message/First", "Leave", "Story/Skip", "Story/Next", "DeckSkillNews/Close", "NewCard/Touch",
                "StageResult/Buttons/Next", "StageResult/Buttons/TryAgain", "StageResult/Buttons/Exit",
                "BattleReady/Start", "StageInfo/Start", "PickingCanvas/Newest", "Newest/Face", "FirstIsland",
                "Buttons/Campaign"});
  }
  EXPECT_TRUE(stages->isAllCleared());
  Look(true);
}

TEST_F(Road, TellsWhatDamageHasTaken) {
  Start();
  for (const bool isAll : {false, true}) {
    LoseMemory(isAll);
    Start();
    WaitFor("Message/First");
    EXPECT_TRUE(Game().Read("Message/Text").ends_with(isAll ? "Your voyage begins anew." : " is lost."));
    Press("Message/First");
    WaitFor("Title/TouchToStart");
    Start();
    WaitFor("Title/TouchToStart");
    EXPECT_FALSE(Game().Sees("Message")) << "he knows";
  }
}

TEST_F(Road, BeginsAnewAtTheTitleAfterALogout) {
  Arrive();
  const int64_t no = UserData_Account::userNo();
  AppMain::DoLogOut(false);
  Press("Title/TouchToStart");
  Press("Login/TouchToStart");
  WaitForPage("PageLobby");
  EXPECT_EQ(UserData_Account::userNo(), no);

  AppMain::DoLogOut(true);  // he wants to be somebody else
  Press("Title/TouchToStart");
  SignInAsNewGuest();
  WaitForPage("PageMakeAccount", {"Prologue/Skip"});
  Sign("Ann");
  WaitFor("Message/First");
  EXPECT_EQ(Game().Read("Message/Text"), MasterTable_Text::GetText("NETMSG_00016"));  // somebody is called that
  Press("Message/First");
  MakeAccount("Bea");
  EXPECT_NE(UserData_Account::userNo(), no);
  EXPECT_EQ(UserData_Account::Nick(), "Bea");
}

// Nobody begins a new life unless he wants one.
TEST_F(Road, LeadsAnAccountBackToItsOldDevice) {
  Arrive();
  const int64_t no = UserData_Account::userNo();
  const std::string id = MoveAway(no);
  Start();
  Press("Title/TouchToStart");
  WaitFor("Message/First");
  EXPECT_TRUE(Game().Read("Message/Text").starts_with("Your account has moved to another device."));
  Press("Message/First");
  Press("TakeOver");
  Press("Message/First");
  WaitFor("Transfer/OK");
  Game().Type("ID", id);
  Game().Type("Password", "kettle on");
  Press("Transfer/OK");
  Press("TransferAccount/OK");
  Press("Message/First");
  Press("Title/TouchToStart");
  Press("Login/TouchToStart");
  WaitForPage("PageLobby");
  EXPECT_EQ(UserData_Account::userNo(), no);
}

TEST_F(Road, GoesOnWhereANewPlayerLeft) {
  SignUp();
  WaitForPage("PageMakeAccount", {"Prologue/Skip"});
  Sign("Ann");
  WaitFor("Nation_2");

  ComeBack();  // with a name
  WaitForPage("PageMakeAccount");
  Press("Nation_2");  // the third
  Press("Choose");
  Press("Message/First");
  WaitForSight("Licence");
  EXPECT_EQ(Game().Read("Licence/Captain"), "Ann");

  ComeBack();  // with a harbour, before the first battle
  WaitForPage("PageMakeAccount");
  WaitFor("Take", c_story);

  ComeBack();  // after it
  WaitForPage("PageMakeAccount");
  WaitFor("Take", c_story);
  Press("Take");
  Press("Message/First");
  WaitFor("NewCard/Touch");

  ComeBack();  // with a crew that he hasn't seen
  WaitForPage("PageLobby");
  EXPECT_EQ(UserData_Account::Nick(), "Ann");
  EXPECT_EQ(UserData_Account::userCountryByte(), 3);
}

TEST_F(Road, MakesAnAccountOverALineThatBreaks) {
  SignUp();
  WaitForPage("PagePrologue");
  LoseLine();
  WaitForPage("PageMakeAccount", {"Prologue/Skip"});
  LoseLine();
  Sign("Ann");
  LoseLine();  // with his name on the way
  Press("Nation_3");
  LoseLine();
  Press("Choose");
  Press("Message/First");
  LoseLine();
  WaitForSight("Licence");
  WaitFor("Take", c_story);
  LoseLine();
  Press("Take");
  Press("Message/First");
  LoseLine();
  GoOnToLobby();
  EXPECT_EQ(UserData_Account::Nick(), "Ann");
  EXPECT_EQ(UserData_Account::userCountryByte(), 4);
}

// Wherever the line to the game server breaks, he arrives.
TEST_F(Road, GoesOnAfterTheLineWasLost) {
  Arrive();
  for (const char* page : {"PagePatch", "PageLogin", "PageLobby"}) {
    SCOPED_TRACE(page);
    ComeBack();
    WaitForPage(page);
    LoseLine();
    WaitForPage("PageLobby");
    Game().Wait(5);
    EXPECT_TRUE(IsOn("PageLobby"));
    EXPECT_FALSE(CloudbarqueMain::isSettingUserDataList());
    EXPECT_EQ(UserData_Account::Nick(), "Ann");
  }
}
