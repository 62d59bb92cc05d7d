#include "platform/net/NetServer.h"

#include <algorithm>
#include <cstring>
#include <utility>

bool NetServer::Start(uint16_t port) {
  m_listener = m_transport.Listen(port, [&loop = m_transport.Loop(), mailbox = m_mailbox](auto channel) {
    std::make_shared<Link>(loop, std::move(channel), mailbox)->Start();
  });
  return m_listener != nullptr;
}

void NetServer::Stop() {
  m_listener.reset();
  for (const auto& [id, link] : std::exchange(m_clients, {})) link->Close();
}

void NetServer::Pump() {
  if (m_isPumping) return;
  m_isPumping = true;
  m_transport.Loop().RunReady();
  for (Mail& mail : m_mailbox->TakeAll()) {
    if (mail.frame == eFrame::Hello)
      Greet(mail);
    else if (mail.frame == eFrame::Bye)
      Leave(mail);
    else if (m_clients.contains(mail.from->client))
      Deliver(mail.from->client, std::move(mail.bytes));
  }
  m_isPumping = false;
}

void NetServer::Greet(Mail& mail) {
  if (m_isSilent) return;
  const auto& version = m_version.bytes;
  if (!std::equal(version.begin(), version.end(), mail.bytes.begin(), mail.bytes.end())) {
    const uint8_t reason = static_cast<uint8_t>(eNetError::VersionMismatch);
    mail.from->Send(eFrame::Refuse, {&reason, 1});
    mail.from->Close();
    return;
  }
  const HostId id = ++m_lastId;
  uint8_t number[sizeof id];
  std::memcpy(number, &id, sizeof id);
  mail.from->client = id;
  m_clients.emplace(id, mail.from);
  mail.from->Send(eFrame::Accept, number);
  if (onClientJoin) onClientJoin(id);
}

void NetServer::Leave(const Mail& mail) {
  if (m_clients.erase(mail.from->client) && onClientLeave) onClientLeave(mail.from->client, mail.error);
}

void NetServer::CloseConnection(HostId client) {
  const auto found = m_clients.find(client);
  if (found == m_clients.end()) return;
  found->second->Close();
  m_clients.erase(found);
}

bool NetServer::Send(std::span<const HostId> hosts, const SendContext&, const MessageBuffer& message) {
  bool hasReachedAll = !hosts.empty();
  for (const HostId host : hosts) {
    const auto client = m_clients.find(host);
    hasReachedAll &= client != m_clients.end() && SendTo(*client->second, message);
  }
  return hasReachedAll;
}
