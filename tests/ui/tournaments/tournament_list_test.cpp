#include "data/SignalColors.h"
#include "ui/tournaments/TournamentPlayer.h"
#include "ui/tournaments/UITournamentInfo.h"
#include "ui/tournaments/UITournamentList.h"
#include "ui/tournaments/UITournamentListPageToggleGroup.h"
#include "ui/tournaments/WinMenuTournament.h"

namespace {
class TournamentList : public TournamentTest {
 protected:
  // What stands in the list now, from its first line on.
  std::string Shown() {
    player.Wait(0.3);
    std::string names;
    for (const UIScrollCell* cell : player.Get<UIScrollContent>("Cells").GetVisibleScrollCellsAll())
      if (cell->activeInHierarchy()) names += cell->Owner().FindInChildren<Text>()->GetText().substr(4) + " ";
    return names;
  }
  int Count() { return player.Get<UIScrollContent>("Cells").dataCount(); }
  std::string Pages() {
    std::string pages = player.Sees("Pages/Left") ? "< " : "";
    for (int i = 1; i <= 5; ++i)
      if (const std::string name = Format("Page{0}", i); player.Sees(name))
        pages += player.Sees(name + "/Here") ? "[" + player.Read(name + "/NumberHere") + "] " : player.Read(name) + " ";
    return pages + (player.Sees("Pages/Right") ? ">" : "");
  }
};
}  // namespace

TEST_F(TournamentList, HasPagesOfTwenty) {
  std::vector<TTournamnet_Base> cups;
  for (int i = 1; i <= 41; ++i) cups.push_back(Cup(ETOURNAMNET_STATE_JOIN, false, 100 + i));
  OpenMenu(cups);
  EXPECT_EQ(Count(), 20);
  EXPECT_EQ(Pages(), "[1] 2 3 ");
  EXPECT_EQ(player.Read("Info/Title"), "Cup 101 ") << "the first one is chosen";
  Press("Page3");
  EXPECT_EQ(Count(), 1);
  EXPECT_EQ(Shown(), "141 ");
  EXPECT_EQ(Pages(), "1 2 [3] ");
  EXPECT_EQ(player.Read("Info/Title"), "Cup 101 ") << "he still looks at it";

  Offer({});
  Press("ByPlayers");
  EXPECT_EQ(Count(), 0);
  EXPECT_EQ(Pages(), "[1] ");
  EXPECT_EQ(player.Read("List/Nothing"), MasterTable_TextBase::GetText("TOURNA00235"));
  EXPECT_EQ(player.Get<Text>("Info/Title").GetText(), "");
}

TEST_F(TournamentList, ShowsButtonsForThePagesAroundTheOneThatIsSeen) {
  OpenMenu({});
  auto& pages = player.Get<UITournamentListPageToggleGroup>("Pages");
  const struct {
    int count, page;
    const char* shown;
  } c_cases[] = {{0, 0, "[1] "},           {3, 9, "1 2 [3] "},          {5, 5, "1 2 3 4 [5] "},
                 {12, 4, "1 2 3 [4] 5 >"}, {12, 6, "< [6] 7 8 9 10 >"}, {12, 11, "< 8 9 10 [11] 12 "}};
  for (auto [count, page, shown] : c_cases) {
    pages.SetToggles(count, page);
    player.Step(2);
    EXPECT_EQ(Pages(), shown) << count << " pages";
  }
  Press("Pages/Left");
  EXPECT_EQ(Pages(), "< 6 7 8 9 10 >") << "the page stays, and is further on";
  Press("Pages/Left");
  EXPECT_EQ(Pages(), "1 2 3 4 5 >");
  Press("Pages/Right");
  Press("Pages/Right");
  EXPECT_EQ(Pages(), "< 8 9 10 [11] 12 ");
}

