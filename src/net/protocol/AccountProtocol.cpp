/*
 * Generates the bodies for both directions of the account protocol, with the records known.
 */
#include "net/protocol/AccountProtocol.h"

#include "net/protocol/ProtocolBodies.h"
#include "net/records/AccountServer.h"
#include "net/records/Common.h"

PROTOCOL_BODIES(AccountC2S, ACCOUNT_REQUESTS)
PROTOCOL_BODIES(AccountS2C, ACCOUNT_REPLIES)
