#include "framework/pictures/ImageEx.h"
#include "ui/tournaments/TournamentMatchTableEfxManager.h"
#include "ui/tournaments/TournamentPlayer.h"
#include "ui/tournaments/UITournamentMatchGroup.h"
#include "ui/tournaments/WinTournamentMatchTable.h"
#include "ui/tournaments/WinTournamentReward.h"

namespace {
class MatchTable : public TournamentTest {
 protected:
  using Matches = std::vector<TTournament_Match>;

  static Rpy_Tournament_Info Info(ETOURNAMENT_STATE state, int step, Matches matches) {
    return {.byRet = 1,
            .byTournamentState = static_cast<uint8_t>(state),
            .iStateRemainTime = 600,
            .iTournamentJoinUserCnt = 8,
            .iCurTournamentStep = step,
            .iMaxTournamentStep = 64,
            .iMyTournamentLastStep = step,
            .lst_tournament_match = std::move(matches)};
  }
  void Open(const Rpy_Tournament_Info& info, bool isJoined = true) {
    OpenMenu({Cup(static_cast<ETOURNAMENT_STATE>(info.byTournamentState), isJoined)});
    player.server.replies.Put(info);
    Press("Info/Entry");
    ASSERT_TRUE(player.Sees("TournamentTable"));
  }

  // Match by match, as far as they are seen: both names, with * for the winner and x for who is out; a dash where there
  // is none.
  std::string Bracket() {
    std::string bracket;
    const auto matches = player.Find("Rounds").FindAllInChildren<UITournamentMatchGroup>();
    for (size_t i = 0; i < matches.size(); ++i) matches[i]->Owner().SetName(Format("M{0}", i));
    for (const auto* match : matches) {
      const std::string name = match->Owner().Name();
      for (const char* side : {"/One", "/Two"}) {
        bracket += player.Read(name + side + "/Name");
        if (player.Sees(name + side + "/Won")) bracket += "*";
        if (player.Sees(name + side + "/Out")) bracket += "x";
        bracket += side[1] == 'O' ? ":" : " ";
      }
    }
    std::string plain;
    for (size_t i = 0; i < bracket.size(); ++i)
      if (bracket.compare(i, 7, "Player ") == 0)
        i += 6;
      else
        plain += bracket[i];
    return plain;
  }
  const std::string nobody =
      MasterTable_TextBase::GetText("TOURNA00067") + ":" + MasterTable_TextBase::GetText("TOURNA00067") + " ";
};
}  // namespace

TEST_F(MatchTable, ShowsThreeRoundsAtOnce) {
  Open(Info(ETOURNAMENT_STATE_READY, 64,
            {Match(64, 1, 1, 2, 1), Match(64, 2, 3, 4, 2), Match(64, 3, 5, 6), Match(64, 4, 7, 8), Match(64, 5, 9, 10),
             Match(32, 1, 1, 4)}));
  EXPECT_EQ(Bracket(), "1*:2x 3x:4* 5:6 7:8 1:4 ???:??? ???:??? ");
  EXPECT_EQ(player.Read("Headline"), " Round 1");
  EXPECT_FALSE(player.Sees("Cup"));
  SceneObject& table = player.Find("TournamentTable");
  const auto goldenLines = [&] { return table.FindAllInChildren<UITournamentParticleEffect>().size(); };
  EXPECT_EQ(goldenLines(), 2u);
  table.SetActive(false);  // below a window as large as the screen
  table.SetActive(true);
  EXPECT_EQ(goldenLines(), 2u);

  const struct {
    Matches matches;
    std::string bracket, headline;
  } c_cases[] = {{{Match(64, 1, 1, 2, 1), Match(32, 1, 1, 4, 2), Match(16, 1, 4, 8, 1)},
                  "1*:2x " + nobody + nobody + nobody + "1x:4* " + nobody + "4*:8x ",
                  "Rounds 1 to 3 are decided"},
                 {{Match(8, 1, 1, 2), Match(8, 2, 3, 4), Match(8, 3, 5, 6), Match(8, 4, 7, 8)},
                  "1:2 3:4 5:6 7:8 ???:??? ???:??? ???:??? ",
                  "The way to the final"},
                 {{Match(4, 1, 1, 4), Match(4, 2, 5, 8)}, "1:4 5:8 ???:??? ", "The way to the final"},
                 {{Match(4, 1, 1, 4), Match(4, 2, 5, 8), Match(2, 1, 1, 5)}, "1:4 5:8 1:5 ", "The way to the final"},
                 {{Match(2, 1, 1, 5)}, "1:5 ", "The way to the final"},
                 {{}, "???:??? ???:??? ???:??? ???:??? ???:??? ???:??? ???:??? ", "The way to the final"}};
  for (const auto& [matches, bracket, headline] : c_cases) {
    player.server.replies.Put(Info(ETOURNAMENT_STATE_READY, 64, matches));
    UserData_Tournament::Send_Req_Tournament_Info(c_cup, 0, 0);  // closes what is open, and opens it anew
    Rest();
    EXPECT_EQ(Bracket(), bracket);
    EXPECT_EQ(player.Read("Headline"), headline);
  }
}

