#pragma once

#include <vector>

#include "data/DailyTables.h"

class Member;

// Something special that goes on for some days.
struct LiveEvent {
  EEVENT_TYPE type;
  const MasterData_Event* master;
  const MasterData_EventPlan* plan;
  int firstDay;  // this time

  // Those that are on at that moment.
  static std::vector<LiveEvent> Now(int64_t moment);
  // Those as well that are over, as long as their rewards can be claimed.
  static std::vector<LiveEvent> Listed(int64_t moment);
  static bool HasReward(const Member& member);  // one that waits for him

  // What there is for a battle, with what events add to it: LiveEvent::Raised(member.now,
  // &MasterData_EventPlan::morePP, 80)
  static int Raised(int64_t moment, int MasterData_EventPlan::* percent, int count);
  // Some dungeons are only there during an event. When it ends; 0 when they are closed.
  static int64_t OpenUntil(int64_t moment, uint8_t mapType);

  int DayAfter() const { return firstDay + plan->days; }
  int64_t UID() const;
};