TEST_F(TournamentList, FindsWhatThePlayerIsLookingFor) {
  auto high = Cup(ETOURNAMNET_STATE_JOIN, false, 6);
  high.byBattle_Level_Min = 20;
  high.byBattle_Level_Max = 30;
  OpenMenu({Cup(ETOURNAMNET_STATE_BEFORE_START, false, 1), Cup(ETOURNAMNET_STATE_JOIN, false, 2),
            Cup(ETOURNAMNET_STATE_JOIN, true, 3), Cup(ETOURNAMNET_STATE_BATTLE, false, 4),
            Cup(ETOURNAMNET_STATE_RESULT_MAINTAIN, true, 5), high});
  EXPECT_EQ(Shown(), "5 3 2 6 4 1 ") << "first those that want something of him";
  const struct {
    std::vector<const char*> press;
    const char* shown;
  } c_cases[] = {{{"Accepting"}, "5 4 "},
                 {{"Playing"}, "5 "},
                 {{"ResetFilter"}, "5 3 2 6 4 1 "},
                 {{"Mine"}, "5 3 "},
                 {{"Open"}, "5 3 2 "},
                 {{"Mine"}, "2 "},
                 {{"ResetFilter", "ByLevel"}, "6 "},
                 {{"ResetFilter"}, "5 3 2 6 4 1 "}};
  for (const auto& [press, shown] : c_cases) {
    Press("OpenFilter");
    for (const char* what : press) Press(what);
    Press("ShowFiltered");
    EXPECT_EQ(Shown(), shown) << press.back();
  }
  Press("OpenFilter");
  Press("ByName");
  player.Type("NameText", "p 4");
  player.Key(eKey::Submit);
  player.Key(eKey::Back);
  player.Wait(0.5);
  EXPECT_FALSE(player.Sees("Filter"));
  EXPECT_EQ(Shown(), "4 ");
  Press("ByPlayers");
  Press("Official");
  EXPECT_EQ(Shown(), "5 3 2 6 4 1 ") << "another tab begins afresh";
}

// Cups of one name follow each other.
TEST_F(TournamentList, SaysInEachRowHowFarATournamentHasCome) {
  const std::pair<ETOURNAMENT_STATE, const char*> c_cases[] = {{ETOURNAMNET_STATE_JOIN, "Open"},
                                                               {ETOURNAMENT_STATE_READY, "Under way"},
                                                               {ETOURNAMNET_STATE_BATTLE, "Under way"},
                                                               {ETOURNAMNET_STATE_RESULT_MAINTAIN, "Decided"}};
  OpenMenu({});
  for (const auto& [state, word] : c_cases)
    for (const bool isJoined : {true, false}) {
      Offer({Cup(state, isJoined)});
      player.Get<WinMenuTournament>("Tournaments").OnClick_TournamnetOfficialTab(true);
      Rest();
      EXPECT_EQ(player.Read("Tournament/State"), word);
      EXPECT_EQ(player.Sees("Tournament/Joined") || player.Sees("Tournament/Wanted"), isJoined) << word;
    }
}

TEST_F(TournamentList, AsksWhatComesNextWhenAnyOfThemGoesOn) {
  auto soon = Cup(ETOURNAMNET_STATE_JOIN, false, 2);
  soon.lRemainTime = 5;
  OpenMenu({Cup(ETOURNAMNET_STATE_JOIN, true, 1), soon});
  EXPECT_EQ(player.Read("Info/Title"), "Cup 1 ");
  player.server.Asked();
  soon.byTournamnetState = ETOURNAMENT_STATE_READY;
  soon.lRemainTime = 600;
  Offer({Cup(ETOURNAMNET_STATE_JOIN, true, 1), soon});
  player.Wait(12);
  EXPECT_EQ(player.server.Asked(), "Tournament_List") << "once";
  EXPECT_TRUE(player.SeesText("Under way"));
  WindowManager::CloseAllWindows();
  player.Wait(700);
  EXPECT_EQ(player.server.Asked(), "");
}

// Nobody waits for it: he can go on, also while the server is far away.
TEST_F(TournamentList, AsksNowAndThenWithoutBeingInTheWay) {
  OpenMenu({Cup(ETOURNAMNET_STATE_JOIN)});
  player.server.silentAbout = "Tournament_List";
  player.server.Asked();
  for (int i = 0; i < 2; ++i) {
    player.Wait(30.5);
    EXPECT_EQ(player.server.Asked(), "Tournament_List") << "also when an answer has got lost";
    EXPECT_FALSE(player.Sees("Overlay/Wait") || player.Sees("Message"));
  }
}

// ---- The one that he looks at.

