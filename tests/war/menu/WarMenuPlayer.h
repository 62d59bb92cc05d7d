/*
 * Sets up a lobby with a player, a scripted server and the windows and pages that the war menu
 * tests walk through. War() makes one war, Offer() puts a list of them into the server's answer,
 * and OpenMenu() does so before it opens the menu, because the menu shows what that answer brings.
 * The constructor lets the lobby settle and drops the requests made on the way, so that tests
 * start with an empty record.
 */
#pragma once

#include "app/replies/ReplyRouting.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/WindowManager.h"
#include "model/war/UserData_War.h"
#include "ui/AsksServer.h"
#include "ui/LobbyPlayer.h"

// Somebody of the second nation, in the first war grade, before the windows that lead into wars.
class WarMenuTest : public testing::Test, public AsksServer<WarMenuTest> {
  friend AsksServer<WarMenuTest>;

 protected:
  static constexpr int64_t c_nationWar = 700;

  WarMenuTest() {
    // Clock and reply header get the same time, so the game and its server start from one moment.
    player.server.header.lServerTime = 1'514'808'000;
    TimeEventManager::SetServerTime(player.server.header.lServerTime, false);
    Rest();
    player.server.Asked();
  }

  // The uid decides the type: 700 gives byWarType 1, any other gives 0. The limit of 100 holds for
  // each country, so the second one, with 20 players, has 80 places left.
  static TWarBase War(int64_t uid, EDEF_WAR_STATE state, bool isJoined = false) {
    return {.lWarUID = uid,
            .strWarTitle = "War " + std::to_string(uid),
            .strWarText = "For all",
            .strWarTableName = "1",
            .byWarType = uid == c_nationWar,
            .iMaxJoinUserCount = 100,
            .byWarState = static_cast<uint8_t>(state),
            .lRemainTime = 600,
            .byImPossible_WarGrade_Min = 1,
            .byImPossible_WarGrade_Max = 16,
            .iImPossible_DeckCost = 30,
            .byUserJoin = isJoined,
            .lst_UserCountofJoinbyCountry = {10, 20, 30, 40}};
  }
  // The server has these from now on.
  void Offer(std::vector<TWarBase> wars) {
    player.server.replies.Put(Rpy_War_List{.byRet = EWAR_RESULT_SUCCESS, .lst_war = std::move(wars)});
  }
  void OpenMenu(std::vector<TWarBase> wars, const WinOpenArgs& args = {}) {
    Offer(std::move(wars));
    NamedWindows::Open("WinMenuWar", args);
    Rest();
  }
  static std::string TextOf(const char* id) { return MasterTable_TextBase::GetText(id); }

  // The result window is mapped to WinOtherPage, so tests look for "OtherPage" when a war has
  // ended.
  LobbyPlayer player{R"(
      <objectData guid='WarBase' path='window/war-base' type='WinWarBaseInfo'/>
      <objectData guid='LobbyTop' path='window/lobby' type='WinLobbyTop'/>
      <objectData guid='LimitSeries' path='window/limit-series' type='WinLimitSeriesFilter'/>
      <objectData guid='WarMenu' path='window/war-menu' type='WinMenuWar'/>
      <objectData guid='WarPlay' path='window/war-play' type='WinPlayWar'/>
      <objectData guid='WarRecommended' path='window/war-recommended' type='WinRecommendWarBase'/>
      <objectData guid='WarResult' path='window/page' type='WinOtherPage'/>)",
                     {.lUserNo = 12, .strNickname = "Wren", .byCountry = 2},
                     {{"config/pages.xml", R"(<AppDataPage>
                         <objectData guid="Lobby" path="page/lobby" type="PageLobby"/>
                         <objectData guid="War" path="page/war" type="PageWar"/>
                         <loadingScreen guid="Loading" path="overlay/loading"/>
                         <netIndicatorScreen guid="Wait" path="overlay/wait"/>
                         <logOutMsgScreen guid="LogOut" path="overlay/logout"/>
                       </AppDataPage>)"},
                      {"page/lobby.xml",
                       "<PageLobby name='Harbour' rect='fill'><UILinkerLobbyTop as='lobbyTopLinker'/></PageLobby>"}}};
  // Declared after player, so it is built once the player exists and goes away before it.
  ReplyRouting replies;  // the game's own
};
