#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "util/Fields.h"

// Where to play: the game and chat servers that are up.

enum ESERVERLIST_RESULT : int32_t {
  ESERVERLIST_FAILED,
  ESERVERLIST_SUCCESS,
  ESERVERLIST_CLOSED_REGULAR,
  ESERVERLIST_CLOSED_EMERGENCY
};

struct TServerList {
  uint8_t byServerType = 0;  // ESERVER_TYPE
  int32_t iMSIndex = 0;
  uint32_t ulIPAddress = 0;  // the first number of the dotted form is the lowest byte
  int16_t wCurrentUser = 0;
  int16_t wMaxUser = 0;
  uint16_t wTCPPort = 0;  // 65535: none
  int16_t wUniqueServerIndex = 0;
  std::string strFQDN;

  FIELDS(byServerType, iMSIndex, ulIPAddress, wCurrentUser, wMaxUser, wTCPPort, wUniqueServerIndex, strFQDN)
};

struct Req_LS_GameServer_List {
  int16_t wServerIndex = 0;  // always 0
  Secret<std::string> strUserID;

  FIELDS(wServerIndex, strUserID)
};

struct Rpy_LS_GameServer_List {
  uint8_t byRet = 0;
  std::vector<TServerList> list_tGSList;
  std::vector<TServerList> list_tCSList;

  FIELDS(byRet, list_tGSList, list_tCSList)
};

struct Ntf_LS_TimeStamp {
  int32_t iReserve1 = 0;
  int32_t iReserve2 = 0;
  int32_t iReserve3 = 0;

  FIELDS(iReserve1, iReserve2, iReserve3)
};
