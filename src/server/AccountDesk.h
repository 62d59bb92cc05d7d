#pragma once

#include "net/protocol/AccountProtocol.h"
#include "server/Desk.h"

class Database;

// The account server: lets guests in, each known by the secret that his device keeps. It can't ask other companies
// whether a sign-in with them is good, so those are refused, and with them all transfers between sign-ins.
class AccountDesk : public Desk<AccountC2S::Stub, AccountS2C::Proxy> {
 public:
  AccountDesk(Transport& transport, Database& database);
};
