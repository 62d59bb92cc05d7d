#include "model/social/UserData_MyMailList.h"

#include <algorithm>

#include "framework/texts/MasterTable_TextBase.h"

UserData_Mail::UserData_Mail(const TMail& mail, bool isReceived)
    : UID(mail.lUID),
      MoveContents(mail.iMoveContents),
      MailType(static_cast<ETYPE_MAIL>(mail.byMailType)),
      Sender(MasterTable_TextBase::GetText(mail.strSender)),
      Title(MasterTable_TextBase::GetText(mail.strTitle)),
      Text(MasterTable_TextBase::GetText(mail.strText)),
      RegDate(mail.lRegDate),
      Read(mail.byRead != 0),
      Received(isReceived) {
  std::ranges::copy_if(mail.lst_reward, std::back_inserter(RewardList),
                       [](const TSimpleReward& reward) { return reward.iReward_PID > 0; });
  if (const size_t mark = mail.strText.find('^'); MailType == ETYPE_MAIL::UNION_SCOUT && mark != std::string::npos)
    UnionName = mail.strText.substr(mark + 1, mail.strText.find('^', mark + 1) - mark - 1);
}

UserData_MyMailList::Box* UserData_MyMailList::GetBox(int type) {
  return instance() && (type == EMAIL_STATE_RECEIVED || type == EMAIL_STATE_NORMAL) ? &instance()->m_boxes[type]
                                                                                    : nullptr;
}

int UserData_MyMailList::MailCount(EMAIL_STATE type) {
  const Box* box = GetBox(type);
  return box ? box->mailCount : 0;
}

UserData_MyMailList::MailList UserData_MyMailList::GetMailList(EMAIL_STATE type, bool& bAddMoreButton) {
  bAddMoreButton = false;
  const Box* box = GetBox(type);
  if (!box || box->mailCount <= 0) return {};
  MailList shown;
  for (const auto& [page, mails] : box->pages) {
    if (page >= box->page) break;
    shown.insert(shown.end(), mails.begin(), mails.end());
  }
  bAddMoreButton = box->page < box->maxPage;
  if (bAddMoreButton) shown.push_back(std::make_shared<UserData_Mail>());
  return shown;
}

void UserData_MyMailList::Clean() {
  if (!instance()) return;
  for (Box& box : instance()->m_boxes) box.pages.clear();
}

void UserData_MyMailList::Recv_Rpy_Mail_List(const Rpy_Mail_List& reply) {
  Box* box = GetBox(reply.byType);
  if (!box) return;
  box->page = reply.iCurPage + 1;
  box->maxPage = reply.iMaxPage;
  box->mailCount = reply.iMaxMailCount;
  MailList& mails = box->pages[reply.iCurPage];
  mails.clear();
  for (const TMail& mail : reply.lst_mail)
    mails.push_back(std::make_shared<UserData_Mail>(mail, reply.byType == EMAIL_STATE_RECEIVED));
}

void UserData_MyMailList::Take(int64_t uid) {
  Box& box = m_boxes[EMAIL_STATE_NORMAL];
  --box.mailCount;
  for (auto& [page, mails] : box.pages) {
    const auto found = std::ranges::find(mails, uid, [](const auto& mail) { return mail->UID; });
    if (found == mails.end()) continue;
    mails.erase(found);
    return;
  }
}

void UserData_MyMailList::Recv_Rpy_Mail_Recv(const Rpy_Mail_Recv& reply) {
  if (instance()) instance()->Take(reply.lUID);
}

void UserData_MyMailList::Recv_Rpy_Mail_Recv_All(const Rpy_Mail_Recv_All& reply) {
  for (const int64_t uid : reply.lst_delete_mail_uid)
    if (instance()) instance()->Take(uid);
}

void UserData_MyMailList::Recv_Rpy_Mail_Read(const Rpy_Mail_Read& reply) {
  if (!instance()) return;
  for (auto& [page, mails] : instance()->m_boxes[EMAIL_STATE_NORMAL].pages)
    for (const auto& mail : mails)
      if (mail->UID == reply.lMailUID) {
        mail->Read = true;
        return;
      }
}
