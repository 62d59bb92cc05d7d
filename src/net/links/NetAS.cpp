#include "net/links/NetAS.h"

#include <utility>

#include "framework/messages/NetIndicatorScreen.h"
#include "net/links/NetManager_AS.h"
#include "net/links/Net_Address.h"

REGISTER_SCENE_CLASS(NetAS)

void NetAS::Awake() {
  BehaviourExSingleton::Awake();
  NetManager_AS::Attach(m_s2cStub);
  SetUp("AS", &ServerSettings::m_account, [](int) { return eSent::Request; }, m_c2sProxy, m_s2cStub);
}

void NetAS::Connect_AS(EAS_CONNECT_TYPE eConnectType) {
  if (!instance() || instance()->netbase->IsConnecting()) return;
  instance()->m_eConnectType = eConnectType;
  instance()->Connect();
}

void NetAS::Net_Disconnect() {
  if (instance()) instance()->Disconnect();
}

NetLink::Address NetAS::GetAddress() const {
  const Net_Address& known = Net_Address::instance();
  return {known.NET_ACCOUNT_SERVER_ADDR, known.NET_ACCOUNT_SERVER_PORT};
}

void NetAS::OnConnected() {
  m_iRmiID = NetManager_AS::Ask(m_c2sProxy, m_eConnectType);
  NetIndicatorScreen::Open(m_iRmiID);
}

void NetAS::Forget() {
  NetLink::Forget();
  if (m_iRmiID) NetIndicatorScreen::Close(std::exchange(m_iRmiID, 0));
}
