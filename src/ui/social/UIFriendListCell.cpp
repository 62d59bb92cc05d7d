#include "ui/social/UIFriendListCell.h"

#include "framework/base/Parts.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UITextConverter.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "platform/ui/Selectable.h"
#include "ui/social/UIFriendContents.h"

REGISTER_SCENE_CLASS(UIFriendListCell)
REGISTER_SCENE_CLASS(UIFriendManagedCell)
REGISTER_SCENE_CLASS(UIMyFriendListCell)
REGISTER_SCENE_CLASS(UIFriendInviteCell)
REGISTER_SCENE_CLASS(UIFriendWaitApprovalCell)
REGISTER_SCENE_CLASS(UIFriendBlackListCell)
REGISTER_SCENE_CLASS(UIFriendSearchCell)

void UIFriendListCell::SetData(const FriendInfo& player) {
  m_userNo = player.userNo;
  SetSprite(m_countryMarkImg, static_cast<int>(player.country) - 1);
  SetText(m_name, player.name);
  m_barqueLevel->SetLevel(player.barqueLv);
}

void UIFriendListCell::OnCellClick() {
  NetManager_GS::Send_Req_User_Profile({.lUserNo = m_userNo});
}

// Whoever has only just moved below the finger isn't meant.
void UIFriendListCell::Supervise(EFRIEND_SUPERVISE_TYPE type) const {
  const auto* list = Owner().FindInParents<UIFriendContentBase>();
  if (!list || !list->HasJustMoved()) UserData_Friend::Send_Req_Friend_Supervise(type, m_userNo);
}

// The cell may show somebody else by the time of the answer.
void UIFriendListCell::AskToBlock(const char* idMsg) const {
  const auto block = [userNo = m_userNo] { UserData_Friend::Send_Req_Friend_Supervise(EFRIEND_BLACKLIST, userNo); };
  WinMsgBox::OpenMessage(
      {.idTitle = "UI00013", .idMsg = idMsg, .buttonData = {{"UI00434", block}, {std::string("UI00004")}}});
}

void UIFriendManagedCell::SetData(const FriendInfo& player) {
  UIFriendListCell::SetData(player);
  SetActive(m_rootFriendMangement, false);
}
void UIFriendManagedCell::OnClickManagement() {
  m_rootFriendMangement->SetActive(!m_rootFriendMangement->IsActiveSelf());
}

void UIFriendSearchCell::SetData(const FriendInfo& player) {
  UIFriendManagedCell::SetData(player);
  const bool isBlocked = player.type == EBLACK_LIST, isFriend = player.type == EFRIEND,
             isAsked = player.type == EWAIT_APPLY;
  const Color white;
  SetInteractable(m_blackListBtn, !isBlocked);
  m_blackListBtnText->SetConvCode(isBlocked ? "FRIEND00009" : "FRIEND00003");
  m_blackListBtnText->SetColor(isBlocked ? m_blockedColor : white);
  SetInteractable(m_inviteBtn, !isFriend && !isAsked);
  m_inviteBtnText->SetConvCode(isFriend ? "FRIEND00011" : isAsked ? "FRIEND00010" : "FRIEND00008");
  m_inviteBtnText->SetColor(isAsked ? m_waitColor : white);
}
