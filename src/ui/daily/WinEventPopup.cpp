/*
 * Shows the event list and hands it to the main view; opening, new arguments and replies all lead
 * to the same Refresh of that list.
 */
#include "ui/daily/WinEventPopup.h"

#include "framework/windows/NamedWindows.h"
#include "model/content/UserData_Event.h"
#include "ui/daily/UIEventList.h"
#include "ui/daily/UIEventMain.h"

REGISTER_SCENE_CLASS(WinEventPopup)

void WinEventPopup::Awake() {
  m_eventMain->Init(*m_eventList);
}

void WinEventPopup::OnEnable() {
  WinPopupBase::OnEnable();
  // Both views are hidden before the Refresh, so nothing from the last opening stays on.
  SetActive(m_eventList, false);
  SetActive(m_eventMain, false);
  Refresh();
}

void WinEventPopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  Refresh();
}

void WinEventPopup::onClosed() {
  UserData_MyEvent::SetTimeValue(0);
  WinPopupBase::onClosed();
}

void WinEventPopup::Refresh() {
  m_eventList->Refresh();
}

void WinEventPopup::Recv_Rpy_Arena_Info() {
  NamedWindows::Open("WinDeckBattleReady");
}
