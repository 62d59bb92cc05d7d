/*
 * Fills the span from OpenSSL's generator and throws when that reports failure.
 */
#include "util/RandomBytes.h"

#include <openssl/rand.h>

#include <stdexcept>

void FillWithRandom(std::span<unsigned char> bytes) {
  if (RAND_bytes(bytes.data(), static_cast<int>(bytes.size())) != 1)
    throw std::runtime_error("there are no random numbers");
}
