#pragma once

#include "framework/base/BehaviourExSingleton.h"
#include "net/links/NetLink.h"
#include "net/protocol/AccountProtocol.h"
#include "net/records/Common.h"

// The link to the account server. It stands for one question at a time; NetManager_AS knows what to ask, and what comes
// of the answer.
class NetAS final : public BehaviourExSingleton<NetAS, NetLink> {
 public:
  // Nothing while another question is still on its way to the server.
  static void Connect_AS(EAS_CONNECT_TYPE eConnectType);
  static void Net_Disconnect();
  static bool IsConnected() { return instance() && instance()->netbase->IsConnected(); }

  void Awake() override;

 protected:
  Address GetAddress() const override;
  void OnConnected() override;
  void Forget() override;

 private:
  AccountC2S::Proxy m_c2sProxy;
  AccountS2C::Stub m_s2cStub;
  EAS_CONNECT_TYPE m_eConnectType = ECONNECT_LOGIN;
  int m_iRmiID = 0;  // the player waits for the answer to this
  using Base = BehaviourExSingleton<NetAS, NetLink>;
  SCENE_FIELDS(Base)
};
