#pragma once

#include "support/CreateAccount.h"
#include "support/DataPlayer.h"

// One who has signed in, as far as the model goes: his account has read these tables and waits for replies.
class AccountPlayer : public DataPlayer {
 public:
  explicit AccountPlayer(const Tables& tables, const Files& others = {}, std::string_view start = c_start)
      : DataPlayer(tables, others, start) {
    CreateAccount();
  }
  ~AccountPlayer() { UserData_Account::Release(); }
};
