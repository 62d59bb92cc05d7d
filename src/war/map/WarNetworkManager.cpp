/*
 * Turns the wishes of the war map and its windows into requests, nearly all of them for the war
 * that WarManager names, and works the replies back in. Replies about bases and scores go through
 * shared helpers that write to the map and to UserData_War. Logs and rankings are kept nowhere
 * here: they go straight to a window found by its name. A join is the one exchange that needs
 * something remembered between request and reply.
 */
#include "war/map/WarNetworkManager.h"

#include "framework/windows/NamedWindows.h"
#include "framework/windows/WindowManager.h"
#include "model/war/UserData_War.h"
#include "net/messages/NetManager_GS.h"
#include "ui/common/LaterWindows.h"
#include "war/map/WarManager.h"
#include "war/map/WarWindows.h"

using COUNTRY = CBDefine::COUNTRY;
using EFFECT = WarDefine::WAR_BASEPOS_EFFECT_TYPE;

namespace {
// Gives 0 when no base is selected, so a request can be filled in without asking first.
int SelectedBasePID() {
  return WarManager::SelectedWarBase() ? WarManager::SelectedWarBase()->PID() : 0;
}

// Used for the short record in a list as well as for the one inside a detailed reply, so both set
// the state and the three declaring countries alike.
void SetState(IWarBase& base, const TWar_BasePos& told) {
  base.SetStateData(static_cast<COUNTRY>(told.byCountry), static_cast<WarDefine::WAR_BASE_STATE>(told.byState),
                    told.iHP);
  base.SetDeclareCountry(static_cast<COUNTRY>(told.byDeclareAtkCountry), static_cast<COUNTRY>(told.byDeclareDefCountry),
                         static_cast<COUNTRY>(told.byDeclareDestroyCountry));
}

// The fields are filled by position, so their order here must follow that of TWarGuardian.
std::vector<WarDefine::TWarGuardian> ToGuardians(const std::vector<TWar_Guardian>& told) {
  std::vector<WarDefine::TWarGuardian> guardians;
  for (const TWar_Guardian& each : told)
    guardians.push_back({each.iBasePosPID, each.iHP, each.iMaxHP, each.iGuardianExp,
                         static_cast<COUNTRY>(each.byInstall_Country), each.iBattle_Count, each.strInstall_UnionName,
                         each.strInstall_UserName});
  return guardians;
}

// The result matters to ShowBase, which opens a window when nobody has taken the message. The
// arguments are passed on as they are, not moved, so the caller can still use them.
template <class... A>
bool Tell(const char* window, const char* operation, A&&... arguments) {
  return NamedWindows::Tell(NamedWindows::Find(window), operation, arguments...);
}
}  // namespace

// Made on the first call; later calls get the same object, and with it the side remembered for a
// join.
WarNetworkManager& WarNetworkManager::Create() {
  static WarNetworkManager s_instance;
  return s_instance;
}

// ---- Requests

// Only the list tells how far a war is. One whose reward has been claimed isn't on it any more, but can still be seen.
void WarNetworkManager::Send_Req_War_Info() {
  if (const auto war = UserData_War::GetCurWarInfo();
      war && war->WarState() < WarDefine::WAR_STATE::WAR_RESULT_MAINTAIN)
    NetManager_GS::Send_Req_War_List();
  // The list is asked for before this, because Recv_Rpy_War_Info reads the war's state from
  // UserData_War to tell whether it is finished.
  NetManager_GS::Send_Req_War_Info({WarManager::WarUID()});
}

void WarNetworkManager::Send_Req_War_BasePos_Info(int basePID) {
  NetManager_GS::Send_Req_War_BasePos_Info({WarManager::WarUID(), basePID});
}

void WarNetworkManager::Send_Req_War_Battle_Declare(uint8_t declareType, uint8_t deckIndex) {
  NetManager_GS::Send_Req_War_Battle_Declare({WarManager::WarUID(), SelectedBasePID(), declareType, deckIndex});
}

void WarNetworkManager::Send_Req_War_Battle_Join(uint8_t declareType, uint8_t deckIndex) {
  // Has to be set before the request goes out, for Recv_Rpy_War_Battle_Join to count the player on
  // this side. Only the latest one is kept.
  m_recentDeclareType = static_cast<WarDefine::WAR_DECLARE_TYPE>(declareType);
  NetManager_GS::Send_Req_War_Battle_Join({WarManager::WarUID(), SelectedBasePID(), declareType, deckIndex});
}

