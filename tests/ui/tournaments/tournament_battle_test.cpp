#include "ui/tournaments/TournamentPlayer.h"
#include "ui/tournaments/WinTournamentDeck.h"

namespace {
class TournamentBattle : public TournamentTest {
 protected:
  TTournament_BattlePopup Side(int64_t userNo, int entry) {
    return {.lUserNo = userNo,
            .strUserName = userNo == c_me ? "Wren" : "Finch",
            .byCountry = 2,
            .iEntryOrder = entry,
            .iBattleLevel = userNo == c_me ? 0 : 9,
            .lst_deck = {108, 109}};
  }
  // Eight players in the second round.
  void Open(int round, const Rpy_Tournament_Battle_Popup& reply, TTournamnet_Base cup) {
    cup.byCurRound = 2;
    OpenMenu({cup});
    if (cup.byTournamentType == ETOURNAMENT_TYPE_USER) Press("ByPlayers");
    player.server.replies.Put(reply);
    UserData_Tournament::Send_Req_Tournament_Battle_Popup(c_cup, static_cast<uint8_t>(round), 1);
    Rest();
    ASSERT_TRUE(player.Sees("TournamentBattle"));
  }
  static TTournamnet_Base OfPlayers() {
    auto cup = Cup(ETOURNAMENT_STATE_READY);
    cup.byTournamentType = ETOURNAMENT_TYPE_USER;
    return cup;
  }
};
}  // namespace

TEST_F(TournamentBattle, SaysWhoMeetsWhom) {
  const struct {
    int round, entry1, entry2;
    uint8_t winner;
    const char* title;
  } c_cases[] = {{1, 3, 4, 1, " Round 1 B3 vs B4"},
                 {1, 3, 0, 0, " Round 1 (not fought) B3"},
                 {2, 0, 4, 0, "Semi-final A4"},
                 {3, 1, 5, 0, "Final (not fought)"}};
  for (const auto& [round, entry1, entry2, winner, title] : c_cases) {
    Open(round,
         {.byRet = 1,
          .lBattleUID = winner,
          .byWinTeamIndex = winner,
          .tPreAtk_BattlePopup = Side(31, entry1),
          .tAfterAtk_BattlePopup = Side(32, entry2)},
         Cup(ETOURNAMENT_STATE_READY));
    EXPECT_EQ(player.Read("TournamentBattle/Title"), title);
    EXPECT_EQ(player.Sees("TournamentBattle/Replay"), winner != 0);
    EXPECT_EQ(player.Read("First/LevelPlace/Level"), entry1 && round != 2 ? "9" : "???")
        << "nobody sees it before the battle";
    EXPECT_EQ(player.Sees("First/Nobody"), entry1 == 0);
    EXPECT_FALSE(player.Sees("DeckReady") || player.Sees("ForGood"));
    WindowManager::CloseAllWindows();
    player.Wait(0.5);
  }
}

