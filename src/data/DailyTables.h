#pragma once

#include "data/LiveContentTables.h"
#include "net/records/Event.h"

// What a server has planned for its players' days. Their devices hear of it from there.

ENUM_NAMES(EATTENDANCE_TYPE, EATTENDANCE_DAILY, EATTENDANCE_ACCUMULATION, EATTENDANCE_NEW_USER,
           EATTENDANCE_SPECIAL_DAILY, EATTENDANCE_SPECIAL_ACCUMULATION)

// What waits for those who come each day.
struct MasterData_Attendance : MasterDataIntKey {
  struct Gift {
    int day = 0;
    int pid = 0, qty = 0;
    FIELDS(day, pid, qty)
  };

  EATTENDANCE_TYPE track = EATTENDANCE_DAILY;
  int length = 0;  // in days; then all of them come again
  std::vector<Gift> gifts;
  FIELDS_WITH_BASE(MasterDataIntKey, track, length, gifts)
};
class MasterTable_Attendance : public MasterTableIntKey<MasterData_Attendance> {
  MASTER_TABLE(MasterTable_Attendance, "Attendance_Table")
};

// What a panel's mission counts; its key is the mission's.
struct MasterData_MissionGoal : MasterDataIntKey {
  QuestDefine::ECONDITION eCondition = QuestDefine::ECONDITION::NONE;
  FIELDS_WITH_BASE(MasterDataIntKey, eCondition)
};
class MasterTable_MissionGoal : public MasterTableIntKey<MasterData_MissionGoal> {
  MASTER_TABLE(MasterTable_MissionGoal, "Panel_Mission_Goal_Table")
};

// When an event comes, and what it does; its key is the event's. All of them come back every four weeks.
struct MasterData_EventPlan : MasterDataIntKey {
  static constexpr int c_weeks = 4;

  struct Step {
    int count = 0;
    std::vector<MasterData_Reward::RewardData> rewards;
    FIELDS(count, rewards)
  };

  int firstDay = 0;  // of the four weeks, counted from their first Monday
  int days = 0;
  int daysToClaim = 0;                                                 // what it has brought, afterwards
  int percent = 0;                                                     // more of what it raises
  QuestDefine::ECONDITION eCondition = QuestDefine::ECONDITION::NONE;  // what its steps count
  std::vector<Step> steps;
  FIELDS_WITH_BASE(MasterDataIntKey, firstDay, days, daysToClaim, percent, eCondition, steps)
};
class MasterTable_EventPlan : public MasterTableIntKey<MasterData_EventPlan> {
  MASTER_TABLE(MasterTable_EventPlan, "Event_Plan_Table")
};
