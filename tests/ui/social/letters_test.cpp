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