TEST_F(TournamentList, SaysOnOneButtonWhatHeCanDo) {
  using enum ETOURNAMENT_STATE;
  struct Case {
    ETOURNAMENT_STATE state;
    bool isJoined, isEnabled;
    const char* text;
    ETOURNAMENT_READY_STATE ready = ETOURNAMENT_DO_NOT_READY;
    uint8_t round = 1;
    int players = 8;
    bool isFixed = false;
  };
  const Case c_cases[] = {{ETOURNAMNET_STATE_BEFORE_START, false, false, "TOURNA00011"},
                          {ETOURNAMNET_STATE_JOIN, false, true, "UI00256"},
                          {ETOURNAMNET_STATE_JOIN, true, false, "UI00263"},
                          {ETOURNAMNET_STATE_JOIN, false, false, "TOURNA00065", ETOURNAMENT_DO_NOT_READY, 1, 16},
                          {ETOURNAMENT_STATE_READY, false, true, "UI00439"},
                          {ETOURNAMNET_STATE_BATTLE, false, false, "UI00439"},
                          {ETOURNAMENT_STATE_READY, true, true, "{0} {1}"},
                          {ETOURNAMENT_STATE_READY, true, true, "UI00395", ETOURNAMENT_DO_NOT_READY, 2},
                          {ETOURNAMENT_STATE_READY, true, true, "TOURNAMENT_IS_READY", ETOURNAMNET_READY},
                          {ETOURNAMENT_STATE_READY, true, false, "TOURNAMENT_IS_READY", ETOURNAMNET_READY, 1, 8, true},
                          {ETOURNAMENT_STATE_READY, true, true, "TOURNAMENT_IS_READY", ETOURNAMNET_READY, 2, 8, true},
                          {ETOURNAMENT_STATE_READY, true, true, "UI00395", ETOURNAMNET_LOSE},
                          {ETOURNAMNET_STATE_MATCHING, true, false, "TOURNA00057"},
                          {ETOURNAMNET_STATE_BATTLE, true, false, "TOURNA00056"},
                          {ETOURNAMNET_STATE_RESULT_MAINTAIN, true, true, "UI00395"}};
  OpenMenu({});
  for (const Case& each : c_cases) {
    auto cup = Cup(each.state, each.isJoined);
    cup.byReadyState = static_cast<uint8_t>(each.ready);
    cup.byCurRound = each.round;
    cup.iCurJoinUserCount = each.players;
    cup.byGetReady = each.isFixed;
    UserData_Tournament::Recv_Rpy_Tournament_List({.lst_tournament = {cup}});
    UserData_Tournament::SetCurrTournamentInfo(UserData_Tournament::GetTournamentInfoByUID(c_cup));
    player.Get<UITournamentInfo>("Info").Refresh();
    EXPECT_EQ(player.Read("EntryText"), MasterTable_TextBase::GetText(each.text, {"UI00312", "UI00256"}));
    EXPECT_EQ(player.Get<Button>("Info/Entry").IsInteractable(), each.isEnabled) << each.text;
    if (each.text == std::string("UI00263"))
      EXPECT_EQ(player.Get<Text>("EntryText").GetColor(), SignalColors::c_yellow) << "nothing is closed to him";
  }
}

// Wherever he is: among his decks he doesn't see how much time is left.
TEST_F(TournamentList, TellsWhenOthersWaitNoLonger) {
  auto cup = Cup(ETOURNAMENT_STATE_READY);
  OpenMenu({cup});
  for (const int left : {597, 120}) {
    cup.lRemainTime = left;
    Offer({cup});
    NetManager_GS::Send_Req_Tournament_List();
    player.Step(5);
    EXPECT_EQ(player.Sees("Toast"), left == 120);
  }
}

