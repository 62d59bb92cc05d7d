#include "ui/daily/WinNewUserAttendancePopup.h"

#include "app/CloudbarqueMain.h"
#include "app/LobbyContext.h"
#include "ui/daily/AttendanceDays.h"
#include "ui/daily/UIAttendanceCell.h"

REGISTER_SCENE_CLASS(WinNewUserAttendancePopup)

namespace {
constexpr int c_lastDay = 7;
}  // namespace

void WinNewUserAttendancePopup::Awake() {
  SetActive(m_templateCell, false);
}

void WinNewUserAttendancePopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  ShowDays();
  if (m_curDayAttendance)
    StartRoutine(co_PlayStamp());
  else  // a gift without a day has nothing to be stamped
    UserData_Attendance::RecvAttendanceReward(EATTENDANCE_NEW_USER);
}

void WinNewUserAttendancePopup::ShowDays() {
  m_curDayAttendance = {};
  const auto days = AttendanceDays(EATTENDANCE_NEW_USER, m_curDay);
  const size_t count = std::min<size_t>(days.size(), c_lastDay);
  while (m_lstUIAttendanceCell.size() < count)
    m_lstUIAttendanceCell.push_back(m_templateCell->Owner().Clone(m_trGrid.Get()).Get<UINewUserAttendanceCell>());
  for (size_t i = 0; i < m_lstUIAttendanceCell.size(); ++i) {
    const auto& cell = m_lstUIAttendanceCell[i];
    cell->SetActive(i < count);
    if (i >= count) continue;
    const bool canGet = UserData_Attendance::CanRecvNewUserAttendance() && days[i].iDay == m_curDay;
    cell->SetData(days[i], days[i].byRecv, canGet);
    if (canGet) m_curDayAttendance = cell;
  }
  SetActive(m_noTouch, static_cast<bool>(m_curDayAttendance));
}

Routine WinNewUserAttendancePopup::co_PlayStamp() {
  co_await NextFrame(c_framesUntilStamp);
  if (m_curDayAttendance) m_curDayAttendance->PlayStampAnimation({this, &WinNewUserAttendancePopup::OnFinishStamp});
}

void WinNewUserAttendancePopup::OnFinishStamp() {
  SetActive(m_noTouch, false);
  m_curDayAttendance = {};
  if (m_curDay == c_lastDay) CloudbarqueMain::OpenReviewMsgBox();
}

void WinNewUserAttendancePopup::OnClickClose() {
  if (!m_curDayAttendance) WinPopupBase::OnClickClose();
}

void WinNewUserAttendancePopup::Close(bool bCallByCloseAll) {
  WinPopupBase::Close(bCallByCloseAll);
  if (!bCallByCloseAll) LobbyContext::Current().CheckLobbyEvent();
}
