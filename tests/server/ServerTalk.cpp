#include "server/ServerTalk.h"

Caller::Caller(Transport& transport, GameDesk& desk) : m_desk(desk), m_client(transport) {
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
  m_client.Connect({"localhost", desk.Server().Port(), ServerSettings::Load()->m_game.version});
  Pump();
}