// Takes the war from the caller, not from WarManager, so it can ask about a war other than the one
// on the map.
void WarNetworkManager::Send_Req_War_Finish_Result(int64_t warUID) {
  NetManager_GS::Send_Req_War_Finish_Result({warUID});
}

void WarNetworkManager::Send_Req_War_Simple_Info() {
  if (!WarManager::IsFinishWar()) NetManager_GS::Send_Req_War_Simple_Info({WarManager::WarUID()});
}

void WarNetworkManager::Send_Req_War_Battle_Join_UserList(int basePID, uint8_t battleType, int battleSeq) {
  // The record wants the sequence before the type, the other way round from the parameters.
  NetManager_GS::Send_Req_War_Battle_Join_UserList({WarManager::WarUID(), basePID, battleSeq, battleType});
}

void WarNetworkManager::Send_Req_War_Status() {
  NetManager_GS::Send_Req_War_Status({WarManager::WarUID()});
}
void WarNetworkManager::Send_Req_War_Rank(uint8_t rankType) {
  NetManager_GS::Send_Req_War_Rank({WarManager::WarUID(), rankType});
}
void WarNetworkManager::Send_Req_War_BasePos_BattleLog(int basePID) {
  NetManager_GS::Send_Req_War_BasePos_BattleLog({WarManager::WarUID(), basePID});
}
void WarNetworkManager::Send_Req_War_User_BattleLog(int basePID, int battleSeq) {
  NetManager_GS::Send_Req_War_User_BattleLog({WarManager::WarUID(), basePID, battleSeq});
}
void WarNetworkManager::Send_Req_War_Battle_Replay(int64_t logUID) {
  NetManager_GS::Send_Req_War_Battle_Replay({.lLogUID = logUID});
}
void WarNetworkManager::Send_Req_War_MyBattle_Log() {
  NetManager_GS::Send_Req_War_MyBattle_Log({WarManager::WarUID()});
}

// ---- What replies change on the map

void WarNetworkManager::SetBasePosInfo(const std::vector<TWar_BasePos>& bases) {
  // An empty list says nothing about the bases, so the count of joined battles stays too and isn't
  // set to 0.
  if (bases.empty()) return;
  int joined = 0;
  for (const TWar_BasePos& told : bases) {
    const WarBaseRef base = WarManager::GetWarBase(told.iBasePosPID);
    if (!base) continue;
    SetState(*base, told);
    base->SetWarBaseEffect(static_cast<EFFECT>(told.byEffectType));
    // The comparison adds 1 or 0: of five known bases, two of them EALREADY_JOINED, the sum is 2.
    // Bases the map doesn't know are neither changed nor counted.
    joined += told.byEffectType == EALREADY_JOINED;
  }
  // Replaces the count outright, including what SetCurBattleCount has added since the last list.
  UserData_War::SetCurBattleJoinCnt(joined);
}

// Unlike with bases, an empty list is passed on as well and replaces the scores there were.
void WarNetworkManager::SetScoreList(const std::vector<TWar_ScoreInfo>& scores) {
  WarManager::Scores list;
  for (const TWar_ScoreInfo& each : scores)
    list.push_back({static_cast<COUNTRY>(each.byCountry), each.iScore, each.byRank});
  WarManager::SetScore(list);
}

// Writes all that a detailed reply tells of one base: its state, both sides, the destroyer and the
// current battle. The count of joined battles is left alone, since a single base can't give the
// sum.
void WarNetworkManager::SetWarDetailBasePos(const TWar_Detail_BasePos& detail) {
  const TWar_BasePos& told = detail.tBasePos;
  const WarBaseRef base = WarManager::GetWarBase(told.iBasePosPID);
  if (!base) return;
  SetState(*base, told);
  base->SetDeclareAtkData(static_cast<COUNTRY>(told.byDeclareAtkCountry), detail.strAtkUserName, detail.strAtkUnionName,
                          detail.byAtkJoinUserCnt);
  base->SetDeclareDefData(static_cast<COUNTRY>(told.byDeclareDefCountry), detail.strDefUserName, detail.strDefUnionName,
                          detail.byDefJoinUserCnt);
  base->SetBaseDestroyData(static_cast<COUNTRY>(told.byDeclareDestroyCountry), detail.lDeclareDestoryUnionNo,
                           detail.strDestroyUnionName);
  base->SetBattleSeq(detail.iBattleSeq);
  base->SetWarBaseEffect(static_cast<EFFECT>(told.byEffectType));
}

