#pragma once

#include <openssl/types.h>

#include "platform/net/HexBytes.h"

KeyPin PinOf(const X509* certificate);
