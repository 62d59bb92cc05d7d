#include "net/links/NetGS.h"

#include "net/links/LinkContext.h"
#include "net/links/NetAS.h"
#include "net/links/NetLS.h"
#include "net/links/NetManager_CS.h"
#include "net/links/Net_Address.h"
#include "net/records/Common.h"
#include "net/records/Marshaler.h"
#include "platform/core/Time.h"

REGISTER_SCENE_CLASS(NetGS)

namespace {
eSent KindOf(int id) {
  using Requests = GameC2S::Common;
  switch (id) {
    case Requests::P_Ntf_TimeStamp:
    case Requests::P_Ntf_Review_Popup:
    case Requests::P_Req_C2S_Sync:
      return eSent::Notice;
    case Requests::P_Req_Login_Check:
    case Requests::P_Req_Member_Check:
    case Requests::P_Req_Login:
      return eSent::SignIn;
    default:
      return eSent::Request;
  }
}

MessageBuffer WithSeqNo(const MessageBuffer& copy, int32_t seqNo) {
  MessageBuffer old = copy, renewed;
  uint16_t id;
  old.Read(id);
  auto header = MyMarshaler::Read<_CommonHeader>(old);
  header.iSeqNo = seqNo;
  renewed.Write(id);
  MyMarshaler::Write(renewed, header);
  renewed.WriteBytes(old.Rest());
  return renewed;
}
}  // namespace

void NetGS::Awake() {
  BehaviourExSingleton::Awake();
  GameSession::Current().Attach(m_s2cStub);
  SetUp("GS", &ServerSettings::m_game, KindOf, m_c2sProxy, m_s2cStub);
}

void NetGS::Connect_GS() {
  if (!instance()) return;
  Net_Disconnect();
  instance()->Reconnect();
}

void NetGS::Net_Disconnect() {
  GameSession::Current().OnEnd();
  if (instance()) instance()->Disconnect();
  NetManager_CS::NetDisconnect();
  NetAS::Net_Disconnect();
  NetLS::Net_Disconnect();
}

int32_t NetGS::GetSeqNo() {
  return instance() ? ++instance()->iSeqNo : 0;
}

void NetGS::SetTimeStamp() {
  if (instance()) instance()->time_stamp = Time::RealNow();
}

void NetGS::Process_SendPacket() {
  if (instance()) instance()->netbase->ResendAll([](const MessageBuffer& copy) { return WithSeqNo(copy, GetSeqNo()); });
}

NetLink::Address NetGS::GetAddress() const {
  const Net_Address& known = Net_Address::instance();
  return {known.NET_GAME_SERVER_ADDR, known.NET_GAME_SERVER_PORT};
}

void NetGS::Reconnect() {
  iConnectTryCnt = 0;
  NetLink::Reconnect();
}

void NetGS::BeginAnew() {
  netbase->Hold();
  GameSession::Current().OnConnecting();
}

void NetGS::OnConnected() {
  iConnectTryCnt = 0;
  SetTimeStamp();
  if (!GameSession::Current().IsLoggedIn()) iSeqNo = 0;
  GameSession::Current().OnConnected();
  m_wait.reset();  // from here on he waits for each step
}

// Only who is in the game already needn't know at once.
void NetGS::OnConnectFailed() {
  if (!GameSession::Current().IsLoggedIn()) iConnectTryCnt = NetBase::iMaxConnectTryCnt + 1;
}

void NetGS::WhileConnected() {
  if (Time::RealNow() - time_stamp > c_heartbeat) {
    SetTimeStamp();
    GameSession::Current().SendTimeStamp();
  }
  if (netbase->IsOverdue() || GameSession::Current().IsStuck()) AskWhetherToReconnect();
}

void NetGS::WhileDown() {
  const GameSession& session = GameSession::Current();
  if (iConnectTryCnt > NetBase::iMaxConnectTryCnt || !(session.IsLoggedIn() || session.IsMemberChecked()))
    AskWhetherToReconnect();
  else if (netbase->TimeSinceEvent() > NetBase::iUnConnectedReconnectTime_GS &&
           ++iConnectTryCnt <= NetBase::iMaxConnectTryCnt)
    Connect();
}
