#include "support/GameTalk.h"

#include "net/links/Net_Address.h"
#include "net/links/ServerAccess.h"
#include "net/messages/Network.h"
#include "net/protocol/ServerSettings.h"

namespace {
template <class Rpy>
Rpy Yes() {
  Rpy rpy;
  if constexpr (requires { rpy.byRet; }) rpy.byRet = 1;
  return rpy;
}
}  // namespace

GrantingServer::GrantingServer() : server(*transport, ServerSettings::Load()->m_game.version) {
  server.Attach(m_proxy);
  server.Attach(m_stub);
  server.onClientJoin = [this](HostId joined) { client = joined; };
#define GAME_SERVER(name, request, before, errors, reply)                                                       \
  m_stub.P_Req_##name = [this](HostId, const ReceiveContext&, const _CommonHeader& Hd, const Req_##name& req) { \
    Serve(#name, Hd, req, &GameS2C::Proxy::P_Rpy_##name);                                                       \
    return true;                                                                                                \
  };
  GAME_MESSAGES(GAME_SERVER)
  GAME_SERVER(C2S_Sync, , , , )
#undef GAME_SERVER
}

GrantingServer::~GrantingServer() {
  ServerAccess::Use({});
}

void GrantingServer::Open(PlayerBase& player) {
  ServerAccess::Use({transport});
  Net_Address::instance().SetAddr();
  server.Start(Net_Address::instance().NET_GAME_SERVER_PORT);
  player.app.onInput.Add(&player.app, [this] { server.Pump(); });
  SetUpNetwork();
}

template <class Req, class Rpy>
void GrantingServer::Serve(const char* name, const _CommonHeader& Hd, const Req& req,
                           bool (GameS2C::Proxy::*reply)(HostId, const SendContext&, const _CommonHeader&,
                                                         const Rpy&)) {
  m_asked += (m_asked.empty() ? "" : ", ") + std::string(name);
  headers.push_back(Hd);
  requests.Put(req);
  if (name == silentAbout) return;
  header.iRmiNo = Hd.iRmiNo;
  const Rpy* said = replies.Find<Rpy>();
  for (int i = 0; i < copies; ++i) (m_proxy.*reply)(client, {}, header, said ? *said : Yes<Rpy>());
}

#define GAME_REPLY(name, request, before, errors, reply) GAME_REPLY_##reply(name)
#define GAME_REPLY_Plain(name)                          \
  void HeardReplies::Recv_Rpy_##name(Rpy_##name& rpy) { \
    Note(#name, rpy);                                   \
  }
#define GAME_REPLY_Steps(name) GAME_REPLY_Plain(name)
#define GAME_REPLY_Own(name)
GAME_MESSAGES(GAME_REPLY)

void GameTalk::Connect() {
  NetGS::Connect_GS();
  Step(6);
}

void GameTalk::Play() {
  Connect();
  NetManager_GS::Send_Req_Login();
  Step(20);
  server.Asked();
  game.Heard();
}
