#pragma once

#include <cstdint>
#include <optional>
#include <string>

class Database;

// A player takes his account to another device: the old one shows an id, he thinks of a password, and for a week both
// together move the account, once. The memory knows neither.
class Transfers {
 public:
  // Ends what was offered for this account before.
  static std::string Offer(Database& database, int64_t player, const std::string& password, int64_t now);
  // When the offer ends; 0 without one.
  static int64_t EndOf(Database& database, int64_t player);
  // Whose account it is; 0 when there is none, or one of them is wrong.
  static int64_t Find(Database& database, const std::string& id, const std::string& password, int64_t now);
  // The account belongs to this serial from now on. It must not have one yet.
  static bool Move(Database& database, int64_t player, const std::string& serial);
  // It is no longer known that this serial's account has moved away. False if it hasn't.
  static bool ForgetMove(Database& database, const std::string& serial);
};
