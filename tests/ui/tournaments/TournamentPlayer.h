#pragma once

#include "app/replies/ReplyRouting.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/WindowManager.h"
#include "model/account/AccountContext.h"
#include "model/battles/BattleData.h"
#include "model/tournaments/UserData_Tournament.h"
#include "platform/draw/Text.h"
#include "platform/ui/Button.h"
#include "ui/AsksServer.h"
#include "ui/decks/MadeDeck.h"
#include "ui/growth/GrowingPlayer.h"

// Somebody before the windows of tournaments. Cup 7 has eight players; he is Wren, number 12, at the first place.
class TournamentTest : public testing::Test, public AsksServer<TournamentTest> {
  friend AsksServer<TournamentTest>;

 protected:
  static constexpr int64_t c_me = 12, c_cup = 7;

  TournamentTest() {
    player.server.header.lServerTime = 1'514'808'000;
    TimeEventManager::SetServerTime(player.server.header.lServerTime, false);
    UserData_Account::Recv_Rpy_Arena_Info({.iBattlePower = 5, .tMyArenaInfo = {.lUserNo = c_me}});
    player.server.Asked();
    Rest();
  }
  ~TournamentTest() override { BattleData::Release(); }

  static TTournamnet_Base Cup(ETOURNAMENT_STATE state, bool isJoined = true, int64_t uid = c_cup) {
    return {.lTournamentUID = uid,
            .byTournamnetState = static_cast<uint8_t>(state),
            .lRemainTime = 600,
            .byCurRound = 1,
            .strMainTitle = "Cup " + std::to_string(uid),
            .strText = "For all",
            .byBattle_Level_Min = 1,
            .byBattle_Level_Max = 40,
            .iImPossible_DeckCost = 24,
            .iMaxJoinUserCount = 16,
            .iCurJoinUserCount = 8,
            .byUserJoin = isJoined,
            .lTournamentCreateTime = uid};
  }
  static TTournament_Match Match(int step, int order, int one, int two, int winner = 0) {
    return {.iBattleTournamentStep = step,
            .iBattleOrder = order,
            .byWinIndex = static_cast<uint8_t>(winner),
            .lMatchUserNo1 = c_me + one - 1,
            .strMatchUserName1 = "Player " + std::to_string(one),
            .iMatchUser_EntryOrder1 = one,
            .lMatchUserNo2 = c_me + two - 1,
            .strMatchUserName2 = "Player " + std::to_string(two),
            .iMatchUser_EntryOrder2 = two};
  }

  // The server has these from now on.
  void Offer(std::vector<TTournamnet_Base> cups) {
    player.server.replies.Put(Rpy_Tournament_List{.byRet = 1, .lst_tournament = std::move(cups)});
  }
  void OpenMenu(std::vector<TTournamnet_Base> cups) {
    Offer(std::move(cups));
    NamedWindows::Open("WinMenuTournament");
    Rest();
  }

  GrowingPlayer player{R"(
      <objectData guid='LobbyTop' path='window/lobby' type='WinLobbyTop'/>
      <objectData guid='FilterList' path='window/filter-list' type='WinFilterList'/>
      <objectData guid='LimitSeries' path='window/limit-series' type='WinLimitSeriesFilter'/>
      <objectData guid='Tournaments' path='window/tournaments' type='WinMenuTournament'/>
      <objectData guid='TournamentCreate' path='window/tournament-create' type='WinTournamentCreate'/>
      <objectData guid='TournamentCost' path='window/tournament-cost' type='WinTournamentCreatePopup'/>
      <objectData guid='TournamentTable' path='window/tournament-table' type='WinTournamentMatchTable'/>
      <objectData guid='TournamentBattle' path='window/tournament-battle' type='WinTournamentBattlePopup'/>
      <objectData guid='TournamentDeck' path='window/tournament-deck' type='WinTournamentDeck'/>
      <objectData guid='TournamentRecord' path='window/tournament-record' type='WinTournamentBattleRecordPopup'/>
      <objectData guid='TournamentResult' path='window/tournament-result' type='WinTournamentResultPopup'/>
      <objectData guid='TournamentReward' path='window/tournament-reward' type='WinTournamentReward'/>)",
                       {{.lUID = 1, .iPID = 108}, {.lUID = 2, .iPID = 109}},
                       {.byLastUseDeckIndex = 4,
                        .byDeckMaxCount = 5,
                        .lst_deck = {MadeDeck(4, "Watch", {{1, 108}}), MadeDeck(6, "Gale", {{2, 109}})}}};
  ReplyRouting replies;
  AccountContext context;
};