TEST_F(MatchTable, TellsThePlayerWhatToDoAndHowHeFared) {
  struct Case {
    ETOURNAMENT_STATE state;
    ETOURNAMENT_READY_STATE ready;
    bool isJoined;
    const char *button, *mark;
  };
  const Case c_cases[] = {{ETOURNAMENT_STATE_READY, ETOURNAMENT_DO_NOT_READY, true, "Choose", ""},
                          {ETOURNAMENT_STATE_READY, ETOURNAMNET_READY, true, "Chosen", ""},
                          {ETOURNAMENT_STATE_READY, ETOURNAMNET_LOSE, true, "", "Logo_Tournament_Defeat"},
                          {ETOURNAMNET_STATE_RESULT_MAINTAIN, ETOURNAMNET_READY, true, "", "Logo_Tournament_Victory"},
                          {ETOURNAMENT_STATE_READY, ETOURNAMENT_DO_NOT_READY, false, "", ""},
                          {ETOURNAMNET_STATE_RESULT_MAINTAIN, ETOURNAMENT_DO_NOT_READY, false, "", ""}};
  for (const Case& each : c_cases) {
    SCOPED_TRACE(Format("state {0}, ready {1}, joined {2}", int{each.state}, int{each.ready}, each.isJoined));
    auto info = Info(each.state, 4, {Match(4, 1, 1, 4), Match(4, 2, 5, 8)});
    info.byReady = static_cast<uint8_t>(each.ready);
    Open(info, each.isJoined);
    EXPECT_EQ(player.Sees("Ready"), each.isJoined);
    EXPECT_EQ(player.Sees("Ready/Choose"), std::string(each.button) == "Choose");
    EXPECT_EQ(player.Sees("Ready/Chosen"), std::string(each.button) == "Chosen");
    EXPECT_EQ(player.Sees("Ready") && player.CanPress("Ready"), *each.button != '\0');
    const auto& mark = player.Get<ImageEx>("Result");
    EXPECT_EQ(mark.IsEnabled() ? mark.GetSprite()->Name() : "", each.mark);
    EXPECT_EQ(player.Read("TournamentTable/State"),
              UserData_Tournament::CurTournamentInfo()->State == ETOURNAMENT_STATE_READY
                  ? "Decks are made ready\n10m 3s"
                  : "All is decided\n10m 3s");
    WindowManager::CloseAllWindows();
    player.Wait(0.5);
  }
}

TEST_F(MatchTable, ClosesAtOnceWhenThereIsNothingToSee) {
  OpenMenu({Cup(ETOURNAMNET_STATE_BATTLE)});
  NamedWindows::Open("WinTournamentMatchTable");
  player.Wait(0.5);
  EXPECT_FALSE(player.Sees("TournamentTable"));
}

