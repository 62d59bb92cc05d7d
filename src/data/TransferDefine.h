#pragma once

#include <cstddef>

// What a player needs to move his account to another device.
struct TransferDefine {
  static constexpr size_t PASSWORD_LENGTH_MIN = 8;
};
