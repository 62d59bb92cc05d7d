#include "net/records/Mail.h"
#include "ui/mail/WinMail.h"
#include "ui/mail/WinMailContentPopup.h"
#include "ui/social/SociablePlayer.h"

TEST(Letters, ThatAreGoneLeaveTheList) {
  SociablePlayer player(R"(<objectData guid='Mail' path='window/mail' type='WinMail'/>
    <objectData guid='Letter' path='window/mail-content' type='WinMailContentPopup'/>)");
  const TMail letter{.lUID = 4, .byMailType = EDEF_MAIL_TYPE_NOTICE, .strTitle = "Ahoy", .byRead = 1};
  Rpy_Mail_List list{.byRet = EMAIL_RESULT_SUCCESS,
                     .byType = EMAIL_STATE_NORMAL,
                     .iMaxPage = 1,
                     .iMaxMailCount = 1,
                     .lst_mail = {letter}};
  player.server.replies.Put(list);
  player.OpenWindow<WinMail>();
  player.PressIn("Mail/List/Content", 0, "Read");
  list = {.byRet = EMAIL_RESULT_SUCCESS, .byType = EMAIL_STATE_NORMAL};
  player.server.replies.Put(list);
  player.server.replies.Put(Rpy_Mail_Recv{.byRet = EMAIL_RESULT_MAIL_NOT_EXIST});
  player.Press("Letter/Receive");
  EXPECT_EQ(player.Message(), "This mail is no longer there.");
  player.Press("Message/First");
  EXPECT_TRUE(player.Sees("Empty")) << "it has left the list";
  EXPECT_FALSE(WindowManager::IsOpenWindow<WinMailContentPopup>());
}

// Only one that is gone leads back to the first page: the list would keep it.
TEST(Letters, ThatAreOlderStayWhenANewOneComes) {
  SociablePlayer player("<objectData guid='Mail' path='window/mail' type='WinMail'/>");
  Rpy_Mail_List page{.byRet = EMAIL_RESULT_SUCCESS, .byType = EMAIL_STATE_NORMAL, .iMaxPage = 3, .iMaxMailCount = 50};
  for (int i = 0; i < c_mailsOnPage; ++i)
    page.lst_mail.push_back({.lUID = 50 - i, .strTitle = "Ahoy", .lst_reward = {{EREWARD_ITEM, 1, 10}}});
  player.server.replies.Put(page);
  auto& window = player.OpenWindow<WinMail>();
  const auto asksWhenOneComes = [&] {
    player.server.Asked();
    window.OnNewMail();
    player.Wait(0.5);
    return player.server.Asked();
  };
  EXPECT_EQ(asksWhenOneComes(), "Mail_List");
  page.iCurPage = 1;
  for (TMail& letter : page.lst_mail) letter.lUID -= c_mailsOnPage;
  player.server.replies.Put(page);
  window.Send_Req_Mail_List();
  player.Wait(0.5);
  EXPECT_EQ(asksWhenOneComes(), "");
  player.server.replies.Put(Rpy_Mail_Recv{.byRet = EMAIL_RESULT_MAIL_NOT_EXIST});
  player.PressIn("Mail/List/Content", 0, "Receive");
  EXPECT_EQ(player.server.Asked(), "Mail_Recv, Mail_List");
  player.Press("Message/First");

  // Those that he hasn't seen are received with the others.
  EXPECT_EQ(asksWhenOneComes(), "");
  Rpy_Mail_Recv_All received{.byRet = EMAIL_RESULT_SUCCESS};
  for (int uid = 1; uid <= 51; ++uid) received.lst_delete_mail_uid.push_back(uid);
  player.server.replies.Put(received);
  player.server.replies.Put(Rpy_Mail_List{.byRet = EMAIL_RESULT_SUCCESS, .byType = EMAIL_STATE_NORMAL});
  player.Press("Mail/All");
  EXPECT_EQ(player.server.Asked(), "Mail_Recv_All, Mail_List");
  EXPECT_EQ(player.Read("Mail/Total"), "Letters : 0");
}