// Only those who take part hear when everybody is ready sooner.
TEST_F(MatchTable, GoesOnForWhoeverOnlyWatches) {
  Open(Info(ETOURNAMENT_STATE_READY, 64, {Match(64, 1, 1, 2)}), false);
  const auto look = [&] {
    player.server.header.lServerTime += 31;
    player.Wait(31);
  };
  look();
  EXPECT_FALSE(player.Sees("Message")) << "the others still build their decks";
  NamedWindows::Open("WinTournamentResultPopup");
  auto next = Cup(ETOURNAMENT_STATE_READY, false);
  next.byCurRound = 2;
  Offer({next});
  look();
  EXPECT_EQ(player.Read("Message/Text"), MasterTable_TextBase::GetText("TOURNA00229"));
  Press("Message/First");
  player.Wait(1);
  EXPECT_FALSE(player.Sees("TournamentTable")) << "whatever has lain above it";
}

TEST_F(MatchTable, AnnouncesTheEndOfThePlayersWay) {
  auto info = Info(ETOURNAMENT_STATE_READY, 4, {Match(8, 1, 1, 2, 2), Match(4, 1, 2, 4)});
  info.byReady = ETOURNAMNET_LOSE;
  info.iMyTournamentLastStep = 8;
  info.byWinLoseEffectShow = 1;
  info.lRecentBattleUID = 801;
  OpenMenu({Cup(ETOURNAMENT_STATE_READY)});
  player.server.replies.Put(info);
  Press("Info/Entry");
  Press("Message/Second");
  player.Wait(4);
  EXPECT_EQ(player.Read("TournamentResult/Step"), "Last 8");
  EXPECT_FALSE(player.Sees("First") || player.Sees("Second"));
  Press("TournamentResult/Done");
  EXPECT_EQ(player.Read("HowFar"), "Your best: Last 8");
  player.Get<WinTournamentMatchTable>("TournamentTable").Refresh();
  player.Wait(4);
  EXPECT_FALSE(player.Sees("TournamentResult")) << "only once";
}

TEST_F(MatchTable, DecidesWhichPrizeIsHis) {
  const auto prizeAfter = [&](ETOURNAMENT_READY_STATE ready, int step) {
    auto info = Info(ETOURNAMENT_STATE_READY, 4, {Match(4, 1, 1, 2)});
    info.byReady = static_cast<uint8_t>(ready);
    info.iMyTournamentLastStep = step;
    Open(info);
    auto later = Cup(ETOURNAMNET_STATE_RESULT_MAINTAIN);
    later.byReadyState = ETOURNAMNET_LOSE;  // he hasn't looked since, and may have come further
    UserData_Tournament::Recv_Rpy_Tournament_List({.lst_tournament = {later}});
    NamedWindows::Open("WinTournamentReward",
                       std::make_shared<WinTournamentRewardOpenParam>(
                           ETOURNAMENT_TYPE_GM, WinTournamentRewardOpenParam::Rewards{{1, {}}, {4, {}}}));
    player.Wait(0.5);
    const std::string prize = player.Sees("MyPlace") ? player.Read("MyPlace") : "";
    WindowManager::CloseAllWindows();
    return prize;
  };
  EXPECT_EQ(prizeAfter(ETOURNAMNET_READY, 4), "");
  EXPECT_EQ(prizeAfter(ETOURNAMNET_LOSE, 4), "For the last 4");
  EXPECT_EQ(prizeAfter(ETOURNAMNET_LOSE, 8), "");
  EXPECT_EQ(prizeAfter(ETOURNAMNET_READY, 1), "For the winner");
}

