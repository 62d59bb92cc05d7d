/*
 * Generates the bodies for both directions of the load-balance protocol.
 */
#include "net/protocol/LoadBalanceProtocol.h"

#include "net/protocol/ProtocolBodies.h"
#include "net/records/Common.h"
#include "net/records/LoadBalance.h"

PROTOCOL_BODIES(LSC2S, LS_REQUESTS)
PROTOCOL_BODIES(LSS2C, LS_REPLIES)
