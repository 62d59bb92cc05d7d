/*
 * Lists the messages to and from the account server and turns each table into a Proxy that sends
 * and a Stub that receives. Rows must stay in ascending order of id, because protocol::TakeId
 * looks up an arriving id in RmiIDList by binary search.
 */
#pragma once

#include "net/protocol/Protocol.h"

// The account server: one question and one answer for each connection.

// clang-format off
#define ACCOUNT_REQUESTS(MESSAGE) \
  MESSAGE(7001, P_Req_AS_Login, Req_AS_Login) \
  MESSAGE(7002, P_Req_AS_Version_Check, Req_AS_Version_Check) \
  MESSAGE(7003, P_Req_AS_Find_TakeOver_Account, Req_AS_Find_TakeOver_Account) \
  MESSAGE(7004, P_Req_AS_Account_Change, Req_AS_Account_Change) \
  MESSAGE(7005, P_Req_AS_InGame_Change_Account, Req_AS_InGame_Change_Account) \
  MESSAGE(7006, P_Req_AS_New_Account_Use, Req_AS_New_Account_Use)

// A reply's id is that of its request plus 1000: 7004 is answered by 8004.
#define ACCOUNT_REPLIES(MESSAGE) \
  MESSAGE(8001, P_Rpy_AS_Login, Rpy_AS_Login) \
  MESSAGE(8002, P_Rpy_AS_Version_Check, Rpy_AS_Version_Check) \
  MESSAGE(8003, P_Rpy_AS_Find_TakeOver_Account, Rpy_AS_Find_TakeOver_Account) \
  MESSAGE(8004, P_Rpy_AS_Account_Change, Rpy_AS_Account_Change) \
  MESSAGE(8005, P_Rpy_AS_InGame_Change_Account, Rpy_AS_InGame_Change_Account) \
  MESSAGE(8006, P_Rpy_AS_New_Account_Use, Rpy_AS_New_Account_Use)
// clang-format on

PROTOCOL(AccountC2S, _CommonASHeader, ACCOUNT_REQUESTS)
PROTOCOL(AccountS2C, _CommonASHeader, ACCOUNT_REPLIES)
