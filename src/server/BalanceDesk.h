#pragma once

#include "net/protocol/LoadBalanceProtocol.h"
#include "server/Desk.h"

class Database;

// The load-balance server: sends everybody to the one game server and the one chat server there are.
class BalanceDesk : public Desk<LSC2S::Stub, LSS2C::Proxy> {
 public:
  BalanceDesk(Transport& transport, Database& database, const NetServer& game, const NetServer& chat);
};
