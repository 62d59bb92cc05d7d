#include "net/links/NetBase.h"

#include <algorithm>
#include <cstring>
#include <utility>

#include "net/links/ServerAccess.h"
#include "platform/core/Time.h"
#include "util/Log.h"

NetBase::NetBase(std::string strServerName, const Guid& version, Kind kindOf)
    : m_strServerName(std::move(strServerName)),
      m_version(version),
      m_kindOf(std::move(kindOf)),
      m_transport(ServerAccess::Current().transport),
      m_client(*m_transport),
      m_lastEvent(Time::RealNow()) {
  m_client.onJoinServerComplete = [this](const NetError& error) { OnEvent("connected", error); };
  m_client.onLeaveServer = [this](const NetError& reason) { OnEvent("left", reason); };
}

void NetBase::OnEvent(std::string_view what, const NetError& error) {
  m_lastEvent = Time::RealNow();
  m_lastError = error.type;
  std::string text = m_strServerName;
  text.append(": ").append(error ? error.detail : what);
  Log::Info(text);
}

bool NetBase::Connect(const std::string& address, uint16_t port) {
  m_lastEvent = Time::RealNow();
  m_lastError = eNetError::None;
  return m_client.Connect({address, port, m_version});
}

void NetBase::Disconnect() {
  m_lastEvent = Time::RealNow();
  m_client.Disconnect();
}

double NetBase::TimeSinceEvent() const {
  return Time::RealNow() - m_lastEvent;
}

// A request that can't go out is kept like any other, so that somebody notices.
bool NetBase::Send(std::span<const HostId> hosts, const SendContext& context, const MessageBuffer& message) {
  uint16_t id = 0;
  std::memcpy(&id, message.Bytes().data(), std::min(sizeof id, message.Bytes().size()));
  const eSent kind = m_isQuiet ? eSent::Aside : m_kindOf(id);
  if (m_isHolding && kind == eSent::Aside) return true;  // it will be asked again
  const bool isHeld = m_isHolding && kind == eSent::Request;
  if (kind != eSent::Notice) {
    Pending pending{id, kind, message, {}, {}};
    if (!isHeld) pending.since = Time::RealNow();
    if (kind >= eSent::SignIn) pending.wait.emplace(id);
    if (kind == eSent::SignIn) std::erase_if(m_NetMsgList, [id](const Pending& last) { return last.id == id; });
    m_NetMsgList.push_back(std::move(pending));
  }
  return isHeld || m_client.Send(hosts, context, message);
}

void NetBase::Quietly(const Action& send) {
  m_isQuiet = true;
  Guarded("asking quietly", send);
  m_isQuiet = false;
}

NetBase::Pending* NetBase::Find(int id) {
  const auto found = std::ranges::find(m_NetMsgList, id, &Pending::id);
  return found == m_NetMsgList.end() ? nullptr : &*found;
}

eSent NetBase::NetMsg_Pop(int id) {
  const Pending* pending = Find(id);
  if (!pending) return eSent::Notice;
  const eSent kind = pending->kind;
  m_NetMsgList.erase(m_NetMsgList.begin() + (pending - m_NetMsgList.data()));
  return kind;
}

eSent NetBase::NetMsg_Heard(int id) {
  Pending* pending = Find(id);
  if (!pending) return eSent::Notice;
  pending->since = Time::RealNow();
  return pending->kind;
}

bool NetBase::IsOverdue() const {
  return std::ranges::any_of(m_NetMsgList, [now = Time::RealNow()](const Pending& pending) {
    return pending.kind != eSent::Aside && pending.since && now - *pending.since > iConnetedReconnectTime;
  });
}

void NetBase::Hold() {
  m_isHolding = true;
  std::erase_if(m_NetMsgList, [](const Pending& pending) { return pending.kind == eSent::Aside; });
  for (Pending& pending : m_NetMsgList) pending.since.reset();
}

void NetBase::ResendAll(const Renew& renew) {
  m_isHolding = false;
  for (Pending& pending : m_NetMsgList) {
    if (pending.since) continue;
    pending.since = Time::RealNow();
    m_client.Send({&c_serverHost, 1}, {}, renew(pending.message));
  }
}