// Marks the base at once, without waiting for the next list from the server. A null base is
// allowed, as nothing may be selected or the map may not know it.
void WarNetworkManager::MarkAsJoined(const WarBaseRef& base) {
  if (!base) return;
  base->SetIsDeckSetting(true);
  base->SetWarBaseEffect(EFFECT::ALREADY_JOINED);
}

// The count goes up before the window is told, so that the window finds the new number.
void WarNetworkManager::SetCurBattleCount() {
  UserData_War::SetCurBattleJoinCnt(UserData_War::CurBattleJoinCnt() + 1);
  Tell("WinPlayWar", "UpdateCurBattleCount");
}

// ---- Replies

void WarNetworkManager::Recv_Rpy_War_Info(const Rpy_War_Info& reply) {
  // The window is set up before the map gets its new data.
  Tell("WinPlayWar", "Init");
  // Every state after WAR_COUNTING_RESULTS counts as finished. If there is no current war, the
  // flag stays as it was.
  if (const auto war = UserData_War::GetCurWarInfo())
    WarManager::SetFinishWar(war->WarState() > WarDefine::WAR_STATE::WAR_COUNTING_RESULTS);
  WarManager::SetJoinCountry(static_cast<COUNTRY>(reply.byJoinCountry));
  WarManager::SetWarRemainTime(reply.lWarEnd_RemainTime);
  SetBasePosInfo(reply.lst_basepos);
  WarManager::SetGuardianData(ToGuardians(reply.lst_guardian));
  SetScoreList(reply.lst_score_info);
  Tell("WinWarBaseInfo", "Send_Req_War_BasePos_Info");  // open since before a replay
  // Without results no window opens. With them it is one of two: while the play window shows an
  // event, the one for the directing records, otherwise the plain list. In both cases
  // lst_battle_result decides whether there is anything to show.
  if (!reply.lst_battle_result.empty()) {
    const auto* playWar = WindowManager::GetOpenedWindowAs<IWarPlayWindow>();
    if (playWar && playWar->IsPlayEvent())
      NamedWindows::Open("WinWarBattleResultEvent",
                         std::make_shared<WinWarBattleResultLogParam>(reply.lst_battle_result_directing));
    else
      NamedWindows::Open("WinWarBattleResult", std::make_shared<WinWarBattleResultOpenParam>(reply.lst_battle_result));
  }
  // Comes last, when bases and scores are in place. SetMapView also leaves any island the player
  // was looking at, so a full reply always ends with the whole map.
  WarManager::OnAllLayer(true);
  WarManager::SetMapView();
}

// The small update touches only bases and scores. View, guardians and remaining time stay, so the
// player isn't pulled away from the island he is looking at.
void WarNetworkManager::Recv_Rpy_War_Simple_Info(const Rpy_War_Simple_Info& reply) {
  SetBasePosInfo(reply.lst_basepos);
  SetScoreList(reply.lst_score_info);
  NetManager_GS::Quietly([] { Tell("WinWarBaseInfo", "Send_Req_War_BasePos_Info"); });  // who has come aboard meanwhile
}

// An open WinWarBaseInfo gets the news itself. If there is none, it is opened, unless the request
// was a quiet one: the refresh after Recv_Rpy_War_Simple_Info must not bring back a window the
// player has closed meanwhile.
void WarNetworkManager::ShowBase(int basePID, int64_t stateRemainTime, int64_t defFirstJoinRemainTime) {
  if (!Tell("WinWarBaseInfo", "Recv_Rpy_War_BasePos_Info", basePID, stateRemainTime, defFirstJoinRemainTime) &&
      !NetManager_GS::IsAskedQuietly())
    WarManager::OpenWarBaseInfo(basePID, stateRemainTime, defFirstJoinRemainTime);
}

