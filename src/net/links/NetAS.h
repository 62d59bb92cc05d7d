#pragma once

#include "framework/base/BehaviourExSingleton.h"
#include "net/links/QuestionLink.h"
#include "net/protocol/AccountProtocol.h"
#include "net/records/Common.h"

// The link to the account server. NetManager_AS knows what to ask, and what comes of the answer.
class NetAS final : public BehaviourExSingleton<NetAS, QuestionLink> {
 public:
  // Nothing while another question is still on its way to the server.
  static void Connect_AS(EAS_CONNECT_TYPE eConnectType);
  static void Net_Disconnect();
  static bool IsConnected() { return instance() && instance()->netbase->IsConnected(); }

  void Awake() override;

 protected:
  Address GetAddress() const override;
  void Ask() override;

 private:
  AccountC2S::Proxy m_c2sProxy;
  AccountS2C::Stub m_s2cStub;
  EAS_CONNECT_TYPE m_eConnectType = ECONNECT_LOGIN;
  using Base = BehaviourExSingleton<NetAS, QuestionLink>;
  SCENE_FIELDS(Base)
};
