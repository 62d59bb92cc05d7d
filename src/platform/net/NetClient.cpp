/*
 * Runs the player's side of a connection: Connect starts a link, Pump fetches its mails, and Take
 * sorts them. A valid Accept turns Connecting into Connected; a refusal or a Bye goes through End,
 * which is back at Disconnected before it tells anybody. Disconnect also changes the mailbox, so
 * mails of an old link never reach a new connection.
 */
#include "platform/net/NetClient.h"

#include <cstdint>
#include <cstring>

#include "platform/net/HostName.h"

bool NetClient::Connect(const NetConnectionParam& param) {
  // The old connection goes even if the new address is then turned down.
  Disconnect();
  if (m_transport.IsRefusing() || !IsHostName(param.serverAddress) || param.serverPort == 0) return false;
  const auto& version = param.protocolVersion.bytes;
  m_link = std::make_shared<Link>(m_transport.Loop(), m_transport.MakeChannel(param.serverAddress, param.serverPort),
                                  m_mailbox, std::vector<uint8_t>(version.begin(), version.end()));
  m_state = eConnectionState::Connecting;
  m_link->Start();
  return true;
}

void NetClient::Disconnect() {
  if (!m_link) return;
  m_link->Close();
  m_link.reset();
  LeaveMailbox();
  m_state = eConnectionState::Disconnected;
  m_localHostId = c_noHost;
}

void NetClient::Pump() {
  if (m_link) PumpMails(SIZE_MAX, [this](Mail& mail) { Take(mail); });
}

void NetClient::Take(Mail& mail) {
  switch (mail.frame) {
    case eFrame::Message:
      return Deliver(c_serverHost, std::move(mail.bytes));
    case eFrame::Accept:
    case eFrame::Refuse:
      return Join(mail);
    case eFrame::MemberJoined:
      return TellMember(onPeerMemberJoin, mail.bytes);
    case eFrame::MemberLeft:
      return TellMember(onPeerMemberLeave, mail.bytes);
    case eFrame::Bye:
      return End(mail.error);
    default:
      return;
  }
}

void NetClient::TellMember(const std::function<void(HostId)>& listener, std::span<const uint8_t> bytes) {
  HostId member;
  if (!listener || bytes.size() != sizeof member) return;
  std::memcpy(&member, bytes.data(), sizeof member);
  listener(member);
}

void NetClient::Join(const Mail& mail) {
  if (mail.frame == eFrame::Accept && mail.bytes.size() == sizeof m_localHostId) {
    std::memcpy(&m_localHostId, mail.bytes.data(), sizeof m_localHostId);
    // Number and state are set before the event, so its handler can send at once.
    m_state = eConnectionState::Connected;
    if (onJoinServerComplete) onJoinServerComplete({});
    return;
  }
  // A byte of 3 gives VersionMismatch. 0 would be None and look like success, so it becomes
  // BadFrame, as does an Accept of the wrong size.
  const bool hasReason = mail.frame == eFrame::Refuse && mail.bytes.size() == 1 && mail.bytes[0] != 0;
  End({hasReason ? static_cast<eNetError>(mail.bytes[0]) : eNetError::BadFrame, "refused by the server"});
}

void NetClient::End(const NetError& error) {
  // Asked first, because Disconnect resets the state that picks the listener.
  const bool wasJoined = HasServerConnection();
  Disconnect();
  const auto& listener = wasJoined ? onLeaveServer : onJoinServerComplete;
  if (listener) listener(error);
}

bool NetClient::Send(std::span<const HostId> hosts, const SendContext&, const MessageBuffer& message) {
  // Stops at the first host that can't be served: for 1 and 5 the server may have the message, yet
  // the answer is false.
  for (const HostId host : hosts)
    if (host != c_serverHost || !HasServerConnection() || !SendTo(*m_link, message)) return false;
  return !hosts.empty();
}
