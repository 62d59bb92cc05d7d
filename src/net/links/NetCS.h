#pragma once

#include "framework/base/BehaviourExSingleton.h"
#include "net/links/NetLink.h"
#include "net/protocol/ChatProtocol.h"

// The link to the chat server. It stands from the game login to the logout, comes back by itself, and never bothers the
// player. NetManager_CS does the talking.
class NetCS final : public BehaviourExSingleton<NetCS, NetLink> {
 public:
  static void Connect_CS();
  static void Net_Disconnect();
  static void SetTimeStamp();  // the next sign of life is due in 20 seconds

  ChatC2S::Proxy m_c2sProxy;

  void Awake() override;

 protected:
  Address GetAddress() const override;
  double GetPumpInterval() const override { return 0.1; }
  void OnConnected() override;
  void WhileConnected() override;
  void WhileDown() override;

 private:
  ChatS2C::Stub m_s2cStub;
  double time_stamp = 0;
  using Base = BehaviourExSingleton<NetCS, NetLink>;
  SCENE_FIELDS(Base)
};
