#pragma once

#include <memory>
#include <optional>
#include <string>

#include "framework/base/BehaviourEx.h"
#include "framework/messages/WaitScreen.h"
#include "net/links/NetBase.h"
#include "net/protocol/ServerSettings.h"

// What the links to the four servers have in common. A link is enabled for as long as somebody wants it: then it
// connects, listens, and notices when its server is silent or gone. Routines that run on it end with the connection.
class NetLink : public BehaviourEx {
 public:
  std::unique_ptr<NetBase> netbase;  // from Awake on

  void OnDisable() override { m_wait.reset(); }
  void OnDestroy() override;
  void Update() override;

 protected:
  static constexpr double c_heartbeat = 20;  // seconds between signs of life

  // Once, from the link's Awake.
  void SetUp(std::string strServerName, ServerSettings::Server ServerSettings::* server, NetBase::Kind kindOf,
             RmiProxy& proxy, RmiStub& stub);

  void Connect();     // anew, if need be
  void Disconnect();  // at once; what has come in since counts no more
  // Unless some other message stands there already. Yes connects again, No leads to the title.
  void AskWhetherToReconnect();

  struct Address {
    std::string host;
    uint16_t port;
  };
  virtual Address GetAddress() const = 0;
  virtual double GetPumpInterval() const { return 0; }
  virtual void BeginAnew() { Forget(); }  // right before each connection
  virtual void OnConnected() = 0;
  virtual void OnConnectFailed() {}
  // Every frame.
  virtual void WhileConnected() = 0;
  virtual void WhileDown() = 0;
  virtual void Forget() { netbase->NetMsg_Clear(); }  // nobody waits for what was asked

  virtual void Reconnect();  // the player wants it, and waits
  static bool IsMessageOpen();

  std::optional<WaitScreen> m_wait;

 private:
  double m_lastPump = 0;
  bool m_isUp = false;
  SCENE_FIELDS(BehaviourEx)
};
