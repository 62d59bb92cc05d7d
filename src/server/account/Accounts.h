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

  // Makes an account, with nothing in it yet, for a serial that nobody has shown before. Those that are begun at a
  // known moment may be forgotten.
  static void Begin(Database& database, const std::string& serial, int64_t now = 0);
  // Those that were never finished and whose players were last here before this moment, with their names.
  static void ForgetUnfinished(Database& database, int64_t before);
  static void Forget(Database& database, int64_t unfinishedNo);
  // Whether there is an account for this serial. Its player is here again.
  static bool Return(Database& database, const std::string& serial, int64_t now);
  // The account's number; 0 when there is none.
  static int64_t Find(Database& database, const std::string& serial);
  // Whether its player has made it to the end, and may play.
  static bool IsComplete(Database& database, int64_t playerNo);
};
