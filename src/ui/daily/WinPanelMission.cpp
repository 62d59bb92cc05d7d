#include "ui/daily/WinPanelMission.h"

#include "app/LobbyContext.h"
#include "framework/base/Parts.h"
#include "framework/base/TimeEventManager.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UICommon.h"
#include "framework/texts/UILanguage.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/WindowManager.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "ui/daily/UIPanelMissionSheet.h"

REGISTER_SCENE_CLASS(WinPanelMission)

using Panels = UserData_PanelMission;

void WinPanelMission::Awake() {
  SetEventFunction(m_scrollContents, {this, &WinPanelMission::RefreshCell});
}

void WinPanelMission::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  SetActive(m_contents, false);
  if (!bOnRestorePage) Panels::ForgetChoice();
  NetManager_GS::Send_Req_PanelMissionList();
}

// The rewards have closed, or he has been where missions are done.
void WinPanelMission::onRestoreFocus() {
  WinPopupBase::onRestoreFocus();
  if (m_uiSheet->IsPlayingSheetClear()) return;
  NetManager_GS::Send_Req_PanelMissionList();
}

void WinPanelMission::onClosed() {
  if (m_timeObj) m_timeObj->Owner().Destroy();
  m_timeObj = {};
  m_isOpend = false;
  WinPopupBase::onClosed();
}

void WinPanelMission::Close(bool bCallByCloseAll) {
  WinPopupBase::Close(bCallByCloseAll);
  if (!bCallByCloseAll) LobbyContext::Current().CheckLobbyEvent();
}

bool WinPanelMission::OnBackKey() {
  for (const auto& popup : {m_missionInfoPopup, m_missionInfoBigPopup})
    if (popup && popup->IsShown()) {
      popup->OnClickClose();
      return false;
    }
  return WinPopupBase::OnBackKey();
}

void WinPanelMission::OpenMissionPopup(bool hasImage, const UserData_PanelMissionSheet::Mission& mission) {
  const auto* opened = WindowManager::GetOpenedWindow<WinPanelMission>();
  if (!opened || !opened->activeSelf()) return;
  const auto& popup = hasImage ? opened->m_missionInfoBigPopup : opened->m_missionInfoPopup;
  if (popup) popup->SetData(mission);
}

void WinPanelMission::Recv_Rpy_PanelMissionList(int64_t remainTime) {
  if (!Panels::GetCurPanelMission()) return Close(false);
  Refresh();
  ShowRemainTime(remainTime);
  if (!m_contents->IsActiveSelf()) StartRoutine(co_ShowContents());
}

// A frame after the window: together they would hold the game up.
Routine WinPanelMission::co_ShowContents() {
  co_await NextFrame();
  SetActive(m_contents, true);
}

void WinPanelMission::Refresh() {
  if (!std::exchange(m_isOpend, true))
    for (const auto& popup : {m_missionInfoPopup, m_missionInfoBigPopup})
      if (popup) popup->OnClickClose();
  ShowData(m_uiSheet, Panels::GetCurPanelMission()->GetCurPanelMissionSheet());
  SetDataCount(m_scrollContents, static_cast<int>(Panels::PanelList().size()), UIScrollContent::c_sameLine);
}

void WinPanelMission::ShowRemainTime(int64_t remainTime) {
  SetActive(m_remainTimeBalloon, remainTime > 0);
  if (remainTime <= 0) return;
  if (!m_timeObj)
    m_timeObj =
        TimeEventManager::CreateTimeEventObject(eTimeEventType::Decrease, {this, &WinPanelMission::OnUpdateTime});
  if (m_timeObj) m_timeObj->SetTimeData(remainTime);
}

void WinPanelMission::OnUpdateTime(TimeEventData& data) {
  if (data.isDone()) return SetActive(m_remainTimeBalloon, false);
  SetText(m_labelRemainTime, UICommon::MakeDayTimeString(data.timeSpan(), true));
}

void WinPanelMission::RefreshCell(UIScrollCell& cell, int idxData) {
  const auto panels = Panels::PanelList();
  auto* shown = dynamic_cast<UIPanelMissionBannerCell*>(&cell);
  if (shown && idxData >= 0 && idxData < std::ssize(panels)) shown->SetData(panels[static_cast<size_t>(idxData)]);
}

void WinPanelMission::Recv_Rpy_PanelMission_Complete(const Rpy_PanelMission_Complete& reply) {
  m_uiSheet->Recv_Rpy_PanelMission_Complete(reply);
}
void WinPanelMission::Recv_Rpy_PanelMission_Complete_All(const Rpy_PanelMission_Complete_All& reply) {
  m_uiSheet->Recv_Rpy_PanelMission_Complete_All(reply);
}

void WinPanelMission::Recv_Rpy_Arena_Info() {
  NamedWindows::Open("WinDeckBattleReady");
}
