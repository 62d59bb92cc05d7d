#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "util/Fields.h"

// The chat server: rooms, lines of chat and notices.

enum eLoginType_XXX : int32_t { eLoginType_CS_User, eLoginType_CS_Dummy, eLoginType_CS_Max };

enum eLOGIN_CS_RESULT : int32_t {
  eLOGIN_CS_FAILED,
  eLOGIN_CS_SUCCESS,
  eLOGIN_CS_SUCCESS_ADMIN,
  eLOGIN_CS_FAILED_INVALID_ID,
  eLOGIN_CS_FAILED_INVAILD_PASS,
  eLOGIN_CS_FAILED_BLOCK_ID,
  eLOGIN_CS_FAILED_LOGINED,
  eLOGIN_CS_FAILED_NO_SIGN,
  eLOGIN_CS_FAILED_NO_INFO,
  eLOGIN_CS_FAILED_AUTHCODE,
  eLOGIN_CS_FAILED_FULL,
  eLOGIN_CS_FAILED_DIFF_LOGINVERSION,
  eLOGIN_CS_FAILED_DISCONNECT_IN_GAME,
  eLOGIN_CS_FAILED_CLOSED_REGULAR,
  eLOGIN_CS_FAILED_CLOSED_EMERGENCY,
  eLOGIN_CS_FAILED_OVERLAPED,
  eLOGIN_CS_FAILED_SIZEOVER_ID,
  eLOGIN_CS_FAILED_VERSION,
  eLOGIN_CS_MAX
};

enum ECHAT_TYPE : int32_t { ECHAT_NORMAL, ECHAT_UNION, ECHAT_WAR, ECHAT_TEAM_WAR };

// The union and the wars tell which rooms the player hears.
struct Req_CS_Login {
  uint8_t byLoginType = 0;  // eLoginType_XXX
  int32_t iChannelNo = 0;   // 0: the server chooses
  int64_t lUserNo = 0;
  int64_t lUnionNo = 0;
  std::string strUserName;
  int64_t lJoinWarUID = 0;
  uint8_t byCountry = 0;
  int64_t lJoinTeamWarUID = 0;
  uint8_t byJoinTeamWarCountry = 0;

  FIELDS(byLoginType, iChannelNo, lUserNo, lUnionNo, strUserName, lJoinWarUID, byCountry, lJoinTeamWarUID,
         byJoinTeamWarCountry)
};

struct Rpy_CS_Login {
  uint8_t byRet = 0;  // eLOGIN_CS_RESULT
  int32_t iHostID = 0;
  int32_t iChannelNo = 0;
  int32_t iMaxChannel = 0;

  FIELDS(byRet, iHostID, iChannelNo, iMaxChannel)
};

struct Req_CS_Change_Channel {
  int32_t iChannelNo = 0;

  FIELDS(iChannelNo)
};

struct Rpy_CS_Change_Channel {
  uint8_t byRet = 0;  // eLOGIN_CS_RESULT
  int32_t iChannelNo = 0;

  FIELDS(byRet, iChannelNo)
};

// Sent now and then to keep the line open.
struct Ntf_CS_TimeStamp {
  int32_t iReserve1 = 0;
  int32_t iReserve2 = 0;
  int32_t iReserve3 = 0;

  FIELDS(iReserve1, iReserve2, iReserve3)
};

struct Ntf_CS_Notice {
  uint8_t byNoticeType = 0;  // ESERVER_NOTICE
  uint8_t byIsClose = 0;
  std::string strNotice;

  FIELDS(byNoticeType, byIsClose, strNotice)
};

// One line of chat, to the server and back to everybody who hears it.
struct Ntf_CS_Chat {
  int64_t lUserNo = 0;
  uint8_t byChatType = 0;  // ECHAT_TYPE
  std::string strMsg;

  FIELDS(lUserNo, byChatType, strMsg)
};

// What was said before the player came.
struct Ntf_CS_Save_Chat {
  uint8_t byChatType = 0;  // ECHAT_TYPE
  std::vector<std::string> lstChat;

  FIELDS(byChatType, lstChat)
};
