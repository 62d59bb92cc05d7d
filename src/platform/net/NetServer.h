#pragma once

#include <map>
#include <set>

#include "platform/net/HexBytes.h"
#include "platform/net/RmiHost.h"

enum class eJoinFault : uint8_t { None, NoAnswer, Refused };

// The other end of the links: takes players in and calls them by their numbers.
class NetServer final : public RmiHost {
 public:
  NetServer(Transport& transport, const Guid& protocolVersion) : RmiHost(transport), m_version(protocolVersion) {}
  ~NetServer() override { Stop(); }

  bool Start(uint16_t port = 0);  // 0 picks a free port; false when it is taken
  void Stop();                    // with a goodbye to everybody; who waits at the door is sent away
  uint16_t Port() const { return m_listener ? m_listener->Port() : 0; }

  void Pump();
  void CloseConnection(HostId client);
  // Until then he can say no more at once than it takes to sign in.
  void Trust(HostId client);
  // What all links of his program have in common, and nobody else's. Empty within one program.
  KeyPin KeyOf(HostId client) const;
  size_t ClientCount() const { return m_clients.size(); }

  bool Send(std::span<const HostId> hosts, const SendContext& context, const MessageBuffer& message) override;

  // The members of the group are told who else comes and goes.
  void AddToGroup(HostId client);
  void RemoveFromGroup(HostId client);

  // For tests: what newcomers get, and a connection that breaks off without a word.
  void SetJoinFault(eJoinFault fault) { m_joinFault = fault; }
  void BreakConnection(HostId client);

  std::function<void(HostId client)> onClientJoin;
  std::function<void(HostId client, const NetError& reason)> onClientLeave;

 private:
  void Take(Mail& mail);
  void Greet(Mail& mail);
  void Refuse(Link& link, eNetError reason);
  void Leave(const Mail& mail);
  void TellGroup(eFrame frame, HostId member);

  const Guid m_version;
  std::unique_ptr<Listener> m_listener;
  std::map<HostId, std::shared_ptr<Link>> m_clients;
  HostId m_lastId = c_serverHost;
  std::set<HostId> m_group;
  eJoinFault m_joinFault = eJoinFault::None;
};
