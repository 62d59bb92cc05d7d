/*
 * Builds panels, their sheets and the missions on them from the master tables, then lays the
 * server's progress over them. A reply passes down through SetData from panel to sheet to mission,
 * and PIDs that weren't built are passed over. The current panel and each panel's current sheet
 * are chosen when first asked for and then kept, since the rewards a reply confirms are marked on
 * the current sheet alone. The first list has to come before the others, because it creates the
 * panels.
 */
#include "model/content/UserData_PanelMission.h"

#include <algorithm>

#include "model/account/UserData_Account.h"

UserData_PanelMissionSheet::UserData_PanelMissionSheet(const MasterData_PanelMissionSheet& sheet)
    : m_masterData(sheet) {
  // A PID that the table lacks gets no entry, so masterData is never null in the list and
  // IsMissionComplete can read it unchecked.
  for (const int pid : sheet.missionPIDList)
    if (const auto* mission = MasterTable_PanelMissionList::GetData(pid)) m_missionList[pid] = {.masterData = mission};
}

bool UserData_PanelMissionSheet::IsComplete() const {
  // all_of is true for a sheet without missions, so there the server's flag decides alone.
  return m_isComplete &&
         std::ranges::all_of(m_missionList, [](const auto& entry) { return entry.second.isRewardComplete; });
}

bool UserData_PanelMissionSheet::OnTakeAllButton() const {
  return std::ranges::any_of(m_missionList, [](const auto& entry) { return entry.second.IsMissionComplete(); });
}

void UserData_PanelMissionSheet::SetData(const TPanelSheet& sheet) {
  m_isComplete = sheet.byState == 0;
  // Get comes first because operator[] would add an entry without masterData for an unknown PID.
  // Missions the reply leaves out keep their count and state.
  for (const TPanelMission& progress : sheet.lst_panel_mission)
    if (m_missionList.Get(progress.iMissionPID)) {
      Mission& mission = m_missionList[progress.iMissionPID];
      mission.curCount = progress.iCurCount;
      mission.isRewardComplete = progress.byState == 0;
    }
}

void UserData_PanelMissionSheet::SetRewardComplete(int missionPID) {
  if (m_missionList.Get(missionPID)) m_missionList[missionPID].isRewardComplete = true;
}

UserData_PanelMissionInfo::UserData_PanelMissionInfo(const MasterData_PanelMission& panel) : m_masterData(panel) {
  for (const int pid : panel.sheetPIDList)
    if (const auto* sheet = MasterTable_PanelMissionSheet::GetData(pid))
      m_sheetList[pid] = std::make_shared<UserData_PanelMissionSheet>(*sheet);
}

bool UserData_PanelMissionInfo::IsComplete() const {
  return std::ranges::all_of(m_sheetList, [](const auto& entry) { return entry.second->IsComplete(); });
}

bool UserData_PanelMissionInfo::IsSheetComplete(int sheetPID) const {
  const SheetRef sheet = FindPanelMissionSheetFromPID(sheetPID);
  // An unknown PID, such as that of a sheet the table lacks, counts as complete.
  return !sheet || sheet->IsComplete();
}

UserData_PanelMissionInfo::SheetRef UserData_PanelMissionInfo::FindPanelMissionSheetFromPID(int sheetPID) const {
  const SheetRef* sheet = m_sheetList.Get(sheetPID);
  return sheet ? *sheet : nullptr;
}

UserData_PanelMissionInfo::SheetRef UserData_PanelMissionInfo::GetCurPanelMissionSheet() {
  // Runs only while nothing is chosen. With sheet 1 complete and 2 and 3 open it stops at 2; with
  // all three complete it takes 3, being the last. A panel without sheets gives null.
  for (auto sheet = m_sheetList.begin(); !m_curSheetData && sheet != m_sheetList.end(); ++sheet)
    if (!sheet->second->IsComplete() || std::next(sheet) == m_sheetList.end()) m_curSheetData = sheet->second;
  return m_curSheetData;
}

UserData_PanelMissionInfo::SheetRef UserData_PanelMissionInfo::GetConnectSheetData(
    const UserData_PanelMissionSheet& sheet, bool isNext) const {
  return FindPanelMissionSheetFromPID(isNext ? sheet.masterData().nextSheetPID : sheet.masterData().prevSheetPID);
}

UserData_PanelMissionInfo::SheetRef UserData_PanelMissionInfo::GetConnectSheetData(bool isNext) const {
  return m_curSheetData ? GetConnectSheetData(*m_curSheetData, isNext) : nullptr;
}

void UserData_PanelMissionInfo::SetData(const TPanelBanner& banner) {
  for (const TPanelSheet& progress : banner.lst_panel_sheet)
    if (const SheetRef sheet = FindPanelMissionSheetFromPID(progress.iSheetPID)) sheet->SetData(progress);
}

