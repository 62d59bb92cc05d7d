#include "server/BalanceDesk.h"

#include <arpa/inet.h>

#include "net/records/Common.h"
#include "net/records/LoadBalance.h"
#include "server/account/Accounts.h"

namespace {
TServerList EntryOf(ESERVER_TYPE type, const std::string& address, const NetServer& server) {
  return {.byServerType = static_cast<uint8_t>(type),
          .ulIPAddress = inet_addr(address.c_str()),
          .wCurrentUser = static_cast<int16_t>(server.ClientCount()),
          .wTCPPort = server.Port()};
}
}  // namespace

BalanceDesk::BalanceDesk(Transport& transport, Database& database, const NetServer& game, const NetServer& chat)
    : Desk(transport, &ServerSettings::m_loadBalance) {
  Hear(m_stub.P_Req_LS_ServerList, &LSS2C::Proxy::P_Rpy_LS_ServerList,
       [&](HostId, const Header&, const Req_LS_GameServer_List& question) -> Rpy_LS_GameServer_List {
         if (!Accounts::Find(database, question.strUserID.Get())) return {.byRet = ESERVERLIST_FAILED};
         return {.byRet = ESERVERLIST_SUCCESS,
                 .list_tGSList = {EntryOf(ESERVER_TYPE::GS, transport.Address(), game)},
                 .list_tCSList = {EntryOf(ESERVER_TYPE::CS, transport.Address(), chat)}};
       });
}