TEST_F(TournamentList, AsksForThePasswordAsItWasKept) {
  auto cup = Cup(ETOURNAMNET_STATE_JOIN, false);
  cup.byTournamentType = ETOURNAMENT_TYPE_USER_SECRET;
  cup.strMainTitle = "UI00256 <b>x</b> {0}";
  OpenMenu({cup});
  Press("ByPlayers");
  EXPECT_EQ(player.Get<Text>("Info/Title").GetText(), "UI00256 <b>x</b> {0} ");
  Press("Info/Entry");
  player.Type("PasswordText", " old  gull ");
  Press("PasswordOk");
  EXPECT_NE(player.Read("Message/Text").find("UI00256 <b>x</b> {0}"), std::string::npos) << "as it was typed";
  EXPECT_FALSE(Sent<Req_Tournament_Join>());
  Press("Message/Second");
  EXPECT_FALSE(Sent<Req_Tournament_Join>()) << "he has thought better of it";

  player.server.replies.Put(Rpy_Tournament_Join{.byRet = 1, .lTournamentUID = c_cup});
  Press("Info/Entry");
  player.Key(eKey::Submit);
  Rest();
  cup.byUserJoin = 1;
  cup.iCurJoinUserCount = 10;
  Offer({cup});
  Press("Message/First");
  ASSERT_TRUE(Sent<Req_Tournament_Join>());
  EXPECT_EQ(Sent<Req_Tournament_Join>()->strPassword.Get(), "") << "the field is empty each time";
  EXPECT_EQ(player.Read("EntryText"), MasterTable_TextBase::GetText("UI00263"));
  EXPECT_EQ(player.Read("Info/Players"), "Players : 10") << "somebody else has joined, too";
}

TEST_F(TournamentList, SpeaksHisLanguageAlsoForTheGamesOwnPlayers) {
  auto cup = Cup(ETOURNAMNET_STATE_JOIN, false);
  cup.byTournamentType = ETOURNAMENT_TYPE_USER;
  cup.strMainTitle = "CUP_4";
  OpenMenu({cup});
  Press("ByPlayers");
  EXPECT_EQ(player.Get<Text>("Info/Title").GetText(), MasterTable_TextBase::GetText("CUP_4") + " ");
  EXPECT_EQ(player.Read("Tournament/Name"), MasterTable_TextBase::GetText("CUP_4"));
  EXPECT_NE(MasterTable_TextBase::GetText("CUP_4"), "CUP_4");
}

TEST_F(TournamentList, ShowsHimWhatHeHasJustSetUp) {
  const auto ofPlayer = [](int64_t uid, int64_t maker) {
    auto cup = Cup(ETOURNAMNET_STATE_JOIN, false, uid);
    cup.byTournamentType = ETOURNAMENT_TYPE_USER;
    cup.lCreateUserNo = maker;
    return cup;
  };
  UserData_Tournament::Recv_Rpy_Tournament_List({.lst_tournament = {ofPlayer(1, 5), ofPlayer(3, c_me)}});
  EXPECT_FALSE(UserData_Tournament::CurTournamentInfo()) << "that was another day";
  OpenMenu({ofPlayer(1, 5)});
  Press("ByPlayers");
  EXPECT_EQ(player.Read("Info/Title"), "Cup 1 ");
  player.server.replies.Put(Rpy_Tournament_Create{.byRet = 1});
  Offer({ofPlayer(1, 5), ofPlayer(2, c_me)});
  NetManager_GS::Send_Req_Tournament_Create({});
  Rest();
  EXPECT_EQ(player.Read("Info/Title"), "Cup 2 ");
  UserData_Tournament::SetCurrTournamentInfo(UserData_Tournament::GetTournamentInfoByUID(1));
  player.Wait(3);
  EXPECT_EQ(player.Read("Info/Title"), "Cup 1 ") << "then he looks at whatever he likes";
}

TEST_F(TournamentList, ForgetsWhatOthersCallOff) {
  auto first = Cup(ETOURNAMNET_STATE_JOIN, false, 1), second = Cup(ETOURNAMNET_STATE_JOIN, false, 2);
  first.byTournamentType = second.byTournamentType = ETOURNAMENT_TYPE_USER_SECRET;
  OpenMenu({first, second});
  Press("ByPlayers");
  Press("Info/Entry");
  player.Type("PasswordText", "gull");
  Offer({first});
  player.Wait(31);
  EXPECT_EQ(Shown(), "1 ");
  EXPECT_EQ(player.Read("PasswordText"), "gull") << "he goes on with what he was doing";
  Offer({second});
  player.Wait(31);
  EXPECT_EQ(player.Read("Info/Title"), "Cup 2 ") << "nobody can join the other one";
  EXPECT_FALSE(player.Sees("PasswordText"));
}

