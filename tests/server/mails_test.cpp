/*
 * Follows mails from the moment they're sent until they're read or their gifts are taken. Mails go
 * into the database directly through Mails::Send, and Ann then handles them by requests, as her
 * game would. What she receives is also passed to her game, whose knowledge is compared with the
 * server's at the end.
 */
#include "server/offers/Mails.h"

#include "server/KnownAccount.h"

namespace {
class MailsTest : public AccountTest {
 protected:
  void Write(std::vector<TSimpleReward> rewards = {}, EDEF_MAIL type = EDEF_MAIL_TYPE_NOTICE) {
    Mails::Send(db, no, time.Now(),
                {.byMailType = static_cast<uint8_t>(type), .strTitle = "News", .lst_reward = std::move(rewards)});
  }
  Rpy_Mail_List Open(EMAIL_STATE box, int page = 0) {
    return caller.Ask(Req_Mail_List{static_cast<uint8_t>(box), page});
  }
  // The badge travels in the header of a reply, so something has to be asked first.
  bool HasBadge() {
    caller.Ask(Req_C2S_Sync{});
    return caller.header.iAlarm & 1 << (EALARM_MAIL - 1);
  }
};
}  // namespace

TEST_F(MailsTest, TheNewestComeFirstTwentyToAPage) {
  EXPECT_FALSE(HasBadge());
  for (int i = 0; i < 25; ++i) Write();
  EXPECT_TRUE(HasBadge());
  const auto first = Open(EMAIL_STATE_NORMAL), second = Open(EMAIL_STATE_NORMAL, 1);
  EXPECT_EQ(first.iMaxMailCount, 25);
  EXPECT_EQ(first.iMaxPage, 2);
  ASSERT_EQ(first.lst_mail.size(), 20u);
  ASSERT_EQ(second.lst_mail.size(), 5u);
  EXPECT_GT(first.lst_mail.front().lUID, first.lst_mail.back().lUID);
  // The order runs on across pages: the last of page 0 is newer than the first of page 1.
  EXPECT_GT(first.lst_mail.back().lUID, second.lst_mail.front().lUID);
  EXPECT_NEAR(static_cast<double>(first.lst_mail[0].lRegDate), static_cast<double>(time.Now()), 60);
  EXPECT_EQ(Open(EMAIL_STATE_RECEIVED).iMaxMailCount, 0);

  EXPECT_EQ(caller.Ask(Req_Mail_Read{first.lst_mail[0].lUID}).lMailUID, first.lst_mail[0].lUID);
  EXPECT_TRUE(Open(EMAIL_STATE_NORMAL).lst_mail[0].byRead);
}

TEST_F(MailsTest, GiftsArriveOnce) {
  Write({{EREWARD_ITEM, EITEM_PID_GP, 30}, {EREWARD_CARD, 101, 2}, {EREWARD_ITEM, 1010, 3}});
  Write({{EREWARD_ITEM, EITEM_PID_PP, 500}});
  Write();
  Write({}, EDEF_MAIL_TYP_UNION_SCOUT);
  ReadLists();
  // The newest comes first, so the four mails are listed backwards: [3] holds the three gifts, [2]
  // the PP, [1] the plain notice and [0] the scout's letter.
  const auto mails = Open(EMAIL_STATE_NORMAL).lst_mail;
  const auto one = caller.Ask(Req_Mail_Recv{mails.at(3).lUID});
  EXPECT_EQ(one.byRet, EMAIL_RESULT_SUCCESS);
  // Two copies of card 101 are two entries: 1 + 2 + 1 = 4.
  EXPECT_EQ(one.lst_reward.size(), 4u);
  UserData_Account::Recv_Rpy_Mail_Recv(one);
  EXPECT_EQ(caller.Ask(Req_Mail_Recv{mails[3].lUID}).byRet, EMAIL_RESULT_MAIL_NOT_EXIST);
  const auto rest = caller.Ask(Req_Mail_Recv_All{});
  EXPECT_EQ(rest.lst_delete_mail_uid, std::vector{mails[2].lUID}) << "what is only to be read stays";
  UserData_Account::Recv_Rpy_Mail_Recv_All(rest);
  EXPECT_EQ(Ann().EarnedGP(), 30);
  ExpectToKnowWhatTheServerHas(*this);
  // The two mails without gifts remain, and the two that were emptied have moved to the other box.
  EXPECT_EQ(Open(EMAIL_STATE_NORMAL).iMaxMailCount, 2);
  EXPECT_EQ(Open(EMAIL_STATE_RECEIVED).iMaxMailCount, 2);
}

TEST_F(MailsTest, NobodyOpensTheMailsOfOthers) {
  Mails::SendWelcome(At(MakePlayer("Bob")));
  // Bob's welcome is the sole mail in the database, so no condition is needed.
  const auto uid = db.Get<int64_t>("SELECT uid FROM mail");
  EXPECT_EQ(caller.Ask(Req_Mail_Recv{uid}).byRet, EMAIL_RESULT_MAIL_NOT_EXIST);
  EXPECT_EQ(caller.Ask(Req_Mail_Read{uid}).byRet, EMAIL_RESULT_MAIL_NOT_EXIST);
  EXPECT_TRUE(caller.Ask(Req_Mail_Recv_All{}).lst_reward.empty());
  // The same mail opens for Bob, so the refusals above were about whose it is.
  caller.SignIn("Bob");
  EXPECT_FALSE(caller.Ask(Req_Mail_Recv{uid}).lst_reward.empty());
}
