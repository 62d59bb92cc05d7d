#pragma once

#include <string>

#include "platform/net/HexBytes.h"
#include "platform/net/RmiHost.h"

struct NetConnectionParam {
  std::string serverAddress;
  uint16_t serverPort = 0;
  Guid protocolVersion;
};

enum class eConnectionState : uint8_t { Disconnected, Connecting, Connected };
ENUM_NAMES(eConnectionState, Disconnected, Connecting, Connected)

// One link of the player's device to a server, used for any number of connections one after the other. Nothing here
// blocks, and nothing is told except inside Pump.
class NetClient final : public RmiHost {
 public:
  explicit NetClient(Transport& transport) : RmiHost(transport) {}
  ~NetClient() override { Disconnect(); }

  // Takes the place of whatever was going on. True says that the attempt has begun; onJoinServerComplete tells its end.
  // False for an address that is none.
  bool Connect(const NetConnectionParam& param);
  // At once and without an event, also from inside one. What was sent before still goes out.
  void Disconnect();
  // Tells all that had come in when it was called, in order. Ends early when the link was changed on the way.
  void Pump();

  bool HasServerConnection() const { return m_state == eConnectionState::Connected; }
  eConnectionState State() const { return m_state; }
  HostId LocalHostId() const { return m_localHostId; }

  bool Send(std::span<const HostId> hosts, const SendContext& context, const MessageBuffer& message) override;

  std::function<void(const NetError& error)> onJoinServerComplete;
  std::function<void(const NetError& reason)> onLeaveServer;  // only for a link that stood, and ended by itself
  std::function<void(const NetError& error)> onError;
  // Another client has come into the group that the server has put this one into, or has gone.
  std::function<void(HostId member)> onPeerMemberJoin, onPeerMemberLeave;

 private:
  void Take(Mail& mail);
  void Join(const Mail& mail);
  void End(const NetError& error);
  static void TellMember(const std::function<void(HostId)>& listener, std::span<const uint8_t> bytes);

  std::shared_ptr<Link> m_link;
  eConnectionState m_state = eConnectionState::Disconnected;
  HostId m_localHostId = c_noHost;
};
