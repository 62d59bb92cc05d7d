#include "net/links/Net_Address.h"

#include "net/links/ServerAccess.h"
#include "net/protocol/ServerSettings.h"

void Net_Address::SetAddr() {
  const auto settings = ServerSettings::Load();
  const std::string& host = ServerAccess::Current().host;
  NET_ACCOUNT_SERVER_ADDR = NET_LOADBALANCE_SERVER_ADDR = host.empty() ? settings->m_signInHost : host;
  NET_GAME_SERVER_ADDR = NET_CHAT_SERVER_ADDR = host.empty() ? settings->m_gameHost : host;
  NET_ACCOUNT_SERVER_PORT = settings->m_account.port;
  NET_LOADBALANCE_SERVER_PORT = settings->m_loadBalance.port;
  NET_GAME_SERVER_PORT = settings->m_game.port;
  NET_CHAT_SERVER_PORT = settings->m_chat.port;
}

void Net_Address::SetAddr(const std::string& ip, uint16_t port) {
  if (!ip.empty()) NET_ACCOUNT_SERVER_ADDR = NET_LOADBALANCE_SERVER_ADDR = ip;
  if (port != 0) NET_ACCOUNT_SERVER_PORT = port;
}
