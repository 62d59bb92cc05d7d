#include "ui/daily/UIPanelMissionSheet.h"

#include "app/CloudbarqueMain.h"
#include "app/open/ItemWindows.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "framework/tweens/PlayOnceChecker.h"
#include "framework/windows/NamedWindows.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "platform/ui/Button.h"
#include "ui/daily/MissionRewards.h"
#include "ui/daily/UIBanner.h"

REGISTER_SCENE_CLASS(UIPanelMissionSheet)

namespace {
constexpr int c_newPlayersPanel = 1;

// One is shown with its name, more as a list.
void OpenRewards(const std::vector<TReward>& rewards, Action onClose) {
  if (rewards.size() < 2)
    NamedWindows::Open("WinAttendanceRewardPopup",
                       std::make_shared<WinAttendanceRewardPopupOpenParam>("UI00288", rewards, std::move(onClose)));
  else
    NamedWindows::Open("WinItemRewardPopup",
                       std::make_shared<WinItemRewardPopupOpenParam>(WinItemRewardPopupOpenParam::OPEN_TYPE::EVENT,
                                                                     rewards, std::move(onClose)));
}
}  // namespace

void UIPanelMissionSheet::Awake() {
  m_rewardObj = m_rewardObjMaker->Make<UIRewardObj>();
}

void UIPanelMissionSheet::SetData(const SheetRef& sheet) {
  if (!sheet) return;
  m_sheetData = sheet;
  const MasterData_PanelMissionSheet& data = sheet->masterData();
  m_imgTitle->ShowSoon("banner/" + data.titleImg);
  SetConvCode(m_txtDesc, data.descString);
  m_imgChar->ShowSoon("Image/NPC/Figure/" + data.charImg);
  m_imgChar->GetTransform().SetAnchoredPosition({static_cast<float>(data.posX), static_cast<float>(data.posY)});
  ShowMissionReward(m_rewardObj, m_txtRewardName, data.reward);
  ShowMissions();
  SetInteractable(m_btnAllTake, sheet->OnTakeAllButton());
  SetActive(m_btnPrevSheet, data.prevSheetPID != 0);
  SetActive(m_btnNextSheet, data.nextSheetPID != 0);
  ShowState();
}

void UIPanelMissionSheet::ShowMissions() {
  const auto& missions = m_sheetData->MissionList();
  if (m_missionCellList.empty()) m_missionCellList.push_back(m_missionCell);
  while (m_missionCellList.size() < missions.size())
    m_missionCellList.emplace_back(
        m_missionCell->Owner().Clone(m_missionCell->Owner().Parent()).Get<UIPanelMissionCell>());
  auto mission = missions.begin();
  for (size_t i = 0; i < m_missionCellList.size(); ++i) {
    if (!m_missionCellList[i]) continue;
    m_missionCellList[i]->SetActive(mission != missions.end());
    if (mission != missions.end()) m_missionCellList[i]->SetData(static_cast<int>(i) + 1, mission++->second);
  }
}

void UIPanelMissionSheet::ShowState() {
  const auto panel = UserData_PanelMission::GetCurPanelMission();
  const char* state = m_sheetData->IsComplete()                                                  ? "PANELMISSION00002"
                      : panel && !panel->IsSheetComplete(m_sheetData->masterData().prevSheetPID) ? "PANELMISSION00004"
                                                                                                 : "";
  SetConvCode(m_sheetState, state);
  SetActive(m_sheetStateBG, *state != '\0');
  SetActive(m_sheetRewardStamp, m_sheetData->IsSheetComplete());
}

void UIPanelMissionSheet::OnClickTakeAll() {
  if (m_sheetData) NetManager_GS::Send_Req_PanelMission_Complete_All({.iSheetPID = m_sheetData->PID()});
}

void UIPanelMissionSheet::OnClickMoveSheetBtn(bool isNext) {
  const auto panel = UserData_PanelMission::GetCurPanelMission();
  const SheetRef sheet = panel && m_sheetData ? panel->GetConnectSheetData(*m_sheetData, isNext) : nullptr;
  if (!sheet) return;
  panel->SetCurSheeData(sheet->PID());
  SetData(sheet);
}

UIPanelMissionCell* UIPanelMissionSheet::FindCell(int missionPID) const {
  for (const auto& cell : m_missionCellList)
    if (cell && cell->activeSelf() && cell->PID() == missionPID) return cell.Get();
  return nullptr;
}

void UIPanelMissionSheet::Recv_Rpy_PanelMission_Complete(const Rpy_PanelMission_Complete& reply) {
  PlayStamp(reply.iPanelMissionPID, {this, [this, missions = reply.lst_mission_reward, sheet = reply.lst_sheet_reward] {
                                       ShowRewards(missions, sheet);
                                     }});
}

// The rewards of all follow the first stamp.
void UIPanelMissionSheet::Recv_Rpy_PanelMission_Complete_All(const Rpy_PanelMission_Complete_All& reply) {
  Action onFinish{this, [this, missions = reply.lst_mission_reward, sheet = reply.lst_sheet_reward] {
                    ShowRewards(missions, sheet);
                  }};
  for (const int pid : reply.lst_complete_mission_pid) PlayStamp(pid, std::exchange(onFinish, {}));
}

void UIPanelMissionSheet::PlayStamp(int missionPID, Action onFinish) {
  if (UIPanelMissionCell* cell = FindCell(missionPID)) cell->PlayStamp(std::move(onFinish));
}

void UIPanelMissionSheet::ShowRewards(const Rewards& missionRewards, const Rewards& sheetRewards) {
  Action next;
  if (!sheetRewards.empty()) next = {this, [this, sheetRewards] { PlaySheetClear(sheetRewards); }};
  OpenRewards(missionRewards, next);
}

bool UIPanelMissionSheet::IsPlayingSheetClear() const {
  return m_playOnceChecker->activeInHierarchy();
}

void UIPanelMissionSheet::PlaySheetClear(const Rewards& sheetRewards) {
  const Action onDone(this, [this, sheetRewards] { OpenRewards(sheetRewards, {this, &UIPanelMissionSheet::GoOn}); });
  m_playOnceChecker->Play(onDone);
}

void UIPanelMissionSheet::GoOn() {
  const auto panel = UserData_PanelMission::GetCurPanelMission();
  if (panel && panel->GetConnectSheetData(true)) return OnClickMoveSheetBtn(true);
  if (panel && panel->PID() == c_newPlayersPanel) CloudbarqueMain::OpenReviewMsgBox();
}
