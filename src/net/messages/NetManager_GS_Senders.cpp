/*
 * Turns what the game asks for into messages to the game server. The methods generated from
 * GAME_MESSAGES go through Ask, which checks that the link is enabled, lets a Complete overload
 * fill in the device's part and passes the record to Send. Login is written by hand, because it
 * may have to wait for the member check. Time stamps, the clock question and the review popup use
 * Send directly and skip the enabled check.
 */
#include "battle/engine/Battle.h"
#include "data/BattleMasterTableManager.h"
#include "framework/settings/SystemLanguage.h"
#include "net/links/NetGS.h"
#include "net/messages/NetManager_GS.h"
#include "net/protocol/GameRecords.h"
#include "platform/device/Device.h"

namespace {
uint8_t DeviceLanguage() {
  const std::vector<std::string> spoken = Device::Current().Languages();
  return static_cast<uint8_t>(spoken.empty() ? SystemLanguage::Unknown : SystemLanguageOf(spoken.front()));
}

// What the caller doesn't know or has no say in.
void Complete(auto&) {}

void Complete(Req_Member_Check& req) {
  // Replaces the whole record, so whatever the caller set is lost; the overload for Req_UserCreate
  // keeps the caller's other fields.
  req = {.strUserID = PlayerContext::Current().GetUserSerial(),
         .iDLL_MainVer = Battle::DLL_VERSION_MAIN,
         .iDLL_SubVer = Battle::DLL_VERSION_SUB,
         .byLanguage = DeviceLanguage()};
}
void Complete(Req_UserCreate& req) {
  req.strUserID = PlayerContext::Current().GetUserSerial();
  req.byLanguage = DeviceLanguage();
}
void Complete(Req_Login& req) {
  // After a broken line IsLoggedIn is still true if the lists had come through, and the login goes
  // out as eLoginType_User_ReConnect. If they hadn't, it counts as a new login.
  req = {.strUserID = PlayerContext::Current().GetUserSerial(),
         .byLoginType =
             static_cast<uint8_t>(GameSession::Current().IsLoggedIn() ? eLoginType_User_ReConnect : eLoginType_User),
         .byMemberType = SignInContext::Current().GetMemberType(),
         .strMasterChecksum = BattleMasterTableManager::GetBattleMasterTablesCheckSum()};
}
void Complete(Req_Stamina_Buy& req) {
  req.byBuyCount = 1;
}

// Wins over the empty Complete(auto&) because it is more constrained. Req_Login has this field
// too, but its own non-template overload comes first.
template <class Req>
  requires requires(Req& req) { req.strMasterChecksum; }
void Complete(Req& req) {
  req.strMasterChecksum = BattleMasterTableManager::GetBattleMasterTablesCheckSum();
}

enum eDeckSkillExp { Keep, Forget };

// Picks the overload that sends to one host. Each proxy method has a second one for a span of
// hosts, so its bare address would be ambiguous.
template <class Req>
using Method = bool (GameC2S::Proxy::*)(HostId, const SendContext&, const _CommonHeader&, const Req&);

template <class Req>
void Send(int id, Method<Req> method, const Req& req = {}) {
  if (NetGS* link = NetGS::instance()) (link->m_c2sProxy.*method)(c_serverHost, {}, NetManager_GS::GetHeader(id), req);
}

// Windows and timers may still ask after a logout. Nobody would answer, and the wait would never end.
template <class Req>
void Ask(int id, Method<Req> method, eDeckSkillExp before, Req req = {}) {
  if (!NetGS::instance() || !NetGS::instance()->IsEnabled()) return;
  Complete(req);
  if (before == Forget) PlayerContext::Current().ClearRecvDeckSkillExp();
  Send(id, method, req);
}
}  // namespace

#define GAME_SENDER(name, request, before, errors, reply) \
  GAME_SENDER_##request(name, GameC2S::Common::P_Req_##name, &GameC2S::Proxy::P_Req_##name, before)
#define GAME_SENDER_Empty(name, ...)      \
  void NetManager_GS::Send_Req_##name() { \
    Ask<Req_##name>(__VA_ARGS__);         \
  }
#define GAME_SENDER_Own(name, ...)
#define GAME_SENDER_Record(name, ...)                   \
  void NetManager_GS::Send_Req_##name(Req_##name req) { \
    Ask<Req_##name>(__VA_ARGS__, std::move(req));       \
  }
GAME_MESSAGES(GAME_SENDER)

// Asked for once, it goes out whenever the server is ready for it.
void NetManager_GS::Send_Req_Login() {
  if (!instance()) return;
  // Set before the member test: if the check is still open, nothing is sent now, and
  // Recv_Rpy_Member_Check sends the login when it succeeds.
  instance()->m_wantsToPlay = true;
  if (!instance()->m_isMember) return;
  GiveUp({{GameC2S::Common::P_Req_Login}});
  Ask<Req_Login>(GameC2S::Common::P_Req_Login, &GameC2S::Proxy::P_Req_Login, Keep);
}

void NetManager_GS::SendTimeStamp() {
  Send<Ntf_TimeStamp>(GameC2S::Common::P_Ntf_TimeStamp, &GameC2S::Proxy::P_Ntf_TimeStamp);
}
void NetManager_GS::Send_Rpy_C2S_Sync() {
  Send<Req_C2S_Sync>(GameC2S::Common::P_Req_C2S_Sync, &GameC2S::Proxy::P_Req_C2S_Sync);
}
void NetManager_GS::Send_Ntf_Review_Popup() {
  Send<Ntf_Review_Popup>(GameC2S::Common::P_Ntf_Review_Popup, &GameC2S::Proxy::P_Ntf_Review_Popup);
}
