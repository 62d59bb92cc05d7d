#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/assets/DataAsset.h"
#include "platform/net/HexBytes.h"

// Where the four servers are, and what they and the players' devices must agree on before they talk. It comes with the
// game; no patch changes it.
class ServerSettings : public DataAsset {
 public:
  struct Server {
    uint16_t port = 0;
    Guid version;  // of its protocol
    SCENE_RECORD(port, version)
  };

  // From content/config/servers.xml. Without that file nobody can be reached.
  static std::shared_ptr<const ServerSettings> Load();

  std::string m_signInHost, m_gameHost;
  Server m_account, m_loadBalance, m_game, m_chat;
  std::vector<KeyPin> m_knownServers;  // none: the servers stand in this program

 private:
  SCENE_FIELDS(DataAsset, m_signInHost, m_gameHost, m_account, m_loadBalance, m_game, m_chat, m_knownServers)
};
