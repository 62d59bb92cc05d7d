#include "net/links/NetLink.h"

#include <utility>

#include "framework/messages/WinMsgBox.h"
#include "framework/pages/AppMain.h"
#include "framework/windows/WindowManager.h"
#include "platform/core/Time.h"

REGISTER_SCENE_CLASS(NetLink)

namespace {
constexpr double c_connectTime = 15;

// Whoever has asked last whether to connect again, and how. The question goes with its reason: the reply may come after
// all.
Ref<NetLink> s_asking;
const char* s_question = "";
bool s_hasReason = false;
}  // namespace

void NetLink::SetUp(std::string strServerName, ServerSettings::Server ServerSettings::* server, NetBase::Kind kindOf,
                    RmiProxy& proxy, RmiStub& stub) {
  netbase =
      std::make_unique<NetBase>(std::move(strServerName), (*ServerSettings::Load().*server).version, std::move(kindOf));
  netbase->Attach(proxy);
  netbase->Attach(stub);
  SetEnabled(false);
}

void NetLink::Connect() {
  StopAllRoutines();
  SetEnabled(true);
  m_isUp = false;
  BeginAnew();
  const Address address = GetAddress();
  if (!netbase->Connect(address.host, address.port)) OnConnectFailed();
}

void NetLink::Reconnect() {
  m_wait.emplace(NetIndicatorScreen::c_NetIndicatorID_WaitLink);
  Connect();
}

void NetLink::Disconnect() {
  StopAllRoutines();
  netbase->Disconnect();
  Forget();
  SetEnabled(false);
}

void NetLink::OnDestroy() {
  if (netbase) netbase->Disconnect();
  BehaviourEx::OnDestroy();
}

void NetLink::Update() {
  const bool wasConnecting = netbase->IsConnecting();
  if (wasConnecting || Time::RealNow() - m_lastPump > GetPumpInterval()) {
    m_lastPump = Time::RealNow();
    netbase->FrameMove();
    if (!IsEnabled()) return;  // what has come in has ended it
  }
  if (netbase->IsConnecting()) {
    if (netbase->TimeSinceEvent() <= c_connectTime) return;
    netbase->Disconnect();
  }
  s_hasReason = false;
  const bool isUp = netbase->IsConnected();
  if (std::exchange(m_isUp, isUp) && !isUp) StopAllRoutines();
  if (wasConnecting)
    isUp ? OnConnected() : OnConnectFailed();
  else
    isUp ? WhileConnected() : WhileDown();
  if (s_asking != this || s_hasReason) return;
  s_asking = nullptr;
  WinMsgBox::Withdraw(s_question);
}

void NetLink::AskWhetherToReconnect() {
  s_hasReason = true;
  if (IsMessageOpen()) return;
  s_asking = this;
  s_question = netbase->LastError() == eNetError::NotSecured ? "WRONG_KEY" : "NETMSG_00192";
  AppMain::OpenNetDisconnectedMsgBox(s_question, {this, &NetLink::Reconnect});
}

bool NetLink::IsMessageOpen() {
  return WindowManager::IsOpenWindow<WinMsgBox>();
}
