#pragma once

#include <memory>
#include <string>

#include "platform/net/Transport.h"

// The way to the servers. If nobody says anything, it leads to those whose keys the settings know, or nowhere outside
// this program when they know none. main() and tests say it before the links start.
struct ServerAccess {
  std::shared_ptr<Transport> transport;
  std::string host{};     // of all servers, in place of those in the settings
  bool isAtHome = false;  // they run in the game itself, where no other device finds them

  static void Use(ServerAccess access);  // {} for what the settings say
  static const ServerAccess& Current();
};
