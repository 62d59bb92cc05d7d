#include "app/pages/PageOpenParams.h"
#include "client/WindowNeeds.h"
#include "framework/base/TimeEventManager.h"
#include "framework/windows/NamedWindows.h"
#include "model/account/PlayerPrefManager.h"
#include "model/war/UserData_War.h"
#include "support/OpenWar.h"
#include "util/Format.h"
#include "war/menu/WinMenuWar.h"
#include "war/menu/WinPlayWar.h"

namespace {
constexpr int64_t c_nationWar = 700;

TWarBase War(int64_t uid, EDEF_WAR_TYPE type, EDEF_WAR_STATE state, bool isJoined, int title) {
  return {.lWarUID = uid,
          .strWarTitle = Format("WAR_TITLE_{0}", title),
          .strWarText = Format("WAR_TEXT_{0}", title),
          .strWarTableName = "1",
          .byWarType = static_cast<uint8_t>(type),
          .iMaxJoinUserCount = 120,
          .byWarState = static_cast<uint8_t>(state),
          .lRemainTime = 1'130,
          .byImPossible_WarGrade_Min = 1,
          .byImPossible_WarGrade_Max = static_cast<uint8_t>(type == EWAR_TYPE_NATION_MATCH ? 16 : 5),
          .iImPossible_DeckCost = 24,
          .byUserJoin = isJoined,
          .strWarStartTime = "2026-12-24 18:00",
          .strWarEndTime = "2026-12-24 18:20",
          .lst_impossible_attribute = {3},
          .lst_impossible_card_cost = {7},
          .lst_impossible_rairty = {5},
          .lst_impossible_card_pack = {2},
          .lst_impossible_gender = {4},
          .lst_UserCountofJoinbyCountry = {63, 118, 120, 9}};
}

void HearOfWars() {
  CreateSeasonedPlayer();
  TimeEventManager::SetServerTime(1'514'808'000, false);
  std::vector<TWarBase> wars{War(c_nationWar, EWAR_TYPE_NATION_MATCH, EWAR_PLAYING, true, 1)};
  const EDEF_WAR_STATE states[] = {EWAR_PLAYING, EWAR_BATTLE_READTY, EWAR_COUNTING_RESULTS, EWAR_RESULT_MAINTAIN};
  for (int i = 0; i < 9; ++i)
    wars.push_back(War(701 + i, EWAR_TYPE_TEAM_MATCH, states[i % std::size(states)], i == 3, 4 + i % 3));
  UserData_War::Recv_Rpy_War_List(wars);
  PlayerPrefManager::SaveCountryWarStartScenarioFlag(c_nationWar);  // he has heard the story before
}
std::shared_ptr<WinMenuWarOpenParam> AskFor(WinMenuWarOpenParam::ToggleType tab) {
  HearOfWars();
  return std::make_shared<WinMenuWarOpenParam>(tab);
}
void ShowWars(SceneObject& window) {
  window.Get<WinMenuWar>()->Recv_Rpy_War_List();
}

// He sends decks to two battles, and is told where else he is needed.
void HearOfBattles() {
  HearOfWars();
  const auto battle = [](int base, int64_t end) {
    return TWar_Cur_Join_BasePos_Info{.iBasePosPID = base,
                                      .iCurHP = 120,
                                      .byDeclareAtkCountry = 2,
                                      .strDeclareAtkUserName = "Marigold",
                                      .byAtkJoinCount = 4,
                                      .byDeclareDefCountry = 3,
                                      .strDeclareDefUserName = "Lamplighter",
                                      .byDefJoinCount = 12,
                                      .lBattleEndTime = 1'514'808'000 + end};
  };
  UserData_War::Recv_Rpy_War_Cur_Join_BasePos(
      {.byDeclareAtk = 1, .lst_cur_join_basepos = {battle(3, 90), battle(7, 30), battle(12, 60)}});
}

// The map, with a battle for each third base.
std::shared_ptr<PageWarOpenParam> GoToWar() {
  HearOfWars();
  const auto war = std::make_shared<PageWarOpenParam>();
  war->warUID = c_nationWar;
  war->warID = 1;
  war->isTest = true;
  return war;
}
void FightEverywhere() {
  Rpy_War_Simple_Info told;
  for (int base = 1; base <= 30; ++base)
    told.lst_basepos.push_back({.iBasePosPID = base,
                                .byCountry = static_cast<uint8_t>(1 + base / 4 % 4),
                                .byState = static_cast<uint8_t>(base % 3 ? EBASE_POS_PEACE : EBASE_POS_DURING_BATTLE),
                                .iHP = 7 * base,
                                .byDeclareAtkCountry = 2,
                                .byDeclareDefCountry = 3,
                                .byEffectType = static_cast<uint8_t>(base % 3)});
  told.lst_score_info = {{1, 1204, 3}, {2, 2480, 2}, {3, 12'870, 1}, {4, 96, 4}};
  WarNetworkManager::Create().Recv_Rpy_War_Simple_Info(told);
  WarManager::SetWarRemainTime(1'130);
  UserData_War::SetCurBattleJoinCnt(2);
  NamedWindows::Tell(NamedWindows::Find("WinPlayWar"), "UpdateCurBattleCount");
}
void ShowMap(SceneObject&) {
  WarManager::SetJoinCountry(CBDefine::COUNTRY::SARASVA);
  FightEverywhere();
}
void ShowIsland(SceneObject& page) {
  ShowMap(page);
  WarManager::SetIslandView(4);
}
// Without a map below it.
void OpenPlayWar(SceneObject& window) {
  OpenWar(War(c_nationWar, EWAR_TYPE_NATION_MATCH, EWAR_PLAYING, true, 1));
  window.Get<WinPlayWar>()->Init();
  FightEverywhere();
}

const WindowNeeds c_warMenuNeeds{
    {"War", GoToWar, 2, ShowMap},
    {"War", GoToWar, 2, ShowIsland},
    {"WarPlay", HearOfWars, 1.2, OpenPlayWar},
    {"WarMenu", [] { return AskFor(WinMenuWarOpenParam::ToggleType::Country); }, 1.2, ShowWars},
    {"WarMenu", [] { return AskFor(WinMenuWarOpenParam::ToggleType::TeamWar); }, 1.2, ShowWars},
    {"WarRecommended", HearOfBattles},
    {"WarRecommended", HearOfWars},
};
}  // namespace
