#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "framework/messages/WaitScreen.h"
#include "platform/net/NetClient.h"
#include "util/MessageBuffer.h"

// What becomes of a message that was sent.
enum class eSent : uint8_t {
  Notice,    // nobody waits for an answer
  Aside,     // the game asks by itself now and then; with the connection it is forgotten
  Question,  // only the link waits
  SignIn,    // the player waits for this step: a new one takes the place of the last
  Request    // the player waits, and it is sent again after a reconnect
};

// The connection of one link, and copies of the requests that still wait for their reply. The link's proxy sends
// through it, so no sender has to think of the copies. Times are seconds of the frame clock, which nobody can turn
// back.
class NetBase final : public RmiCore {
 public:
  static constexpr double iConnetedReconnectTime = 8;     // a request without a reply for longer is overdue
  static constexpr double iUnConnectedReconnectTime = 8;  // between tries to reconnect
  static constexpr double iUnConnectedReconnectTime_GS = 3;
  static constexpr int iMaxConnectTryCnt = 3;

  using Kind = std::function<eSent(int id)>;
  NetBase(std::string strServerName, const Guid& version, Kind kindOf);

  // Ends whatever was going on. False when the attempt was refused on the spot.
  bool Connect(const std::string& address, uint16_t port);
  void Disconnect();
  void FrameMove() { m_client.Pump(); }
  bool IsConnecting() const { return m_client.State() == eConnectionState::Connecting; }
  bool IsConnected() const { return m_client.HasServerConnection(); }
  double TimeSinceEvent() const;                       // since a connection was begun, made or lost
  eNetError LastError() const { return m_lastError; }  // why the last connection wasn't made, or has ended

  void Attach(RmiProxy& proxy) { proxy.AttachTo(*this); }
  bool Attach(RmiStub& stub) { return m_client.Attach(stub); }
  NetClient& Client() { return m_client; }  // for tests, which make it fail

  bool Send(std::span<const HostId> hosts, const SendContext& context, const MessageBuffer& message) override;
  // What is sent meanwhile are asides, whatever it is otherwise.
  void Quietly(const Action& send);

  // The oldest message with that id has its reply, or nobody waits for it any more. Tells what it was: a notice when
  // there is none.
  eSent NetMsg_Pop(int id);
  // A part of its reply has come, and more will follow.
  eSent NetMsg_Heard(int id);
  void NetMsg_Clear() { m_NetMsgList.clear(); }
  size_t PendingCount() const { return m_NetMsgList.size(); }
  bool IsOverdue() const;

  // Until ResendAll, requests only wait here, and so do those that were sent before.
  void Hold();
  // What waits goes out, oldest first.
  using Renew = std::function<MessageBuffer(const MessageBuffer& copy)>;
  void ResendAll(const Renew& renew);

 private:
  struct Pending {
    int id;
    eSent kind;
    MessageBuffer message;
    std::optional<double> since;  // when it last went out or was heard of; none while it is held
    std::optional<WaitScreen> wait;
  };
  Pending* Find(int id);
  void OnEvent(std::string_view what, const NetError& error);

  const std::string m_strServerName;
  const Guid m_version;
  const Kind m_kindOf;
  const std::shared_ptr<Transport> m_transport;
  NetClient m_client;
  std::vector<Pending> m_NetMsgList;
  bool m_isHolding = false, m_isQuiet = false;
  double m_lastEvent;
  eNetError m_lastError = eNetError::None;
};