TEST_F(TournamentList, LetsHimCallOffHisOwn) {
  auto own = Cup(ETOURNAMNET_STATE_JOIN, true, 9);
  own.byTournamentType = ETOURNAMENT_TYPE_USER;
  own.lCreateUserNo = c_me;
  OpenMenu({own});
  EXPECT_FALSE(player.Sees("Create")) << "only among those of players";
  Press("ByPlayers");
  EXPECT_FALSE(player.CanPress("Create"));
  Press("Cancel");
  Press("Message/Second");
  EXPECT_FALSE(Sent<Req_Tournament_Cancel>());
  EXPECT_EQ(player.Read("Info/Title"), "Cup 9 ") << "he still looks at it";
  Press("Cancel");
  Press("Message/First");
  EXPECT_EQ(Sent<Req_Tournament_Cancel>()->lTournamentUID, 9);
}

// The short info tells neither round nor readiness: the panel would say that he is ready, and he would lose.
TEST_F(TournamentList, HearsOfTheNextRoundInTime) {
  auto cup = Cup(ETOURNAMENT_STATE_READY);
  cup.lRemainTime = 5;
  cup.byReadyState = ETOURNAMNET_READY;
  OpenMenu({cup});
  EXPECT_EQ(player.Read("EntryText"), MasterTable_TextBase::GetText("TOURNAMENT_IS_READY"));
  cup.byCurRound = 2;
  cup.byReadyState = ETOURNAMENT_DO_NOT_READY;
  cup.lRemainTime = 600;
  Offer({cup});
  player.server.replies.Put(Rpy_Tournament_Simple_Info{
      .byRet = 1, .lTournamentUID = c_cup, .byTournamentState = ETOURNAMENT_STATE_READY, .lRemainTime = 600});
  player.server.Asked();
  EXPECT_EQ(UserData_Tournament::GetRemainTimeString(), "6s");
  player.server.header.lServerTime += 8;
  player.Wait(9);
  EXPECT_EQ(player.server.Asked(), "Tournament_Simple_Info, Tournament_List");
  EXPECT_EQ(player.Read("EntryText"), MasterTable_TextBase::GetText("UI00395"));
}

TEST_F(TournamentList, OffersToWatchTheLastBattleOnce) {
  OpenMenu({Cup(ETOURNAMENT_STATE_READY)});
  player.server.replies.Put(Rpy_Tournament_Info{.byRet = 1,
                                                .byTournamentState = ETOURNAMENT_STATE_READY,
                                                .iStateRemainTime = 600,
                                                .iCurTournamentStep = 4,
                                                .iMaxTournamentStep = 8,
                                                .iMyTournamentLastStep = 4,
                                                .lRecentBattleUID = 5'000'000'801,
                                                .byWinLoseEffectShow = 1});
  player.server.replies.Put(Rpy_Tournament_Battle_Replay{});  // refused
  Press("Info/Entry");
  Press("Message/First");
  ASSERT_TRUE(Sent<Req_Tournament_Battle_Replay>());
  EXPECT_EQ(Sent<Req_Tournament_Battle_Replay>()->lBattleUID, 5'000'000'801);
  if (player.Sees("Message")) Press("Message/First");
  EXPECT_FALSE(player.Sees("TournamentTable"));
  Press("Info/Entry");
  EXPECT_FALSE(player.Sees("Message"));
  EXPECT_TRUE(player.Sees("TournamentTable"));
}

TEST_F(TournamentList, WhoHasLostWithoutABattleHasNothingToWatch) {
  OpenMenu({Cup(ETOURNAMENT_STATE_READY)});
  player.server.replies.Put(Rpy_Tournament_Info{.byRet = 1,
                                                .byReady = ETOURNAMNET_LOSE,
                                                .byTournamentState = ETOURNAMENT_STATE_READY,
                                                .iStateRemainTime = 600,
                                                .iCurTournamentStep = 4,
                                                .iMaxTournamentStep = 8,
                                                .iMyTournamentLastStep = 8,
                                                .byWinLoseEffectShow = 1});
  Press("Info/Entry");
  EXPECT_FALSE(player.Sees("Message"));
  EXPECT_TRUE(player.Sees("TournamentTable"));
}
