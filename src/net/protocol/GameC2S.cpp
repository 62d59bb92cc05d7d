/*
 * Generates the bodies for the messages to the game server.
 */
#include "net/protocol/GameProtocol.h"
#include "net/protocol/GameRecords.h"
#include "net/protocol/ProtocolBodies.h"

PROTOCOL_BODIES(GameC2S, GAME_REQUESTS)
