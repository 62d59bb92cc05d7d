/*
 * Shows mission panels, tells which missions have rewards waiting and hands those out. Nothing of
 * a panel is stored: each request builds the player's panels from the tables and today's date, and
 * takes progress from Goals and claimed rewards from Allowance. Both requests for a reward go from
 * Panel::With, which finds the panel, through Done, which says what may be claimed, to Finish,
 * which marks and pays it. Finish doesn't check its list, so Done must be asked first.
 */
#include "server/daily/Missions.h"

#include <algorithm>

#include "data/DailyTables.h"
#include "server/Answers.h"
#include "server/Member.h"
#include "server/daily/Goals.h"
#include "server/offers/Allowance.h"

namespace {
constexpr int c_daysForReturned = 14;
constexpr uint8_t c_open = 1, c_done = 0;

// A panel as a player has it now.
class Panel {
 public:
  Panel(const Member& member, const MasterData_PanelMission& panel, Days::Period when = Member::c_ever)
      : m_player(member), m_panel(panel), m_when(when) {}

  // One is there until it is done, another each month, and a third when somebody has come back after a long time.
  static std::vector<Panel> AllOf(const Member& member) {
    const int today = Days::Of(member.now), back = member.LastDay(eDeed::Returned);
    std::vector<Panel> panels;
    MasterTable_PanelMission::IterateTable([&](const MasterData_PanelMission& panel) {
      using enum MasterData_PanelMission::ConditionType;
      if (panel.conditionType == NewUser) panels.emplace_back(member, panel);
      if (panel.conditionType == NormalUser)
        panels.push_back({member, panel, {Days::FirstOf(EMONTH, today), Days::FirstAfter(EMONTH, today) - 1}});
      // The day of return counts as the first of the 14: back on day 100, the panel covers days
      // 100 to 113 and is gone on day 114.
      if (panel.conditionType == ReturnUser && back && today < back + c_daysForReturned)
        panels.push_back({member, panel, {back, back + c_daysForReturned - 1}});
    });
    return panels;
  }
  static std::optional<Panel> With(const Member& member, int sheet) {
    // Only panels that the player has today are searched, so a sheet of one that has run out finds
    // nothing and its request is refused.
    for (const Panel& panel : AllOf(member))
      if (std::ranges::count(panel.m_panel.sheetPIDList, sheet)) return panel;
    return std::nullopt;
  }

  TPanelBanner Describe() const {
    TPanelBanner banner{.iPanelPID = m_panel.PID, .byMissionType = static_cast<uint8_t>(m_panel.conditionType)};
    if (DayAfter()) banner.lEndRemainTime = Days::BeginOf(DayAfter()) - m_player.now;
    for (const int pid : m_panel.sheetPIDList)
      if (const auto* sheet = MasterTable_PanelMissionSheet::GetData(pid))
        banner.lst_panel_sheet.push_back(Describe(*sheet));
    return banner;
  }
  // Those of a sheet whose rewards wait.
  std::vector<int> Done(const MasterData_PanelMissionSheet& sheet) const {
    // A locked sheet shows each count as 0, so none of its missions gets in here as long as its
    // goal is above 0.
    std::vector<int> missions;
    for (const TPanelMission& mission : Describe(sheet).lst_panel_mission)
      if (mission.byState == c_open && mission.iCurCount >= mission.iMaxCount) missions.push_back(mission.iMissionPID);
    return missions;
  }
  bool HasReward() const {
    return std::ranges::any_of(m_panel.sheetPIDList, [this](int pid) {
      const auto* sheet = MasterTable_PanelMissionSheet::GetData(pid);
      return sheet && !Done(*sheet).empty();
    });
  }

  // The sheet's own reward comes with the last of its missions.
  template <class Rpy>
  void Finish(Member& member, const MasterData_PanelMissionSheet& sheet, const std::vector<int>& missions,
              Rpy& reply) const {
    for (const int pid : missions) {
      RewardOf(eAllowance::Mission, pid).Use(member);
      member.GiveReward(MasterTable_PanelMissionList::GetData(pid)->reward, 1, reply.lst_mission_reward);
    }
    // Described again because the marks set above change the states. Both callers refuse an empty
    // list, so at least one mission was open before, and a sheet whose missions were all done
    // already doesn't get here again.
    const auto missionsNow = Describe(sheet).lst_panel_mission;
    if (std::ranges::none_of(missionsNow, [](const TPanelMission& mission) { return mission.byState == c_open; })) {
      RewardOf(eAllowance::MissionSheet, sheet.PID).Use(member);
      member.GiveReward(sheet.reward, 1, reply.lst_sheet_reward);
    }
    // The whole panel goes back, since finishing this sheet can unlock the next.
    reply.lst_next_mission = {Describe()};
  }

