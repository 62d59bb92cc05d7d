#include "ui/unions/UIMemberManagement.h"

#include "framework/base/Parts.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/texts/TypedText.h"
#include "framework/windows/UILinkerByGUID.h"
#include "model/account/UserData_Account.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "platform/ui/Selectable.h"

REGISTER_SCENE_CLASS(UIUnionManagementMemberListCell)
REGISTER_SCENE_CLASS(UIMemberManagement)
REGISTER_SCENE_CLASS(WinMemberManagementPopup)

using enum UserData_MyUnionInfo::UNION_MEMBET_TYPE;
using enum WinMemberManagementPopup::ButtonType;

void UIUnionManagementMemberListCell::SetData(const Member& member) {
  UIUnionMemberListCell::SetData(member);
  SetText(m_donate, member.iDonate);
  SetConvCode(m_battleLevel, "UI00201", {member.iBattleLv});
}
void UIUnionManagementMemberListCell::OnClickManagement(Ref<UILinkerByGUID> linker) {
  if (linker) linker->DoLinkWithArgs(std::make_shared<WinMemberManagementPopupOpenParam>(userNo()));
}

void UIMemberManagement::Awake() {
  SetEventFunction(m_scrollContent, ShowEntries<UIUnionManagementMemberListCell>(this, m_lstMember));
}
void UIMemberManagement::Refresh() {
  const auto mine = UserData_Account::MyUnion();
  m_lstMember = mine ? mine->GetUnionMemberList() : UserData_MyUnionInfo::MemberList();
  SortUnionMembers(m_lstMember);
  SetDataCount(m_scrollContent, static_cast<int>(m_lstMember.size()), UIScrollContent::c_sameLine);
}

void WinMemberManagementPopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  const auto param = std::dynamic_pointer_cast<WinMemberManagementPopupOpenParam>(args);
  const auto mine = UserData_Account::MyUnion();
  m_member = mine && param ? mine->GetUnionMember(param->userNo) : std::nullopt;
  if (!m_member || m_member->eMemberType == ERROR) return Close(false);
  SetText(m_nick, m_member->strUserName);
  m_isLeader = mine->MyMemberType() == LEADER;
  const bool isMe = m_member->lUserNo == UserData_Account::userNo(), isDeputy = m_member->eMemberType == SUB_LEADER;
  const bool canDismiss = m_isLeader ? isDeputy : isMe;
  SetButton(LeaderChange, true, !isMe && m_isLeader);
  SetButton(SubLeaderDelegation, m_isLeader && !isDeputy, m_isLeader && m_member->eMemberType == MEMBER);
  SetButton(SubLeaderDismiss, canDismiss, canDismiss);
  SetButton(MemberBanish, true, !isMe);
}

void WinMemberManagementPopup::SetButton(ButtonType type, bool isShown, bool isEnabled) {
  const auto i = static_cast<size_t>(type);
  if (i >= m_buttons.size() || !m_buttons[i]) return;
  m_buttons[i]->Owner().SetActive(isShown);
  m_buttons[i]->SetInteractable(isEnabled);
}

void WinMemberManagementPopup::Ask(const char* idMsg, bool bSaysWhom, EUNION_MANAGE_TYPE action) {
  if (!m_member) return;
  const auto member = *m_member;
  Close(false);
  const auto act = [=] {
    NetManager_GS::Send_Req_Union_Member_Supervise(
        {.byManageType = static_cast<uint8_t>(action), .lTargetUserNo = member.lUserNo});
  };
  WinMsgBox::OpenMessage({.idMsg = idMsg,
                          .argsMsg = bSaysWhom ? TextArgs{TypedText(member.strUserName)} : TextArgs{},
                          .buttonData = {{eMsgBoxButton::OK, act}, eMsgBoxButton::No}});
}

void WinMemberManagementPopup::OnClickLeaderChange() {
  Ask("UNION00101", false, EUNION_LEADER_CHANGE);
}
void WinMemberManagementPopup::OnClickSubLeaderDelegation() {
  Ask("UNION00102", true, EUNION_SUB_LEADER_APPOINT);
}
void WinMemberManagementPopup::OnClickSubLeaderDismiss() {
  Ask(m_isLeader ? "UNION00103" : "UNION00104", m_isLeader, EUNION_SUB_LEADER_DISMISS);
}
// A leader can be sent away only when he has long been gone.
void WinMemberManagementPopup::OnClickMemberBanish() {
  constexpr int c_daysAway = 10;
  if (m_member && m_member->eMemberType == LEADER && m_member->time_AfterLastLogin.Days() < c_daysAway) {
    Close(false);
    return WinMsgBox::OpenMessage({.idMsg = "NETMSG_00285", .buttonData = {eMsgBoxButton::OK}});
  }
  Ask("UNION00105", true, EUNION_USER_KICK);
}
