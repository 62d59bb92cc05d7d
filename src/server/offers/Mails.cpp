#include "server/offers/Mails.h"

#include <algorithm>

#include "data/CBDefine.h"
#include "server/Answers.h"
#include "server/Member.h"
#include "server/unions/Unions.h"

namespace {
constexpr int c_welcomeBox = 401;

std::vector<TSimpleReward> RewardsOf(Database& database, int64_t mail) {
  std::vector<TSimpleReward> rewards;
  for (const auto& [type, pid, count] :
       database.All<uint8_t, int, int>("SELECT type, pid, count FROM mail_reward WHERE mail = ? ORDER BY rowid", mail))
    rewards.push_back({type, pid, count});
  return rewards;
}

void Receive(Member& member, int64_t mail, std::vector<TReward>& received) {
  for (const TSimpleReward& each : RewardsOf(member.db, mail))
    member.GiveReward(static_cast<EREWARD_TYPE>(each.byReward_Type), each.iReward_PID, each.iReward_Cnt, received);
  if (member.db.Do("UPDATE mail SET is_received = 1, is_read = 1 WHERE uid = ? AND NOT is_received", mail))
    member.Report(eDeed::ReceivedMail);
}
}  // namespace

void Mails::Send(Database& database, int64_t playerNo, int64_t now, const TMail& mail) {
  database.Do("INSERT INTO mail(player, type, leads_to, sender, title, text, moment) VALUES(?, ?, ?, ?, ?, ?, ?)",
              playerNo, mail.byMailType, mail.iMoveContents, mail.strSender, mail.strTitle, mail.strText, now);
  const int64_t uid = database.LastId();
  for (const TSimpleReward& reward : mail.lst_reward)
    database.Do("INSERT INTO mail_reward(mail, type, pid, count) VALUES(?, ?, ?, ?)", uid, reward.byReward_Type,
                reward.iReward_PID, reward.iReward_Cnt);
}

void Mails::SendGifts(const Member& member, const std::string& title, const std::string& text,
                      const std::vector<MasterData_Reward::RewardData>& gifts) {
  TMail mail{.byMailType = EDEF_MAIL_TYPE_REWARD, .strSender = "MAIL_SENDER_1", .strTitle = title, .strText = text};
  for (const auto& thing : gifts) mail.lst_reward.push_back({static_cast<uint8_t>(thing.type), thing.pid, thing.qty});
  Send(member.db, member.no, member.now, mail);
}

void Mails::SendWelcome(const Member& member) {
  const MasterData_Reward* box = MasterTable_Reward::GetData(c_welcomeBox);
  SendGifts(member, "MAIL_WELCOME_1", "MAIL_WELCOME_2", box ? box->data : std::vector<MasterData_Reward::RewardData>());
}

void Answer(Member& member, const Req_Mail_List& request, Rpy_Mail_List& reply) {
  const bool isReceived = request.byType == EMAIL_STATE_RECEIVED;
  if ((!isReceived && request.byType != EMAIL_STATE_NORMAL) || request.iCurPage < 0) Refuse(EMAIL_RESULT_FAILED);
  reply.byType = request.byType;
  reply.iCurPage = request.iCurPage;
  reply.iMaxMailCount =
      member.db.Get<int>("SELECT count(*) FROM mail WHERE player = ? AND is_received = ?", member.no, isReceived);
  reply.iMaxPage = (reply.iMaxMailCount + c_mailsOnPage - 1) / c_mailsOnPage;
  for (auto& [uid, type, leadsTo, sender, title, text, moment, isRead] :
       member.db.All<int64_t, uint8_t, int, std::string, std::string, std::string, int64_t, uint8_t>(
           "SELECT uid, type, leads_to, sender, title, text, moment, is_read FROM mail "
           "WHERE player = ? AND is_received = ? ORDER BY uid DESC LIMIT ? OFFSET ?",
           member.no, isReceived, c_mailsOnPage, int64_t{request.iCurPage} * c_mailsOnPage))
    reply.lst_mail.push_back({uid, leadsTo, type, std::move(sender), std::move(title), std::move(text), moment, isRead,
                              RewardsOf(member.db, uid)});
}

// Invitations put themselves away when he joins a union, and he may do so once more.
void Answer(Member& member, const Req_Mail_Recv& request, Rpy_Mail_Recv& reply) {
  const auto mail = member.db.First<uint8_t, int64_t>(
      "SELECT type, leads_to FROM mail WHERE uid = ? AND player = ? AND (type = ? OR NOT is_received)", request.lUID,
      member.no, EDEF_MAIL_TYP_UNION_SCOUT);
  if (!mail) Refuse(EMAIL_RESULT_MAIL_NOT_EXIST);
  if (const auto [type, leadsTo] = *mail; type == EDEF_MAIL_TYP_UNION_SCOUT) Unions::DeclineInvitation(member, leadsTo);
  Receive(member, request.lUID, reply.lst_reward);
  reply.lUID = request.lUID;
  reply.iNormalGP = member.EarnedGP();
  reply.iCashGP = member.BoughtGP();
}

// Notices and invitations stay until somebody has read them. There may be a thousand others: of each kind of thing all
// that they hold is given at once.
void Answer(Member& member, const Req_Mail_Recv_All&, Rpy_Mail_Recv_All& reply) {
  for (const auto& [uid] : member.db.All<int64_t>("SELECT uid FROM mail WHERE player = ? AND is_received = 0 AND "
                                                  "EXISTS(SELECT 1 FROM mail_reward WHERE mail = uid) "
                                                  "ORDER BY uid",
                                                  member.no))
    reply.lst_delete_mail_uid.push_back(uid);
  for (const auto& [type, pid, count] : member.db.All<EREWARD_TYPE, int, int64_t>(
           "SELECT mail_reward.type, pid, sum(count) FROM mail_reward JOIN mail ON uid = mail "
           "WHERE player = ? AND is_received = 0 GROUP BY mail_reward.type, pid ORDER BY min(mail_reward.rowid)",
           member.no))
    member.GiveReward(type, pid, static_cast<int>(std::min<int64_t>(count, CBDefine::MONEY_MAX)), reply.lst_reward);
  member.db.Do(
      "UPDATE mail SET is_received = 1, is_read = 1 "
      "WHERE player = ? AND is_received = 0 AND EXISTS(SELECT 1 FROM mail_reward WHERE mail = uid)",
      member.no);
  if (!reply.lst_delete_mail_uid.empty())
    member.Report(eDeed::ReceivedMail, 0, static_cast<int>(reply.lst_delete_mail_uid.size()));
  reply.iNormalGP = member.EarnedGP();
  reply.iCashGP = member.BoughtGP();
}

void Answer(Member& member, const Req_Mail_Read& request, Rpy_Mail_Read& reply) {
  if (!member.db.Do("UPDATE mail SET is_read = 1 WHERE uid = ? AND player = ?", request.lMailUID, member.no))
    Refuse(EMAIL_RESULT_MAIL_NOT_EXIST);
  reply.lMailUID = request.lMailUID;
}
