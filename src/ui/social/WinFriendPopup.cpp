#include "ui/social/WinFriendPopup.h"

#include "data/MapTables.h"
#include "framework/controls/ToggleEx.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/UserData_Account.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "ui/common/WinWebView.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(WinFriendPopup)

using enum WinFriendPopup::FriendMenuType;

void WinFriendPopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  OnToggle(MY_FRIEND_LIST, true);
}

void WinFriendPopup::onRestoreFocus() {
  WinPopupBase::onRestoreFocus();
  if (m_curMenu != FRIEND_SEARCH) OnToggle(m_curMenu, true);
}

void WinFriendPopup::OnToggle(FriendMenuType menu, bool isForced) {
  const auto i = static_cast<size_t>(menu);
  ToggleEx* toggle = i < m_toggles.size() ? m_toggles[i].Get() : nullptr;
  if (toggle && toggle->IsOn() && !isForced) return;
  if (toggle) toggle->SetOn(true);
  SetCurMenuUI(menu);
}

UIFriendContentBase* WinFriendPopup::ContentOf(FriendMenuType menu) const {
  UIFriendContentBase* const contents[] = {m_uiMyFriendList.Get(), m_uiFriendInvite.Get(), m_uiFriendWaitApproval.Get(),
                                           m_uiFriendSearch.Get(), m_uiFriendBlackList.Get()};
  return contents[static_cast<size_t>(menu)];
}

// A list is seen once the server has told it. The one that is asked for anew stays until then.
void WinFriendPopup::SetCurMenuUI(FriendMenuType menu) {
  if (menu != m_curMenu) BehaviourEx::SetActive(m_curContent.Get(), false);
  m_curMenu = menu;
  m_curContent = ContentOf(menu);
  if (menu == FRIEND_SEARCH) {
    UserData_Friend::ReleaseFriendSearchList();
    return Refresh();
  }
  const EFRIEND_TYPE type = menu == MY_FRIEND_LIST         ? EFRIEND
                            : menu == FRIEND_INVITE        ? EWAIT_APPLY
                            : menu == FRIEND_WAIT_APPROVAL ? EWAIT_APPROVAL
                                                           : EBLACK_LIST;
  NetManager_GS::Send_Req_Friend_List({.byFriendType = static_cast<uint8_t>(type)});
}

void WinFriendPopup::Refresh() {
  if (!m_curContent) return;
  m_curContent->SetActive(true);
  m_curContent->OnFilterCountry();
  SetFilterUI();
  if (m_curMenu == BLACKLIST)
    m_curFriendListCount->SetCount("FRIEND00003", static_cast<int>(UserData_Friend::GetFriendList().size()),
                                   UserData_Friend::MaxFriendCnt());
  else
    m_curFriendListCount->SetCount("FRIEND00001", UserData_Friend::CurFriendCnt(), UserData_Friend::MaxFriendCnt());
}

void WinFriendPopup::SetFilterUI() {
  const CBDefine::COUNTRY country = m_curContent->CurFilter;
  const MasterData_Nation* nation = MasterTable_Nation::GetData(static_cast<int>(country));
  m_filterName->SetConvCode(country == CBDefine::COUNTRY::NONE ? "UI00030"
                            : nation                           ? nation->Name_String
                                                               : EnumText(country));
}

void WinFriendPopup::OnClickFilter() {
  constexpr int c_choices = 5;  // everybody, and four nations
  if (!m_curContent) return;
  m_curContent->CurFilter = static_cast<CBDefine::COUNTRY>((static_cast<int>(m_curContent->CurFilter) + 1) % c_choices);
  Refresh();
}

void WinFriendPopup::OnClick_Invite() {
  NetManager_GS::Send_Req_Friend_Supervise(
      {.bySuperviseType = EFRIEND_WAB_INVITE, .lUserNo = UserData_Account::userNo()});
}

void WinFriendPopup::Recv_Rpy_Friend_Supervise(const Rpy_Friend_Supervise& reply) {
  if (reply.bySuperviseType == EFRIEND_WAB_INVITE) {
    if (!m_webHost.empty())
      WinWebView::OpenWebView(Format("{0}/event/friend/index?userno={1}&h={2}", m_webHost, UserData_Account::userNo(),
                                     UserData_Account::GetUserNoMD5_String()));
    return;
  }
  Refresh();
  if (reply.bySuperviseType == EFRIEND_APPLY)
    WinMsgBox::OpenMessage({.idTitle = "UI00013", .idMsg = "FRIEND00107", .buttonData = {{eMsgBoxButton::Yes}}});
}
