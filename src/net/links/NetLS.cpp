#include "net/links/NetLS.h"

#include "net/links/NetManager_LS.h"
#include "net/links/Net_Address.h"

REGISTER_SCENE_CLASS(NetLS)

void NetLS::Awake() {
  BehaviourExSingleton::Awake();
  NetManager_LS::Attach(m_s2cStub);
  SetUp("LS", &ServerSettings::m_loadBalance, [](int) { return eSent::Question; }, m_c2sProxy, m_s2cStub);
}

void NetLS::Connect_LS() {
  if (instance() && !instance()->netbase->IsConnecting()) instance()->Reconnect();
}

void NetLS::Net_Disconnect() {
  if (instance()) instance()->Disconnect();
}

NetLink::Address NetLS::GetAddress() const {
  const Net_Address& known = Net_Address::instance();
  return {known.NET_LOADBALANCE_SERVER_ADDR, known.NET_LOADBALANCE_SERVER_PORT};
}

void NetLS::Ask() {
  NetManager_LS::Send_Req_LS_ServerList(m_c2sProxy);
}