UserData_PanelMission::PanelRef UserData_PanelMission::FindPanelMissionFromPID(int panelPID) {
  for (const PanelRef& panel : PanelList())
    if (panel->PID() == panelPID) return panel;
  return nullptr;
}

UserData_PanelMission::PanelRef UserData_PanelMission::GetCurPanelMission() {
  if (!instance()) return nullptr;
  const std::vector<PanelRef>& panels = instance()->m_panelList;
  PanelRef& current = instance()->m_curPanelInfo;
  if (!current && !panels.empty()) {
    // When all are complete, the first panel is taken. current refers to the member, so the choice
    // outlasts this call.
    const auto open = std::ranges::find(panels, false, &UserData_PanelMissionInfo::IsComplete);
    current = open == panels.end() ? panels.front() : *open;
  }
  return current;
}

void UserData_PanelMission::SetCurPanelMission(const PanelRef& panel) {
  if (instance()) instance()->m_curPanelInfo = panel;
}

void UserData_PanelMission::ForgetChoice() {
  SetCurPanelMission(nullptr);
  // 0 is looked up like another PID; when no sheet has it, the result is null and the panel
  // chooses afresh.
  for (const PanelRef& panel : PanelList()) panel->SetCurSheeData(0);
}

UserData_PanelMission::SheetRef UserData_PanelMission::GetConnectSheetData(int panelPID,
                                                                           const UserData_PanelMissionSheet& sheet,
                                                                           bool isNext) {
  const PanelRef panel = FindPanelMissionFromPID(panelPID);
  return panel ? panel->GetConnectSheetData(sheet, isNext) : nullptr;
}

std::string UserData_PanelMission::GetRewardName(const MasterData_Reward::RewardData& reward) {
  if (!instance()) return {};
  if (reward.type == MasterData_Reward::ObjectType::Item) {
    const MasterData_Item* item = MasterTable_Item::GetData(reward.pid);
    return item ? item->itemNameText() : std::string();
  }
  const auto group = UserData_Account::GetCardGroup(reward.pid);
  return group ? group->cardNameText() : std::string();
}

void UserData_PanelMission::Recv_Rpy_PanelMissionList(const Rpy_PanelMissionList* reply) {
  if (instance() && reply) instance()->InitPanelList(reply->lst_panel_mission);
}

void UserData_PanelMission::Recv_Rpy_PanelMission_Complete(const Rpy_PanelMission_Complete& reply) {
  if (!instance()) return;
  // The list goes first: its states could otherwise overwrite the mark that the next line sets.
  instance()->InitPanelList(reply.lst_next_mission);
  SetRewardsComplete({reply.iPanelMissionPID});
}

void UserData_PanelMission::Recv_Rpy_PanelMission_Complete_All(const Rpy_PanelMission_Complete_All& reply) {
  if (!instance()) return;
  instance()->InitPanelList(reply.lst_next_mission);
  SetRewardsComplete(reply.lst_complete_mission_pid);
}

// The first list says which panels there are, later ones only how far the player has come.
void UserData_PanelMission::InitPanelList(const std::vector<TPanelBanner>& banners) {
  // Without this, a sheet finished by this reply could be skipped when SetRewardsComplete asks for
  // the current one, and the marks would miss it.
  if (m_curPanelInfo) m_curPanelInfo->GetCurPanelMissionSheet();  // is chosen now, and stays when it gets complete
  // Read before the loop, as the first push_back makes the list non-empty and the remaining panels
  // would be left out.
  const bool isFirst = m_panelList.empty();
  for (const TPanelBanner& banner : banners) {
    const auto* masterData = isFirst ? MasterTable_PanelMission::GetData(banner.iPanelPID) : nullptr;
    if (masterData) m_panelList.push_back(std::make_shared<UserData_PanelMissionInfo>(*masterData));
    if (const PanelRef panel = FindPanelMissionFromPID(banner.iPanelPID)) panel->SetData(banner);
  }
  // False sorts before true, and a stable sort keeps the former order among equals. The chosen
  // panel is held by pointer, so it stays chosen wherever it moves.
  std::ranges::stable_sort(m_panelList, {}, &UserData_PanelMissionInfo::IsComplete);
}

void UserData_PanelMission::SetRewardsComplete(const std::vector<int32_t>& missionPIDs) {
  const PanelRef panel = GetCurPanelMission();
  const SheetRef sheet = panel ? panel->GetCurPanelMissionSheet() : nullptr;
  if (sheet)
    for (const int32_t pid : missionPIDs) sheet->SetRewardComplete(pid);
}
