#pragma once

#include "net/protocol/AccountProtocol.h"
#include "net/records/AccountServer.h"
#include "server/Desk.h"

class Database;
class GameDesk;
class Member;

// The account server: lets guests in, each known by the secret that his device keeps, and moves their accounts from one
// device to another. It can't ask other companies whether a sign-in with them is good, so those are refused.
class AccountDesk : public Desk<AccountC2S::Stub, AccountS2C::Proxy> {
 public:
  AccountDesk(Transport& transport, Database& database, GameDesk& game);

 private:
  Rpy_AS_Login LogIn(HostId from, const Req_AS_Login& question);
  // Whether one more newcomer may come from another program.
  bool HasRoom();
  Rpy_AS_Find_TakeOver_Account Find(const Req_AS_Find_TakeOver_Account& question);
  Rpy_AS_Account_Change Move(const Req_AS_Account_Change& question);

  Database& m_db;
  GameDesk& m_game;
  int64_t m_newcomersUntil = 0;      // by then those who have come would have come one by one
  Req_AS_Account_Change m_lastMove;  // whoever has lost its reply asks again
};
