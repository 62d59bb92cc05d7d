#include "model/tournaments/UserData_TournamentInfo.h"

#include <algorithm>

#include "data/TournamentPlanTable.h"
#include "framework/base/TimeUtil.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "model/account/ModelContext.h"
#include "util/Format.h"

namespace {
// The server needs a moment to get on. Who asks it then hears of the next state.
int64_t ToMoment(int64_t remainTime, int delay) {
  return TimeUtil::DateTimeToUnixTimestamp() + remainTime + (remainTime > 0 ? delay : 0);
}

ETOURNAMENT_TYPE ToTab(ETOURNAMENT_TYPE type) {
  return type == ETOURNAMENT_TYPE_USER || type == ETOURNAMENT_TYPE_USER_SECRET ? ETOURNAMENT_TYPE_USER
                                                                               : ETOURNAMENT_TYPE_GM;
}

// So many that everybody has a place in the first.
int CountRounds(int32_t players) {
  return std::bit_width(static_cast<uint32_t>(std::max(players, 1) - 1));
}
}  // namespace

void UserData_TournamentInfo::Recv_Rpy_Tournament_List(const TTournamnet_Base& listed) {
  UID = listed.lTournamentUID;
  Type = static_cast<ETOURNAMENT_TYPE>(listed.byTournamentType);
  TabType = ToTab(Type);
  if (TabType == ETOURNAMENT_TYPE_USER && ListReward.empty()) SetPrivateReward();
  Title = listed.strMainTitle;
  SubTitle = listed.strSubTitle;
  Desc = listed.strText;
  State = static_cast<ETOURNAMENT_STATE>(listed.byTournamnetState);
  TargetTime = ToMoment(listed.lRemainTime, 2);
  CreateTime = listed.lTournamentCreateTime;
  CreateUserUID = listed.lCreateUserNo;

  MaxJoinUserCount = listed.iMaxJoinUserCount;
  CurrJoinUserCount = listed.iCurJoinUserCount;
  ConsumeBattlePowerJoin = listed.byConsume_BattlePower_Join;
  ConsumeBattlePowerBatte = listed.byConsume_BattlePower_Battle;
  BattleLevelMin = listed.byBattle_Level_Min;
  BattleLevelMax = listed.byBattle_Level_Max;
  LimitDeckCost = listed.iImPossible_DeckCost;
  JoinNeedItem = listed.iJoinNeedItem;
  JoinNeedItemCount = listed.iJoinNeedItemCount;
  PushMatchingTimeMin = listed.iPushMatchingTimeMin;
  PushReadyTimeMin = listed.iPushReadyTimeMin;
  PushBattleTimeMin = listed.iPushBattleTimeMin;
  m_lstImpossibleAttribute = listed.lst_impossible_attribute;
  m_lstImpossibleCardCost = listed.lst_impossible_card_cost;
  m_lstImpossibleRairty = listed.lst_impossible_rairty;
  m_lstImpossibleCardPack = listed.lst_impossible_card_pack;
  m_lstImpossibleGender = listed.lst_impossible_gender;

  const int rounds = CountRounds(CurrJoinUserCount);
  CurRound = std::max<uint8_t>(listed.byCurRound, 1);
  MaxRound = static_cast<uint8_t>(rounds);
  MaxStep = static_cast<int32_t>(1u << rounds);
  CurrentStep = static_cast<int32_t>(2u << ((rounds - CurRound) & 31));  // 0 when there is nobody to fight
  CurEntryDepth = listed.byCurEntryDepth;
  CurEntryID = listed.iCurEntryID;

  UserJoin = listed.byUserJoin != 0;
  ReadyState = static_cast<ETOURNAMENT_READY_STATE>(listed.byReadyState);
  GetReadyFix = listed.byGetReady != 0;
  SendNotifications();
}

void UserData_TournamentInfo::Recv_Rpy_Touanemtn_Simple_Info(const Rpy_Tournament_Simple_Info& reply) {
  State = static_cast<ETOURNAMENT_STATE>(reply.byTournamentState);
  TargetTime = TimeUtil::DateTimeToUnixTimestamp() + reply.lRemainTime + 4;
  if (reply.byEntryDepth) CurEntryDepth = reply.byEntryDepth;
  if (reply.iEntryID > 0) CurEntryID = reply.iEntryID;
}