void WarNetworkManager::Recv_Rpy_War_BasePos_Info(const Rpy_War_BasePos_Info& reply) {
  const TWar_Detail_BasePos& detail = reply.tDetailBasePos;
  SetWarDetailBasePos(detail);
  if (const WarBaseRef base = WarManager::GetWarBase(detail.tBasePos.iBasePosPID)) {
    base->SetIsDeckSetting(reply.byDeckReg == 1);
    base->SetBattleResult(static_cast<WarDefine::BATTLE_RESULT_TYPE>(reply.byTruceStatebyWinTeamIndex),
                          static_cast<WarDefine::OCCUPATION_RESULT_TYPE>(reply.byTruceStatebyOccupation),
                          static_cast<COUNTRY>(reply.byAtkableCountryDuringTruceState));
  }
  // Has to follow the setters above, as the window gets only the PID and the times and must find
  // the rest in the base.
  ShowBase(detail.tBasePos.iBasePosPID, detail.lRemainTime, detail.lDef_FirstMoveRemainTime);
}

// Tells whether the deck window was there. After Close the pointer is only compared with null, not
// followed.
bool WarNetworkManager::CloseWarDeck() {
  WinBase* deck = NamedWindows::FindAs("WinWarDeck");
  if (deck) deck->Close(false);
  return deck;
}

void WarNetworkManager::Recv_Rpy_War_Battle_Declare(const Rpy_War_Battle_Declare& reply) {
  const TWar_Detail_BasePos& detail = reply.tDetailBasePos;
  SetWarDetailBasePos(detail);
  MarkAsJoined(WarManager::GetWarBase(detail.tBasePos.iBasePosPID));
  // The base window is told only if the player was still at the deck; the map and the count change
  // either way.
  if (CloseWarDeck())
    NamedWindows::Tell(NamedWindows::FindAs("WinWarBaseInfo"), "Recv_Rpy_War_Battle_Declare",
                       detail.tBasePos.iBasePosPID, detail.lRemainTime, detail.lDef_FirstMoveRemainTime);
  SetCurBattleCount();
}

void WarNetworkManager::Recv_Rpy_War_Battle_Join(const Rpy_War_Battle_Join&) {
  // Nothing is read from this reply, so the base is the one selected now. The selection must still
  // be the one the request was sent with.
  const WarBaseRef base = WarManager::SelectedWarBase();
  if (base) base->AddBattleJoinUserCount(m_recentDeclareType);
  MarkAsJoined(base);
  const int basePID = SelectedBasePID();
  if (CloseWarDeck()) NamedWindows::Tell(NamedWindows::FindAs("WinWarBaseInfo"), "Recv_Rpy_War_Battle_Join", basePID);
  SetCurBattleCount();
}

void WarNetworkManager::Recv_Rpy_War_Finish_Result() {
  WarManager::OpenResultWar();
}

// The window only learns that the reply has come; the reply itself isn't handed over.
void WarNetworkManager::Recv_Rpy_War_Battle_Join_UserList(const Rpy_War_Battle_Join_UserList&) {
  Tell("WinWarBattleJoinUserList", "Recv_Rpy_War_Battle_Join_UserList");
}
void WarNetworkManager::Recv_Rpy_War_Status(const Rpy_War_Status&) {
  Tell("WinWarInfo", "Recv_Rpy_War_Status");
}
// Two windows show ranks, and the reply doesn't say which of them asked, so both are told.
void WarNetworkManager::Recv_Rpy_War_Rank(const Rpy_War_Rank& reply) {
  Tell("WinWarRanking", "Recv_Rpy_War_Rank", reply);
  Tell("WinWarReward", "Recv_Rpy_War_Rank", reply);
}
void WarNetworkManager::Recv_Rpy_War_BasePos_BattleLog(const Rpy_War_BasePos_BattleLog& reply) {
  Tell("WinWarBasePosBattleLog", "Recv_Rpy_War_BasePos_BattleLog", reply);
}
void WarNetworkManager::Recv_Rpy_War_MyBattle_Log(const Rpy_War_MyBattle_Log& reply) {
  Tell("WinWarBasePosBattleLog", "Recv_Rpy_War_MyBattle_Log", reply);
}
void WarNetworkManager::Recv_Rpy_War_User_BattleLog(const Rpy_War_User_BattleLog& reply) {
  Tell("WinUserBattleLog", "Recv_Rpy_War_User_BattleLog", reply);
}
