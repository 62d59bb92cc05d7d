#pragma once

#include <cstdint>

// What every message tells about the program that sends it.
struct AppCommon {
  static constexpr int32_t iLoginVersion = 20;
  static constexpr uint8_t byPhone = 11;  // RuntimePlatform
};
