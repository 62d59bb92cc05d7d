#pragma once

#include "data/LiveContentTables.h"
#include "data/OfferTables.h"
#include "net/records/Event.h"

// What a server has planned for its players' days. Their devices hear of it from there. What has a first day comes back
// every four weeks; 0 is their first Monday.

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

// When an event comes, and what it does; its key is the event's.
struct MasterData_EventPlan : MasterDataIntKey {
  struct Step {
    int count = 0;
    std::vector<MasterData_Reward::RewardData> rewards;
    FIELDS(count, rewards)
  };

  int firstDay = 0, days = 0;
  int daysToClaim = 0;                                                 // what it has brought, afterwards
  int moreShipExp = 0, morePP = 0;                                     // from voyages, and from all battles; in percent
  int moreMedals = 0;                                                  // from wars
  int specialQuests = 0;                                               // 1: they are there as long as the event
  QuestDefine::ECONDITION eCondition = QuestDefine::ECONDITION::NONE;  // what its steps count
  std::vector<Step> steps;
  FIELDS_WITH_BASE(MasterDataIntKey, firstDay, days, daysToClaim, moreShipExp, morePP, moreMedals, specialQuests,
                   eCondition, steps)
};
class MasterTable_EventPlan : public MasterTableIntKey<MasterData_EventPlan> {
  MASTER_TABLE(MasterTable_EventPlan, "Event_Plan_Table")
};

// Everybody finds it in his mail when he comes in these days, once.
struct MasterData_Letter : MasterDataIntKey {
  int firstDay = 0, days = 0;
  std::string title, text;
  std::vector<MasterData_Reward::RewardData> gifts;
  FIELDS_WITH_BASE(MasterDataIntKey, firstDay, days, title, text, gifts)
};
class MasterTable_Letter : public MasterTableIntKey<MasterData_Letter> {
  MASTER_TABLE(MasterTable_Letter, "Letter_Table")
};

// For some days, some summons bring better cards: all of them, or the last one of a few draws.
struct MasterData_SummonEvent : MasterDataIntKey {
  int firstDay = 0, days = 0;
  std::vector<int> summonPIDs;
  EGACHA_EVENT_MARK mark = ERATEUP_EVENT;
  int chancePID = 0;
  uint8_t count = 0;  // how many draws of each player have a certain last card
  std::string name;
  FIELDS_WITH_BASE(MasterDataIntKey, firstDay, days, summonPIDs, mark, chancePID, count, name)
};
class MasterTable_SummonEvent : public MasterTableIntKey<MasterData_SummonEvent> {
  MASTER_TABLE(MasterTable_SummonEvent, "Summon_Event_Table")
};

// A banner in the lobby, and where it leads. Its words have the id "BANNER_" with the picture's name.
struct MasterData_Banner : MasterDataIntKey {
  int firstDay = 0, days = 0;
  CBDefine::ELINK eLINK = CBDefine::ELINK::NONE;
  std::string picture;
  FIELDS_WITH_BASE(MasterDataIntKey, firstDay, days, eLINK, picture)
};
class MasterTable_Banner : public MasterTableIntKey<MasterData_Banner> {
  MASTER_TABLE(MasterTable_Banner, "Banner_Table")
};

// What the game's own players say in the chat. Somebody else may have an answer.
struct MasterData_Chatter : MasterDataIntKey {
  // They speak in text ids, so that everybody reads his own language.
  static constexpr std::string_view c_textIDs = "CHATTER_";

  std::string text;
  int answerPID = 0;
  int isAnswer = 0;  // nobody begins with it
  FIELDS_WITH_BASE(MasterDataIntKey, text, answerPID, isAnswer)
};
class MasterTable_Chatter : public MasterTableIntKey<MasterData_Chatter> {
  MASTER_TABLE(MasterTable_Chatter, "Chatter_Table")
};
