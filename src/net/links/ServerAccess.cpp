#include "net/links/ServerAccess.h"

#include <utility>

#include "net/protocol/ServerSettings.h"
#include "platform/net/LocalTransport.h"
#include "platform/net/TlsTransport.h"

namespace {
ServerAccess s_access;
}

void ServerAccess::Use(ServerAccess access) {
  s_access = std::move(access);
}

const ServerAccess& ServerAccess::Current() {
  if (!s_access.transport) {
    const auto& known = ServerSettings::Load()->m_knownServers;
    if (known.empty())
      s_access.transport = std::make_shared<LocalTransport>();
    else
      s_access.transport = std::make_shared<TlsTransport>(known);
  }
  return s_access;
}
