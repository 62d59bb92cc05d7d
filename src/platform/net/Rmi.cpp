/*
 * Passes a proxy's messages on to the core it is attached to, leaving name and id unused; without
 * a core, any use throws.
 */
#include "platform/net/Rmi.h"

#include <stdexcept>

#include "util/Log.h"

RmiCore& RmiHalf::Core() const {
  if (!m_core) throw std::logic_error("a protocol was used before it was attached to a link");
  return *m_core;
}

bool RmiProxy::Send(std::span<const HostId> hosts, const SendContext& context, const MessageBuffer& message,
                    std::string_view, int) {
  return Core().Send(hosts, context, message);
}

void RmiStub::WarnMissingSender() {
  Log::Warning("a message arrived without a sender");
}
