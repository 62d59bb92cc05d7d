#include "net/records/Tournament.h"

#include <gtest/gtest.h>

#include "client/EachNoon.h"
#include "client/KnownPlayer.h"
#include "data/TournamentDefine.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/WindowManager.h"
#include "model/tournaments/UserData_Tournament.h"
#include "server/Answers.h"
#include "ui/decks/info/WinDeckInfo.h"

namespace {
// A cup for four that the player has set up himself, and that begins now. The others are the weakest there are.
void BeginCup(Member& member) {
  member.db.Do("INSERT INTO deck(player, idx) VALUES(?, 1)", member.no);
  member.db.Do("UPDATE player SET deck = 1 WHERE no = ?", member.no);
  int cell = 0;
  for (const int pid : {407, 105, 202, 403, 206, 103, 501})
    member.db.Do("INSERT INTO deck_cell(player, deck, cell, card) VALUES(?, 1, ?, ?)", member.no, cell++,
                 static_cast<int64_t>(member.GiveCard(pid, 1'000'000).lReward_UID));
  member.Give(TournamentDefine::RING_PID, TournamentDefine::PRICE);
  Rpy_Tournament_Create created;
  Answer(member,
         {.tTournament = {.strMainTitle = "Small fry",
                          .strText = "For four of us",
                          .byBattle_Level_Min = TournamentDefine::LEVEL_MIN,
                          .byBattle_Level_Max = TournamentDefine::LEVEL_MAX,
                          .iImPossible_DeckCost = 30,
                          .iMaxJoinUserCount = 4},
          .iBattle_IntervalMin = 120,
          .iParticipationMin = 60},
         created);
  Rpy_Tournament_Join joined;
  Answer(member, {.lTournamentUID = member.db.Get<int64_t>("SELECT uid FROM tournament")}, joined);
  member.db.Do("UPDATE tournament_player SET strength = 1");
  member.db.Do("UPDATE tournament SET until = ?", member.now);
}
}  // namespace

TEST(OwnCup, IsWonByWhoIsReadyForGood) {
  EachNoon clock;
  KnownPlayer ann(BeginCup);
  GamePlayer& game = ann.Game();
  NamedWindows::Open("WinMenuTournament");
  ann.Press("ByPlayers");
  EXPECT_EQ(game.Read("Info/Title"), "Small fry ");
  for (const char* what : {"Info/Entry", "TournamentTable/Ready", "ForGood", "Message/First", "TournamentDeck/Go"})
    ann.Press(what);
  EXPECT_EQ(game.Read("Message/Text"), MasterTable_TextBase::GetText("TOURNA00237"));
  ann.Press("Message/First");

  // Both battles are fought while he looks on. Nobody asks him anything until he has won.
  ann.Press("Info/Entry");
  EXPECT_EQ(game.Read("Info/State"), MasterTable_TextBase::GetText("TOURNA00066"));
  ann.Press("Message/Second");
  for (int tenths = 0; tenths < 100 && !game.Sees("TournamentResult"); ++tenths) game.Wait(0.1);
  EXPECT_TRUE(game.Sees("TournamentResult/First"));
}

TEST(OwnCup, CallsThePlayerBackFromHisDecks) {
  EachNoon clock;
  KnownPlayer ann(BeginCup);
  NamedWindows::Open("WinMenuTournament");
  for (const char* what :
       {"ByPlayers", "Info/Entry", "TournamentTable/Ready", "ForGood", "Message/First", "DeckMenu/Manage"})
    ann.Press(what);
  WinDeckInfo::Open(0);
  NamedWindows::Open("WinBuyDeck");
  UserData_Tournament::SetTimeValue(TimeUtil::DateTimeToUnixTimestamp() + 1);  // the round is over
  ann.Press("Message/First");
  EXPECT_EQ(WindowManager::GetTopWindow()->Class().name, "WinMenuTournament");
}
