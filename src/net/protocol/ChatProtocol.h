/*
 * Defines the chat messages of both directions, each with its own Proxy and Stub.
 */
#pragma once

#include "net/protocol/Protocol.h"

// The chat server. Most of what it sends answers nothing.

// clang-format off
#define CHAT_REQUESTS(MESSAGE) \
  MESSAGE(14001, P_Req_CS_Login, Req_CS_Login) \
  MESSAGE(14002, P_Req_CS_Change_Channel, Req_CS_Change_Channel) \
  MESSAGE(14003, P_Ntf_CS_TimeStamp, Ntf_CS_TimeStamp) \
  MESSAGE(14004, P_Ntf_CS_Chat, Ntf_CS_Chat)

// P_Ntf_CS_Chat stands in both tables, as 14004 going out and 15004 coming in; the separate
// namespaces keep the two apart.
#define CHAT_REPLIES(MESSAGE) \
  MESSAGE(15001, P_Rpy_CS_Login, Rpy_CS_Login) \
  MESSAGE(15002, P_Rpy_CS_Change_Channel, Rpy_CS_Change_Channel) \
  MESSAGE(15003, P_Ntf_CS_Notice, Ntf_CS_Notice) \
  MESSAGE(15004, P_Ntf_CS_Chat, Ntf_CS_Chat) \
  MESSAGE(15005, P_Ntf_CS_Save_Chat, Ntf_CS_Save_Chat)
// clang-format on

PROTOCOL(ChatC2S, _CommonCSHeader, CHAT_REQUESTS)
PROTOCOL(ChatS2C, _CommonCSHeader, CHAT_REPLIES)
