#pragma once

#include <string>

#include "util/Singleton.h"

struct Rpy_Check_AccountChange;

// Carries an account from one sign-in to another.
class AccountTakeOverManager : public SingletonT<AccountTakeOverManager> {
 public:
  static void StartChangeAccountGuestToOS() {}
  static void StartChangeAccountOSToOS() {}
  static void Recv_Rpy_Check_AccountChnage(const Rpy_Check_AccountChange&) {}
  static void OnFailedChangeGuestToOS() {}
  static void FinishAccountTakeOver() {}
};
