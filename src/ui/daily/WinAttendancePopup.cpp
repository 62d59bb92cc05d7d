/*
 * Shows the attendance sheet and plays the stamps for today. ShowAttendance blocks input, fills
 * the daily cells and then gives the list its count; the list reports back to OnAccumulationShown,
 * which waits some frames and starts CheckEvent. That one is called again after each stamp, until
 * none is left and the window may be closed. The derived windows supply the two tracks. Closing
 * the first window opens the special one, and closing that goes on with the lobby's events.
 */
#include "ui/daily/WinAttendancePopup.h"

#include <algorithm>

#include "app/LobbyContext.h"
#include "framework/base/Parts.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "model/content/UserData_Attendance.h"
#include "net/messages/NetManager_GS.h"
#include "ui/common/WinShopPurchaseResultPopup.h"
#include "ui/daily/AttendanceDays.h"
#include "ui/daily/UIAttendanceCell.h"
#include "ui/daily/WinAttendanceRewardPopup.h"
#include "ui/daily/WinAttendanceSpecialPurchasePopup.h"

REGISTER_SCENE_CLASS(WinAttendanceBase)
REGISTER_SCENE_CLASS(WinAttendancePopup)
REGISTER_SCENE_CLASS(WinAttendanceSpecialPopup)

namespace {
// At most 28 daily cells are filled. The week decides both the grid of a cell and the row the list
// starts at.
constexpr int c_dailyDays = 28, c_week = 7;
}  // namespace

void WinAttendanceBase::Awake() {
  // Reads the members whenever a cell is drawn, not now. A cell that scrolls into view after
  // CheckEvent has cleared the flag is therefore no longer marked as one to be taken.
  const auto show = [this](UIAttendanceCell& cell, const TAttendance_Info& day) {
    cell.SetData(day, day.byRecv, m_canRecvAccumulationAttendance && day.iDay == m_accumulationCnt);
  };
  m_accumulatedList->SetEventFunction(ShowEntries<UIAttendanceCell>(this, m_lstAttendance, show));
  m_accumulatedList->SetEventFunction_ApplyDataCountDone({this, &WinAttendanceBase::OnAccumulationShown});
}

void WinAttendanceBase::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  ShowAttendance();
}

void WinAttendanceBase::ShowAttendance() {
  SetActive(m_noTouch, true);
  m_isFinishEvent = false;
  // Has to be set before SetAccumulationAttendance, since its SetDataCount leads to the report
  // that OnAccumulationShown would otherwise ignore.
  m_isListComing = true;
  // Cells of an earlier run are dropped, because the code below sets these just where a day
  // matches.
  m_curAttendance = m_curAccumulationAttendance = {};
  SetNormalAttendance();
  SetAccumulationAttendance();
}

void WinAttendanceBase::SetNormalAttendance() {
  int today = 0;
  const auto days = AttendanceDays(DailyTrack(), today);
  const bool canRecv = UserData_Attendance::CanRecv(DailyTrack());
  const size_t count = std::min<size_t>(days.size(), c_dailyDays);
  // Runs over the longer of days and cells, so cells are reused and spare ones hidden: with 28
  // cells and 20 days, 0 to 19 are filled and 20 to 27 switched off.
  for (size_t i = 0; i < std::max(count, m_lstAttendanceCell.size()); ++i) {
    if (i >= count) {
      m_lstAttendanceCell[i]->SetActive(false);
      continue;
    }
    const TAttendance_Info& day = days[i];
    if (i == m_lstAttendanceCell.size()) {
      // Days 7, 14, 21 and 28 leave no remainder and go into the special grid. The grid is chosen
      // once, when the cell is made, and a reused cell stays where it is.
      SceneObject* grid = (day.iDay % c_week ? m_normalAttendanceGrid : m_specialAttendanceGrid).Get();
      m_lstAttendanceCell.push_back(m_attendanceCell->Owner().Clone(grid).Get<UIAttendanceCell>());
    }
    const bool canGet = canRecv && day.iDay == today;
    if (canGet) m_curAttendance = m_lstAttendanceCell[i];
    m_lstAttendanceCell[i]->SetActive(true);
    m_lstAttendanceCell[i]->SetData(day, day.byRecv, canGet);
  }
}

void WinAttendanceBase::SetAccumulationAttendance() {
  // Also sets m_accumulationCnt, which the text and the search below need.
  m_lstAttendance = AttendanceDays(AccumulationTrack(), m_accumulationCnt);
  m_canRecvAccumulationAttendance = UserData_Attendance::CanRecv(AccumulationTrack());
  SetConvCode(m_txtAttendanceCount, "ATTENDANCE00008", {Highlighted(m_accumulationCnt)});
  const auto today = std::ranges::find(m_lstAttendance, m_accumulationCnt, &TAttendance_Info::iDay);
  // Rounds down to the start of a week: index 17 gives 17 / 7 * 7 = 14. A day that isn't in the
  // list starts at 0.
  const auto row = today == m_lstAttendance.end() ? 0 : (today - m_lstAttendance.begin()) / c_week * c_week;
  // Comes last, because the cells drawn for it read the days, the count and the flag set above.
  m_accumulatedList->SetDataCount(static_cast<int>(m_lstAttendance.size()), static_cast<int>(row));
}

