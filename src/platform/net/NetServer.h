#pragma once

#include <map>

#include "platform/net/HexBytes.h"
#include "platform/net/RmiHost.h"

// The other end of the links: takes players in and calls them by their numbers.
class NetServer final : public RmiHost {
 public:
  NetServer(Transport& transport, const Guid& protocolVersion) : RmiHost(transport), m_version(protocolVersion) {}
  ~NetServer() override { Stop(); }

  bool Start(uint16_t port = 0);  // 0 picks a free port; false when it is taken
  void Stop();                    // with a goodbye to everybody
  uint16_t Port() const { return m_listener ? m_listener->Port() : 0; }

  void Pump();
  void CloseConnection(HostId client);
  size_t ClientCount() const { return m_clients.size(); }

  bool Send(std::span<const HostId> hosts, const SendContext& context, const MessageBuffer& message) override;

  // For tests: newcomers wait for an answer for ever.
  void SetSilent(bool isSilent) { m_isSilent = isSilent; }

  std::function<void(HostId client)> onClientJoin;
  std::function<void(HostId client, const NetError& reason)> onClientLeave;

 private:
  void Greet(Mail& mail);
  void Leave(const Mail& mail);

  const Guid m_version;
  std::unique_ptr<Listener> m_listener;
  std::map<HostId, std::shared_ptr<Link>> m_clients;
  HostId m_lastId = c_serverHost;
  bool m_isSilent = false;
  bool m_isPumping = false;
};
