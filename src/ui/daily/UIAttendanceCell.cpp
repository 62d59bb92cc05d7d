#include "ui/daily/UIAttendanceCell.h"

#include "framework/base/Parts.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "framework/tweens/PlayOnceChecker.h"
#include "model/content/UserData_Attendance.h"
#include "platform/animation/Animator.h"
#include "ui/daily/WinAttendanceRewardPopup.h"
#include "ui/widgets/UIRewardObj.h"

REGISTER_SCENE_CLASS(UIAttendanceCellBase)
REGISTER_SCENE_CLASS(UIAttendanceCell)
REGISTER_SCENE_CLASS(UINewUserAttendanceCell)

void UIAttendanceCellBase::SetData(const TAttendance_Info& attendance, bool isRecv, bool canGet) {
  m_attendance = attendance;
  SetText(m_day, GetDayText(attendance.iDay));
  ShowData(m_rewadObj, attendance.tReward);
  ShowStamp(isRecv && !canGet);
}

void UIAttendanceCellBase::OnFinishAnimation() {
  WinAttendanceRewardPopup::OpenAttendanceRewardPopup(m_attendance, std::exchange(m_onFinishAnimationEvent, {}));
  UserData_Attendance::RecvAttendanceReward(static_cast<EATTENDANCE_TYPE>(m_attendance.byAttendanceType));
}

void UIAttendanceCell::PlayStampAnimation(Action onFinish) {
  UIAttendanceCellBase::PlayStampAnimation(std::move(onFinish));
  if (!m_playOnceChecker) return OnFinishAnimation();
  m_playOnceChecker->Owner().SetParent(&Owner());
  m_playOnceChecker->GetTransform().SetAnchoredPosition({});
  m_playOnceChecker->Play({this, &UIAttendanceCell::OnFinishAnimation});
}

void UIAttendanceCell::OnFinishAnimation() {
  ShowStamp(true);
  UIAttendanceCellBase::OnFinishAnimation();
}

void UINewUserAttendanceCell::Awake() {
  m_animator->SetEnabled(false);
}

std::string UINewUserAttendanceCell::GetDayText(int day) const {
  return MasterTable_TextBase::GetText("ATTENDANCE00002", {day});
}

void UINewUserAttendanceCell::PlayStampAnimation(Action onFinish) {
  UIAttendanceCellBase::PlayStampAnimation(std::move(onFinish));
  ShowStamp(true);
  m_animator->SetEnabled(true);
}

void UINewUserAttendanceCell::OnFinishAnimation() {
  m_animator->SetEnabled(false);
  UIAttendanceCellBase::OnFinishAnimation();
}