 private:
  // A period without a last day gives 0, which Describe takes as no end.
  int DayAfter() const { return m_when.last ? m_when.last + 1 : 0; }
  // The panel's end goes along, so that a monthly panel's missions can be claimed again in the
  // next month.
  Allowance RewardOf(eAllowance what, int pid) const { return {.what = what, .subject = pid, .untilDay = DayAfter()}; }
  uint8_t StateOf(eAllowance what, int pid) const { return RewardOf(what, pid).Used(m_player) ? c_done : c_open; }

  // A sheet's missions show no count until the one before it is done.
  TPanelSheet Describe(const MasterData_PanelMissionSheet& sheet) const {
    const bool isLocked = sheet.prevSheetPID && StateOf(eAllowance::MissionSheet, sheet.prevSheetPID) == c_open;
    TPanelSheet state{.iSheetPID = sheet.PID, .byState = StateOf(eAllowance::MissionSheet, sheet.PID)};
    for (const int pid : sheet.missionPIDList) {
      const auto* mission = MasterTable_PanelMissionList::GetData(pid);
      const auto* goal = MasterTable_MissionGoal::GetData(pid);
      if (mission && goal)
        state.lst_panel_mission.push_back(
            {.iMissionPID = pid,
             .iCondition = static_cast<int>(goal->eCondition),
             .iCurCount = isLocked ? 0 : Goals::Reached(m_player, goal->eCondition, m_when),
             .iMaxCount = mission->completeCount,
             .byState = StateOf(eAllowance::Mission, pid)});
    }
    return state;
  }

  // Both are references, so a Panel mustn't outlive the member or the table row it was made from.
  const Member& m_player;
  const MasterData_PanelMission& m_panel;
  Days::Period m_when;
};
}  // namespace

bool Missions::HasReward(const Member& member) {
  return std::ranges::any_of(Panel::AllOf(member), &Panel::HasReward);
}

void Answer(Member& member, const Req_PanelMissionList&, Rpy_PanelMissionList& reply) {
  for (const Panel& panel : Panel::AllOf(member)) reply.lst_panel_mission.push_back(panel.Describe());
}

void Answer(Member& member, const Req_PanelMission_Complete& request, Rpy_PanelMission_Complete& reply) {
  const int pid = request.iPanelMissinoPID;
  const auto* mission = MasterTable_PanelMissionList::GetData(pid);
  const auto panel = mission ? Panel::With(member, mission->sheetPID) : std::nullopt;
  if (!panel) Refuse(ERESULT_PANEL_MISSION_FAILED);
  const auto& sheet = *MasterTable_PanelMissionSheet::GetData(mission->sheetPID);
  // Done leaves out what has been claimed already as well as what is short of its count, so both
  // get this refusal.
  if (!std::ranges::count(panel->Done(sheet), pid)) Refuse(ERESULT_PANEL_MISSION_NOT_ENOUGH_COUNT);
  panel->Finish(member, sheet, {pid}, reply);
  reply.iPanelMissionPID = pid;
}

void Answer(Member& member, const Req_PanelMission_Complete_All& request, Rpy_PanelMission_Complete_All& reply) {
  const auto panel = Panel::With(member, request.iSheetPID);
  if (!panel) Refuse(ERESULT_PANEL_MISSION_FAILED);
  const auto& sheet = *MasterTable_PanelMissionSheet::GetData(request.iSheetPID);
  // Noted before Finish, which turns these states to done. Finish itself writes only to the reward
  // and panel lists of the reply, so the list stays whole while it is worked through.
  reply.lst_complete_mission_pid = panel->Done(sheet);
  if (reply.lst_complete_mission_pid.empty()) Refuse(ERESULT_PANEL_MISSION_NOT_ENOUGH_COUNT);
  panel->Finish(member, sheet, reply.lst_complete_mission_pid, reply);
  reply.iSheetPID = request.iSheetPID;
}
