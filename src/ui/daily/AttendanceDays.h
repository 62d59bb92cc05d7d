#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "framework/base/CommonUtil.h"
#include "model/content/UserData_Attendance.h"

inline constexpr int c_framesUntilStamp = 3;  // on the day that has come

// The days of a sheet, and how many of them the player has come. Whoever plays past midnight has heard of them several
// times: what was said last counts.
inline std::vector<TAttendance_Info> AttendanceDays(EATTENDANCE_TYPE track, int& dayCount) {
  std::vector<TAttendance_Info> days;
  for (const TAttendance_Info& day : UserData_Attendance::GetAttendanceList(track, dayCount)) {
    const auto known = std::ranges::find(days, day.iDay, &TAttendance_Info::iDay);
    known == days.end() ? days.push_back(day) : void(*known = day);
  }
  return days;
}

// What is to be noticed in a sentence.
inline std::string Highlighted(const FormatArg& value) {
  return CommonUtil::MakeColoredText("ffbb00", value);
}
