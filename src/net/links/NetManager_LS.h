#pragma once

#include "net/protocol/LoadBalanceProtocol.h"

// What is said between the game and the load-balance server.
class NetManager_LS {
 public:
  static void Send_Req_LS_ServerList(LSC2S::Proxy& server);
  // With its answer the link ends, and the one to the game server begins.
  static void Attach(LSS2C::Stub& answers);
};
