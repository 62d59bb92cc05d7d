#pragma once

#include "framework/pages/LoadingManager.h"
#include "model/account/UserData_Account.h"
#include "platform/core/Application.h"

// An account that has read the game's tables and waits for replies. The test releases it.
inline void CreateAccount(const std::string& loginID = "guest") {
  UserData_Account::Create(loginID);
  UserData_Account::CreateIncludeTableData();
  bool isDone = false;
  LoadingManager::BackGroundLoadingStart({[&] { isDone = true; }});
  while (!isDone) Application::Current()->Step(1 / 60.0);
}
