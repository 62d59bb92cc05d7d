#include "platform/net/NetClient.h"

#include <cstring>
#include <exception>
#include <utility>

bool NetClient::Connect(const NetConnectionParam& param) {
  Disconnect();
  if (m_transport.IsRefusing() || param.serverAddress.empty() || param.serverPort == 0) return false;
  const auto& version = param.protocolVersion.bytes;
  m_link = std::make_shared<Link>(m_transport.Loop(), m_transport.MakeChannel(param.serverAddress, param.serverPort),
                                  m_mailbox, std::vector<uint8_t>(version.begin(), version.end()));
  m_state = eConnectionState::Connecting;
  m_link->Start();
  return true;
}

void NetClient::Disconnect() {
  if (m_link) m_link->Close();
  m_link.reset();
  m_mailbox->TakeAll();
  m_state = eConnectionState::Disconnected;
  m_localHostId = c_noHost;
}

void NetClient::Pump() {
  if (!m_link || m_isPumping) return;
  m_transport.Loop().RunReady();
  m_isPumping = true;
  const std::shared_ptr<Link> link = m_link;
  for (Mail& mail : m_mailbox->TakeAll()) {
    if (mail.from != m_link) continue;  // of a connection that was given up
    try {
      Take(mail);
    } catch (const std::exception& error) {
      Tell(onException, error.what());
    } catch (...) {
      Tell(onException, "an exception of unknown kind");
    }
    if (m_link != link) break;
  }
  m_isPumping = false;
}

void NetClient::Take(Mail& mail) {
  switch (mail.frame) {
    case eFrame::Message:
      return Deliver(c_serverHost, std::move(mail.bytes));
    case eFrame::Accept:
    case eFrame::Refuse:
      return Join(mail);
    case eFrame::Bye:
      return End(mail.error);
    default:
      return;
  }
}

void NetClient::Join(const Mail& mail) {
  if (mail.frame == eFrame::Accept && mail.bytes.size() == sizeof m_localHostId) {
    std::memcpy(&m_localHostId, mail.bytes.data(), sizeof m_localHostId);
    m_state = eConnectionState::Connected;
    if (onJoinServerComplete) onJoinServerComplete({});
    return;
  }
  const bool hasReason = mail.frame == eFrame::Refuse && mail.bytes.size() == 1 && mail.bytes[0] != 0;
  End({hasReason ? static_cast<eNetError>(mail.bytes[0]) : eNetError::BadFrame, "refused by the server"});
}

void NetClient::End(const NetError& error) {
  const bool wasJoined = HasServerConnection();
  Disconnect();
  const auto& listener = wasJoined ? onLeaveServer : onJoinServerComplete;
  if (listener) listener(error);
}

bool NetClient::Send(std::span<const HostId> hosts, const SendContext&, const MessageBuffer& message) {
  for (const HostId host : hosts)
    if (host != c_serverHost || !HasServerConnection() || !SendTo(*m_link, message)) return false;
  return !hosts.empty();
}
