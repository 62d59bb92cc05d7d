#pragma once

#include <cstdint>
#include <string>

#include "util/Singleton.h"

// Where the servers are: as the settings say, until one server tells where the next one is.
class Net_Address : public Singleton<Net_Address> {
 public:
  void SetAddr();
  // The account server's own word; what it leaves out stays as it was. The load-balance server stands on the same
  // machine.
  void SetAddr(const std::string& ip, uint16_t port);

  std::string NET_ACCOUNT_SERVER_ADDR, NET_LOADBALANCE_SERVER_ADDR, NET_GAME_SERVER_ADDR, NET_CHAT_SERVER_ADDR;
  uint16_t NET_ACCOUNT_SERVER_PORT = 0, NET_LOADBALANCE_SERVER_PORT = 0, NET_GAME_SERVER_PORT = 0,
           NET_CHAT_SERVER_PORT = 0;
};
