/*
 * Generates the bodies for the chat messages in both directions.
 */
#include "net/protocol/ChatProtocol.h"

#include "net/protocol/ProtocolBodies.h"
#include "net/records/Chat.h"
#include "net/records/Common.h"

PROTOCOL_BODIES(ChatC2S, CHAT_REQUESTS)
PROTOCOL_BODIES(ChatS2C, CHAT_REPLIES)
