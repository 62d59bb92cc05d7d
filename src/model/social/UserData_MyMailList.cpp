#include "model/social/UserData_MyMailList.h"

#include <algorithm>
#include <unordered_set>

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
  MailList shown = box->mails;
  bAddMoreButton = box->page < box->maxPage;
  if (bAddMoreButton) shown.push_back(std::make_shared<UserData_Mail>());
  return shown;
}

void UserData_MyMailList::Clean() {
  if (!instance()) return;
  for (Box& box : instance()->m_boxes) box.mails.clear();
}

void UserData_MyMailList::Recv_Rpy_Mail_List(const Rpy_Mail_List& reply) {
  Box* box = GetBox(reply.byType);
  if (!box) return;
  // What has come since the first page has moved all the others: they are to be asked for again.
  const bool hasMoved = reply.iCurPage > 0 && reply.iMaxMailCount > box->mailCount;
  box->page = hasMoved ? 0 : reply.iCurPage + 1;
  box->maxPage = reply.iMaxPage;
  box->mailCount = reply.iMaxMailCount;
  if (hasMoved || reply.iCurPage == 0) box->mails.clear();
  if (hasMoved || reply.lst_mail.empty()) return;
  // A page that has moved up because some were taken begins with those that are here already.
  box->mails.erase(
      std::ranges::find(box->mails, reply.lst_mail.front().lUID, [](const auto& mail) { return mail->UID; }),
      box->mails.end());
  for (const TMail& mail : reply.lst_mail)
    box->mails.push_back(std::make_shared<UserData_Mail>(mail, reply.byType == EMAIL_STATE_RECEIVED));
}

void UserData_MyMailList::Take(const std::vector<int64_t>& uids) {
  Box& box = m_boxes[EMAIL_STATE_NORMAL];
  const std::unordered_set<int64_t> taken(uids.begin(), uids.end());
  std::erase_if(box.mails, [&](const auto& mail) { return taken.contains(mail->UID); });
  // One that has only just come was taken with the others, though it hadn't been counted.
  box.mailCount = std::max(box.mailCount - static_cast<int>(uids.size()), static_cast<int>(box.mails.size()));
}

void UserData_MyMailList::Recv_Rpy_Mail_Recv(const Rpy_Mail_Recv& reply) {
  if (instance()) instance()->Take({reply.lUID});
}

void UserData_MyMailList::Recv_Rpy_Mail_Recv_All(const Rpy_Mail_Recv_All& reply) {
  if (instance()) instance()->Take(reply.lst_delete_mail_uid);
}

void UserData_MyMailList::Recv_Rpy_Mail_Read(const Rpy_Mail_Read& reply) {
  if (!instance()) return;
  for (const auto& mail : instance()->m_boxes[EMAIL_STATE_NORMAL].mails)
    if (mail->UID == reply.lMailUID) mail->Read = true;
}
