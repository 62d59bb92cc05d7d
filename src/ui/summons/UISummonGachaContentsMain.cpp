/*
 * Lists the chest groups and lets the player move between that list and the packs of one group,
 * which m_gachaSub shows. OnWinOpen takes the current groups from UserData_Chest and then stays
 * with a group that is already open, shows the list, or goes straight to the group asked for. The
 * lobby top is told which group is open, with null standing for the list.
 */
#include "ui/summons/UISummonGachaContentsMain.h"

#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "model/content/UserData_Chest.h"
#include "ui/lobby/WinLobbyTop.h"
#include "ui/summons/UISummonGachaCells.h"
#include "ui/summons/UISummonGachaContentsSub.h"

REGISTER_SCENE_CLASS(UISummonGachaContentsMain)

void UISummonGachaContentsMain::Awake() {
  const auto show = [this](UISummonGachaTypeCell& cell, const GroupRef& group) {
    cell.SetData(group, {this, &UISummonGachaContentsMain::OnClickGroup});
  };
  SetEventFunction(m_gachaTypeList, ShowEntries<UISummonGachaTypeCell>(this, m_gachaDataList, show));
}

void UISummonGachaContentsMain::OnCreated() {
  m_gachaSub->OnCreated();
}

UISummonGachaContentsMain::GroupRef UISummonGachaContentsMain::openedChestGroupData() const {
  return m_gachaSub->isOpen() ? m_gachaSub->chestGroup() : nullptr;
}

void UISummonGachaContentsMain::OnWinOpen(WinLobbyTop* lobbyTop, bool firstOpen, int groupId) {
  m_gachaDataList = UserData_Chest::GetChestGroupList();
  m_lobbyTop = lobbyTop;
  // This outlasts the early return below, so OnBackKey still fills the list when the player goes
  // back from a group that was kept open.
  m_requireRefreshScrollList = true;
  const GroupRef opened = openedChestGroupData();
  if (!firstOpen && opened) {
    SetActive(false);
    ShowInLobbyTop(opened);
    return m_gachaSub->SetData(opened);
  }
  if (groupId < 1) Open(true);
  SetActive(m_gachaSub, false);
  FillList();
  if (groupId < 1) return UserData_Chest::SetTimeValue(nullptr);
  const GroupRef group = UserData_Chest::GetChestGroupData(groupId);
  if (!group) return;
  SetActive(false);
  ShowInLobbyTop(group);
  m_gachaSub->OpenGroup(group);
}

void UISummonGachaContentsMain::OnRestoreFocus() {
  const GroupRef opened = openedChestGroupData();
  ShowInLobbyTop(opened);
  if (opened) m_gachaSub->SetDrawButtons();
}

void UISummonGachaContentsMain::Hide() {
  SetActive(false);
  SetActive(m_gachaSub, false);
}

bool UISummonGachaContentsMain::OnBackKey() {
  // While either panel slides the key is swallowed: false means that it was dealt with here, true
  // leaves it to the caller.
  if (isMoving() || m_gachaSub->isMoving()) return false;
  if (!m_gachaSub->activeSelf()) return true;
  m_gachaSub->Close();
  ShowInLobbyTop(nullptr);
  Open(true);
  // The flag catches new groups of the same number, which the count alone would miss.
  if (m_requireRefreshScrollList || m_gachaTypeList->dataCount() != static_cast<int>(m_gachaDataList.size()))
    FillList();
  return false;
}

void UISummonGachaContentsMain::OnClickGroup(const GroupRef& group) {
  // A second tap while the list is sliding is ignored.
  if (!group || isMoving()) return;
  Close();
  ShowInLobbyTop(group);
  m_gachaSub->OpenGroup(group);
}

void UISummonGachaContentsMain::ShowInLobbyTop(const GroupRef& group) {
  if (m_lobbyTop) m_lobbyTop->SetChestGroupData(group);
}

void UISummonGachaContentsMain::FillList() {
  m_requireRefreshScrollList = false;
  SetDataCount(m_gachaTypeList, static_cast<int>(m_gachaDataList.size()), UIScrollContent::c_sameLine);
}
