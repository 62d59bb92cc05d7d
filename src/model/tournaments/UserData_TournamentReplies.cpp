#include <algorithm>

#include "framework/base/TimeUtil.h"
#include "framework/messages/ToastMsg.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "model/account/ModelContext.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "model/tournaments/UserData_Tournament.h"
#include "model/tournaments/UserData_TournamentStage.h"
#include "net/messages/NetManager_GS.h"

namespace {
constexpr int64_t c_slack = 4;  // seconds by which replies differ about the same moment

// Somebody else is ready, and there is less time. Among his decks the player doesn't see it.
void TellWhoWaits(const UserData_TournamentInfo& tournament) {
  if (!tournament.UserJoin || tournament.State != ETOURNAMENT_STATE_READY ||
      tournament.ReadyState != ETOURNAMENT_DO_NOT_READY)
    return;
  const TimeSpan left = TimeSpan::FromSeconds(tournament.TargetTime - TimeUtil::DateTimeToUnixTimestamp());
  ToastMsg::OpenToastMessage(
      MasterTable_TextBase::GetText("TOURNAMENT_AWAITED", {TimeUtil::MakeTimeSpanString_MMSS(left)}));
}
}  // namespace

void UserData_Tournament::Send_Req_Tournament_Info(int64_t uid, uint8_t entryDepth, int32_t entryID) {
  if (!instance()) return;
  instance()->m_reqTournamentInfoUID = uid;
  NetManager_GS::Send_Req_Tournament_Info({.lTournamentUID = uid, .byEntryDepth = entryDepth, .iEntryID = entryID});
}

void UserData_Tournament::Send_Req_Tournament_Ready(int64_t uid, uint8_t byGetReady, uint8_t deckID) {
  if (!instance()) return;
  instance()->m_reqReady = {.lTournamentUID = uid, .byGetReady = byGetReady, .byUseDeckIndex = deckID};
  NetManager_GS::Send_Req_Tournament_Ready(instance()->m_reqReady);
}

void UserData_Tournament::Send_Req_Tournament_Battle_Popup(int64_t uid, uint8_t round, int32_t battleOrder) {
  if (!instance()) return;
  instance()->m_reqTournamentRound = round;
  NetManager_GS::Send_Req_Tournament_Battle_Popup(
      {.lTournamentUID = uid, .byBattleRound = round, .iBattleOrder = battleOrder});
}

// A tournament that was there before stays the same one: the player may look at it, and then sees what is new.
void UserData_Tournament::Recv_Rpy_Tournament_List(const Rpy_Tournament_List& reply) {
  if (!instance()) return;
  TournamentList& list = instance()->m_lstTournament;
  TournamentList known = std::exchange(list, {});
  if (CurTournamentInfo()) known.push_back(CurTournamentInfo());
  instance()->m_createTournamentInfo = nullptr;
  int64_t curTargetTime = 0;
  for (const TTournamnet_Base& listed : reply.lst_tournament) {
    if (IsOver(listed.byTournamnetState) || Find(list, listed.lTournamentUID)) continue;
    TournamentRef tournament = Find(known, listed.lTournamentUID);
    bool isSooner = NetManager_GS::IsUnasked();  // if it has gone on, too
    if (tournament) {
      const auto [state, round, end] = std::tuple(tournament->State, tournament->CurRound, tournament->TargetTime);
      tournament->Recv_Rpy_Tournament_List(listed);
      if (tournament->State == state && tournament->CurRound == round)
        isSooner = end - tournament->TargetTime > c_slack;
    } else {
      tournament = std::make_shared<UserData_TournamentInfo>(listed);
    }
    if (isSooner) TellWhoWaits(*tournament);
    list.push_back(tournament);
    if (tournament->CreateUserUID == UserData_Account::userNo()) instance()->m_createTournamentInfo = tournament;
    if (tournament == CurTournamentInfo() && listed.lRemainTime > 0) curTargetTime = tournament->TargetTime;
  }
  if (CurTournamentInfo() && CurTournamentInfo()->HasGoneOn() && IsOnScreen())
    instance()->TellThatItHasGoneOn();
  else if (curTargetTime)
    SetTimeValue(curTargetTime);
  if (std::exchange(instance()->m_hasSetOneUp, false) && IsHaveCreateTournament())
    SetCurrTournamentInfo(instance()->m_createTournamentInfo);
}

