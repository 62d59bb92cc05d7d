#include "client/WindowNeeds.h"
#include "framework/base/TimeUtil.h"
#include "model/account/LevelUpWindows.h"
#include "model/account/UserData_Account.h"
#include "net/records/Common.h"
#include "ui/mail/WinMail.h"
#include "ui/mail/WinMailContentPopup.h"

namespace {
TMail Gift() {
  return {.lUID = 1,
          .strSender = "MAIL_SENDER_1",
          .strTitle = "LETTER_MONDAY",
          .strText = "LETTER_201",
          .lRegDate = TimeUtil::DateTimeToUnixTimestamp() - 7200,
          .lst_reward = {{EREWARD_ITEM, 1080, 120}, {EREWARD_CARD, 205, 100}, {EREWARD_ITEM, 1, 1'500'000}}};
}
TMail Invitation() {
  return {.lUID = 2,
          .iMoveContents = 7,
          .byMailType = EDEF_MAIL_TYP_UNION_SCOUT,
          .strSender = "Finch",
          .strTitle = "MAIL_INVITATION_1",
          .strText = "MAIL_INVITATION_2^The Late Watch",
          .lRegDate = TimeUtil::DateTimeToUnixTimestamp() - 90'000};
}
OpenArgs Letter(const TMail& mail, bool isReceived = false) {
  CreateSeasonedPlayer();
  return std::make_shared<WinMailContentPopupOpenParam>(std::make_shared<UserData_Mail>(mail, isReceived));
}

const WindowNeeds c_mailNeeds{
    {"Mail",
     [] {
       CreateSeasonedPlayer();
       std::vector<TMail> mails = {Gift(), Invitation(), Gift()};
       mails[2].lst_reward.clear();
       for (TMail& mail : mails) mail.strText = "MAIL_WELCOME_1";  // of a long one only its beginning is seen
       UserData_Account::Recv_Rpy_Mail_List(
           {.byType = EMAIL_STATE_NORMAL, .iMaxPage = 2, .iMaxMailCount = 23, .lst_mail = mails});
     },
     1.2, [](SceneObject& window) { window.Get<WinMail>()->Recv_Rpy_Mail_List(); }},
    {"Letter", [] { return Letter(Gift()); }},
    {"Letter", [] { return Letter(Gift(), true); }},
    {"Letter", [] { return Letter(Invitation()); }},
    {"WarGrade",
     [] {
       CreateSeasonedPlayer();
       return std::make_shared<WinWarRankUpOpenParam>(
           UserData_WarRank::Change{MasterTable_WarRank::GetData(2), MasterTable_WarRank::GetData(3), 380, 410});
     },
     3},
};
}  // namespace
