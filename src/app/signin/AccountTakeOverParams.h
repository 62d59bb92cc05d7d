#pragma once

#include <cstdint>
#include <string>

#include "framework/base/OpenParam.h"
#include "net/records/Common.h"

// What the windows of an account's transfer are opened with.

struct WinAccountTakeOverPopupOpenParam : IWinOpenParam {
  enum class STEP : int { MAKE_PASSWORD, COPY_ID_PASSWORD, INPUT_ID_PASSWORD };

  explicit WinAccountTakeOverPopupOpenParam(STEP currStep, std::string inputID = {}, std::string inputPW = {})
      : currStep(currStep), inputID(std::move(inputID)), inputPW(std::move(inputPW)) {}
  STEP currStep;
  std::string inputID, inputPW;
};

// Two accounts, of which the player keeps one.
struct WinAccountTakeOverDataSelectPopupOpenParam : IWinOpenParam {
  uint8_t newAccount_Country = 0, newAccount_UserLevel = 0;
  std::string newAccount_UserName;
  int newAccount_FreeGP = 0, newAccount_ChargeGP = 0;
  uint8_t curAccount_Country = 0, curAccount_UserLevel = 0;
  std::string curAccount_UserName;
  int curAccount_FreeGP = 0, curAccount_ChargeGP = 0;
};

// The account that a transfer leads to.
struct WinAccountTakeOverDataPopupOpenParam : IWinOpenParam {
  EAS_CONNECT_TYPE asConnectType = ECONNECT_CHANGE_ACCOUNT_GUEST_TO_OS;
  int64_t userNo = 0;
  std::string playerName;
  int barqueLv = 0;
  uint8_t country = 0;
  int gp = 0, gp_Plus = 0;  // free and paid
};
