#pragma once

#include <cstdint>
#include <string>

class Database;

// How players are known. The secret of a sign-in never reaches the server's memory.
class Accounts {
 public:
  // Who somebody with this sign-in is to all other servers. It is as secret as the sign-in itself.
  static std::string SerialOf(uint8_t memberType, const std::string& memberID);
  // What is stored of a serial.
  static std::string KeyOf(const std::string& serial);
  // What is stored of any secret, which can't be found out from it.
  static std::string Digest(const std::string& secret);
  // Ten characters that nobody mistakes for others, and that say nothing of anybody.
  static std::string MakeCode();

  // Makes an account, with nothing in it yet, for a serial that nobody has shown before.
  static void Welcome(Database& database, const std::string& serial);
  // The account's number; 0 when there is none.
  static int64_t Find(Database& database, const std::string& serial);
  // Whether its player has made it to the end, and may play.
  static bool IsComplete(Database& database, int64_t playerNo);
};
