#pragma once

#include "framework/base/BehaviourExSingleton.h"
#include "net/links/QuestionLink.h"
#include "net/protocol/LoadBalanceProtocol.h"

// The link to the load-balance server, which says where a player who has signed in will play.
class NetLS final : public BehaviourExSingleton<NetLS, QuestionLink> {
 public:
  static void Connect_LS();
  static void Net_Disconnect();

  void Awake() override;

 protected:
  Address GetAddress() const override;
  double GetPumpInterval() const override { return 0.1; }
  void Ask() override;

 private:
  LSC2S::Proxy m_c2sProxy;
  LSS2C::Stub m_s2cStub;
  using Base = BehaviourExSingleton<NetLS, QuestionLink>;
  SCENE_FIELDS(Base)
};
