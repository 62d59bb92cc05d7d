#include "app/open/ContestWindows.h"
#include "client/WindowNeeds.h"
#include "platform/ui/Toggle.h"
#include "support/OpenWar.h"
#include "war/info/UIWarInfoContents.h"
#include "war/info/WinWarInfo.h"
#include "war/info/WinWarRanking.h"
#include "war/info/WinWarReward.h"

namespace {
void BeAtWar(EDEF_WAR_TYPE type = EWAR_TYPE_NATION_MATCH) {
  CreateSeasonedPlayer();
  OpenWar({.strWarTitle = "WAR_TITLE_1",
           .strWarTableName = "1",
           .byWarType = static_cast<uint8_t>(type),
           .byWarState = EWAR_PLAYING,
           .lRemainTime = 740,
           .byImPossible_WarGrade_Min = 3,
           .byImPossible_WarGrade_Max = 16,
           .iImPossible_DeckCost = 24,
           .strWarStartTime = "12/24 18:00",
           .strWarEndTime = "12/24 18:20",
           .lst_impossible_attribute = {3},
           .lst_impossible_card_cost = {6, 7},
           .lst_impossible_rairty = {4, 5},
           .lst_impossible_gender = {2},
           .lst_UserCountofJoinbyCountry = {61, 63, 60, 64}});
  WarManager::SetWarRemainTime(740);
}

const std::vector<TWar_Rank> c_nations = {{.iRank = 1, .iScore = 12'480, .byCountry = 3},
                                          {.iRank = 2, .iScore = 11'020, .byCountry = 2},
                                          {.iRank = 3, .iScore = 7'300, .byCountry = 4},
                                          {.iRank = 4, .iScore = 940, .byCountry = 1}};

// One of the pages: the nations, the player, his union.
std::function<void(SceneObject&)> Status(int page) {
  return [=](SceneObject& window) {
    Rpy_War_Status status{
        .iUser_Atk_Score = 320, .iUser_Def_Score = 1'140, .iUnion_Atk_Score = 2'300, .iUnion_Def_Score = 4'410};
    for (const TWar_Rank& nation : c_nations)
      status.lst_nation_score.push_back(
          {{.byCountry = nation.byCountry, .iScore = nation.iScore, .byRank = static_cast<uint8_t>(nation.iRank)}});
    UserData_War::Recv_Rpy_War_Status(status);
    window.Get<WinWarInfo>()->Recv_Rpy_War_Status();
    window.FindInChildren<UIWarInfoCell>()->CellView(page);
  };
}

Rpy_War_Rank Ranking(EWAR_RANK_TYPE type) {
  if (type == EWAR_RANK_COUNTRY) return {.tMyRank = {}, .lst_rank = c_nations};
  Rpy_War_Rank reply{.byWarRankType = static_cast<uint8_t>(type)};
  const char* const names[] = {"Finch", "Umberfall", "Lamplighter", "十字路の白い鷺の翼", "Marigold"};
  for (int i = 0; i < 250; ++i)
    reply.lst_rank.push_back({.iRank = i + 1,
                              .iScore = 1'450 - 5 * i,
                              .byCountry = static_cast<uint8_t>(1 + i % 4),
                              .strUserName = names[i % 5],
                              .strUnionName = i % 3 ? "The Lamps" : ""});
  reply.tMyRank = reply.lst_rank[29];
  return reply;
}
template <class Window>
std::function<void(SceneObject&)> Tell(EWAR_RANK_TYPE type, const char* tab) {
  return [=](SceneObject& window) {
    window.FindInside(tab)->Get<Toggle>()->SetOn(true);
    UserData_War::Recv_Rpy_War_Rank(Ranking(type));
    window.Get<Window>()->Recv_Rpy_War_Rank(Ranking(type));
  };
}

OpenArgs Profile() {
  CreateSeasonedPlayer();
  Rpy_War_Profile reply{.byCurWarGrade = 12,
                        .byExpectation_WarGrade = 13,
                        .iExpectation_WarPoint = 14'820,
                        .iNextLevelRemainWarPoint = 2'300};
  for (const uint8_t grade : {14, 15, 16})
    reply.lst_expectation_war_grade_info.push_back({.byWarGrade = grade, .iWarPoint = 3'000 * grade - 25'000});
  return std::make_shared<WinWarProfileOpenParam>(reply);
}

const WindowNeeds c_warInfoNeeds{
    {"WarInfo", [] { BeAtWar(); }, 1.2, Status(0)},
    {"WarInfo", [] { BeAtWar(EWAR_TYPE_TEAM_MATCH); }, 1.2, Status(0)},
    {"WarInfo", [] { BeAtWar(); }, 1.2, Status(1)},
    {"WarInfo", [] { BeAtWar(); }, 1.2, Status(2)},
    {"WarRanking", [] { BeAtWar(); }, 1.2, Tell<WinWarRanking>(EWAR_RANK_COUNTRY, "NationTab")},
    {"WarRanking", [] { BeAtWar(EWAR_TYPE_TEAM_MATCH); }, 1.2, Tell<WinWarRanking>(EWAR_RANK_COUNTRY, "NationTab")},
    {"WarRanking", [] { BeAtWar(); }, 1.2, Tell<WinWarRanking>(EWAR_RANK_ALL_USER, "PlayerTab")},
    {"WarReward", [] { BeAtWar(); }, 1.2, Tell<WinWarReward>(EWAR_RANK_COUNTRY, "NationTab")},
    {"WarReward", [] { BeAtWar(); }, 1.2, Tell<WinWarReward>(EWAR_RANK_ALL_USER, "PlayerTab")},
    {"WarProfile", Profile},
};
}  // namespace
