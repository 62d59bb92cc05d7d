#include "net/links/NetAS.h"

#include "net/links/NetManager_AS.h"
#include "net/links/Net_Address.h"

REGISTER_SCENE_CLASS(NetAS)

void NetAS::Awake() {
  BehaviourExSingleton::Awake();
  NetManager_AS::Attach(m_s2cStub);
  SetUp("AS", &ServerSettings::m_account, [](int) { return eSent::Question; }, m_c2sProxy, m_s2cStub);
}

void NetAS::Connect_AS(EAS_CONNECT_TYPE eConnectType) {
  if (!instance() || instance()->netbase->IsConnecting()) return;
  instance()->m_eConnectType = eConnectType;
  instance()->Reconnect();
}

void NetAS::Net_Disconnect() {
  if (instance()) instance()->Disconnect();
}

NetLink::Address NetAS::GetAddress() const {
  const Net_Address& known = Net_Address::instance();
  return {known.NET_ACCOUNT_SERVER_ADDR, known.NET_ACCOUNT_SERVER_PORT};
}

void NetAS::Ask() {
  NetManager_AS::Ask(m_c2sProxy, m_eConnectType);
}
