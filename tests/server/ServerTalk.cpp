#include "server/ServerTalk.h"

Caller::Caller(ServerLine line, uint16_t port) : m_line(std::move(line)), m_client(m_line.transport) {
  m_client.Attach(m_stub);
#define HEAR(id, name, Record)                                                                         \
  m_stub.name = [this](HostId, const ReceiveContext&, const _CommonHeader& Hd, const Record& record) { \
    header = Hd;                                                                                       \
    heard.Put(record);                                                                                 \
    order.push_back(#Record);                                                                          \
    return true;                                                                                       \
  };
  GAME_REPLIES(HEAR)
#undef HEAR
  m_client.Connect({m_line.host, port, ServerSettings::Load()->m_game.version});
  m_line.Await(m_client, [this] { return m_client.HasServerConnection(); });
}
