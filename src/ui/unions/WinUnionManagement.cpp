#include "ui/unions/WinUnionManagement.h"

#include "framework/messages/WinMsgBox.h"
#include "framework/texts/TypedText.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "net/messages/NetManager_GS.h"
#include "platform/ui/Toggle.h"
#include "ui/unions/UIMemberManagement.h"
#include "ui/unions/UIUnionEdit.h"
#include "ui/unions/UIUnionPlayers.h"
#include "ui/unions/UIUnionSearch.h"
#include "ui/unions/WinMenuUnion.h"

REGISTER_SCENE_CLASS(WinUnionManagement)

using enum WinUnionManagement::ToggleType;

namespace {
bool IsInCharge() {
  using enum UserData_MyUnionInfo::UNION_MEMBET_TYPE;
  const auto mine = UserData_Account::MyUnion();
  const auto rank = mine ? mine->GetMemberType(UserData_Account::userNo()) : ERROR;
  return rank == LEADER || rank == SUB_LEADER;
}
}  // namespace

void WinUnionManagement::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPageBase::onSetOpenArgs(args, bOnRestorePage);
  isOpened = true;
  const auto mine = UserData_Account::MyUnion();
  if (!mine) return Close(false);
  m_unionNo = mine->UnionNo();
  SwitchAllOff();
  const bool isInCharge = IsInCharge();
  for (size_t i = 0; i < m_toggles.size(); ++i) {
    const auto tab = static_cast<ToggleType>(i);
    const bool isShown = tab == UnionWithdatawal ? !mine->IsSoloUnion() : isInCharge || tab == UnionSearch;
    m_toggles[i]->Owner().SetActive(isShown);
  }
  Choose(isInCharge ? UnionEdit : UnionSearch);
  m_isSaving = false;
  StartWatch();
}

// What a tab shows asks for its list whenever it appears.
void WinUnionManagement::SwitchAllOff() {
  for (const Ref<Toggle>& toggle : m_toggles)
    if (toggle) toggle->SwitchOff();
}
void WinUnionManagement::Choose(ToggleType tab) {
  const auto i = static_cast<size_t>(tab);
  if (i < m_toggles.size() && m_toggles[i]) m_toggles[i]->SetOn(true);
}

// Whoever comes back from another union finds the list as he left it.
void WinUnionManagement::onLoseFocus() {
  WinPageBase::onLoseFocus();
  isOpened = false;
  m_watch.Stop();
}
void WinUnionManagement::onRestoreFocus() {
  WinPageBase::onRestoreFocus();
  isOpened = true;
  StartWatch();
}

// It was opened from the page of the player's own union. When that one has shown another union since, it comes anew,
// and closes this page once it covers it.
void WinUnionManagement::OnClickClose() {
  if (WindowManager::IsOpenWindow<WinMenuUnion>())
    WinPageBase::OnClickClose();
  else
    WindowManager::OpenWindow<WinMenuUnion>();
}

void WinUnionManagement::onClosed() {
  isOpened = false;
  WinPageBase::onClosed();
}

void WinUnionManagement::StartWatch() {
  m_watch.Stop();
  m_watch = StartRoutine(WatchMembers());
}
// Others come and go while those in charge look.
Routine WinUnionManagement::WatchMembers() {
  constexpr float c_pause = 20;
  while (IsInCharge()) {
    co_await Seconds(c_pause);
    NetManager_GS::Quietly(NetManager_GS::Send_Req_Union_Info);
  }
}
void WinUnionManagement::SaveEdit() {
  m_isSaving = true;
  NetManager_GS::Send_Req_Union_Info();
}
// The menu above this page asks, too: it leads to the player's own union.
void WinUnionManagement::Recv_Rpy_Union_Info() {
  const bool isWatching = NetManager_GS::IsAskedQuietly();
  const bool isSaving = !isWatching && std::exchange(m_isSaving, false);
  if (!isWatching && !isSaving) return void(WindowManager::OpenWindow<WinMenuUnion>());
  if (!IsInCharge()) return TellWhatOthersDecided();
  ShowMembers();
  if (isSaving) m_unionEdit->Save();
}
// He has been taken into another union, or has lost his office. What he was typing stays until he has read so.
void WinUnionManagement::TellWhatOthersDecided() {
  const auto mine = UserData_Account::MyUnion();
  const auto leave = [page = Ref<WinUnionManagement>(this)] {
    if (page) page->OnClickClose();
  };
  WinMsgBox::OpenMessage({.idMsg = mine->UnionNo() == m_unionNo ? "UNION_OFFICE_LOST" : "UNION00119",
                          .argsMsg = {TypedText(mine->UnionName())},
                          .buttonData = {{eMsgBoxButton::OK, leave}},
                          .idxCancelButton = 0});
}
// Whoever has given up his office goes back to the page below, which shows him what is left.
void WinUnionManagement::ShowMembers() {
  if (!IsInCharge()) return OnClickClose();
  m_unionEdit->ShowCrew();
  m_memberManagement->Refresh();
}

void WinUnionManagement::Recv_Rpy_Union_Supervise() {
  WinMsgBox::OpenMessage({.idMsg = "UNION00117", .buttonData = {eMsgBoxButton::OK}});
  m_unionEdit->SetUI();
}
void WinUnionManagement::Recv_Rpy_Union_Member_Supervise(uint8_t manageType) {
  switch (manageType) {
    case EUNION_LEADER_CHANGE:
      if (WinBase* page = NamedWindows::Find("WinMenuUnion")) page->Close(false);
      return Close(false);
    case EUNION_USER_JOIN_ACCEPT:
    case EUNION_USER_JOIN_REJECT:
      return m_applicantsList->ShowAnswer(manageType == EUNION_USER_JOIN_ACCEPT);
    default:
      ShowMembers();
  }
}
void WinUnionManagement::Recv_Rpy_Union_List(int maxPage, int curPage) {
  m_unionSearch->SetNextPage(maxPage, curPage);
  m_unionSearch->Refresh();
}
void WinUnionManagement::Recv_Rpy_Union_Search() {
  m_unionSearch->Refresh();
}
void WinUnionManagement::Recv_Rpy_Union_Member_ScoutList() {
  m_memberScout->Refresh();
}
void WinUnionManagement::Recv_Rpy_Union_Member_Scout(int64_t& userNo) {
  m_memberScout->ShowInvited();
  userNo = m_memberScout->CurUserNo();
}
void WinUnionManagement::Recv_Rpy_Union_Member_Join_List() {
  m_applicantsList->Refresh();
}
