#include "ui/mail/UIMailItemCell.h"

#include "data/ItemTables.h"
#include "framework/base/Parts.h"
#include "framework/base/TimeUtil.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Common.h"
#include "platform/draw/Text.h"
#include "platform/ui/Selectable.h"
#include "ui/mail/WinMail.h"
#include "ui/mail/WinMailContentPopup.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UIMailItemCell)

void UIMailItemCell::SetCellData(std::shared_ptr<UserData_Mail> mail, WinMail& mailbox) {
  m_mail = std::move(mail);
  m_winMail = mailbox;
  const bool isMore = CheckEqualData(UserData_Mail::MORE_BUTTON_UID);
  SetActive(m_contentRoot, !isMore);
  SetActive(m_moreRoot, isMore);
  if (isMore) return;
  const UserData_Mail& shown = *m_mail;
  ShowReward(shown);
  SetText(m_title, shown.Title);
  SetText(m_text, shown.Text);
  SetText(m_sender, Format("{0} : {1}", MasterTable_TextBase::GetText("MAIL00003"), shown.Sender));
  SetText(m_date, GetTimeString(shown.RegDate, "yyyy.MM.dd"));
  SetConvCode(m_buttonText, shown.Received ? "MAIL00010" : shown.RewardList.empty() ? "MAIL00007" : "MAIL00004");
  SetInteractable(m_btnRecv, !shown.Received);
  SetActive(m_newMark, !shown.Read && !shown.Received);
}

void UIMailItemCell::ShowReward(const UserData_Mail& mail) {
  const bool isEmpty = mail.RewardList.empty();
  m_thumbnail->SetEnabled(isEmpty);
  if (isEmpty) return m_imgReward->SetEmpty();
  const TSimpleReward& first = mail.RewardList.front();
  const MasterData_Item* item =
      first.byReward_Type == EREWARD_ITEM ? MasterTable_Item::GetData(first.iReward_PID) : nullptr;
  m_imgReward->SetSprite(first.byReward_Type == EREWARD_CARD ? "00000Card" : item ? item->itemIconName : std::string());
  m_imgReward->SetColor(mail.Received ? Color{0.5f, 0.5f, 0.5f} : Color{1, 1, 1});
}

bool UIMailItemCell::CheckEqualData(int64_t uid) const {
  return m_mail && m_mail->UID == uid;
}

std::string UIMailItemCell::GetTimeString(int64_t regDate, const char* dateFormat) {
  constexpr int64_t c_minute = 60, c_hour = 60 * c_minute, c_day = 24 * c_hour;
  const int64_t age = TimeUtil::GetDiffSecondsFromCurrTime(regDate);
  if (age >= c_day) return *TryFormatValue(TimeUtil::UNIXtoDateTime(regDate), dateFormat);
  if (age >= c_hour) return MasterTable_TextBase::GetText("UI00236", {age / c_hour});
  if (age >= c_minute) return MasterTable_TextBase::GetText("UI00237", {age / c_minute});
  return MasterTable_TextBase::GetText("UI00292");
}

void UIMailItemCell::OnClickDetailButton() {
  if (!m_mail) return;
  if (m_mail->Read || m_mail->Received) return WinMailContentPopup::Open(m_mail);
  NetManager_GS::Send_Req_Mail_Read({.lMailUID = m_mail->UID});
}

void UIMailItemCell::OnClickRecvButton() {
  if (!m_mail || m_mail->Received) return;
  const Action receive = {[uid = m_mail->UID] { NetManager_GS::Send_Req_Mail_Recv({.lUID = uid}); }};
  if (!m_mail->RewardList.empty()) return receive();
  if (m_mail->MailType == UserData_Mail::ETYPE_MAIL::UNION_SCOUT)
    return WinMsgBox::OpenMessage(
        {.idMsg = "MAIL_DECLINE_ASK", .buttonData = {{"UI00332", receive}, {std::string("UI00004")}}});
  WinMsgBox::OpenMessage({.idMsg = "MAIL000102", .buttonData = {{"UI00332", receive}}});
}

void UIMailItemCell::OnClickMoreButton() {
  if (m_winMail) m_winMail->Send_Req_Mail_List();
}

void UIMailItemCell::Recv_Rpy_Read_Mail() {
  SetActive(m_newMark, false);
  WinMailContentPopup::Open(m_mail);
}
