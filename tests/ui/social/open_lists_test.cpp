#include "app/notices/AlarmManager.h"
#include "model/account/UserData_Account.h"
#include "net/records/Union.h"
#include "ui/mail/WinMail.h"
#include "ui/social/SociablePlayer.h"
#include "ui/social/WinFriendPopup.h"
#include "ui/unions/WinMenuUnion.h"
#include "ui/unions/WinUnionManagement.h"

// What comes while somebody looks at a list is in it as soon as its badge is up.
TEST(OpenLists, FollowTheirBadges) {
  AlarmManager::Create();
  SociablePlayer player(R"(<objectData guid='Mail' path='window/mail' type='WinMail'/>
    <objectData guid='Friends' path='window/friends' type='WinFriendPopup'/>
    <objectData guid='Union' path='window/union' type='WinMenuUnion'/>
    <objectData guid='UnionManagement' path='window/union-management' type='WinUnionManagement'/>)");
  const Rpy_Union_Info hers{.byRet = EUNION_RESULT_SUCCESS,
                            .tMyUnionInfo = {.lUnionNo = 7, .strUnionName = "Gulls"},
                            .lst_union_member = {{.lUserNo = 12, .byMemberType = EUNION_MASTER}}};
  player.server.replies.Put(hers);
  UserData_Account::Recv_Rpy_Union_Info(hers);
  const auto tell = [&](int alarms) {
    player.server.header.iAlarm = alarms;
    player.server.Tell(&GameS2C::Proxy::P_Ntf_Update_DeckSkill_List, Ntf_Update_DeckSkill_List{});
    player.Wait(0.5);
    return player.server.Asked();
  };
  const auto open = [&]<class Window>(const char* tab) {
    player.OpenWindow<Window>();
    if (*tab) player.Press(tab);
  };
  const struct {
    std::function<void()> open;
    EALARM alarm;
    const char* asks;
  } c_lists[] = {
      {[&] { open.operator()<WinMail>(""); }, EALARM_MAIL, "Mail_List"},
      {[&] { open.operator()<WinFriendPopup>(""); }, EALARM_FRIEND_NEW, "Friend_List"},
      {[&] { open.operator()<WinFriendPopup>("AskingTab/Ask"); }, EALARM_FRIEND, "Friend_List"},
      {[&] { open.operator()<WinMenuUnion>(""); }, EALARM_UNION, "Union_Info"},
      {[&] {
         open.operator()<WinMenuUnion>("");
         open.operator()<WinUnionManagement>("ApplicantsTab");
       },
       EALARM_UNION, "Union_Member_Join_List"},
  };
  for (const auto& [open, alarm, asks] : c_lists) {
    SCOPED_TRACE(std::string(asks) + " " + std::to_string(alarm));
    const int bit = AlarmManager::BitOf(alarm), others = ~bit;
    tell(0);
    open();
    player.server.Asked();
    EXPECT_EQ(tell(others), "");
    EXPECT_EQ(tell(others | bit), asks);
    EXPECT_EQ(tell(others | bit), "") << "it has been asked for";
    WindowManager::CloseAllWindows();
    player.Wait(0.5);
  }
  AlarmManager::Release();
}
