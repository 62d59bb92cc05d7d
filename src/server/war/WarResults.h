#pragma once

#include "server/Chance.h"
#include "server/Database.h"

class GameDesk;

// How wars end for those who have been in them.
struct WarResults {
  // Whoever hasn't claimed his reward gets it by mail, and the war is forgotten.
  static void Close(GameDesk& desk, Database& database, Chance& chance, int64_t now, int64_t war);
};
