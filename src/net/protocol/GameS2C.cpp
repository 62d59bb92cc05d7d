/*
 * Generates the bodies for the messages from the game server.
 */
#include "net/protocol/GameProtocol.h"
#include "net/protocol/GameRecords.h"
#include "net/protocol/ProtocolBodies.h"

PROTOCOL_BODIES(GameS2C, GAME_REPLIES)
