#pragma once

#include <cstdint>

#include "util/Fields.h"

// What the four servers and the client send each other, family by family. Fields are in the order in which they travel
// and named after their type: by, w, i, ul, l, f, str, t for a record, lst for a list. An enumeration travels in the
// byte or int that carries it. What ends in RemainTime counts seconds from the moment the reply is handled.
//
// A reply opens with byRet: 1 is success, 100 to 149 are an EDECK_RESULT and from 150 on an ECOMMON_RESULT, whatever
// the family; the rest is the family's own.

enum ECOMMON_RESULT : int32_t {
  ECOMMON_RESULT_INVALID_ITEM_INFO = 150,
  ECOMMON_RESULT_INVALID_CARD_INFO,
  ECOMMON_RESULT_NOT_ENOUGH_PP,
  ECOMMON_RESULT_NOT_ENOUGH_GP,
  ECOMMON_RESULT_NOT_ENOUGH_ITEM_CNT,
  ECOMMON_RESULT_NOT_ENOUGH_CARD_CNT,
  ECOMMON_RESULT_NOT_ENOUGH_SILVERMEDAL,
  ECOMMON_RESULT_NOT_ENOUGH_GOLDMEDAL,
  ECOMMON_RESULT_NOT_ENOUGH_PREVPIECE,
  ECOMMON_RESULT_CARD_LOCKED,
  ECOMMON_RESULT_DECK_LOCKED
};

// The four links.
enum class ESERVER_TYPE : int32_t { AS, LS, GS, CS, ESERVER_TYPE_MAX };

// What the account server is asked for.
enum EAS_CONNECT_TYPE : int32_t {
  ECONNECT_LOGIN,
  ECONNECT_VERSION_CHECK,
  ECONNECT_FIND_ACCOUNT,
  ECONNECT_CHANGE_ACCOUNT_OS_TO_OS,
  ECONNECT_CHANGE_ACCOUNT_GUEST_TO_OS,
  ECONNECT_CHANGE_ACCOUNT_NEW_LOGIN
};

// How a player has signed in: every byMemberType.
enum DEF_USER_TYPE : uint8_t {
  DEF_USER_TYPE_NONE,
  DEF_USER_TYPE_MEMBER,
  DEF_USER_TYPE_GUEST,
  DEF_USER_TYPE_FACEBOOK,
  DEF_USER_TYPE_GOOGLEPLUS,
  DEF_USER_TYPE_GAMECENTER,
  DEF_USER_TYPE_VT_DEVELOP = 100
};

// The device, cut to a byte on its way.
enum class RuntimePlatform : int32_t {
  OSXEditor,
  OSXPlayer,
  WindowsPlayer,
  OSXWebPlayer,
  OSXDashboardPlayer,
  WindowsWebPlayer,
  WindowsEditor = 7,
  IPhonePlayer,
  PS3,
  XBOX360,
  Android,
  NaCl,
  LinuxPlayer,
  WebGLPlayer = 17,
  MetroPlayerX86,
  WSAPlayerX86 = 18,
  MetroPlayerX64,
  WSAPlayerX64 = 19,
  WSAPlayerARM,
  MetroPlayerARM = 20,
  WP8Player,
  BlackBerryPlayer,
  BB10Player = 22,
  TizenPlayer,
  PSP2,
  PS4,
  PSM,
  XboxOne,
  SamsungTVPlayer,
  WiiU = 30,
  tvOS,
  RuntimePlatform_NONE = 255
};

enum eLoginType : int32_t {
  eLoginType_User,
  eLoginType_User_ReConnect,
  eLoginType_User_Duplicate,
  eLoginType_Dummy,
  eLoginType_Max
};

enum EREWARD_TYPE : int32_t { EREWARD_ITEM, EREWARD_CARD };

// Money has item ids too.
enum ENONE_ITEM_PID : int32_t {
  EITEM_PID_PP = 1,
  EITEM_PID_GP,
  EITEM_PID_SILVER_MEDAL,
  EITEM_PID_GOLD_MEDAL,
  EITEM_PID_PREVIOUS_LIFE_PIECE
};

// Something new waits in that window: alarm n is bit n - 1 of a header's iAlarm.
enum EALARM : int32_t {
  EALARM_MAIL = 1,
  EALARM_WAR_READY,
  EALARM_WAR_PLAYING,
  EALARM_WAR_COUNTING_RESULTS,
  EALARM_RESULT_MAINTAIN,
  EALARM_UNION,
  EALARM_MISSION,
  EALARM_EVENT,
  EALARM_ATTENDANCE,
  EALARM_PANEL_MISSION,
  EALARM_FRIEND,
  EALARM_FRIEND_NEW,
  EALARM_MAX
};

// The highest is not the last: MAX is no limit to loop to.
enum EDEF_GENDER : int32_t { EGENDER_NONE, EGENDER_MALE, EGENDER_FEMALE, EGENDER_OTHER = 4, EGENDER_MAX = 3 };

// Before every message to and from the game server.
struct _CommonHeader {
  int32_t iLoginVersion = 0;
  uint8_t byPhone = 0;  // RuntimePlatform
  int32_t iChannelNo_CS = 0;
  int64_t lLastLoginTime = 0;   // as the server gave it at the login
  int64_t lServerTime = 0;      // unix seconds, set by the server
  int64_t lPacketSendTime = 0;  // local time of the device in 100 ns since the year 1
  int32_t iRmiNo = 0;           // the message id; a reply has that of its request
  int32_t iSeqNo = 0;           // counts requests from 1
  int32_t iAlarm = 0;

  FIELDS(iLoginVersion, byPhone, iChannelNo_CS, lLastLoginTime, lServerTime, lPacketSendTime, iRmiNo, iSeqNo, iAlarm)
};

struct _CommonASHeader {
  int32_t iLoginVersion = 0;
  uint8_t byPhone = 0;
  int32_t iRmiID = 0;

  FIELDS(iLoginVersion, byPhone, iRmiID)
};

struct _CommonCSHeader {
  int32_t iLoginVersion = 0;
  uint8_t byPhone = 0;
  int32_t iChannelNo_CS = 0;
  int32_t iRMIID = 0;

  FIELDS(iLoginVersion, byPhone, iChannelNo_CS, iRMIID)
};

struct _CommonLSHeader {
  int32_t iLoginVersion = 0;
  uint8_t byPhone = 0;
  int32_t iRmiID = 0;

  FIELDS(iLoginVersion, byPhone, iRmiID)
};