void UserData_Tournament::Recv_Rpy_Tournament_Simple_Info(const Rpy_Tournament_Simple_Info& reply) {
  const TournamentRef tournament = GetTournamentInfoByUID(reply.lTournamentUID);
  if (!tournament) return;
  if (IsOver(reply.byTournamentState)) {
    std::erase(instance()->m_lstTournament, tournament);
    for (TournamentRef* kept : {&instance()->m_curTournamentInfo, &instance()->m_createTournamentInfo})
      if (*kept == tournament) *kept = nullptr;
    StopTimer();
    return NetManager_GS::Quietly(NetManager_GS::Send_Req_Tournament_List);  // another may have taken its place
  }
  // The same state of a later round ends at another time.
  const auto [state, end] = std::pair(tournament->State, tournament->TargetTime);
  tournament->Recv_Rpy_Touanemtn_Simple_Info(reply);
  const bool isNewState = tournament->State != state || std::abs(tournament->TargetTime - end) > c_slack;
  // Only the list tells which round it is now, and that the player must get ready anew.
  if (isNewState) NetManager_GS::Quietly(NetManager_GS::Send_Req_Tournament_List);
  if (reply.lRemainTime > 0) SetTimeValue(tournament->TargetTime);
}

bool UserData_Tournament::Recv_Rpy_Tournament_Info(const Rpy_Tournament_Info& reply) {
  if (!instance()) return false;
  const TournamentRef tournament = GetTournamentInfoByUID(std::exchange(instance()->m_reqTournamentInfoUID, 0));
  const bool isOver = IsOver(reply.byTournamentState);
  if (isOver) {
    if (tournament) tournament->Release();
    StopTimer();
  } else if (tournament) {
    tournament->Recv_Rpy_Tournament_Info(reply);
    SetTimeValue(tournament->TargetTime);
  }
  return isOver;
}

uint8_t UserData_Tournament::Recv_Rpy_Tournament_Ready(const Rpy_Tournament_Ready& reply) {
  if (!instance()) return 0;
  const Req_Tournament_Ready asked = std::exchange(instance()->m_reqReady, {});
  if (const TournamentRef tournament = GetTournamentInfoByUID(asked.lTournamentUID))
    tournament->Recv_Rpy_Tournament_Ready(asked.byGetReady);
  if (reply.byRenewal || asked.byGetReady) {
    StopTimer();
    instance()->TellToRefresh("TOURNA00237");
  }
  // Unasked, it speaks of the deck that is registered already.
  return asked.lTournamentUID ? asked.byUseDeckIndex : DeckDefine::DECK_INDEX_INVALID;
}

void UserData_Tournament::Recv_Rpy_Tournament_Join(const Rpy_Tournament_Join& reply) {
  const TournamentRef tournament = GetTournamentInfoByUID(reply.lTournamentUID);
  if (!tournament) return;
  tournament->Recv_Rpy_Tournament_Join();
  NetManager_GS::Send_Req_Tournament_List();  // others may have joined before him
}

void UserData_Tournament::Recv_Rpy_Tournament_Create(const Rpy_Tournament_Create&) {
  if (instance()) instance()->m_hasSetOneUp = true;
  NetManager_GS::Send_Req_Tournament_List();
}

void UserData_Tournament::Recv_Rpy_Tournament_Battle_Record(const Rpy_Tournament_Battle_Record& reply) {
  if (instance()) instance()->m_tournamentRecord = std::make_shared<UserData_TournamentRecord>(reply);
}

void UserData_Tournament::Recv_Rpy_Tournament_Battle_Replay(const Rpy_Tournament_Battle_Replay& reply) {
  if (!instance()) return;
  auto& stage = instance()->m_tournamentStage;
  if (!stage) stage = std::make_shared<UserData_TournamentStage>();
  stage->Recv_Rpy_Tournament_Battle_Replay(reply);
  BattleData::SetBattleStageData(stage);
}

void UserData_Tournament::Recv_Rpy_Tournament_Reward_Info(const Rpy_Tournament_Reward_Info& reply) {
  if (const TournamentRef tournament = GetTournamentInfoByUID(reply.lTournamentUID))
    tournament->Recv_Rpy_Tournament_Reward_Info(reply);
}

uint8_t UserData_Tournament::Recv_Rpy_Tournament_Battle_Popup() {
  return instance() ? std::exchange(instance()->m_reqTournamentRound, 0) : 0;
}

void UserData_Tournament::Recv_Rpy_Tournament_Find_Entry(const Rpy_Tournament_Find_Entry& reply) {
  if (const TournamentRef tournament = GetTournamentInfoByUID(reply.lTournamentUID))
    tournament->Recv_Rpy_Tournament_Find_Entry(reply);
}

int32_t UserData_Tournament::Recv_Rpy_Tournament_TopRound_Move(const Rpy_Tournament_TopRound_Move& reply) {
  const TournamentRef tournament = GetTournamentInfoByUID(reply.lTournamentUID);
  return tournament ? tournament->Recv_Rpy_Tournament_TopRound_Move(reply) : 1;
}

void UserData_Tournament::Recv_Rpy_Tournament_Cancel() {
  if (!IsHaveCreateTournament()) return;
  NotificationContext::Current().CancelTournamentNotification(*instance()->m_createTournamentInfo);
  instance()->m_createTournamentInfo = nullptr;
  NetManager_GS::Send_Req_Tournament_List();  // nobody can join it any more
}
