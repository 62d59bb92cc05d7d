#pragma once

#include "net/protocol/AccountProtocol.h"
#include "net/records/Common.h"

// What is said between the game and the account server.
class NetManager_AS {
 public:
  // With what the player has typed and signed in with by now.
  static void Ask(AccountC2S::Proxy& server, EAS_CONNECT_TYPE eConnectType);
  // Answers end their connection before anything comes of them: that may be the next question.
  static void Attach(AccountS2C::Stub& answers);
};