// The list may tell so again when the screen is turned.
void WinAttendanceBase::OnAccumulationShown() {
  // Takes the first report after ShowAttendance and ignores the others, which would start a second
  // chain of stamps.
  if (!std::exchange(m_isListComing, false)) return;
  if (m_canRecvAccumulationAttendance)
    m_curAccumulationAttendance =
        dynamic_cast<UIAttendanceCell*>(m_accumulatedList->GetVisibleScrollCell([this](const UIScrollCell& cell) {
          // Skips cells that are switched off, as they may still hold an old day. If no cell fits,
          // there is simply no stamp for this track.
          const auto* day = dynamic_cast<const UIAttendanceCell*>(&cell);
          return day && day->activeSelf() && day->day() == m_accumulationCnt;
        }));
  StartRoutine(co_CheckEvent());
}

Routine WinAttendanceBase::co_CheckEvent() {
  co_await NextFrame(c_framesUntilStamp);
  CheckEvent();
}

// A gift whose day isn't on the sheet has nothing to be stamped: the player gets it all the same.
void WinAttendanceBase::CheckEvent() {
  for (auto* current : {&m_curAttendance, &m_curAccumulationAttendance})
    if (const auto cell = std::exchange(*current, {})) {
      // Cleared before the stamp, so a redraw of the list meanwhile doesn't offer the gift again.
      if (current == &m_curAccumulationAttendance) m_canRecvAccumulationAttendance = false;
      return cell->PlayStampAnimation({this, &WinAttendanceBase::CheckEvent});
    }
  // Needed here too, for a gift whose cell wasn't in view and so got no stamp.
  m_canRecvAccumulationAttendance = false;
  for (const EATTENDANCE_TYPE track : {DailyTrack(), AccumulationTrack()})
    UserData_Attendance::RecvAttendanceReward(track);
  SetActive(m_noTouch, false);
  m_isFinishEvent = true;
}

void WinAttendanceBase::OnClickClose() {
  // Ignored until CheckEvent has come to its end.
  if (m_isFinishEvent) WinPopupBase::OnClickClose();
}

void WinAttendancePopup::Close(bool bCallByCloseAll) {
  WinAttendanceBase::Close(bCallByCloseAll);
  // Not when all windows are being closed, as that would leave a new one open.
  if (!bCallByCloseAll) WindowManager::OpenWindow<WinAttendanceSpecialPopup>();
}

void WinAttendanceSpecialPopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  // Notes the pass first, so that m_hasPass is right for any focus that comes back later.
  ShowPass();
  WinAttendanceBase::onSetOpenArgs(args, bOnRestorePage);
}

void WinAttendanceSpecialPopup::ShowPass() {
  m_hasPass = UserData_Account::IsSpecialLogin();
  SetActive(m_objSpecialAttendanceDisable, !m_hasPass);
}

// Whatever closes above it gives it the focus back, also the rewards after each stamp: only a new pass begins anew.
void WinAttendanceSpecialPopup::onRestoreFocus() {
  WinAttendanceBase::onRestoreFocus();
  // Goes on just when m_hasPass is false and the account now has a pass. ShowPass then sets it, so
  // the next return of the focus stops here.
  if (m_hasPass || !UserData_Account::IsSpecialLogin()) return;
  ShowPass();
  ShowAttendance();
}

// Doesn't redraw the sheet itself: when the result popup closes, onRestoreFocus finds the new
// pass.
void WinAttendanceSpecialPopup::Recv_Rpy_Attendance_Special_Buy() {
  using Result = WinShopPurchaseResultPopupOpenParam;
  WindowManager::OpenWindow<WinShopPurchaseResultPopup>(
      std::make_shared<Result>(Result::PopupType::PURCHASE_LOGIN_BONUS, EGP_SHOP, 0));
}

void WinAttendanceSpecialPopup::OnClick_SpecialBuyPopup() {
  WindowManager::OpenWindow<WinAttendanceSpecialPurchasePopup>();
}

void WinAttendanceSpecialPopup::OnClick_SpecialBuy() {
  NetManager_GS::Send_Req_Attendance_Special_Buy();
}

void WinAttendanceSpecialPopup::Close(bool bCallByCloseAll) {
  WinAttendanceBase::Close(bCallByCloseAll);
  if (!bCallByCloseAll) LobbyContext::Current().CheckLobbyEvent();
}
