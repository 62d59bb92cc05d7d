#include "app/CloudbarqueMain.h"
#include "app/notices/AlarmManager.h"
#include "app/notices/AttributionManager.h"
#include "app/pictures/UserData_Banner.h"
#include "framework/messages/WaitScreen.h"
#include "framework/tutorial/EventCheckSystem.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/UIOnlyWithWindow.h"
#include "framework/windows/WindowManager.h"
#include "model/account/LevelUpWindows.h"
#include "model/account/UserData_Account.h"
#include "model/content/UserData_Attendance.h"
#include "model/content/UserData_Notice.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Common.h"
#include "ui/common/LaterWindows.h"
#include "ui/common/WinWebView.h"
#include "ui/lobby/UILobbyNpc.h"
#include "ui/lobby/WinLobbyTop.h"

void WinLobbyTop::CheckLobbyEvent() {
  if (instance()) instance()->doCheckLobbyEvent();
}

// Several triggers may come while something is shown or awaited, or while the player leaves for a page: the end of that
// is one, too.
void WinLobbyTop::doCheckLobbyEvent() {
  if (m_waiting.IsRunning() || IsShowingEvent() || WindowManager::IsOpeningPage()) return;
  if (CloudbarqueMain::isSettingUserDataList() || UserData_Banner::IsDonwloading()) {
    m_waiting = StartRoutine(co_WaitUserDataSettingDone());
    return;
  }
  if (!WindowManager::IsEmptyWinRestoreStack()) return;
  if (!UserData_Attendance::IsRecvData()) {
    AttributionManager::LoginEvent();
    return NetManager_GS::Send_Req_Attendance_List();
  }
  if (AlarmManager::GetAlarm(EALARM_ATTENDANCE)) return NetManager_GS::Send_Req_Attendance_List();

  ShowNewUserButton(UserData_Attendance::IsNewUser());
  if (OpenNextEvent() || IsOpenedPanelMission()) return;
  if (EventCheckSystem::instance() && EventCheckSystem::instance()->CheckLobbyEvent(*this)) return;
  if (IsLobbyMain()) m_lobbyNpc->PlayNpcVoice();
}

// The first that waits, in this order. What has no window yet keeps nothing else waiting.
bool WinLobbyTop::OpenNextEvent() {
  using Day = UserData_Attendance;
  if (OpenWarRankUp()) return true;
  if (Day::CanRecvNewUserAttendance() && OpenEvent("WinNewUserAttendancePopup")) return true;
  if ((Day::CanRecvDailyAttendance() || Day::CanRecvAccumulationAttendance()) && OpenEvent("WinAttendancePopup"))
    return true;
  if ((Day::CanRecvSpecialDailyAttendance() || Day::CanRecvSpecialAccumulationAttendance()) &&
      OpenEvent("WinAttendanceSpecialPopup"))
    return true;
  const auto notice = UserData_Notice::TryGetNextUrl();
  if (!notice) return false;
  WinWebView::OpenWebView(*notice, 1248, 688, "NEWS", {this, &WinLobbyTop::doCheckLobbyEvent});
  m_winEvent = WindowManager::GetOpenedWindow<WinWebView>();
  return true;
}

bool WinLobbyTop::OpenWarRankUp() {
  if (!UIOnlyWithWindow::IsThere("WinWarRankUp") || !UserData_Account::IsChangedWarRank()) return false;
  const UserData_WarRank* war = UserData_Account::warRankData();
  const UserData_WarRank::Change change{.prevRank = MasterTable_WarRank::GetData(UserData_Account::BeforeWarRank()),
                                        .rank = MasterTable_WarRank::GetData(UserData_Account::CurWarRank()),
                                        .prevPoint = -1,  // nobody knows it
                                        .point = war ? war->warPoint() : 0};
  m_winEvent = NamedWindows::Open(
      "WinWarRankUp", std::make_shared<WinWarRankUpOpenParam>(change, Action(this, &WinLobbyTop::doCheckLobbyEvent)));
  return true;
}

bool WinLobbyTop::OpenEvent(const char* window) {
  m_winEvent = NamedWindows::Open(window);
  return m_winEvent != nullptr;
}

// The better gifts follow the others by themselves.
bool WinLobbyTop::IsShowingEvent() const {
  const WinBase* special = NamedWindows::Find("WinAttendanceSpecialPopup");
  return (m_winEvent && m_winEvent->isOpen()) || (special && special->isOpen());
}

bool WinLobbyTop::IsOpenedPanelMission() {
  const auto* missions = WindowManager::GetOpenedWindowAs<IPanelMissionWindow>();
  return missions && missions->IsShowing();
}

Routine WinLobbyTop::co_WaitUserDataSettingDone() {
  {
    const WaitScreen wait(NetIndicatorScreen::c_NetIndicatorID_DownloadBanner);
    while (UserData_Banner::IsDonwloading()) co_await FixedStep();
    while (CloudbarqueMain::isSettingUserDataList()) co_await FixedStep();
  }
  m_waiting = {};
  doCheckLobbyEvent();
}
