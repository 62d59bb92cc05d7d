#include "client/WindowNeeds.h"
#include "data/ItemTables.h"
#include "framework/base/TimeEventManager.h"
#include "model/account/PlayerPrefManager.h"
#include "net/records/WarBattle.h"
#include "support/OpenWar.h"
#include "war/map/WarWindows.h"
#include "war/results/WinResultWar.h"
#include "war/results/WinUserBattleLog.h"

namespace {
constexpr int64_t c_now = 1'514'808'000;

void FightForBases(EDEF_WAR_TYPE type = EWAR_TYPE_NATION_MATCH, EDEF_WAR_STATE state = EWAR_PLAYING) {
  CreateSeasonedPlayer();
  TimeEventManager::SetServerTime(c_now, false);
  OpenWar({.strWarTitle = "WAR_TITLE_1",
           .strWarTableName = "1",
           .byWarType = static_cast<uint8_t>(type),
           .byWarState = static_cast<uint8_t>(state)});
}

TReward Gain(int item, int count) {
  return {.iReward_PID = item, .iReward_DeltaCnt = count};
}
OpenArgs News(uint8_t battles) {
  FightForBases();
  std::vector<TWar_Battle_Result> results;
  for (uint8_t i = 1; i <= battles; ++i)
    results.push_back(
        {.iBasePosPID = 4 + i,
         .byBattleOrder = i,
         .byWin = static_cast<uint8_t>(i % 2),
         .iAddWarPoint = 12 * i,
         .lWarBattleTime = c_now + 300 * i,
         .lst_reward = {Gain(MasterTable_Item::GetCurrencyItem(Item::eTypeSub_Currency::PP)->PID, 300),
                        Gain(MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::War)->PID, 11),
                        Gain(MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Barque)->PID, 22), Gain(21, i)}});
  return std::make_shared<WinWarBattleResultOpenParam>(results);
}

TWar_BasePos_BattleLog Battle() {
  return {.iBasePosPID = 8,
          .iBattleSeq = 2,
          .iAtk_SumScore = 24,
          .iDef_SumScore = 15,
          .strAtkDeclare_UserName = "Marigold",
          .byAtkCountry = 2,
          .strAtkDeclare_UnionName = "Night Watch",
          .byAtkWarGrade = 3,
          .strDefDeclare_UserName = "十字路の白い鷺の翼",
          .byDefCoutnry = 3,
          .strDefDeclare_UnionName = "星を数える灯台守の会",
          .byDefWarGrade = 11,
          .byAtkUserCount = 14,
          .byDefUserCount = 30,
          .lFinishTime = c_now};
}
TWar_User_BattleLog OneFight(int i) {
  return {.lLogUID = i,
          .byWinTeamIndex = static_cast<uint8_t>(i % 3 == 1),
          .lAtkUserNo = 12,
          .strAtkUserName = i == 2 ? "Marigold" : "Tallow",
          .strAtkUnionName = "Night Watch",
          .lDefUserNo = 30 + i,
          .strDefUserName = "十字路の白い鷺の翼",
          .strDefUnionName = "星を数える灯台守の会"};
}
void ShowFights(SceneObject& window) {
  Rpy_War_User_BattleLog reply;
  for (int i = 0; i < 8; ++i) reply.lst_user_battle_log.push_back(OneFight(i));
  window.Get<WinUserBattleLog>()->Recv_Rpy_War_User_BattleLog(reply);
}
OpenArgs Show() {
  FightForBases();
  std::vector<TWar_User_BattleLog_Directing> fights;
  for (int i = 0; i < 4; ++i) fights.push_back({OneFight(i), 3, 11, 2 + i});
  return std::make_shared<WinWarBattleResultLogParam>(std::vector<_TWar_Battle_Result_Directing>{{Battle(), fights}});
}

void EndWar(Rpy_War_Finish_Result result) {
  result.lWarUID = 700;
  result.iCountryScore = 48'210;
  UserData_War::Recv_Rpy_War_Finish_Result(result);
  PlayerPrefManager::SaveCountryWarResultScenarioFlag(700);
}

const WindowNeeds c_warResultsNeeds{
    {"WarNews", [] { return News(7); }},
    {"WarBattle",
     [] {
       FightForBases();
       return std::make_shared<WinUserBattleLogOpenParam>(Battle());
     },
     1.2, ShowFights},
    {"WarShow", Show, 1},
    {"WarShow", Show, 4},
    {"WarShow", Show, 12.5},
    {"WarResult",
     [] {
       FightForBases(EWAR_TYPE_NATION_MATCH, EWAR_RESULT_MAINTAIN);
       EndWar({.byCountryRank = 1,
               .iUserRank = 12,
               .iUserScore = 96,
               .iUnionRank = 3,
               .iUnionScore = 412,
               .byAtkMedalTake = 1,
               .iAtkMedalSumScore = 58,
               .byDefMedalTake = 1,
               .iDefMedalSumScore = 31,
               .fUserRankRate = 3.5F,
               .fUnionRankRate = 8.1F});
     }},
    {"WarResult",
     [] {
       FightForBases(EWAR_TYPE_TEAM_MATCH, EWAR_RESULT_MAINTAIN);
       EndWar({.byCountryRank = 4, .iUserRank = 211, .iUserScore = 2, .fUserRankRate = 84.4F, .byRewardRecv = 1});
     }},
};
}  // namespace
