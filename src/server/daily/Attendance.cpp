#include "server/daily/Attendance.h"

#include <algorithm>

#include "data/CBDefine.h"
#include "data/DailyTables.h"
#include "server/Answers.h"
#include "server/Days.h"
#include "server/Member.h"
#include "server/account/Tutorial.h"
#include "server/daily/Letters.h"

namespace {
constexpr int c_daysAway = 14;  // until somebody counts as one who has come back

const MasterData_Attendance& GiftsOf(EATTENDANCE_TYPE track) {
  static const MasterData_Attendance s_none;
  const auto* gifts = MasterTable_Attendance::Find([=](const auto& row) { return row.track == track; });
  return gifts ? *gifts : s_none;
}

// Which day it is on a track that has been followed for so many days; a short one begins anew.
int DayOn(EATTENDANCE_TYPE track, int days) {
  const int length = GiftsOf(track).length;
  return days > 0 && length ? (days - 1) % length + 1 : 0;
}

// The days on which somebody has come, and those with a pass. All that the tracks count follows from them.
struct Visits {
  explicit Visits(const Member& member)
      : all(member.HasDone(eDeed::Attended)),
        withPass(member.HasDone(eDeed::AttendedWithPass)),
        hasPass(withPass < member.HasDone(eDeed::BoughtPass) * GiftsOf(EATTENDANCE_SPECIAL_DAILY).length ||
                member.LastDay(eDeed::AttendedWithPass) == Days::Of(member.now)) {}

  int On(EATTENDANCE_TYPE track) const {
    const int week = GiftsOf(EATTENDANCE_NEW_USER).length;
    switch (track) {
      case EATTENDANCE_NEW_USER:
        return std::min(all, week);
      case EATTENDANCE_DAILY:
        return DayOn(track, all - week);
      case EATTENDANCE_ACCUMULATION:
        return std::max(0, all - week);
      case EATTENDANCE_SPECIAL_DAILY:
        return DayOn(track, withPass);
      case EATTENDANCE_SPECIAL_ACCUMULATION:
        return withPass;
    }
    return 0;
  }

  int all, withPass;
  bool hasPass;
};

// The days of a track; of an endless one those around today.
std::vector<TAttendance_Info> DaysOf(EATTENDANCE_TYPE track, int today) {
  const MasterData_Attendance& gifts = GiftsOf(track);
  const int begin = gifts.length ? std::max(0, today - 1) / gifts.length * gifts.length : 0;
  std::vector<TAttendance_Info> days;
  for (const auto& gift : gifts.gifts)
    days.push_back({.byAttendanceType = static_cast<uint8_t>(track),
                    .iDay = begin + gift.day,
                    .byRecv = begin + gift.day <= today,
                    .tReward = {EREWARD_ITEM, gift.pid, gift.qty}});
  return days;
}

void GiveToday(Member& member, EATTENDANCE_TYPE track, int today, std::vector<TReward>& given) {
  for (const TAttendance_Info& day : DaysOf(track, today))
    if (day.iDay == today) given.push_back(member.Give(day.tReward.iReward_PID, day.tReward.iReward_Cnt));
}

template <class Rpy>
void ComeWithPass(Member& member, Rpy& reply) {
  member.Report(eDeed::AttendedWithPass);
  const Visits visits(member);
  GiveToday(member, EATTENDANCE_SPECIAL_DAILY, visits.On(EATTENDANCE_SPECIAL_DAILY),
            reply.lst_special_daily_attendance_reward);
  GiveToday(member, EATTENDANCE_SPECIAL_ACCUMULATION, visits.withPass,
            reply.lst_special_accumulation_attendance_reward);
}

// In the order in which they are shown: each says how much there is afterwards.
void Come(Member& member, Rpy_Attendance_List& reply) {
  const int before = Visits(member).all, lastDay = member.LastDay(eDeed::Attended);
  const bool isNew = before < GiftsOf(EATTENDANCE_NEW_USER).length;
  if (before) Letters::Bring(member, lastDay);
  if (before && Days::Of(member.now) - lastDay > c_daysAway) member.Report(eDeed::Returned);
  Tutorial::SendMissedGifts(member);
  member.Report(eDeed::Attended);
  const Visits visits(member);
  if (isNew) {
    GiveToday(member, EATTENDANCE_NEW_USER, visits.all, reply.lst_newuser_attendance_reward);
  } else {
    GiveToday(member, EATTENDANCE_DAILY, visits.On(EATTENDANCE_DAILY), reply.lst_daily_attendance_reward);
    GiveToday(member, EATTENDANCE_ACCUMULATION, visits.On(EATTENDANCE_ACCUMULATION),
              reply.lst_accumulation_attendance_reward);
  }
  if (visits.hasPass) ComeWithPass(member, reply);
}

template <class Rpy>
void TellSpecial(const Visits& visits, Rpy& reply) {
  reply.bySpecialLogin = visits.hasPass;
  reply.byDayofSpecialDailyAttendanceCount = static_cast<uint8_t>(visits.On(EATTENDANCE_SPECIAL_DAILY));
  reply.iDayofSpecialAccumulationAttendance = visits.withPass;
}
}  // namespace

bool Attendance::HasComeToday(const Member& member) {
  return member.LastDay(eDeed::Attended) == Days::Of(member.now);
}

void Answer(Member& member, const Req_Attendance_List&, Rpy_Attendance_List& reply) {
  if (!Attendance::HasComeToday(member)) Come(member, reply);
  const Visits visits(member);
  reply.byDayofNewUserAttendance = static_cast<uint8_t>(visits.On(EATTENDANCE_NEW_USER));
  reply.byDayofDailyAttendance = static_cast<uint8_t>(visits.On(EATTENDANCE_DAILY));
  reply.iDayofAccumulationAttendance = visits.On(EATTENDANCE_ACCUMULATION);
  TellSpecial(visits, reply);
  for (const auto track : {EATTENDANCE_NEW_USER, EATTENDANCE_DAILY, EATTENDANCE_ACCUMULATION, EATTENDANCE_SPECIAL_DAILY,
                           EATTENDANCE_SPECIAL_ACCUMULATION})
    std::ranges::copy(DaysOf(track, visits.On(track)), std::back_inserter(reply.lst_attendance));
}

// Its days begin at once. The first gifts are shown afterwards, so the purse is told without them.
void Answer(Member& member, const Req_Attendance_Special_Buy&, Rpy_Attendance_Special_Buy& reply) {
  if (Visits(member).hasPass) Refuse(ESHOP_RESULT_OVER_PURCHASE_CNT);
  reply.tSource = member.Take(EITEM_PID_GP, CBDefine::ATTENDANCE_PASS_COST);
  reply.iNormalGP = member.EarnedGP();
  reply.iCashGP = member.BoughtGP();
  member.Report(eDeed::BoughtPass);
  ComeWithPass(member, reply);
  TellSpecial(Visits(member), reply);
}
