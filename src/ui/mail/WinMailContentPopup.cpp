#include "ui/mail/WinMailContentPopup.h"

#include "framework/base/Parts.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/lists/UIScrollContentSimple.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/texts/TypedText.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "model/social/UserData_MyMailList.h"
#include "model/social/UserData_MyUnionInfo.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Union.h"
#include "platform/draw/Text.h"
#include "platform/ui/Selectable.h"
#include "ui/mail/UIMailItemCell.h"
#include "util/Text16.h"

REGISTER_SCENE_CLASS(UIMailRewardCell)
REGISTER_SCENE_CLASS(WinMailContentPopup)

namespace {
constexpr size_t c_longTitle = 15;

void ReceiveMail(int64_t uid) {
  NetManager_GS::Send_Req_Mail_Recv({.lUID = uid});
}
}  // namespace

void UIMailRewardCell::SetData(const TSimpleReward& reward, bool isReceived) {
  SetActive(m_alpha, isReceived);
  UIRewardCellBase::SetData(reward);
}

void WinMailContentPopup::Open(const std::shared_ptr<UserData_Mail>& mail) {
  WindowManager::OpenWindow<WinMailContentPopup>(std::make_shared<WinMailContentPopupOpenParam>(mail));
}

void WinMailContentPopup::onCreated() {
  WinPopupBase::onCreated();
  SetEventFunction(m_rewardList, {this, &WinMailContentPopup::RefreshCell});
}

void WinMailContentPopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  const auto* opened = dynamic_cast<const WinMailContentPopupOpenParam*>(args.get());
  m_mail = opened && opened->dataMail ? opened->dataMail : std::make_shared<UserData_Mail>();
  SetText(m_title, m_mail->Title);
  m_title->SetSize(Text16::Length(m_mail->Title) > c_longTitle ? m_longTitleSize : m_titleSize);
  SetText(m_sender, m_mail->Sender);
  SetText(m_date, UIMailItemCell::GetTimeString(m_mail->RegDate, "yyyy.MM.dd HH:mm:ss"));
  SetText(m_desc, m_mail->Text);
  m_descList->SetScrollRate(0);

  const int rewards = static_cast<int>(m_mail->RewardList.size());
  SetActive(m_unionButtons, IsInvitation());
  BehaviourEx::SetActive(m_rewards, rewards > 0 && !IsInvitation());
  BehaviourEx::SetActive(m_btnRecv, !IsInvitation());
  SetDataCount(m_rewardList, rewards, 0);
  SetConvCode(m_buttonText, rewards && !m_mail->Received && !IsInvitation() ? "MAIL00004" : "UI00003");
  for (const Ref<Selectable>& button : {m_btnUnionApply, m_btnUnionCancel})
    if (button) button->SetInteractable(!m_mail->Received);
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
}

void WinMailContentPopup::RefreshCell(UIScrollCell& cell, int index) {
  auto* shown = dynamic_cast<UIMailRewardCell*>(&cell);
  if (shown && m_mail && index >= 0 && index < std::ssize(m_mail->RewardList))
    shown->SetData(m_mail->RewardList[static_cast<size_t>(index)], m_mail->Received);
}

bool WinMailContentPopup::IsInvitation() const {
  return m_mail && m_mail->MailType == UserData_Mail::ETYPE_MAIL::UNION_SCOUT;
}

void WinMailContentPopup::Receive() const {
  if (m_mail) ReceiveMail(m_mail->UID);
}

void WinMailContentPopup::OnClick_Recv() {
  m_mail && !m_mail->Received && !IsInvitation() ? Receive() : OnClickClose();
}

// Whoever is alone in his union loses it with that. Others have to leave theirs first, as the server tells them.
void WinMailContentPopup::OnClick_UnionApply() {
  if (!m_mail || m_mail->MoveContents < 1) return;
  const auto join = [unionNo = m_mail->MoveContents] { NetManager_GS::Send_Req_Union_Join({.lUnionNo = unionNo}); };
  const auto own = UserData_Account::MyUnion();
  if (!own || !own->IsSoloUnion()) return join();
  WinMsgBox::OpenMessage({.idMsg = "MAIL_ACCEPT_ASK",
                          .argsMsg = {TypedText(m_mail->UnionName), TypedText(own->UnionName())},
                          .buttonData = {{eMsgBoxButton::Yes, join}, eMsgBoxButton::No}});
}

// The letter is received when the player has read the message; this window is closed by then. An old invitation may be
// no more than a reason to ask.
void WinMailContentPopup::Recv_Rpy_Union_Join(const Rpy_Union_Join& reply) {
  if (!m_mail) return;
  const Action receive = {[uid = m_mail->UID, hasJoined = !reply.lUnionNo] {
    ReceiveMail(uid);
    if (hasJoined) NetManager_GS::Send_Req_Mail_List({.byType = EMAIL_STATE_NORMAL});  // no other invitation is left
  }};
  WinMsgBox::OpenMessage({.idMsg = reply.lUnionNo ? "UNION00112" : "UNION00119",
                          .argsMsg = {TypedText(m_mail->UnionName)},
                          .buttonData = {{eMsgBoxButton::OK, receive}},
                          .idxCancelButton = 0});
  OnClickClose();
}

void WinMailContentPopup::OnClickClose() {
  if (m_mail && !m_mail->Received && m_mail->RewardList.empty() && !IsInvitation()) Receive();
  WinPopupBase::OnClickClose();
}

void WinMailContentPopup::onClosed() {
  m_mail.reset();
  WinPopupBase::onClosed();
}
