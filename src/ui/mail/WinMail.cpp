#include "ui/mail/WinMail.h"

#include <algorithm>

#include "framework/base/Parts.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "platform/ui/Toggle.h"
#include "ui/mail/UIMailItemCell.h"
#include "ui/mail/WinMailContentPopup.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(WinMail)

void WinMail::onCreated() {
  WinPopupBase::onCreated();
  const auto show = [this](UIMailItemCell& cell, const auto& mail) { cell.SetCellData(mail, *this); };
  SetEventFunction(m_scrollContent, ShowEntries<UIMailItemCell>(this, m_lstMail, show));
}

void WinMail::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  m_initToggle->IsOn() ? m_initToggle->onValueChanged.Raise(true) : m_initToggle->SetOn(true);
}

void WinMail::OnClick_MailToggle(bool isOn) {
  if (isOn) Open(EMAIL_STATE_NORMAL);
}
void WinMail::OnClick_ReceivedMailToggle(bool isOn) {
  if (isOn) Open(EMAIL_STATE_RECEIVED);
}

void WinMail::Open(EMAIL_STATE type) {
  m_curMailType = type;
  m_hasNews = false;
  SetInteractable(m_btnRecvAll, false);  // until it is known what there is
  NetManager_GS::Send_Req_Mail_List({.byType = static_cast<uint8_t>(type)});
}

// Whoever reads older letters goes on with them: they would be gone with the first page. It comes when no more are left
// than it holds.
void WinMail::OnNewMail() {
  m_hasNews = true;
  if (std::ssize(m_lstMail) - m_visibleMoreButton <= c_mailsOnPage) Reload();
}

void WinMail::Send_Req_Mail_List() {
  const int count = static_cast<int>(m_lstMail.size()) - m_visibleMoreButton;
  NetManager_GS::Send_Req_Mail_List({.byType = static_cast<uint8_t>(m_curMailType), .iCurPage = count / c_mailsOnPage});
}

void WinMail::Send_Req_Mail_Recv_All() {
  if (m_curMailType == EMAIL_STATE_NORMAL && !m_lstMail.empty()) NetManager_GS::Send_Req_Mail_Recv_All();
}

void WinMail::Refresh() {
  const int count = UserData_MyMailList::MailCount(m_curMailType);
  m_lstMail = UserData_MyMailList::GetMailList(m_curMailType, m_visibleMoreButton);
  SetText(m_mailCountText, Format("{0} : {1}", MasterTable_TextBase::GetText("MAIL00002"), count));
  SetDataCount(m_scrollContent, static_cast<int>(m_lstMail.size()), UIScrollContent::c_sameLine);
  SetActive(m_objEmpty, count == 0);
  // Notices and invitations hold nothing. Those that aren't listed yet may.
  const bool holdsAnything =
      m_visibleMoreButton || std::ranges::any_of(m_lstMail, [](const auto& mail) { return !mail->RewardList.empty(); });
  SetInteractable(m_btnRecvAll, m_curMailType == EMAIL_STATE_NORMAL && holdsAnything);
  if (m_hasNews) return OnNewMail();
  // All that were here have been received, or have to be asked for again.
  if (m_visibleMoreButton && m_lstMail.size() == 1) Send_Req_Mail_List();
}

UIMailItemCell* WinMail::FindCellByUID(int64_t uid) const {
  const auto isOfMail = [uid](const UIScrollCell& cell) {
    const auto* shown = dynamic_cast<const UIMailItemCell*>(&cell);
    return shown && shown->CheckEqualData(uid);
  };
  return dynamic_cast<UIMailItemCell*>(m_scrollContent->GetVisibleScrollCell(isOfMail));
}

void WinMail::Recv_Rpy_Mail_Read(const Rpy_Mail_Read& reply) {
  if (UIMailItemCell* cell = FindCellByUID(reply.lMailUID)) return cell->Recv_Rpy_Read_Mail();
  const auto mail = std::ranges::find(m_lstMail, reply.lMailUID, [](const auto& each) { return each->UID; });
  if (mail != m_lstMail.end()) WinMailContentPopup::Open(*mail);
}

void WinMail::OnClickClose() {
  m_lstMail.clear();
  WinPopupBase::OnClickClose();
}
