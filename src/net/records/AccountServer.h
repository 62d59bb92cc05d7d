#pragma once

#include <cstdint>
#include <string>

#include "util/Fields.h"

// Signing in, and moving an account from one sign-in to another.

enum EAS_VERSION_CHECK_RESULT : int32_t {
  EAS_VERSION_CHECK_RESULT_FAILED,
  EAS_VERSION_CHECK_RESULT_SUCCESS,
  EAS_VERSION_CHECK_RESULT_SERVER_CHECK,
  EVERSION_CHECK_RESULT_ERROR_VERSION
};

enum EAS_LOGIN_RESULT : int32_t {
  EAS_LOGIN_RESULT_FAILED,
  EAS_LOGIN_RESULT_SUCCESS,
  EAS_LOGIN_RESULT_SIZE_OVER,
  EAS_LOGIN_RESULT_ALREADY_HAVE,
  EAS_LOGIN_RESULT_DIFF_PASSWORD,
  EAS_LOGIN_RESULT_FAILED_INVALID_ID,
  EAS_LOGIN_RESULT_CLOSED_REGULAR,
  EAS_LOGIN_RESULT_CLOSED_EMERGENCY,
  EAS_LOGIN_RESULT_AUTH_FAILED,
  EAS_LOGIN_RESULT_AUTH_TOKEN_NULL,
  EAS_LOGIN_RESULT_DIFF_LOGIN_VERSION,
  EAS_LOGIN_RESULT_USE_GUEST_TYPE,
  EAS_LOGIN_RESULT_ALREADY_ACCOUNT_USE
};

enum EAS_ACCOUNT_TURNOVER_RESULT : int32_t {
  EAS_ACCOUNT_TURNOVER_RESULT_FAILED,
  EAS_ACCOUNT_TURNOVER_RESULT_SUCCESS,
  EAS_AACOUNT_TURNOVER_RESULT_NOT_FOUND_DATA,
  EAS_ACCOUNT_TURNOVER_RESULT_CHANGE_FAILED,
  EAS_ACCOUNT_TURNOVER_RESULT_OS_TYPE_ERROR,
  EAS_ACCOUNT_TURNOVER_RESULT_INVALID_TOKEN,
  EAS_ACCOUNT_TURNOVER_RESULT_AUTH_FAILED
};

struct Req_AS_Login {
  Secret<std::string> strMemberID;
  uint8_t byMemberType = 0;
  Secret<std::string> strAuthToken;

  FIELDS(strMemberID, byMemberType, strAuthToken)
};

struct Rpy_AS_Login {
  uint8_t byRet = 0;  // EAS_LOGIN_RESULT
  uint8_t byMemberType = 0;
  Secret<std::string> strUserID;  // who the player is to all other servers

  FIELDS(byRet, byMemberType, strUserID)
};

struct Req_AS_Version_Check {
  uint8_t byPlatform = 0;  // RuntimePlatform
  std::string strAppVersion;

  FIELDS(byPlatform, strAppVersion)
};

struct Rpy_AS_Version_Check {
  uint8_t byRet = 0;  // EAS_VERSION_CHECK_RESULT
  int64_t lServerCheck_RemainTime = 0;
  std::string strServerCheckMsg;  // during maintenance; may be empty
  std::string strAppVersion;
  std::string strASIPAdress;  // from now on the account and load-balance servers
  uint16_t wASTCPPort = 0;
  std::string strCdnPath;  // where asset bundles come from

  FIELDS(byRet, lServerCheck_RemainTime, strServerCheckMsg, strAppVersion, strASIPAdress, wASTCPPort, strCdnPath)
};

// Looks up an account by the transfer id and password that its owner has typed.
struct Req_AS_Find_TakeOver_Account {
  Secret<std::string> strTakeoverID;
  Secret<std::string> strTakeoverPassword;

  FIELDS(strTakeoverID, strTakeoverPassword)
};

struct Rpy_AS_Find_TakeOver_Account {
  uint8_t byRet = 0;  // EAS_ACCOUNT_TURNOVER_RESULT
  int64_t lUserNo = 0;
  std::string strUserNickName;
  int32_t iUserLevel = 0;
  int32_t iFreeGP = 0;
  int32_t iChargeGP = 0;  // bought

  FIELDS(byRet, lUserNo, strUserNickName, iUserLevel, iFreeGP, iChargeGP)
};

// Moves the account found that way to the sign-in of this device.
struct Req_AS_Account_Change {
  Secret<std::string> strTakeoverID;
  Secret<std::string> strTakeoverPassword;
  uint8_t byNewMemberType = 0;
  Secret<std::string> strNewMemberID;
  Secret<std::string> strAuthToken;

  FIELDS(strTakeoverID, strTakeoverPassword, byNewMemberType, strNewMemberID, strAuthToken)
};

struct Rpy_AS_Account_Change {
  uint8_t byRet = 0;  // EAS_ACCOUNT_TURNOVER_RESULT
  uint8_t byMemberType = 0;
  Secret<std::string> strUserID;

  FIELDS(byRet, byMemberType, strUserID)
};

// Moves a guest's account to a new sign-in.
struct Req_AS_InGame_Change_Account {
  uint8_t byNewMemberType = 0;
  Secret<std::string> strNewMemberID;
  uint8_t byCurMemberType = 0;
  Secret<std::string> strCurMemberID;
  Secret<std::string> strAuthToken;

  FIELDS(byNewMemberType, strNewMemberID, byCurMemberType, strCurMemberID, strAuthToken)
};

struct Rpy_AS_InGame_Change_Account {
  uint8_t byRet = 0;  // EAS_ACCOUNT_TURNOVER_RESULT
  uint8_t byMemberType = 0;
  Secret<std::string> strUserID;

  FIELDS(byRet, byMemberType, strUserID)
};

// Leaves a guest's account for the one that the new sign-in has already.
struct Req_AS_New_Account_Use {
  uint8_t byNewMemberType = 0;
  Secret<std::string> strNewMemberID;
  uint8_t byCurMemberType = 0;
  Secret<std::string> strCurMemberID;
  Secret<std::string> strAuthToken;

  FIELDS(byNewMemberType, strNewMemberID, byCurMemberType, strCurMemberID, strAuthToken)
};

struct Rpy_AS_New_Account_Use {
  uint8_t byRet = 0;  // EAS_ACCOUNT_TURNOVER_RESULT
  uint8_t byMemberType = 0;
  Secret<std::string> strUserID;

  FIELDS(byRet, byMemberType, strUserID)
};
