#pragma once

#include "framework/base/BehaviourExSingleton.h"
#include "net/links/NetLink.h"
#include "net/protocol/GameProtocol.h"

// The link to the game server. It numbers the messages, keeps the line alive, comes back by itself when it breaks, and
// then sends again what had no reply. What is said on it is up to GameSession, which must be there before the link is.
class NetGS final : public BehaviourExSingleton<NetGS, NetLink> {
 public:
  // A player signs in: nothing of the one before is left.
  static void Connect_GS();
  // At once. Ends the session, and signing in on the other links, too.
  static void Net_Disconnect();
  static bool IsConnected() { return instance() && instance()->netbase->IsConnected(); }

  static int32_t GetSeqNo();  // for the next message, from 1; 0 without a link
  // The next sign of life is due in 20 seconds.
  static void SetTimeStamp();
  // Whenever the server is ready for more than steps of signing in: after the member check, or, when a logged-in player
  // comes back, after the login. What was asked in the meantime, or had no reply, goes out now.
  static void Process_SendPacket();

  // Sends whatever it is given in its turn, and keeps a copy until netbase->NetMsg_Pop.
  GameC2S::Proxy m_c2sProxy;

  void Awake() override;

 protected:
  Address GetAddress() const override;
  void BeginAnew() override;
  void OnConnected() override;
  void OnConnectFailed() override;
  void WhileConnected() override;
  void WhileDown() override;
  void Reconnect() override;

 private:
  GameS2C::Stub m_s2cStub;
  int32_t iSeqNo = 0;
  int iConnectTryCnt = 0;
  double time_stamp = 0;
  using Base = BehaviourExSingleton<NetGS, NetLink>;
  SCENE_FIELDS(Base)
};
