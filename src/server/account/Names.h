#pragma once

#include "net/records/Login.h"
#include "server/Database.h"

// What players may call themselves.
class Names {
 public:
  enum class eFault { None, Length, ForbiddenWord, Unusable, Taken };

  // For a new player, or for one who wants another name; his own doesn't stand in his way.
  static eFault Check(Database& database, std::string_view name, int64_t playerNo = 0);
  // Everybody can read it and tell it from another, and it changes nothing in the texts around it.
  static bool IsClear(std::string_view name);

  // A name stays as it is while something knows the player by it. He hears why.
  static void Hold(Database& database, int64_t playerNo, ECHANGE_NICKNAME_RESULT why, int64_t subject);
  static void Release(Database& database, ECHANGE_NICKNAME_RESULT why, int64_t subject);  // everybody's
};
