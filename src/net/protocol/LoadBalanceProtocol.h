/*
 * Declares the server list request, its reply and the time stamp for the load-balance server, with
 * ids ascending as protocol::TakeId needs them.
 */
#pragma once

#include "net/protocol/Protocol.h"

// The load-balance server.

// clang-format off
#define LS_REQUESTS(MESSAGE) \
  MESSAGE(12001, P_Req_LS_ServerList, Req_LS_GameServer_List) \
  MESSAGE(12002, P_Ntf_LS_TimeStamp, Ntf_LS_TimeStamp)

#define LS_REPLIES(MESSAGE) \
  MESSAGE(13001, P_Rpy_LS_ServerList, Rpy_LS_GameServer_List)
// clang-format on

PROTOCOL(LSC2S, _CommonLSHeader, LS_REQUESTS)
PROTOCOL(LSS2C, _CommonLSHeader, LS_REPLIES)
