#pragma once

#include "server/Database.h"

// What players may call themselves.
class Names {
 public:
  enum class eFault { None, Length, ForbiddenWord, Unusable, Taken };

  // For a new player, or for one who wants another name; his own doesn't stand in his way.
  static eFault Check(Database& database, std::string_view name, int64_t playerNo = 0);
};
