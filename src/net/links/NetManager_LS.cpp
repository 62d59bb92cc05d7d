#include "net/links/NetManager_LS.h"

#include "net/links/LinkContext.h"
#include "net/links/LogWrite.h"
#include "net/links/NetGS.h"
#include "net/links/NetLS.h"
#include "net/links/Net_Address.h"
#include "net/protocol/AppCommon.h"
#include "net/records/Common.h"
#include "net/records/LoadBalance.h"
#include "util/Format.h"

namespace {
// The last that is up counts. With none, it stays where it was.
void TakeLast(const std::vector<TServerList>& servers, uint16_t noPort, std::string& address, uint16_t& port) {
  for (const TServerList& server : servers) {
    const uint32_t ip = server.ulIPAddress;
    if (ip == 0 || server.wTCPPort == noPort) continue;
    address = Format("{0}.{1}.{2}.{3}", ip & 255, ip >> 8 & 255, ip >> 16 & 255, ip >> 24);
    port = server.wTCPPort;
  }
}

const char* TextOf(uint8_t byRet) {
  switch (byRet) {
    case ESERVERLIST_FAILED:
      return "NetworkMsg324";
    case ESERVERLIST_CLOSED_REGULAR:
      return "NetworkMsg8";
    case ESERVERLIST_CLOSED_EMERGENCY:
      return "NetworkMsg9";
    default:
      return "NetworkMsg325";
  }
}

void Take(const Rpy_LS_GameServer_List& reply) {
  if (reply.byRet != ESERVERLIST_SUCCESS) return LogWrite::SendSignInMessage(TextOf(reply.byRet));
  Net_Address& known = Net_Address::instance();
  TakeLast(reply.list_tCSList, 65535, known.NET_CHAT_SERVER_ADDR, known.NET_CHAT_SERVER_PORT);
  TakeLast(reply.list_tGSList, 0, known.NET_GAME_SERVER_ADDR, known.NET_GAME_SERVER_PORT);
  NetGS::Connect_GS();
}
}  // namespace

void NetManager_LS::Send_Req_LS_ServerList(LSC2S::Proxy& server) {
  server.P_Req_LS_ServerList(c_serverHost, {},
                             {AppCommon::iLoginVersion, AppCommon::byPhone, LSC2S::Common::P_Req_LS_ServerList},
                             {.strUserID = PlayerContext::Current().GetUserSerial()});
}

void NetManager_LS::Attach(LSS2C::Stub& answers) {
  answers.P_Rpy_LS_ServerList = [](HostId, const ReceiveContext&, const _CommonLSHeader&,
                                   const Rpy_LS_GameServer_List& reply) {
    NetLS::Net_Disconnect();
    Take(reply);
    return true;
  };
}
