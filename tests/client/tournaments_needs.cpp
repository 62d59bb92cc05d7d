#include "app/open/ContestWindows.h"
#include "client/WindowNeeds.h"
#include "framework/base/TimeEventManager.h"
#include "model/account/UserData_Account.h"
#include "model/filters/WinLimitSeriesFilterOpenParam.h"
#include "model/tournaments/UserData_Tournament.h"
#include "ui/tournaments/UITournamentInfo.h"
#include "ui/tournaments/UITournamentList.h"
#include "ui/tournaments/WinMenuTournament.h"
#include "ui/tournaments/WinTournamentCreate.h"
#include "ui/tournaments/WinTournamentDeck.h"
#include "ui/tournaments/WinTournamentResultPopup.h"
#include "ui/tournaments/WinTournamentReward.h"

namespace {
constexpr int64_t c_me = 12, c_cup = 7;
const char* const c_names[] = {"Marigold", "Finch",    "Umberfall",   "Rook",
                               "Wren",     "Hawthorn", "Lamplighter", "十字路の白い鷺の翼"};

TTournamnet_Base Cup(int64_t uid, uint8_t type, uint8_t state) {
  return {.lTournamentUID = uid,
          .byTournamentType = type,
          .byTournamnetState = state,
          .lRemainTime = 572,
          .byCurRound = 2,
          .strMainTitle = type == ETOURNAMENT_TYPE_GM ? "TOURNAMENT" : "No <b>giants</b>, please",
          .strSubTitle = type == ETOURNAMENT_TYPE_GM ? "TOURNAMENT_HINT" : "",
          .strText =
              "For everybody who is at home among small cards. Whoever brings a giant is sent back to the harbour, "
              "and his giant pays the fare for both of them.",
          .byBattle_Level_Min = 1,
          .byBattle_Level_Max = 25,
          .byConsume_BattlePower_Battle = 1,
          .iImPossible_DeckCost = 24,
          .iMaxJoinUserCount = 8,
          .iCurJoinUserCount = 8,
          .byUserJoin = 1,
          .lTournamentCreateTime = uid,
          .iPushReadyTimeMin = 10,
          .lst_impossible_attribute = {3},
          .lst_impossible_card_cost = {6, 7},
          .lst_impossible_rairty = {4, 5},
          .lst_impossible_card_pack = {2}};
}

TTournament_Match Match(int step, int order, int one, int two, uint8_t winner) {
  return {.iBattleTournamentStep = step,
          .iBattleOrder = order,
          .byWinIndex = winner,
          .lBattleUID = 100 * step + order,
          .lMatchUserNo1 = c_me + one,
          .strMatchUserName1 = c_names[one],
          .iMatchUser_EntryOrder1 = one + 1,
          .lMatchUserNo2 = c_me + two,
          .strMatchUserName2 = c_names[two],
          .iMatchUser_EntryOrder2 = two + 1};
}

// He has won his first battle and chooses the deck for the next one; or he has lost it, and all is over. The bracket
// begins with the last so many.
void TakePart(ETOURNAMENT_STATE state = ETOURNAMENT_STATE_READY, ETOURNAMENT_READY_STATE ready = {}, int step = 8) {
  CreateSeasonedPlayer();
  TimeEventManager::SetServerTime(1'514'808'000, false);
  std::vector<TTournamnet_Base> cups{Cup(c_cup, ETOURNAMENT_TYPE_GM, static_cast<uint8_t>(state))};
  for (int i = 1; i < 130; ++i) cups.push_back(Cup(c_cup + i, ETOURNAMENT_TYPE_GM, 1 + i % 5));
  cups.push_back(Cup(900, ETOURNAMENT_TYPE_USER_SECRET, ETOURNAMNET_STATE_JOIN));
  UserData_Tournament::Recv_Rpy_Tournament_List({.lst_tournament = cups});
  UserData_Tournament::SetCurrTournamentInfo(UserData_Tournament::GetTournamentInfoByUID(c_cup));
  UserData_Tournament::Send_Req_Tournament_Info(c_cup, 0, 0);
  const bool isOver = state == ETOURNAMNET_STATE_RESULT_MAINTAIN;
  Rpy_Tournament_Info info{.byReady = static_cast<uint8_t>(ready),
                           .byTournamentState = static_cast<uint8_t>(state),
                           .iStateRemainTime = 572,
                           .iTournamentJoinUserCnt = 8,
                           .iCurTournamentStep = isOver ? 1 : 4,
                           .iMaxTournamentStep = 8,
                           .iMyTournamentLastStep = 4};
  info.lst_tournament_match = {Match(8, 1, 0, 1, 1),
                               Match(8, 2, 2, 3, 2),
                               Match(8, 3, 4, 5, 1),
                               Match(8, 4, 6, 7, 2),
                               Match(4, 1, 0, 3, isOver ? 2 : 0),
                               Match(4, 2, 4, 7, isOver ? 1 : 0)};
  if (isOver) info.lst_tournament_match.push_back(Match(2, 1, 3, 4, 1));
  std::erase_if(info.lst_tournament_match, [&](const auto& match) { return match.iBattleTournamentStep > step; });
  UserData_Tournament::Recv_Rpy_Tournament_Info(info);
}

void ShowTab(SceneObject& window, ETOURNAMENT_TYPE tab) {
  window.FindInChildren<UITournamentList>()->SetTournamentList(tab);
}

OpenArgs Battle(uint8_t round) {
  TakePart();
  Rpy_Tournament_Battle_Popup reply{.lBattleUID = round == 1 ? 801 : 0, .byWinTeamIndex = round == 1};
  const auto side = [&](int who) {
    TTournament_BattlePopup side{.lUserNo = c_me + who,
                                 .strUserName = c_names[who],
                                 .strUnionName = "Night Watch",
                                 .byCountry = static_cast<uint8_t>(1 + who % 4),
                                 .iEntryOrder = who + 1,
                                 .iBattleLevel = 14,
                                 .iDeckSkillPID = 1,
                                 .byDeckSkillLevel = 3,
                                 .byDeckSkillTurn = 4};
    for (int card = 101; card < 110; ++card) side.lst_deck.push_back(card);
    return side;
  };
  reply.tPreAtk_BattlePopup = side(0);
  reply.tAfterAtk_BattlePopup = side(2);
  return std::make_shared<WinTournamentBattlePopupOpenParam>(round, reply);
}

void Record() {
  TakePart();
  Rpy_Tournament_Battle_Record record{.lTargetUserNo = 14,
                                      .iCurTournament_LastStep = 4,
                                      .strTargetUserName = "Umberfall",
                                      .byTargetCountry = 3,
                                      .strTargetUnionName = "Night Watch"};
  for (int step = 64; step >= 2; step /= 2)
    record.lst_battle_record.push_back({.iTournamentStep = step,
                                        .lBattle_UserNo = step,
                                        .strBattle_UserName = step == 16 ? "" : "Lamplighter",
                                        .byWin = step != 2,
                                        .iBattleOrder = 1,
                                        .byDrawReason = step == 16,
                                        .iMy_EntryOrder = 12,
                                        .iBattleUser_EntryOrder = 13});
  UserData_Tournament::Recv_Rpy_Tournament_Battle_Record(record);
}

const WindowNeeds c_tournamentsNeeds{
    {"LimitSeries",
     [] {
       NewPlayer(CBDefine::LOGIN_STEP::Login);
       return std::make_shared<WinLimitSeriesFilterOpenParam>(std::vector{2}, true);
     }},
    {"Tournaments", [] { TakePart(); }, 1.2, [](SceneObject& window) { ShowTab(window, ETOURNAMENT_TYPE_GM); }},
    {"Tournaments", [] { TakePart(); }, 1.2, [](SceneObject& window) { ShowTab(window, ETOURNAMENT_TYPE_USER); }},
    {"Tournaments", [] { TakePart(); }, 1.2,
     [](SceneObject& window) {
       ShowTab(window, ETOURNAMENT_TYPE_GM);
       window.FindInChildren<UITournamentList>()->OnClick_Filter();
     }},
    {"Tournaments", [] { TakePart(); }, 1.2,
     [](SceneObject& window) {
       ShowTab(window, ETOURNAMENT_TYPE_USER);
       window.FindInChildren<UITournamentInfo>()->OnClickTournamentEntry();
     }},
    {"TournamentCreate", CreateSeasonedPlayer},
    {"TournamentCost", CreateSeasonedPlayer},
    {"TournamentTable", [] { TakePart(); }},
    {"TournamentTable", [] { TakePart(ETOURNAMNET_STATE_RESULT_MAINTAIN, ETOURNAMNET_LOSE); }},
    {"TournamentTable", [] { TakePart(ETOURNAMENT_STATE_READY, {}, 4); }},
    {"TournamentTable", [] { TakePart(ETOURNAMNET_STATE_RESULT_MAINTAIN, ETOURNAMNET_LOSE, 2); }},
    {"TournamentBattle", [] { return Battle(1); }},
    {"TournamentBattle", [] { return Battle(2); }},
    {"TournamentDeck",
     [] {
       TakePart();
       return std::make_shared<WinTournamentDeckOpenParam>(false);
     }},
    {"TournamentRecord", Record},
    {"TournamentResult", [] { return std::make_shared<WinTournamentResultPopupOpenParam>(1, ETOURNAMNET_READY); }},
    {"TournamentResult", [] { return std::make_shared<WinTournamentResultPopupOpenParam>(2, ETOURNAMNET_LOSE); }},
    {"TournamentResult", [] { return std::make_shared<WinTournamentResultPopupOpenParam>(16, ETOURNAMNET_LOSE); }},
    {"TournamentReward",
     [] {
       TakePart(ETOURNAMNET_STATE_RESULT_MAINTAIN, ETOURNAMNET_LOSE);
       return std::make_shared<WinTournamentRewardOpenParam>(
           ETOURNAMENT_TYPE_USER, UserData_Tournament::GetTournamentInfoByUID(900)->ListReward);
     }},
};
}  // namespace
