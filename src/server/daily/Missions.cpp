#include "server/daily/Missions.h"

#include <algorithm>

#include "data/DailyTables.h"
#include "server/Answers.h"
#include "server/Member.h"
#include "server/daily/Goals.h"
#include "server/offers/Allowance.h"

namespace {
constexpr uint8_t c_open = 1, c_done = 0;

Allowance RewardOf(const MasterData_PanelMissionList& mission) {
  return {eAllowance::Mission, mission.PID, ENONE_UPDATE};
}
Allowance RewardOf(const MasterData_PanelMissionSheet& sheet) {
  return {eAllowance::MissionSheet, sheet.PID, ENONE_UPDATE};
}

// One after the other.
bool IsOpen(const Member& member, const MasterData_PanelMissionSheet& sheet) {
  const auto* previous = MasterTable_PanelMissionSheet::GetData(sheet.prevSheetPID);
  return !previous || RewardOf(*previous).Used(member);
}

TPanelMission Describe(const Member& member, const MasterData_PanelMissionList& mission, bool isOpen) {
  const auto* goal = MasterTable_MissionGoal::GetData(mission.PID);
  const auto condition = goal ? goal->eCondition : QuestDefine::ECONDITION::NONE;
  return {.iMissionPID = mission.PID,
          .iCondition = static_cast<int>(condition),
          .iCurCount = isOpen ? std::min(Goals::Reached(member, condition), mission.completeCount) : 0,
          .iMaxCount = mission.completeCount,
          .byState = RewardOf(mission).Used(member) ? c_done : c_open};
}

TPanelSheet Describe(const Member& member, const MasterData_PanelMissionSheet& sheet) {
  TPanelSheet state{sheet.PID, RewardOf(sheet).Used(member) ? c_done : c_open, {}};
  const bool isOpen = IsOpen(member, sheet);
  for (const int pid : sheet.missionPIDList)
    if (const auto* mission = MasterTable_PanelMissionList::GetData(pid))
      state.lst_panel_mission.push_back(Describe(member, *mission, isOpen));
  return state;
}

std::vector<TPanelBanner> AllPanels(const Member& member) {
  std::vector<TPanelBanner> panels;
  MasterTable_PanelMission::IterateTable([&](const MasterData_PanelMission& panel) {
    TPanelBanner banner{panel.PID, static_cast<uint8_t>(panel.conditionType), 0, {}};
    for (const int pid : panel.sheetPIDList)
      if (const auto* sheet = MasterTable_PanelMissionSheet::GetData(pid))
        banner.lst_panel_sheet.push_back(Describe(member, *sheet));
    panels.push_back(std::move(banner));
  });
  return panels;
}

bool IsClaimable(const TPanelMission& mission) {
  return mission.byState == c_open && mission.iCurCount >= mission.iMaxCount;
}

// Some of a sheet's missions, and the sheet with the last of them.
template <class Rpy>
void Finish(Member& member, const MasterData_PanelMissionSheet& sheet, const std::vector<int>& missions, Rpy& reply) {
  for (const int pid : missions) {
    const MasterData_PanelMissionList& mission = *MasterTable_PanelMissionList::GetData(pid);
    RewardOf(mission).Use(member);
    member.GiveReward(mission.reward, 1, reply.lst_mission_reward);
  }
  const TPanelSheet state = Describe(member, sheet);
  if (std::ranges::none_of(state.lst_panel_mission, [](const auto& mission) { return mission.byState == c_open; })) {
    RewardOf(sheet).Use(member);
    member.GiveReward(sheet.reward, 1, reply.lst_sheet_reward);
  }
  reply.lst_next_mission = AllPanels(member);
}

std::vector<int> Claimable(const Member& member, const MasterData_PanelMissionSheet* sheet) {
  std::vector<int> missions;
  if (sheet)
    for (const TPanelMission& mission : Describe(member, *sheet).lst_panel_mission)
      if (IsClaimable(mission)) missions.push_back(mission.iMissionPID);
  return missions;
}
}  // namespace

bool Missions::HasReward(const Member& member) {
  return std::ranges::any_of(AllPanels(member), [](const TPanelBanner& panel) {
    return std::ranges::any_of(panel.lst_panel_sheet, [](const TPanelSheet& sheet) {
      return std::ranges::any_of(sheet.lst_panel_mission, IsClaimable);
    });
  });
}

void Answer(Member& member, const Req_PanelMissionList&, Rpy_PanelMissionList& reply) {
  reply.lst_panel_mission = AllPanels(member);
}

void Answer(Member& member, const Req_PanelMission_Complete& request, Rpy_PanelMission_Complete& reply) {
  const int pid = request.iPanelMissinoPID;
  const auto* mission = MasterTable_PanelMissionList::GetData(pid);
  const auto* sheet = mission ? MasterTable_PanelMissionSheet::GetData(mission->sheetPID) : nullptr;
  if (!sheet) Refuse(ERESULT_PANEL_MISSION_FAILED);
  if (!std::ranges::count(Claimable(member, sheet), pid)) Refuse(ERESULT_PANEL_MISSION_NOT_ENOUGH_COUNT);
  Finish(member, *sheet, {pid}, reply);
  reply.iPanelMissionPID = pid;
}

void Answer(Member& member, const Req_PanelMission_Complete_All& request, Rpy_PanelMission_Complete_All& reply) {
  const auto* sheet = MasterTable_PanelMissionSheet::GetData(request.iSheetPID);
  reply.lst_complete_mission_pid = Claimable(member, sheet);
  if (reply.lst_complete_mission_pid.empty()) Refuse(ERESULT_PANEL_MISSION_NOT_ENOUGH_COUNT);
  Finish(member, *sheet, reply.lst_complete_mission_pid, reply);
  reply.iSheetPID = request.iSheetPID;
}
