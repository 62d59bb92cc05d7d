/*
 * Plays the first steps of a new account: name, nation, licence, story, first battle and the
 * choice of a crew. The MakeAccount fixture sets up the player, the server and the account, and
 * its Open enters the page at a given step. Requests go to the server, whose replies Controller
 * hands to the account and the page. Lessons are only noted down: the page leaves its callbacks
 * there, and the test calls step and finish itself. What waits for a lesson therefore doesn't
 * happen until the test says so.
 */
#include <gmock/gmock.h>

#include "app/CloudbarqueMain.h"
#include "app/story/UIScenarioPlayer.h"
#include "data/MapTables.h"
#include "framework/pages/AppMain.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/tutorial/NavigationSystemBase.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "platform/draw/Image.h"
#include "platform/draw/Sprite.h"
#include "platform/draw/Texture.h"
#include "platform/ui/InputField.h"
#include "support/GameTalk.h"
#include "support/TablesPlayer.h"
#include "ui/account/PageMakeAccount.h"
#include "ui/account/WinMakeAccountRecvCard.h"
#include "ui/account/lesson/UITutorialDeckEdit.h"

using enum CBDefine::LOGIN_STEP;
using testing::ElementsAre;

namespace {
// Notes which lessons the page begins. The test says when a step comes and when a lesson is over.
class Lessons : public NavigationSystemBase {
 public:
  bool isPlayingNavi() const override { return false; }
  int currnetNaviPID() const override { return -1; }
  int currentNaviStep() const override { return -1; }
  // Nothing is played. The callbacks are kept for the test, and those of the lesson before are
  // replaced.
  void StartTutorial(int lesson, Action onStep, Action onFinish) override {
    begun.push_back(lesson);
    step = std::move(onStep);
    finish = std::move(onFinish);
  }
  bool ObserveChangeWindow(int) override { return false; }
  bool CheckWindowEvent(int) override { return false; }
  bool CheckInGameEvent(int, int, int) override { return false; }
  void ForceNextStep() override {
    isForced = true;
    // The member is emptied before the callback runs, so a lesson begun from within it can leave
    // its own finish there. A lesson must have been started first, or there is nothing to call.
    std::exchange(finish, {})();
  }

  std::vector<int> begun;
  Action step, finish;
  bool isForced = false;
};

// Hands the server's replies on, as the main controller does.
class Controller : public HeardReplies {
  // Looked up anew for each reply, as ChangePage puts another page there. The cast throws if the
  // current page is of a different kind.
  static PageMakeAccount& Page() { return dynamic_cast<PageMakeAccount&>(*PageBase::Current()); }
  void Recv_Rpy_UserCreate(uint8_t recommendCountry) override { Page().Recv_Rpy_UserCreate(recommendCountry); }
  void Recv_Rpy_Country_Pick(Rpy_Country_Pick& reply) override {
    // The account learns the nation first, so that it is known there when the page goes on.
    UserData_Account::Recv_Rpy_Country_Pick(reply.byCountry);
    Page().Recv_Rpy_Country_Pick(reply);
  }
  void Recv_Rpy_Card_Pick(Rpy_Card_Pick& reply) override { Page().Recv_Rpy_Card_Pick(reply.lst_Reward); }
};

// A new player on the page, whose server grants everything.
class MakeAccount : public testing::Test {
 protected:
  // The server is opened before the connection is made, so that there is somebody to answer. The
  // ten frames give it time to come about.
  MakeAccount() {
    MasterTable_TextBase::ReloadTable(SystemLanguage::English);
    UserData_Account::Create("guest");
    UserData_Account::CreateIncludeTableData();
    server.Open(player);
    NetGS::Connect_GS();
    player.Step(10);
  }
  // The account is shared by the whole program, so each test gives its own back before the next
  // one creates another.
  ~MakeAccount() override { UserData_Account::Release(); }

