#pragma once

#include "net/records/Common.h"
#include "server/Chance.h"
#include "server/Database.h"
#include "server/Outbox.h"

// What makes a request fail: everything it has changed so far is undone, and the reply carries this result.
struct Refused {
  int result = 0;
};
[[noreturn]] inline void Refuse(int result) {
  throw Refused{result};
}

// Somebody at the game server, while one request of his is answered. Before he has shown who he is, he has no number.
struct Visitor {
  Database& db;
  Chance& chance;
  int64_t now;     // seconds since 1970
  Outbox& outbox;  // for what goes out before the reply, such as all pages but the last
  HostId link;
  int64_t no = 0;  // of his account
};
