#pragma once

#include <array>
#include <vector>

#include "net/records/Event.h"
#include "util/Singleton.h"

// Rewards for coming every day, on five sheets. What today has brought waits here until its window has shown it.
class UserData_Attendance : public SingletonT<UserData_Attendance> {
 public:
  static bool IsRecvData() { return instance() && instance()->m_isRecvData; }  // since the player has signed in
  static bool IsNewUser() { return instance() && instance()->m_sheets[EATTENDANCE_NEW_USER].dayCount < c_newUserDays; }

  static bool CanRecv(EATTENDANCE_TYPE type) { return GetSheet(type) && !GetSheet(type)->rewards.empty(); }
  static bool CanRecvNewUserAttendance() { return CanRecv(EATTENDANCE_NEW_USER); }
  static bool CanRecvDailyAttendance() { return CanRecv(EATTENDANCE_DAILY); }
  static bool CanRecvAccumulationAttendance() { return CanRecv(EATTENDANCE_ACCUMULATION); }
  static bool CanRecvSpecialDailyAttendance() { return CanRecv(EATTENDANCE_SPECIAL_DAILY); }
  static bool CanRecvSpecialAccumulationAttendance() { return CanRecv(EATTENDANCE_SPECIAL_ACCUMULATION); }
  static void RecvAttendanceReward(EATTENDANCE_TYPE type);

  // The days of a sheet, and how many of them he has come.
  static std::vector<TAttendance_Info> GetAttendanceList(EATTENDANCE_TYPE type, int& dayCount);

  static void Recv_Rpy_Attention_List(const Rpy_Attendance_List& reply);
  static void Recv_Rpy_Attendance_Special_Buy(const Rpy_Attendance_Special_Buy& reply);

 private:
  struct Sheet {
    int dayCount = 0;
    std::vector<TAttendance_Info> days;
    std::vector<TReward> rewards;  // of today, not shown yet
  };
  static constexpr int c_newUserDays = 7;

  static Sheet* GetSheet(int type);
  void SetToday(EATTENDANCE_TYPE type, int dayCount, const std::vector<TReward>& rewards);

  std::array<Sheet, EATTENDANCE_SPECIAL_ACCUMULATION + 1> m_sheets;
  bool m_isRecvData = false;
};
