#pragma once

#include "app/replies/ReplyRouting.h"
#include "framework/assets/ResourceLoader.h"
#include "framework/windows/NamedWindows.h"
#include "support/OpenWar.h"
#include "ui/LobbyPlayer.h"

// Somebody of the second nation before the map of war number 700, as the game draws it.
class WarMapTest : public testing::Test {
 protected:
  using COUNTRY = CBDefine::COUNTRY;
  using LOD = WarDefine::WAR_BASE_LOD;
  static constexpr int64_t c_war = 700;

  WarMapTest() { Begin(EWAR_PLAYING); }

  void Begin(EDEF_WAR_STATE state, bool isTest = false) {
    UserData_War::Recv_Rpy_War_List(
        {{.lWarUID = c_war, .byWarType = EWAR_TYPE_NATION_MATCH, .byWarState = static_cast<uint8_t>(state)}});
    MasterTable_War::LoadWarBasePositionTable();
    if (WarManager* last = WarManager::instance()) last->Owner().DestroyNow();
    ResourceLoader::Load<Template>("war/map")->Create();
    WarManager::Init(c_war, 1, isTest);
    WarManager::OnAllLayer(true);
    player.Wait(0.5);
    player.server.Asked();
  }

  static std::vector<int> BasesOn(int island) {
    std::vector<int> bases;
    for (const auto& [pid, place] : *MasterTable_War::GetWarBasePosEnumrator(1))
      if (place.islandPID == island) bases.push_back(pid);
    return bases;
  }
  static bool IsShown(int basePID) { return WarManager::GetWarBase(basePID)->BaseTransform()->IsActive(); }
  static WarBaseStateData& State(int basePID) { return WarManager::GetWarBase(basePID)->BaseStateData(); }

  LobbyPlayer player{R"(
      <objectData guid='WarPlay' path='window/play' type='WinPlayWar'/>
      <objectData guid='WarNews' path='window/news' type='WinWarBattleResult'/>
      <objectData guid='WarDeck' path='window/deck' type='WinWarDeck'/>
      <objectData guid='WarBase' path='window/base' type='WinWarBaseInfo'/>)",
                     {.lUserNo = 12, .strNickname = "Wren", .byCountry = 2},
                     {{"window/play.xml", "<WinPlayWar name='Play' rect='fill'/>"},
                      {"window/news.xml", "<WinWarBattleResult name='News' rect='fill'/>"},
                      {"window/deck.xml", "<WinWarDeck name='Deck' rect='fill'/>"},
                      {"window/base.xml", "<WinWarBaseInfo name='Base' rect='fill'/>"}}};
  ReplyRouting replies;  // the game's own
};
