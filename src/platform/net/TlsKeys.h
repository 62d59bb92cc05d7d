#pragma once

#include <openssl/types.h>

#include "platform/net/HexBytes.h"

KeyPin PinOf(X509* certificate);
