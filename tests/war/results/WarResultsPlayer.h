/*
 * Sets up the scene shared by the tests of a war's result windows. The player and the reply
 * routing are built first; then the constructor opens war 700 and puts a new map in place of the
 * old manager's object. Tests open their windows through Open or by name, and find them by the
 * guids in the scene below.
 */
#pragma once

#include "app/replies/ReplyRouting.h"
#include "framework/assets/ResourceLoader.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/WindowManager.h"
#include "net/records/WarBattle.h"
#include "support/OpenWar.h"
#include "ui/AsksServer.h"
#include "ui/LobbyPlayer.h"
#include "war/map/WarWindows.h"

// Wren of the second nation before the windows that tell what has come of his war, number 700.
class WarResultsTest : public testing::Test, public AsksServer<WarResultsTest> {
  // Lets the base reach the protected player of the class it is given.
  friend AsksServer<WarResultsTest>;

 protected:
  // Tests take c_war + 1, which is 701, for a different war.
  static constexpr int64_t c_war = 700;

  WarResultsTest() {
    OpenWar({.lWarUID = c_war,
             .strWarTitle = "WAR_TITLE_1",
             .strWarTableName = "1",
             .byWarType = EWAR_TYPE_NATION_MATCH,
             .byWarState = EWAR_PLAYING});
    // The old manager's object goes before the template makes a new map, and Init comes last, so
    // that war 700 is set on the new one.
    WarManager::instance()->Owner().DestroyNow();
    ResourceLoader::Load<Template>("war/map")->Create();
    WarManager::Init(c_war, 1, false);
    Rest();
    player.server.Asked();
  }

  // The caller names Param, as it can't be deduced; the rest is forwarded to its constructor.
  template <class Param, class... Args>
  void Open(std::string_view window, Args&&... args) {
    NamedWindows::Open(window, std::make_shared<Param>(std::forward<Args>(args)...));
    Rest();
  }
  static std::string TextOf(const char* id, const TextArgs& args = {}) {
    return MasterTable_TextBase::GetText(id, args);
  }

  // A guid here can begin a path in a test: "WarBase/Title" is the title inside the window
  // WarBase.
  LobbyPlayer player{R"(
      <objectData guid='LobbyTop' path='window/lobby' type='WinLobbyTop'/>
      <objectData guid='Profile' path='window/profile' type='WinProfile'/>
      <objectData guid='ReplayResult' path='window/replay-result' type='WinBattleResult_Replay'/>
      <objectData guid='Rewards' path='window/rewards' type='WinItemRewardPopup'/>
      <objectData guid='WarGrade' path='window/war-grade' type='WinWarRankUp'/>
      <objectData guid='WarBase' path='window/war-base' type='WinWarBaseInfo'/>
      <objectData guid='WarFighters' path='window/other' type='WinOther'/>
      <objectData guid='WarNews' path='window/war-news' type='WinWarBattleResult'/>
      <objectData guid='WarShow' path='window/war-show' type='WinWarBattleResultEvent'/>
      <objectData guid='WarBattle' path='window/war-battle' type='WinUserBattleLog'/>
      <objectData guid='WarResult' path='window/war-result' type='WinResultWar'/>)",
                     {.lUserNo = 12, .strNickname = "Wren", .byCountry = 2},
                     {{"config/pages.xml", R"(<AppDataPage>
                         <objectData guid="Lobby" path="page/lobby" type="PageLobby"/>
                         <objectData guid="War" path="page/war" type="PageWar"/>
                         <objectData guid="InGame" path="page/in-game" type="PageInGame"/>
                         <loadingScreen guid="Loading" path="overlay/loading"/>
                         <netIndicatorScreen guid="Wait" path="overlay/wait"/>
                         <logOutMsgScreen guid="LogOut" path="overlay/logout"/>
                       </AppDataPage>)"}}};
  // Declared after the player, so it is built later and gone sooner.
  ReplyRouting replies;  // the game's own
};