void UserData_TournamentInfo::Recv_Rpy_Tournament_Info(const Rpy_Tournament_Info& reply) {
  CurrJoinUserCount = reply.iTournamentJoinUserCnt;
  State = static_cast<ETOURNAMENT_STATE>(reply.byTournamentState);
  TargetTime = ToMoment(reply.iStateRemainTime, 4);
  RecentBattleUID = reply.lRecentBattleUID;
  ReadyState = static_cast<ETOURNAMENT_READY_STATE>(reply.byReady);
  GetReadyFix = reply.byGetReady != 0;
  CurrentStep = reply.iCurTournamentStep;
  MaxStep = reply.iMaxTournamentStep;
  LastMyStep = reply.iMyTournamentLastStep;
  HasFinished = LastMyStep == 1 || ReadyState == ETOURNAMNET_LOSE;
  WinLoseEffectShow = reply.byWinLoseEffectShow != 0;
  MaxRound = static_cast<uint8_t>(RoundsLeftAtStep(MaxStep));
  CurRound = static_cast<uint8_t>(MaxRound - RoundsLeftAtStep(CurrentStep) + 1);
  PreAtk = reply.byPreAtk != 0;
  ListTournamentMatch = MakeMatches(reply.lst_tournament_match);
  ResetMatchTableUI();
  m_shown.emplace(State, CurRound);
  SendNotifications();
}

void UserData_TournamentInfo::Recv_Rpy_Tournament_Ready(uint8_t byGetReady) {
  ReadyState = ETOURNAMNET_READY;
  GetReadyFix = byGetReady != 0;
  NotificationContext::Current().CancelTournamentDeckNoRegistNotification(*this);
  NotificationContext::Current().SendTournamentMatchFinishNotification(*this);
}

void UserData_TournamentInfo::Recv_Rpy_Tournament_Join() {
  UserJoin = true;
  ++CurrJoinUserCount;
}

// A state may begin sooner than was planned; then the old notices would ring too late.
void UserData_TournamentInfo::SendNotifications() {
  if (!UserJoin) return;
  NotificationContext& notifications = NotificationContext::Current();
  if (const std::pair now(State, CurRound); m_planned != now) {
    notifications.CancelTournamentNotification(*this);
    m_planned = now;
  }
  notifications.SendTournamentMatchFinishNotification(*this);
  notifications.SendTournamentDeckNoRegistNotification(*this);
  notifications.SendTournamentEndNotification(*this);
}

void UserData_TournamentInfo::Release() {
  ListTournamentMatch.clear();
  ListReward.clear();
  m_lstImpossibleAttribute.clear();
  m_lstImpossibleCardCost.clear();
  m_lstImpossibleRairty.clear();
  m_lstImpossibleCardPack.clear();
  m_lstImpossibleGender.clear();
}

std::string UserData_TournamentInfo::GetTournamentStateString() const {
  switch (State) {
    case ETOURNAMNET_STATE_BEFORE_START:
      return "TOURNA00060";
    case ETOURNAMNET_STATE_JOIN:
      return "TOURNA00009";
    case ETOURNAMENT_STATE_READY:
      return "TOURNA00034";
    case ETOURNAMNET_STATE_MATCHING:
      return IsFirstBattle() ? "TOURNA00069" : "TOURNA00048";
    case ETOURNAMNET_STATE_BATTLE:
      return "TOURNA00035";
    case ETOURNAMNET_STATE_RESULT_MAINTAIN:
      return "TOURNA00066";
    default:
      return {};
  }
}

bool UserData_TournamentInfo::IsTyped(const std::string& text) const {
  return TabType == ETOURNAMENT_TYPE_USER && !text.starts_with(MasterData_TournamentPlan::c_textIDs);
}
std::string UserData_TournamentInfo::InWords(const std::string& text) const {
  return IsTyped(text) ? text : MasterTable_TextBase::GetText(text);
}
std::string UserData_TournamentInfo::GetTitleTextWithMainAndSub() const {
  return Format("{0} {1}", TitleText(), SubTitleText());
}

std::string UserData_TournamentInfo::GetLimitDeckCostString() const {
  if (LimitDeckCost >= c_noDeckCostLimit) return MasterTable_TextBase::GetText("UI00317");
  return Format("{0} {1}", LimitDeckCost, MasterTable_TextBase::GetText("UI00113"));
}