  void Open(CBDefine::LOGIN_STEP step, uint8_t recommended = 0) {
    const auto known = std::make_shared<PageMakeAccountOpenParam>();
    known->startStep = step;
    known->recommendCountry = recommended;
    // A player who comes back has what the earlier steps gave him: a name after InputNick, a
    // nation after SelectNation. This relies on the order of the steps in the enum.
    if (step > InputNick) known->userNickName = "Marigold";
    if (step > SelectNation) known->byMyCountry = 3;
    AppMain::ChangePage<PageMakeAccount>(false, known);
    player.Wait(1);
    // Read and thrown away, so that a test's first look at Asked shows only its own requests.
    server.Asked();
  }
  void Press(const char* button) {
    player.Press(button);
    player.Wait(0.5);
  }
  void Answer(const char* button) {  // to the question
    EXPECT_TRUE(player.Sees("Message"));
    Press(button);
  }
  std::string Harbour() { return player.Get<Image>("Nations/Panel/Gate").GetSprite()->Name(); }

  bool m_isTipSeen = false;
  // Declared before the controller, the server and the lessons, so it is made before them and goes
  // after them.
  TablesPlayer player{{{"config/pages.xml", R"(<AppDataPage>
                          <objectData guid="Start" path="page/start" type="PageBase"/>
                          <objectData guid="MakeAccount" path="page/make-account" type="PageMakeAccount"/>
                          <loadingScreen guid="Loading" path="overlay/loading"/>
                          <netIndicatorScreen guid="Wait" path="overlay/wait"/>
                        </AppDataPage>)"}},
                      GamePlayer::c_startWithTexts};
  Controller controller;
  GrantingServer server;
  Lessons lessons;
};
}  // namespace

// The first battle is made meanwhile, and has a wheel there.
TEST_F(MakeAccount, BeginsWithNothingButTheSky) {
  AppMain::ChangePage<PageMakeAccount>(false, std::make_shared<PageMakeAccountOpenParam>());
  while (!player.Sees("Sky")) player.Step();
  const auto wheel = [this] { return player.TakePicture().At(640, 30); };
  const Pixel sky = wheel();
  // Looks at each frame until the name field appears, as a single one would be enough to give the
  // battle away.
  for (int frame = 0; !player.Sees("Name"); ++frame) {
    player.Step();
    ASSERT_EQ(wheel(), sky) << frame;
  }
}

TEST_F(MakeAccount, TakesNamesThatCanBeShoutedAndWritten) {
  Open(InputNick);
  const struct {
    const char *name, *answer, *asked;
  } c_cases[] = {
      {"Bo", "That is too short to shout across a deck. Your name needs at least 3 letters.", ""},
      {"gamemaster", "The harbour master won't write that down. Please choose another name.", ""},
      {"Marigold II", "", ""},  // too long
      {"Marigold I", "", "UserCreate, Navigation_Complete"},
  };
  // Lifts the field's own limit, so that a name that is too long reaches the page.
  player.Get<InputField>("Name").SetCharacterLimit(0);
  for (const auto& [name, answer, asked] : c_cases) {
    SCOPED_TRACE(name);
    player.Get<InputField>("Name").SetText(name);
    Press("Sign");
    EXPECT_EQ(player.Sees("Message") ? player.Read("Message/Text") : "", answer);
    if (player.Sees("Message")) player.Key(eKey::Back);
    player.Wait(0.5);
    EXPECT_EQ(server.Asked(), asked);
  }
  EXPECT_EQ(server.requests.Find<Req_UserCreate>()->strUserNickName, "Marigold I");
  EXPECT_EQ(UserData_Account::Nick(), "Marigold I");
  EXPECT_FALSE(player.Sees("Name"));
  EXPECT_TRUE(player.Sees("Nations"));
}

// Submit signs the name and also closes the message. What was typed stays in the field, which
// takes keys again afterwards: Wr and en make Wren.
TEST_F(MakeAccount, NeedsNothingButTheKeyboardForAName) {
  Open(InputNick);
  const auto confirm = [this] {
    player.Key(eKey::Submit);
    player.Wait(0.5);
  };
  player.Type("Wr");
  confirm();
  EXPECT_TRUE(player.Sees("Message")) << "it is too short";
  confirm();
  EXPECT_FALSE(player.Sees("Message"));
  player.Type("en");
  confirm();
  EXPECT_EQ(server.requests.Find<Req_UserCreate>()->strUserNickName, "Wren");
}

TEST_F(MakeAccount, ShowsTheNationThatNeedsHandsFirst) {
  // Logos count from 1, buttons from 0. Without a recommendation the first nation is shown: max(0,
  // 1) - 1 gives Nation_0. A recommended 4 gives Nation_3.
  const struct {
    uint8_t recommended;
    const char* shown;
  } c_cases[] = {{0, "Logo_Country1"}, {4, "Logo_Country4"}};
  for (const auto& [recommended, shown] : c_cases) {
    Open(SelectNation, recommended);
    EXPECT_EQ(Harbour(), shown);
    EXPECT_TRUE(player.Sees(Format("Nation_{0}/Wanted", std::max<int>(recommended, 1) - 1)));
  }
  Press("Nation_1");
  EXPECT_EQ(Harbour(), "Logo_Country2");
  EXPECT_TRUE(player.SeesText(MasterTable_TextBase::GetText("NATION_2_DESC")));
}

TEST_F(MakeAccount, LeadsFromTheFlagToTheFirstCrew) {
  Open(SelectNation);
  Press("Nation_2");
  Press("Choose");
  EXPECT_TRUE(player.SeesText("Will Cinderquay be your home? You sail under its flag from now on."));
  // The second button declines, so no request goes out and he can still choose.
  Answer("Second");
  EXPECT_EQ(server.Asked(), "");
  EXPECT_TRUE(player.Sees("Nations"));
  Press("Choose");
  // Put there before the answer is given, as the request goes out with it.
  server.replies.Put(Rpy_Country_Pick{.byRet = 1, .byCountry = 3});
  Answer("First");
  EXPECT_EQ(server.requests.Find<Req_Country_Pick>()->byCountry, 3);
  EXPECT_EQ(server.Asked(), "Country_Pick, Navigation_Complete");

  EXPECT_TRUE(player.Sees("Licence"));
  EXPECT_EQ(player.Read("Captain"), "Marigold");
  // The lesson has to wait until the licence and the story are over.
  EXPECT_THAT(lessons.begun, ElementsAre());
  player.Wait(6);
  EXPECT_FALSE(player.Sees("Licence"));
  // Skips the story step by step. The limit ends the loop if the story doesn't end.
  for (int i = 0; i < 2000 && UIScenarioPlayer::isPlayingScenario(); ++i) {
    UIScenarioPlayer::ForceNextStep();
    player.Step(5);
  }
  EXPECT_THAT(lessons.begun, ElementsAre(3));
  lessons.step();
  // The battle gets up to 10 seconds, 100 times 0.1, to show the opponent.
  for (int i = 0; i < 100 && !player.SeesText("Lantern Snatchers"); ++i) player.Wait(0.1);
  EXPECT_TRUE(player.SeesText("Lantern Snatchers")) << "the other side";
  EXPECT_FALSE(player.Sees("Views"));
  // The end of lesson 3 makes the page leave the battle, start lesson 4 at once and report lesson
  // 3 to the server.
  lessons.finish();
  EXPECT_THAT(lessons.begun, ElementsAre(3, 4));
  EXPECT_TRUE(player.Sees("Views"));
  EXPECT_FALSE(player.SeesText("Lantern Snatchers"));
  player.Wait(0.5);
  EXPECT_EQ(server.requests.Find<Req_Navigation_Complete>()->byNavigationPID, 3);
  // Lesson 4 has begun, but the cards wait for its step.
  EXPECT_FALSE(player.Sees("Cards"));
  lessons.step();
  EXPECT_TRUE(player.Sees("Cards"));
}

// It takes as long as it takes to read what might help him.
TEST_F(MakeAccount, ShowsATipBeforeTheFirstBattleIsFoughtAgain) {
  Open(Battle);
  // Returns the seconds from the step to the start phase, counted in tenths, or about 20 if that
  // phase doesn't come.
  const auto fight = [this] {
    lessons.step();
    double waited = 0;
    for (; waited < 20 && !player.SeesText("START PHASE"); waited += 0.1) {
      player.Wait(0.1);
      // Stays true once the tip has been seen, as it may be gone again when the battle starts.
      m_isTipSeen |= player.SeesText(MasterTable_TextBase::GetText("TIP00018"));
    }
    return waited;
  };
  auto& lineup = player.Get<UITutorialDeckEdit>("Lineup");
  EXPECT_TRUE(NamedWindows::FindLoaded("WinCardInfoSimple")) << "a card is touched in the lesson, and nobody waits";
  const double first = fight();
  EXPECT_FALSE(m_isTipSeen);
  // At most 2000 times 0.1, so 200 seconds of battle.
  for (int i = 0; i < 2000 && !player.SeesText("Victory"); ++i) player.app.Step(0.1);
  player.Wait(5);
  // Brings the lineup back for a second try within the same page.
  lineup.SetNaviStep(0);
  player.Wait(0.5);
  EXPECT_TRUE(player.Sees("Lineup/Board"));
  // The second start has to take more than a second longer, as the tip is shown in between.
  EXPECT_GT(fight(), first + 1);
  EXPECT_TRUE(m_isTipSeen);
}

TEST_F(MakeAccount, ShowsTheChosenCrewOneByOneAndSailsOn) {
  Open(SelectCard);
  EXPECT_THAT(lessons.begun, ElementsAre(4));
  EXPECT_EQ(lessons.finish, Action(CloudbarqueMain::Send_Req_GS_Login)) << "then the lobby is open to him";
  lessons.step();
  player.Wait(0.5);
  EXPECT_TRUE(player.SeesText("The Ember Crew"));
  EXPECT_FALSE(player.Sees("Pack_1/Meet"));
  Press("Pack_1");
  EXPECT_TRUE(player.SeesText("The Moss Crew"));
  EXPECT_FALSE(player.Sees("Info"));
  Press("Pack_1/Meet");
  EXPECT_TRUE(player.SeesText("Orchard Stag"));
  Press("Info/Close");
  EXPECT_FALSE(player.Sees("Info"));
  Press("Pack_1/Meet");
  // The back key must close the card's window just as its own button does.
  player.Key(eKey::Back);
  player.Wait(0.5);
  EXPECT_FALSE(player.Sees("Info"));

  Press("Take");
  Answer("Second");
  EXPECT_EQ(server.Asked(), "");
  Press("Take");
  Rpy_Card_Pick cards{.byRet = 1};
  // Six cards are granted and five are met one after another. Going on from the fifth ends the
  // showing.
  for (const int pid : {205, 201, 202, 203, 101, 102}) cards.lst_Reward.push_back({.iReward_PID = pid});
  server.replies.Put(cards);
  Answer("First");
  // Packs count from 1 for the server, so Pack_1, the second button, is sent as 2.
  EXPECT_EQ(server.requests.Find<Req_Card_Pick>()->byCardPackPID, 2);
  EXPECT_EQ(server.Asked(), "Card_Pick, Navigation_Complete");

  for (const char* name : {"Orchard Stag", "Moss Deckhand", "Thimble Sprout", "Bell Novice", "Ember Page"}) {
    player.Wait(1);
    EXPECT_EQ(player.Read("NewCard/Who"), name);
    // One card is left with the back key, which has to lead on just as a touch does.
    if (std::string_view(name) == "Bell Novice")
      WindowManager::OnBackKey();
    else
      Press("Touch");
  }
  EXPECT_FALSE(player.Sees("NewCard"));
  // The page ends the lesson itself after the last card, and that runs the finish callback
  // compared above.
  EXPECT_TRUE(lessons.isForced);
}

TEST_F(MakeAccount, GoesOnWhereThePlayerHasLeft) {
  // One row for each step: the view that is seen, with an empty text for none of the four, and the
  // lessons that begin.
  const struct {
    CBDefine::LOGIN_STEP step;
    const char* view;
    std::vector<int> lessons;
  } c_cases[] = {{Login, "", {}},
                 {InputNick, "Name", {}},
                 {SelectNation, "Nations", {}},
                 {Battle, "", {3}},
                 {SelectCard, "", {4}}};
  for (const auto& [step, view, begun] : c_cases) {
    SCOPED_TRACE(static_cast<int>(step));
    // All rows share the same notes, so those of the row before have to go.
    lessons.begun.clear();
    Open(step);
    for (const std::string each : {"Name", "Nations", "Cards", "Licence"}) EXPECT_EQ(player.Sees(each), each == view);
    EXPECT_EQ(lessons.begun, begun);
    if (step > InputNick) EXPECT_EQ(UserData_Account::Nick(), "Marigold");
    // The sky belongs to nation 3 only once a nation has been chosen. Up to SelectNation it must
    // be another picture.
    EXPECT_EQ(player.Get<RawImage>("Views/Sky").GetTexture()->Name().find("country_BG_03") != std::string::npos,
              step > SelectNation);
  }
  EXPECT_EQ(UserData_Account::userCountryByte(), 3);
}
