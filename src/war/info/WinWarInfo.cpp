/*
 * Ties the war information popup together: opening it subscribes the condition panel to the
 * remaining time and asks for the war status, and the reply goes on to the contents panel. Refresh
 * fills the condition panel each time the popup is enabled.
 */
#include "war/info/WinWarInfo.h"

#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "model/war/IWarNetworkManager.h"
#include "model/war/UserData_War.h"
#include "war/info/UIWarCondition.h"
#include "war/info/UIWarInfoContents.h"
#include "war/map/WarManager.h"

REGISTER_SCENE_CLASS(WinWarInfo)

void WinWarInfo::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  WarManager::AddWarRemainTimeEvent({m_uiWarCondition.Get(), &UIWarCondition::UpdateTimeString});
  if (auto* network = WarManager::NetworkMgr()) network->Send_Req_War_Status();
}
void WinWarInfo::onClosed() {
  // Has to name the same object and method as when it was added, or the subscription would outlast
  // the popup.
  WarManager::RemoveWarRemainTimeEvent({m_uiWarCondition.Get(), &UIWarCondition::UpdateTimeString});
  WinPopupBase::onClosed();
}
void WinWarInfo::Refresh() {
  const UserData_War::WarRef war = UserData_War::GetCurWarInfo();
  if (!war) return;
  ShowData(m_uiWarCondition, war);
  const bool isOver = war->WarState() > WarDefine::WAR_STATE::WAR_COUNTING_RESULTS;
  SetConvCode(m_remainTimeText, isOver ? "WAR00009" : "WAR00007");
}
void WinWarInfo::Recv_Rpy_War_Status() {
  m_warInfoContent->Recv_Rpy_War_Status();
}
