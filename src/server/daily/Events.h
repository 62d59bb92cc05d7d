#pragma once

#include <vector>

#include "data/DailyTables.h"

class Member;

// Something special that goes on for some days, and comes back every four weeks.
struct Event {
  EEVENT_TYPE type;
  const MasterData_Event* master;
  const MasterData_EventPlan* plan;
  int firstDay;  // this time

  // Those that are on at that moment, and those whose rewards can still be claimed.
  static std::vector<Event> Around(int64_t moment);
  static bool HasReward(const Member& member);  // one that waits for him
  // How much more there is now of what an event raises, in percent.
  static int Bonus(int64_t moment, int eventPID);

  bool IsOn(int64_t moment) const;
  int64_t UID() const;
};
