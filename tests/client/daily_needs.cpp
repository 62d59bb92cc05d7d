#include "app/open/ItemWindows.h"
#include "client/WindowNeeds.h"
#include "data/DailyTables.h"
#include "framework/lists/UIScrollCell.h"
#include "model/account/UserData_Account.h"
#include "model/content/UserData_Attendance.h"
#include "model/content/UserData_Event.h"
#include "model/content/UserData_PanelMission.h"
#include "model/content/UserData_Quest.h"
#include "net/records/Common.h"
#include "platform/ui/Toggle.h"
#include "ui/daily/WinEventPopup.h"
#include "ui/daily/WinMenuQuest.h"
#include "ui/daily/WinPanelMission.h"

namespace {
// He has come for so many days, and today's gifts have been stamped already.
void ComeAboard(int newDays, int days, bool hasPass) {
  CreateSeasonedPlayer();
  Rpy_Attendance_List reply{.bySpecialLogin = hasPass,
                            .byDayofNewUserAttendance = static_cast<uint8_t>(newDays),
                            .byDayofDailyAttendance = static_cast<uint8_t>(days),
                            .iDayofAccumulationAttendance = days};
  MasterTable_Attendance::IterateTable([&](const MasterData_Attendance& track) {
    const int today = track.track == EATTENDANCE_NEW_USER ? newDays : days;
    for (const auto& gift : track.gifts)
      reply.lst_attendance.push_back({.byAttendanceType = static_cast<uint8_t>(track.track),
                                      .iDay = gift.day,
                                      .byRecv = gift.day <= today,
                                      .tReward = {EREWARD_ITEM, gift.pid, gift.qty}});
  });
  UserData_Account::Recv_Rpy_Attendance_List(reply);
  UserData_Attendance::Recv_Rpy_Attention_List(reply);
}

// Some quests are done, one has been taken, and a regatta goes on.
void ReadQuests() {
  CreateSeasonedPlayer();
  Rpy_Quest_List reply{.lDailyResetRemainTime = 30'000,
                       .lWeekResetRemainTime = 300'000,
                       .lSpecialMissionCloseRemainTime = 200'000,
                       .strEventTitle = "EVENT_201"};
  MasterTable_Quest::IterateTable([&](const MasterData_Quest& quest) {
    if (quest.PID % 10 != 4)
      reply.lst_quest.push_back({quest.PID, quest.PID % 10 == 2 ? quest.maxCount : quest.maxCount / 2,
                                 static_cast<int>(quest.eCondition), 1});
  });
  UserData_MyQuest::Recv_Rpy_Quest_List(reply);
}
std::function<void(SceneObject&)> ShowTab(const char* tab) {
  return [tab](SceneObject& quests) {
    quests.FindInside(tab)->Get<Toggle>()->SetOn(true);
    quests.Get<WinMenuQuest>()->Recv_Rpy_Quest_List();
  };
}

void ReadMissions() {
  CreateSeasonedPlayer();
  Rpy_PanelMissionList reply;
  MasterTable_PanelMission::IterateTable([&](const MasterData_PanelMission& panel) {
    TPanelBanner& banner = reply.lst_panel_mission.emplace_back();
    banner.iPanelPID = panel.PID;
    for (const int pid : panel.sheetPIDList) {
      TPanelSheet& sheet = banner.lst_panel_sheet.emplace_back();
      sheet.iSheetPID = pid;
      sheet.byState = 1;
      for (const int mission : MasterTable_PanelMissionSheet::GetData(pid)->missionPIDList)
        sheet.lst_panel_mission.push_back(
            {.iMissionPID = mission, .iCurCount = mission % 4 ? 1 : 0, .byState = mission % 4 != 1});
    }
  });
  UserData_PanelMission::Recv_Rpy_PanelMissionList(&reply);
}
void ShowMissions(SceneObject& missions) {
  missions.Get<WinPanelMission>()->Recv_Rpy_PanelMissionList(1'000'000);
}
void ShowMission(SceneObject& missions) {
  ShowMissions(missions);
  const auto& sheet = *UserData_PanelMission::GetCurPanelMission()->GetCurPanelMissionSheet();
  WinPanelMission::OpenMissionPopup(true, sheet.MissionList().begin()->second);
  for (const char* below : {"Panels", "Sheet"}) missions.FindInside(below)->SetActive(false);
}

void ReadEvents() {
  CreateSeasonedPlayer();
  Rpy_Event_List reply;
  const int64_t now = TimeUtil::DateTimeToUnixTimestamp();
  MasterTable_Event::IterateTable([&](const MasterData_EventList& list) {
    for (const MasterData_Event& master : list.m_lstEventData) {
      SEvent& event = reply.lstEvent.emplace_back();
      event.lUID = master.PID;
      event.byEventType = static_cast<uint8_t>(list.PID);
      event.iEventSubType1 = master.eventSubType1;
      event.iEventSubType2 = master.eventSubType2;
      event.byEventSubTypeEnum1 = master.subTypeEnum1;
      event.byEventSubTypeEnum2 = master.subTypeEnum2;
      event.lEventStartDate = now - 1000;
      event.lEventEndDate = now + 250'000;
      event.lEventRetainRemainTime = 420'000;
      event.iEventUserValue = 12;
      event.byDisplay = 1;
      const MasterData_EventPlan* plan = MasterTable_EventPlan::GetData(master.PID);
      for (size_t i = 0; plan && i < plan->steps.size(); ++i)
        event.lstEventReward.push_back(
            {static_cast<int>(i) + 1,
             plan->steps[i].count,
             static_cast<uint8_t>(i % 3),
             {{EREWARD_ITEM, plan->steps[i].rewards[0].pid, plan->steps[i].rewards[0].qty}}});
    }
  });
  UserData_MyEvent::Recv_Rpy_Event_List(reply);
}

const WindowNeeds c_dailyNeeds{
    {"Attendance", [] { ComeAboard(7, 16, false); }},
    {"AttendanceSpecial", [] { ComeAboard(7, 16, false); }},
    {"AttendanceSpecial", [] { ComeAboard(7, 23, true); }},
    {"AttendancePass", CreateSeasonedPlayer},
    {"FirstWeek", [] { ComeAboard(3, 0, false); }},
    {"Lobby", [] { ComeAboard(3, 0, false); }},
    {"Gift",
     []() -> OpenArgs {
       CreateSeasonedPlayer();
       return std::make_shared<WinAttendanceRewardPopupOpenParam>(
           "Logo_AccumulateAward", "For your 30 days on board", "You have received a lantern.", "", Action(),
           WinAttendanceRewardPopupOpenParam::RewardList{{.pid = 1080, .qty = 2}});
     }},
    {"Quests", ReadQuests, 1.2, ShowTab("Daily")},
    {"Quests", ReadQuests, 1.2, ShowTab("Ever")},
    {"Quests", ReadQuests, 1.2, ShowTab("Special")},
    {"Missions", ReadMissions, 1.2, ShowMissions},
    {"Missions", ReadMissions, 1.2, ShowMission},
    {"Events", ReadEvents},
    {"Events", ReadEvents, 1.2,
     [](SceneObject& events) {
       auto cells = events.FindInside("Content")->FindAllInChildren<UIScrollCell>();
       cells.at(2)->OnCellClick();
     }},
};
}  // namespace
