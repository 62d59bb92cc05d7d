/*
 * Lets the player pick opponents from his union or his friends and sends their user numbers as a
 * test battle request. Choosing a tab records it and asks the server; the reply leads to Refresh,
 * which builds m_lstMember anew from the stored account data, hooks up the selection callbacks,
 * then resets sorting and count. The sort toggles reorder that same vector, and the scroll list is
 * told its size again afterwards.
 */
#include "ui/social/WinTestBattleDeckSelectPopup.h"

#include <algorithm>

#include "framework/base/Parts.h"
#include "framework/controls/ToggleEx.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "model/account/UserData_Account.h"
#include "model/social/UserData_Union.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Union.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(WinTestBattleDeckSelectPopup)

void WinTestBattleDeckSelectPopup::onCreated() {
  WinPopupBase::onCreated();
  SetEventFunction(m_scrollContent, ShowEntries<UITestBattleUnionMemberCell>(this, m_lstMember));
}

void WinTestBattleDeckSelectPopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  // Members from an earlier opening are dropped and the list is emptied before anything is
  // requested. Refresh at the end then shows what is already stored, until a reply brings newer
  // data.
  Forget();
  SetDataCount(m_scrollContent, 0, 0);
  // These two subscriptions are paired with the removals in onClosed; a change to one place has to
  // be made in the other.
  m_barqueLvAscending->onValueChanged.Add(this, &WinTestBattleDeckSelectPopup::OnClick_BarqueLvAscending);
  m_battleLvAscending->onValueChanged.Add(this, &WinTestBattleDeckSelectPopup::OnClick_BattleLvAscending);
  // The call is forced because the toggle is already on, and OnToggle would otherwise return
  // before sending its request.
  for (size_t tab = 0; tab < m_menuTabs.size(); ++tab)
    if (m_menuTabs[tab] && m_menuTabs[tab]->IsOn()) OnToggle(static_cast<ETEST_BATTLE>(tab), true);
  Refresh();
}

void WinTestBattleDeckSelectPopup::onClosed() {
  m_barqueLvAscending->onValueChanged.Remove(this, &WinTestBattleDeckSelectPopup::OnClick_BarqueLvAscending);
  m_battleLvAscending->onValueChanged.Remove(this, &WinTestBattleDeckSelectPopup::OnClick_BattleLvAscending);
  WinPopupBase::onClosed();
}

void WinTestBattleDeckSelectPopup::OnToggle(ETEST_BATTLE tab, bool isForced) {
  const auto i = static_cast<size_t>(tab);
  ToggleEx* toggle = i < m_menuTabs.size() ? m_menuTabs[i].Get() : nullptr;
  if (toggle && toggle->IsOn() && !isForced) return;
  if (toggle) toggle->SetOn(true);
  // Set before the request goes out, since Refresh chooses its source by this value when the reply
  // comes.
  m_curBattleState = tab;
  if (tab == EFRIEND_BATTLE)
    NetManager_GS::Send_Req_Friend_List({.byFriendType = EFRIEND});
  else
    NetManager_GS::Send_Req_Union_Info();
}

// Both replies lead here, and the source depends on the current tab, not on which reply came. A
// late friend list reply under the union tab just rebuilds the union's list.
void WinTestBattleDeckSelectPopup::Refresh() {
  Forget();
  if (m_curBattleState == EFRIEND_BATTLE) {
    for (const FriendInfo& player : UserData_Friend::GetMyFriendList())
      m_lstMember.push_back(std::make_shared<TestBattleDeckMember>(player));
  } else if (const auto union_ = UserData_Account::MyUnion()) {
    // The player himself is left out by his user number. Without a union this branch isn't entered
    // and the list stays empty.
    for (const auto& member : union_->GetUnionMemberList())
      if (member.lUserNo != UserData_Account::userNo())
        m_lstMember.push_back(std::make_shared<TestBattleDeckMember>(member));
  }
  // This is the base from which OnChangeMemberSelectValue later counts up and down, so it is taken
  // from the members themselves before their callbacks are set.
  m_curCount = static_cast<int>(std::ranges::count_if(m_lstMember, &TestBattleDeckMember::selected));
  for (const Member& member : m_lstMember)
    member->onSelectValueChange = {this, &WinTestBattleDeckSelectPopup::OnChangeMemberSelectValue};
  SetActive(m_listEmpty, m_lstMember.empty());
  ResetSorting();
  ShowCount();
}

void WinTestBattleDeckSelectPopup::ResetSorting() {
  for (const auto& toggle : {m_battleLvAscending, m_barqueLvAscending})
    if (toggle) toggle->SetOn(false);
  // Called directly, so that the list is sorted and its size set even if switching the toggles off
  // raised no change.
  OnClick_BarqueLvAscending(false);
}
void WinTestBattleDeckSelectPopup::OnClick_BarqueLvAscending(bool isAscending) {
  ShowSorting(false);
  Sort(&TestBattleDeckMember::barqueLevel, &TestBattleDeckMember::battleLevel, isAscending);
}
void WinTestBattleDeckSelectPopup::OnClick_BattleLvAscending(bool isAscending) {
  ShowSorting(true);
  Sort(&TestBattleDeckMember::battleLevel, &TestBattleDeckMember::barqueLevel, isAscending);
}
void WinTestBattleDeckSelectPopup::ShowSorting(bool isByBattleLevel) {
  // Exactly one of the two calls passes true: the one to the toggle that doesn't decide the order.
  m_barqueLvAscending->SetForceHideToggleExStateSelUnSelObjectAndNone(isByBattleLevel);
  m_battleLvAscending->SetForceHideToggleExStateSelUnSelObjectAndNone(!isByBattleLevel);
}
void WinTestBattleDeckSelectPopup::Sort(int (TestBattleDeckMember::*first)() const,
                                        int (TestBattleDeckMember::*second)() const, bool isAscending) {
  // Descending order swaps the operands instead of negating the result, which keeps the comparison
  // strict for equal members. With pairs (10,5), (9,9), (10,7) the descending result is (10,7),
  // (10,5), (9,9).
  std::ranges::stable_sort(m_lstMember, [&](const Member& a, const Member& b) {
    const auto key = [&](const TestBattleDeckMember& member) {
      return std::pair((member.*first)(), (member.*second)());
    };
    return isAscending ? key(*a) < key(*b) : key(*b) < key(*a);
  });
  SetDataCount(m_scrollContent, static_cast<int>(m_lstMember.size()), 0);
}

void WinTestBattleDeckSelectPopup::OnChangeMemberSelectValue(bool isSelected) {
  // Relies on one call for each real change, as nothing recounts until the next Refresh.
  m_curCount += isSelected ? 1 : -1;
  ShowCount();
}
void WinTestBattleDeckSelectPopup::ShowCount() {
  SetText(m_count, MasterTable_TextBase::GetText("TESTBATTLE00004", {m_curCount}));
}

void WinTestBattleDeckSelectPopup::OnClick_OK() {
  std::vector<int64_t> users;
  for (const Member& member : m_lstMember)
    if (member->selected()) users.push_back(member->userNo());
  NetManager_GS::Send_Req_Test_Battle(
      {.byTestBattleType = static_cast<uint8_t>(m_curBattleState), .lst_battle_user = std::move(users)});
}
