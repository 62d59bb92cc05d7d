#pragma once

#include <cstdint>
#include <string>

// How players are known. The secret of a sign-in never reaches the server's memory.
class Accounts {
 public:
  // Who somebody with this sign-in is to the game server. It is as secret as the sign-in itself.
  static std::string SerialOf(uint8_t memberType, const std::string& memberID);
  // What is stored of a serial.
  static std::string KeyOf(const std::string& serial);
};
