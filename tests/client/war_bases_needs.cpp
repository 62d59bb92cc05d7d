#include "client/WindowNeeds.h"
#include "framework/base/TimeEventManager.h"
#include "framework/windows/NamedWindows.h"
#include "support/OpenWar.h"
#include "war/bases/WinWarBasePosBattleLog.h"
#include "war/bases/WinWarBattleJoinUserList.h"
#include "war/map/WarWindows.h"

namespace {
void Fight(EDEF_WAR_TYPE type = EWAR_TYPE_NATION_MATCH, EDEF_WAR_STATE state = EWAR_PLAYING) {
  CreateSeasonedPlayer();
  TimeEventManager::SetServerTime(1'514'808'000, false);
  OpenWar({.byWarType = static_cast<uint8_t>(type),
           .byWarState = static_cast<uint8_t>(state),
           .iImPossible_DeckCost = 24,
           .byConsume_WarPower_Declare = 2,
           .byConsume_WarPower_Battle = 1,
           .lst_impossible_attribute = {3},
           .lst_impossible_card_cost = {7},
           .lst_impossible_rairty = {5},
           .lst_impossible_card_pack = {2}});
}

OpenArgs Base(TWar_BasePos base, Rpy_War_BasePos_Info reply = {}, int64_t defFirstSeconds = 0) {
  base.iBasePosPID = BaseBesideHis();
  base.iHP = 22;
  reply.tDetailBasePos = {.tBasePos = base,
                          .iBattleSeq = 2,
                          .strAtkUserName = "Marigold",
                          .strAtkUnionName = "Night Watch",
                          .strDefUserName = "十字路の白い鷺の翼",
                          .strDefUnionName = "星を数える灯台守の会",
                          .byAtkJoinUserCnt = 14,
                          .byDefJoinUserCnt = 30};
  WarNetworkManager::Create().Recv_Rpy_War_BasePos_Info(reply);
  return std::make_shared<WinWarBaseInfoOpenParam>(base.iBasePosPID, base.byState == EBASE_POS_PEACE ? 0 : 72,
                                                   defFirstSeconds);
}

TWar_BasePos_BattleLog Battle(int i) {
  return {.iBasePosPID = BaseBesideHis(),
          .iBattleSeq = i,
          .byBefroeHP = 30,
          .byAfterHP = static_cast<uint8_t>(30 - 3 * i),
          .strAtkDeclare_UserName = "Marigold",
          .byAtkCountry = 2,
          .strDefDeclare_UserName = "十字路の白い鷺の翼",
          .byDefCoutnry = 3,
          .byWinTeamIndex = static_cast<uint8_t>(i % 2),
          .byAtkUserCount = 4,
          .byDefUserCount = 30,
          .lFinishTime = 1'514'808'000 + 300 * i,
          .byJoininBalttle = i == 1};
}
void ShowBattles(SceneObject& window) {
  Rpy_War_MyBattle_Log log;
  for (int i = 0; i < 7; ++i) log.lst_battle_log.push_back(Battle(i));
  window.Get<WinWarBasePosBattleLog>()->Recv_Rpy_War_MyBattle_Log(log);
}

void ShowFighters(SceneObject& window) {
  Rpy_War_Battle_Join_UserList fighters;
  for (uint8_t grade = 1; grade < 17; ++grade)
    fighters.lst_userlist.push_back({grade, grade % 2 ? "Marigold" : "十字路の白い鷺の翼", "Night Watch"});
  UserData_War::Recv_Rpy_War_Battle_Join_UserList(fighters);
  window.Get<WinWarBattleJoinUserList>()->Recv_Rpy_War_Battle_Join_UserList();
}

const WindowNeeds c_warBasesNeeds{
    {"WarBase",
     [] {
       Fight();
       return Base({.byCountry = 3, .byState = EBASE_POS_PEACE});
     }},
    {"WarBase",
     [] {
       Fight();
       return Base({.byCountry = 2, .byState = EBASE_POS_ATK, .byDeclareAtkCountry = 3}, {}, 30);
     }},
    {"WarBase",
     [] {
       Fight(EWAR_TYPE_TEAM_MATCH);
       return Base(
           {.byCountry = 1, .byState = EBASE_POS_BATTLE_JOIN, .byDeclareAtkCountry = 3, .byDeclareDefCountry = 1});
     }},
    {"WarBase",
     [] {
       Fight();
       return Base({.byCountry = 3, .byState = EBASE_POS_DEF, .byDeclareAtkCountry = 2, .byDeclareDefCountry = 3},
                   {.byDeckReg = 1});
     }},
    {"WarBase",
     [] {
       Fight();
       return Base({.byCountry = 4, .byState = EBASE_POS_TRUCE, .byDeclareAtkCountry = 2, .byDeclareDefCountry = 4},
                   {.byAtkableCountryDuringTruceState = 2});
     }},
    {"WarBase",
     [] {
       Fight(EWAR_TYPE_NATION_MATCH, EWAR_RESULT_MAINTAIN);
       return Base({.byCountry = 4, .byState = EBASE_POS_PEACE});
     }},
    {"WarFighters", [] { Fight(); }, 1.2, ShowFighters},
    {"WarBattles", [] { Fight(); }, 1.2, ShowBattles},
    {"WarDeck",
     [] {
       Fight();
       return std::make_shared<WinWarDeckOpenParam>(WarDefine::WAR_DECLARE_TYPE::WAR_BATTLE_DECLARE_ATK);
     }},
    {"WarDeck",
     [] {
       Fight();
       return std::make_shared<WinWarDeckOpenParam>(WarDefine::WAR_DECLARE_TYPE::WAR_BATTLE_DEF_JOIN);
     },
     1.2, [](SceneObject& window) { NamedWindows::Tell(window.Get<WinBase>(), "OnClickOpenWarRule"); }},
};
}  // namespace
