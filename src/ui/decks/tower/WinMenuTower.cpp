#include "ui/decks/tower/WinMenuTower.h"

#include "data/CBDefine.h"
#include "data/StageTables.h"
#include "framework/base/Parts.h"
#include "framework/controls/ButtonEx.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/UILinkerByGUID.h"
#include "model/account/PlayerPrefManager.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_TowerofGod.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "ui/decks/stages/ShipLevel.h"
#include "ui/decks/stages/UIStarConditionList.h"
#include "ui/decks/tower/UITowerCell.h"
#include "ui/decks/tower/UITowerRewardCell.h"

REGISTER_SCENE_CLASS(WinMenuTower)

namespace {
int FloorCount() {
  return MasterTable_TowerOfGod::Count();
}
// The highest floor is the first line.
int LineOf(int floor) {
  return FloorCount() - floor;
}
// Which line to begin with, so that about four stand above that of the floor; none where there isn't room for it, too.
int GetCenterFloorIdx(int floor, int linesThatFit) {
  constexpr int c_above = 4;
  const int line = LineOf(floor);
  if (linesThatFit <= c_above) return line;
  if (line < c_above) return 0;
  return line > FloorCount() - c_above ? FloorCount() - 1 : line - c_above;
}
}  // namespace

void WinMenuTower::Awake() {
  WinMenuPageCloudbarqueBase::Awake();
  SetEventFunction(m_floorScroll, {this, &WinMenuTower::RefreshTowerCell});
  SetEventFunction(m_rewardInfoScroll, {this, &WinMenuTower::RefreshRewardCell});
}

void WinMenuTower::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  if (!PlayerPrefManager::HasKeyOpenContentHelpPopup(helpPID())) {
    OnClickHelp();
    PlayerPrefManager::SaveOpenContentHelpPopup(helpPID());
  }
  WinMenuPageCloudbarqueBase::onSetOpenArgs(args, bOnRestorePage);
}
void WinMenuTower::OnEnable() {
  WinMenuPageCloudbarqueBase::OnEnable();
  m_selectTowerInfo = nullptr;
  NetManager_GS::Send_Req_TowerofGod_Info();
}
void WinMenuTower::OnDisable() {
  m_battleStage = nullptr;
  WinMenuPageCloudbarqueBase::OnDisable();
}
void WinMenuTower::onClosed() {
  UserData_Account::ReleaseLastTowerPlayFloor();
  BattleData::Release();
  WinMenuPageCloudbarqueBase::onClosed();
}

// He begins at the floor where he has fought, or at the highest that is open, and stays at the one that he chooses.
void WinMenuTower::Refresh() {
  const int last = UserData_Account::GetLastPlayTowerFloor();
  m_currentFloor = UserData_Account::GetCurrentFloor();
  if (!m_selectTowerInfo)
    m_selectTowerInfo = last >= 1 ? UserData_Account::GetTowerInfo(last - 1) : UserData_Account::GetCurrentFloorInfo();
  m_reaminTryCount = UserData_Account::GetRemainTowerTryCount();
  if (m_preCell) m_preCell->SetSelected(false);
  m_preCell = nullptr;
  if (!m_selectTowerInfo) return;
  SetDataCount(m_floorScroll, FloorCount(),
               GetCenterFloorIdx(m_selectTowerInfo->floor(), m_floorScroll->lineCountPerPageFit()));
  SetFloorContents();
}

void WinMenuTower::SetFloorContents() {
  const UserData_TowerofGod_Info& floor = *m_selectTowerInfo;
  SetConvCode(m_rewardTitle, "GODTOWER00008", {floor.floor()});
  SetText(m_txtCurrentDifficulty, int{floor.difficultyLevel});
  ShowRecord();
  ShowData(m_scrollConditionList, floor.stageData ? floor.stageData->masterClearCond() : nullptr);
  SetText(m_txtRemainCount, Format("{0} / {1}", m_reaminTryCount, CBDefine::TOWER_OF_GOD_MAX_TRY_COUNT));
  ShowWhetherOpen();
  SetDataCount(m_rewardInfoScroll, UITowerRewardCell::c_lineCount, UIScrollContent::c_sameLine);
}
void WinMenuTower::ShowWhetherOpen() {
  const UserData_TowerofGod_Info& floor = *m_selectTowerInfo;
  m_button->SetInteractable(m_currentFloor >= floor.floor());
  m_button->SetLooksClosed(!floor.stageData || !floor.stageData->IsRequiredLevelStage() ||
                           m_reaminTryCount < floor.masterTowerOfGod->consumeTicket);
}
void WinMenuTower::ShowRecord() {
  const UserData_TowerofGod_Info& floor = *m_selectTowerInfo;
  const bool isHeld = !floor.masterName.empty() && floor.masterClearDifficulty != 0;
  const auto show = [isHeld](const Ref<Text>& label, const std::string& text) {
    SetText(label, isHeld ? text : "---");
  };
  show(m_txtFloorMasterName, floor.masterName);
  show(m_txtFloorMasterUnion, floor.masterUnion);
  show(m_txtFloorMasterClearDifficulty, std::to_string(floor.masterClearDifficulty));
  show(m_txtFloorMasterTurn, std::to_string(floor.masterClearTurn));
}

void WinMenuTower::RefreshTowerCell(UIScrollCell& cell, int idx) {
  using enum UITowerCell::ETOWER_TYPE;
  auto* shown = dynamic_cast<UITowerCell*>(&cell);
  if (!shown) return;
  const int floor = FloorCount() - idx;
  const FloorRef info = UserData_Account::GetTowerInfo(floor - 1);
  shown->SetData(info,
                 floor == m_currentFloor  ? CURRENT
                 : floor < m_currentFloor ? PAST
                                          : FUTURE,
                 {this, &WinMenuTower::OnSelectTower});
  const bool isSelected = info && info == m_selectTowerInfo;
  shown->SetSelected(isSelected);
  if (isSelected) m_preCell = shown;
}
void WinMenuTower::RefreshRewardCell(UIScrollCell& cell, int idx) {
  auto* shown = dynamic_cast<UITowerRewardCell*>(&cell);
  if (shown && m_selectTowerInfo) shown->SetData(*m_selectTowerInfo, static_cast<UITowerRewardCell::eLine>(idx));
}

void WinMenuTower::OnSelectTower(UITowerCell& cell) {
  if (!cell.towerInfo()) return;
  if (m_preCell) m_preCell->SetSelected(false);
  m_preCell = &cell;
  m_selectTowerInfo = cell.towerInfo();
  cell.SetSelected(true);
  m_floorScroll->SetCenterVisibleData(LineOf(m_selectTowerInfo->floor()));
  SetFloorContents();
}

void WinMenuTower::OnClickBattleStart(Ref<UILinkerByGUID> linker) {
  const MasterData_Stage* stage = m_selectTowerInfo ? m_selectTowerInfo->stageData : nullptr;
  if (!stage) return;
  m_battleStage = std::make_shared<UserData_TowerStage>(stage);
  m_battleStage->SetClearStarCount(m_selectTowerInfo->starCount, m_selectTowerInfo->recvFirstReward);
  if (!IsShipReadyFor(*stage) || !m_battleStage->IsBattleCostEnough()) return;
  BattleData::SetBattleStageData(m_battleStage);
  if (linker) linker->DoLink();
}
