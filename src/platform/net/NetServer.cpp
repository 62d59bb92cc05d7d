/*
 * Takes links in and serves them by number. A new link's Hello comes through Pump and Take to
 * Greet, which refuses it or enters it in m_clients and sends its number. A client goes by its
 * Bye, CloseConnection or Stop, and only the Bye is told through onClientLeave. Whoever is in
 * m_group must also be in m_clients, since TellGroup uses at, which throws otherwise.
 */
#include "platform/net/NetServer.h"

#include <algorithm>
#include <array>
#include <cstring>
#include <utility>

namespace {
constexpr size_t c_turn = 4;  // messages that somebody may have dealt with before it is the others' turn

std::array<uint8_t, sizeof(HostId)> BytesOf(HostId id) {
  std::array<uint8_t, sizeof id> bytes;
  std::memcpy(bytes.data(), &id, sizeof id);
  return bytes;
}
}  // namespace

bool NetServer::Start(uint16_t port) {
  Stop();
  // Captures the loop and the mailbox, not the server, so a call on the network thread touches
  // none of its members.
  m_listener = m_transport.Listen(port, [&loop = m_transport.Loop(), mailbox = m_mailbox](auto channel) {
    std::make_shared<Link>(loop, std::move(channel), mailbox)->Start();
  });
  return m_listener != nullptr;
}

void NetServer::Stop() {
  if (!m_listener) return;
  // The listener goes first, so nobody gets in while the clients are being closed.
  m_listener.reset();
  m_group.clear();
  for (const auto& [id, link] : std::exchange(m_clients, {})) link->Close();
  LeaveMailbox();
}

void NetServer::Pump() {
  PumpMails(c_turn, [this](Mail& mail) { Take(mail); });
}

void NetServer::Take(Mail& mail) {
  if (mail.frame == eFrame::Hello)
    Greet(mail);
  else if (mail.frame == eFrame::Bye)
    Leave(mail);
  else if (m_clients.contains(mail.from->client))
    Deliver(mail.from->client, std::move(mail.bytes));
}

void NetServer::Greet(Mail& mail) {
  const auto& version = m_version.bytes;
  if (m_joinFault == eJoinFault::NoAnswer) return;
  if (m_joinFault == eJoinFault::Refused) return Refuse(*mail.from, eNetError::Refused);
  if (!std::equal(version.begin(), version.end(), mail.bytes.begin(), mail.bytes.end()))
    return Refuse(*mail.from, eNetError::VersionMismatch);
  // The first client gets 2, as 1 is the server. Stop doesn't reset the count, so an old number
  // can't hit a newcomer.
  const HostId id = ++m_lastId;
  mail.from->client = id;
  m_clients.emplace(id, mail.from);
  // Goes out before the event, so the client's number is sent ahead of anything a handler sends.
  mail.from->Send(eFrame::Accept, BytesOf(id));
  if (onClientJoin) onClientJoin(id);
}

void NetServer::Refuse(Link& link, eNetError reason) {
  const auto byte = static_cast<uint8_t>(reason);
  link.Send(eFrame::Refuse, {&byte, 1});
  link.Close();
}

void NetServer::Leave(const Mail& mail) {
  const HostId client = mail.from->client;
  if (!m_clients.erase(client)) return;
  RemoveFromGroup(client);
  if (onClientLeave) onClientLeave(client, mail.error);
}

void NetServer::Trust(HostId client) {
  if (const auto found = m_clients.find(client); found != m_clients.end()) found->second->Trust();
}

KeyPin NetServer::KeyOf(HostId client) const {
  const auto found = m_clients.find(client);
  return found == m_clients.end() ? KeyPin() : found->second->peer;
}

void NetServer::CloseConnection(HostId client) {
  const auto found = m_clients.find(client);
  if (found == m_clients.end()) return;
  found->second->Close();
  m_clients.erase(found);
  RemoveFromGroup(client);
}

void NetServer::BreakConnection(HostId client) {
  // The client stays in m_clients, so that its Bye still leads to Leave and the event.
  if (const auto found = m_clients.find(client); found != m_clients.end()) found->second->Abort();
}

void NetServer::AddToGroup(HostId client) {
  if (!m_clients.contains(client) || m_group.contains(client)) return;
  // When 4 joins 2 and 3, both are told of 4, then 4 is told of 2 and 3. Inserting it last keeps
  // it from being told of itself.
  TellGroup(eFrame::MemberJoined, client);
  for (const HostId member : m_group) m_clients.at(client)->Send(eFrame::MemberJoined, BytesOf(member));
  m_group.insert(client);
}

void NetServer::RemoveFromGroup(HostId client) {
  if (m_group.erase(client)) TellGroup(eFrame::MemberLeft, client);
}

void NetServer::TellGroup(eFrame frame, HostId member) {
  for (const HostId other : m_group) m_clients.at(other)->Send(frame, BytesOf(member));
}

bool NetServer::Send(std::span<const HostId> hosts, const SendContext&, const MessageBuffer& message) {
  bool hasReachedAll = !hosts.empty();
  for (const HostId host : hosts) {
    const auto client = m_clients.find(host);
    // Unlike &&, &= goes on after a failure: for 2, 9 and 3 without a client 9, the message is
    // still sent to 2 and 3, and the answer is false.
    hasReachedAll &= client != m_clients.end() && SendTo(*client->second, message);
  }
  return hasReachedAll;
}
