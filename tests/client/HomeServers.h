#pragma once

#include <memory>

#include "net/links/ServerAccess.h"
#include "platform/net/LocalTransport.h"
#include "server/ServerComponent.h"
#include "support/TempFolder.h"

// The servers that the game brings along. They are made before it, started in it, and keep their memory for the next.
class HomeServers {
 public:
  HomeServers() { ServerAccess::Use({.transport = m_transport, .isAtHome = true}); }
  ~HomeServers() { ServerAccess::Use({}); }
  HomeServers(const HomeServers&) = delete;
  HomeServers& operator=(const HomeServers&) = delete;

  void Start() { ServerComponent::Run(*m_transport, Memory()); }
  std::filesystem::path Memory() const { return m_home.path / "server.db"; }

 private:
  TempFolder m_home;
  std::shared_ptr<LocalTransport> m_transport = std::make_shared<LocalTransport>();
};
