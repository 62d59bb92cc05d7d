#include "net/links/NetCS.h"

#include "net/links/LinkContext.h"
#include "net/links/NetGS.h"
#include "net/links/NetManager_CS.h"
#include "net/links/Net_Address.h"
#include "platform/core/Time.h"

REGISTER_SCENE_CLASS(NetCS)

namespace {
eSent KindOfChat(int id) {
  return id == ChatC2S::Common::P_Ntf_CS_TimeStamp ? eSent::Notice : eSent::Question;
}
}  // namespace

void NetCS::Awake() {
  BehaviourExSingleton::Awake();
  NetManager_CS::Attach(m_s2cStub);
  SetUp("CS", &ServerSettings::m_chat, KindOfChat, m_c2sProxy, m_s2cStub);
}

void NetCS::Connect_CS() {
  if (instance() && !instance()->netbase->IsConnecting()) instance()->Connect();
}

void NetCS::Net_Disconnect() {
  if (instance()) instance()->Disconnect();
}

void NetCS::SetTimeStamp() {
  if (instance()) instance()->time_stamp = Time::RealNow();
}

NetLink::Address NetCS::GetAddress() const {
  const Net_Address& known = Net_Address::instance();
  return {known.NET_CHAT_SERVER_ADDR, known.NET_CHAT_SERVER_PORT};
}

void NetCS::OnConnected() {
  SetTimeStamp();
  NetManager_CS::Send_Req_CS_Login();
}

void NetCS::WhileConnected() {
  if (Time::RealNow() - time_stamp > c_heartbeat) {
    SetTimeStamp();
    NetManager_CS::Send_Ntf_TimeStamp();
  }
  if (netbase->IsOverdue()) Connect();
}

void NetCS::WhileDown() {
  const GameSession& game = GameSession::Current();
  if (game.IsLoggedIn() && game.IsLoginAnswered() && NetGS::IsConnected() &&
      netbase->TimeSinceEvent() > NetBase::iUnConnectedReconnectTime)
    Connect();
}
