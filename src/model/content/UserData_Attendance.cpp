/*
 * Holds five attendance sheets behind static calls. The list reply sets the day count and rewards
 * of each sheet, then files the days by their type; the reply to a purchase renews only the two
 * special sheets. Rewards wait in a sheet until RecvAttendanceReward hands them to the account.
 */
#include "model/content/UserData_Attendance.h"

#include "model/account/UserData_Account.h"

UserData_Attendance::Sheet* UserData_Attendance::GetSheet(int type) {
  // The null result covers a missing instance as well as a type outside the array, so callers need
  // just one check.
  return instance() && type >= 0 && type < std::ssize(instance()->m_sheets) ? &instance()->m_sheets[type] : nullptr;
}

std::vector<TAttendance_Info> UserData_Attendance::GetAttendanceList(EATTENDANCE_TYPE type, int& dayCount) {
  const Sheet* sheet = GetSheet(type);
  dayCount = sheet ? sheet->dayCount : 0;
  return sheet ? sheet->days : std::vector<TAttendance_Info>();
}

void UserData_Attendance::RecvAttendanceReward(EATTENDANCE_TYPE type) {
  // std::exchange empties the sheet before the account gets the rewards, so a second call finds
  // CanRecv false and does nothing.
  if (CanRecv(type)) UserData_Account::Recv_Rpy_AttendanceReward(std::exchange(GetSheet(type)->rewards, {}));
}

void UserData_Attendance::SetToday(EATTENDANCE_TYPE type, int dayCount, const std::vector<TReward>& rewards) {
  m_sheets[type].dayCount = dayCount;
  m_sheets[type].rewards = rewards;
}

// The days of a second list follow those of the first.
void UserData_Attendance::Recv_Rpy_Attention_List(const Rpy_Attendance_List& reply) {
  UserData_Attendance* self = instance();
  if (!self) return;
  self->SetToday(EATTENDANCE_NEW_USER, reply.byDayofNewUserAttendance, reply.lst_newuser_attendance_reward);
  self->SetToday(EATTENDANCE_DAILY, reply.byDayofDailyAttendance, reply.lst_daily_attendance_reward);
  self->SetToday(EATTENDANCE_ACCUMULATION, reply.iDayofAccumulationAttendance,
                 reply.lst_accumulation_attendance_reward);
  self->SetToday(EATTENDANCE_SPECIAL_DAILY, reply.byDayofSpecialDailyAttendanceCount,
                 reply.lst_special_daily_attendance_reward);
  self->SetToday(EATTENDANCE_SPECIAL_ACCUMULATION, reply.iDayofSpecialAccumulationAttendance,
                 reply.lst_special_accumulation_attendance_reward);
  // A day whose type has no sheet is dropped.
  for (const TAttendance_Info& day : reply.lst_attendance)
    if (Sheet* sheet = GetSheet(day.byAttendanceType)) sheet->days.push_back(day);
  // Set last, and not by the reply to a purchase, so it tells that a whole list has been filed.
  self->m_isRecvData = true;
}

// Today's reward comes with what was bought.
void UserData_Attendance::Recv_Rpy_Attendance_Special_Buy(const Rpy_Attendance_Special_Buy& reply) {
  UserData_Attendance* self = instance();
  if (!self) return;
  self->SetToday(EATTENDANCE_SPECIAL_DAILY, reply.byDayofSpecialDailyAttendanceCount,
                 reply.lst_special_daily_attendance_reward);
  self->SetToday(EATTENDANCE_SPECIAL_ACCUMULATION, reply.iDayofSpecialAccumulationAttendance,
                 reply.lst_special_accumulation_attendance_reward);
  auto& days = self->m_sheets[EATTENDANCE_SPECIAL_DAILY].days;
  // front() on an empty vector is undefined, and a sheet has no days until a list brings some.
  if (!days.empty()) days.front().byRecv = 1;
}