TEST_F(MatchTable, LeadsToAnyPlaceAndBack) {
  Open(Info(ETOURNAMENT_STATE_READY, 32, {Match(64, 1, 1, 2, 1), Match(32, 1, 1, 4), Match(32, 2, 5, 8)}));
  EXPECT_FALSE(player.Sees("Moves/Back"));
  EXPECT_EQ(player.Read("Step/Caption"), "D");
  EXPECT_EQ(player.Read("Find/Entry"), "1");

  player.Type("Find/Entry", "0");
  player.Key(eKey::Submit);
  EXPECT_EQ(player.Read("Find/Entry"), "1");
  player.Type("Find/Entry", "8");
  player.Key(eKey::Submit);
  Press("Search");
  ASSERT_TRUE(player.Sees("Message")) << "it is on the screen already";
  Press("Message/First");
  EXPECT_FALSE(Sent<Req_Tournament_Find_Entry>());

  player.server.replies.Put(Rpy_Tournament_Find_Entry{
      .byRet = 1, .lTournamentUID = c_cup, .lst_tournament_match = {Match(32, 5, 17, 20), Match(32, 6, 21, 24)}});
  player.Type("Find/Entry", "21");
  player.Key(eKey::Submit);
  Press("Search");
  ASSERT_TRUE(Sent<Req_Tournament_Find_Entry>());
  EXPECT_EQ(Sent<Req_Tournament_Find_Entry>()->iEntryOrder, 21);
  EXPECT_EQ(Sent<Req_Tournament_Find_Entry>()->iTournamentStep, 32);
  EXPECT_TRUE(Bracket().starts_with("17:20 21:24 "));
  Press("Moves/Back");
  EXPECT_TRUE(Bracket().starts_with("1*:2x "));
}

// ---- What somebody has fought.

TEST_F(MatchTable, ShowsOneRecordAfterAnother) {
  Open(Info(ETOURNAMENT_STATE_READY, 4, {Match(8, 1, 1, 2, 1), Match(4, 1, 1, 4)}));
  const auto put = [&](int64_t who, const char* name, const char* opponent) {
    player.server.replies.Put(Rpy_Tournament_Battle_Record{.byRet = 1,
                                                           .lTargetUserNo = who,
                                                           .iCurTournament_LastStep = 4,
                                                           .iBeforeTournament_LastStep = 6,
                                                           .strTargetUserName = name,
                                                           .byTargetCountry = 2,
                                                           .lst_battle_record = {{.iTournamentStep = 8,
                                                                                  .lBattle_UserNo = 31,
                                                                                  .strBattle_UserName = opponent,
                                                                                  .byWin = 1,
                                                                                  .iBattleOrder = 1}}});
  };
  put(c_me, "Wren", "Finch");
  Press("Mine");
  EXPECT_EQ(Sent<Req_Tournament_Battle_Record>()->lTargetUserNo, c_me);
  EXPECT_EQ(player.Read("TournamentRecord/Title"), "Wren");
  EXPECT_EQ(player.Read("TournamentRecord/Now"), "Semi-final");
  EXPECT_EQ(player.Read("TournamentRecord/Before"), "BEST\n6");
  EXPECT_EQ(player.Read("Battles/Round"), "BEST\n4");
  EXPECT_EQ(player.Read("Opponent/Who"), "Finch");

  put(31, "Finch", "Rook");
  Press("Opponent");
  EXPECT_EQ(Sent<Req_Tournament_Battle_Record>()->lTargetUserNo, 31);
  EXPECT_EQ(player.Read("TournamentRecord/Title"), "Finch");
  EXPECT_EQ(player.Read("Opponent/Who"), "Rook") << "the same place in the list, another battle";

  player.server.replies.Put(Rpy_Tournament_Battle_Record{.byRet = 1});
  Press("TournamentRecord/Done");
  Press("Mine");
  EXPECT_FALSE(player.Sees("TournamentRecord"));
  EXPECT_TRUE(player.IsTold("NETMSG_00199"));
}