TEST_F(TournamentBattle, BeginsWithADeckThatIsReady) {
  auto cup = Cup(ETOURNAMENT_STATE_READY);
  cup.byConsume_BattlePower_Battle = 2;
  Open(2, {.byRet = 1, .tPreAtk_BattlePopup = Side(31, 4), .tAfterAtk_BattlePopup = Side(c_me, 1)}, cup);
  EXPECT_TRUE(player.Sees("First/Cover"));
  EXPECT_FALSE(player.Sees("Second/Cover"));
  EXPECT_EQ(player.Read("Second/LevelPlace/Level"), "1") << "his own, though the server hasn't told";
  EXPECT_EQ(player.Read("Second/Row_2/Place_0/Card/Level"), "") << "nobody has told it";
  EXPECT_EQ(player.Read("DeckReady"), "Choose a deck");
  EXPECT_FALSE(player.Sees("ForGood")) << "only in tournaments of players";
  Press("DeckReady");
  Press("Message/First");
  ASSERT_TRUE(player.Sees("TournamentDeck"));
  EXPECT_EQ(player.Read("TournamentDeck/Number"), "No. 1");
  EXPECT_EQ(player.Read("Power"), "-2");
  EXPECT_FALSE(player.Sees("Sent"));
  EXPECT_EQ(player.Read("DeckLimit"), "24 or less");
  EXPECT_EQ(player.Read("MyDecks/Deck/Fact/Cost"), "5 / 24");

  Press("Go");
  EXPECT_FALSE(Sent<Req_Tournament_Ready>()) << "it costs something";
  Press("Message/Second");
  EXPECT_FALSE(Sent<Req_Tournament_Ready>());
  player.server.replies.Put(Rpy_Tournament_Ready{.byRet = 1, .lst_tournament_deck = {{1, 108}}});
  Press("Go");
  Press("Message/First");
  EXPECT_EQ(Sent<Req_Tournament_Ready>()->byUseDeckIndex, 4);
  EXPECT_EQ(Sent<Req_Tournament_Ready>()->byGetReady, 0);
  EXPECT_FALSE(player.Sees("TournamentDeck"));
  EXPECT_EQ(player.Read("Second/DeckName"), "Watch");
  EXPECT_EQ(player.Read("Second/Row_2/Place_0/Card/Level"), "01") << "he knows his own";
  EXPECT_EQ(player.Read("DeckReady"), "You are ready");

  // The deck that he has sent now stands in front of the others, and can't be edited.
  Press("DeckReady");
  Press("Message/First");
  EXPECT_EQ(player.Read("TournamentDeck/Number"), "No. 1");
  EXPECT_FALSE(player.Sees("Price"));
  player.DragBy("MyList", {500, 0});
  player.Wait(1.5);
  EXPECT_EQ(player.Read("TournamentDeck/Number"), MasterTable_TextBase::GetText("TOURNA00068"));
  EXPECT_TRUE(player.Sees("Sent"));
  EXPECT_FALSE(player.CanPress("TournamentDeck/Edit"));
  Press("Go");
  EXPECT_EQ(Sent<Req_Tournament_Ready>()->byUseDeckIndex, DeckDefine::DECK_INDEX_INVALID);
  EXPECT_FALSE(player.Sees("Second/Cover")) << "it isn't empty, though no deck of his has that number";
}

TEST_F(TournamentBattle, GoesOnOnceEverybodyIsReady) {
  auto cup = Cup(ETOURNAMENT_STATE_READY);
  cup.byConsume_BattlePower_Battle = 2;
  Open(2, {.byRet = 1, .tPreAtk_BattlePopup = Side(31, 4), .tAfterAtk_BattlePopup = Side(c_me, 1)}, cup);
  player.server.replies.Put(Rpy_Tournament_Ready{.byRet = 1, .byRenewal = 1, .lst_tournament_deck = {{1, 108}}});
  Press("DeckReady");
  Press("Message/First");
  Press("Go");
  Press("Message/First");
  player.Wait(3);
  EXPECT_TRUE(player.IsTold("TOURNA00237")) << "until he has read it";
  player.server.Asked();
  player.server.replies.Put(Rpy_Tournament_Simple_Info{
      .byRet = 1, .lTournamentUID = c_cup, .byTournamentState = ETOURNAMNET_STATE_BATTLE, .lRemainTime = 5});
  Press("Message/First");
  EXPECT_EQ(player.server.Asked(), "Tournament_Simple_Info, Tournament_List");
  EXPECT_FALSE(player.Sees("TournamentBattle"));
}

TEST_F(TournamentBattle, CanBeReadyForGood) {
  Open(2, {.byRet = 1, .tPreAtk_BattlePopup = Side(c_me, 1), .tAfterAtk_BattlePopup = Side(31, 4)}, OfPlayers());
  player.server.replies.Put(Rpy_Tournament_Ready{.byRet = 1, .lst_tournament_deck = {{1, 108}}});
  Press("ForGood");
  Press("Message/First");
  Press("Go");
  EXPECT_EQ(Sent<Req_Tournament_Ready>()->byGetReady, 1);
  EXPECT_TRUE(player.IsTold("TOURNA00237"));
  player.server.replies.Put(Rpy_Tournament_Simple_Info{
      .byRet = 1, .lTournamentUID = c_cup, .byTournamentState = ETOURNAMENT_STATE_READY, .lRemainTime = 5});
  Press("Message/First");
  EXPECT_FALSE(player.Sees("TournamentBattle")) << "what is open shows the tournament as it was";
}
