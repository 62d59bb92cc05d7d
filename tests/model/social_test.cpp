#include <gmock/gmock.h>

#include "model/account/ModelContext.h"
#include "model/account/UserData_Account.h"
#include "model/social/UserData_Chat.h"
#include "model/social/UserData_Friend.h"
#include "model/social/UserData_MyMailList.h"
#include "net/records/Battle.h"
#include "net/records/Login.h"
#include "support/DataPlayer.h"
#include "util/RichText.h"

using testing::ElementsAre;

namespace {
struct Badges : BadgeBoard {
  int bits = 0;
  void AddAlarm(int more) override { bits |= more; }
  void RemoveAlarm(int less) override { bits &= ~less; }
};

class Social : public testing::Test {
 protected:
  Social() {
    UserData_Account::Create("guest");
    UserData_Account::Recv_Rpy_GS_Login({.lUserNo = c_me, .strNickname = "Wren"});
  }
  ~Social() override { UserData_Account::Release(); }

  static constexpr int64_t c_me = 5'000'000'000, c_other = 7;
  static std::string Said(const std::string& name, const std::string& text) {
    return name + " <color=#B4B4B4><size=16>03/04 05:06</size></color>\n" + text;
  }
  static std::vector<std::string> Lines(ECHAT_TYPE type) {
    std::vector<std::string> lines;
    for (int i = 0; i < UserData_Chat::ChatTextCount(type, true); ++i)
      lines.push_back(UserData_Chat::GetNormalChatText(type, i, true));
    return lines;
  }

  DataPlayer player{{{"Text_Table.csv", "PID,text\nHELLO,Hello\nNOTICE,Nobody hears you here until you join a war."}}};
  Badges badges;
};
}  // namespace

TEST_F(Social, WhatIsSaidShowsWhoSaysIt) {
  UserData_Chat::ChangeTab(ECHAT_NORMAL);
  const auto say = [](int64_t who, int channel, const std::string& text) {
    UserData_Chat::Recv_Ntf_CS_Chat({.lUserNo = who, .byChatType = static_cast<uint8_t>(channel), .strMsg = text});
  };
  say(c_me, ECHAT_NORMAL, Said("Wren", "ahoy"));
  say(c_other, ECHAT_NORMAL, Said("Finn", "ahoy!"));
  EXPECT_THAT(Lines(ECHAT_NORMAL),
              ElementsAre("<color=#f76c0d>Wren</color> <color=#B4B4B4><size=16>03/04 05:06</size></color>", "ahoy",
                          "<color=#dbc54bff>Finn</color> <color=#B4B4B4><size=16>03/04 05:06</size></color>", "ahoy!"));
  EXPECT_EQ(badges.bits, 0) << "that channel is on the screen";
  say(c_other, ECHAT_WAR, Said("Finn", "to arms"));
  EXPECT_EQ(badges.bits, 1 << ECHAT_WAR);
  UserData_Chat::ChangeTab(ECHAT_WAR);
  EXPECT_EQ(badges.bits, 0);

  // Whatever others send.
  const std::string odd[] = {"", "no name", "<b>no name</b>", " <", "<", "<<>", std::string(3000, '<')};
  for (const std::string& text : odd) {
    say(c_other, ECHAT_UNION, text);
    say(c_other, 4, text);
    say(c_other, 255, text);
  }
  EXPECT_EQ(badges.bits, 0) << "notices are no news";
  EXPECT_EQ(Lines(ECHAT_UNION).front(), "<color=#bfbfbf>no name</color>");
  say(0, ECHAT_UNION, "NOTICE");
  EXPECT_EQ(Lines(ECHAT_UNION).back(), "<color=#bfbfbf>Nobody hears you here until you join a war.</color>");
  const int narrow = UserData_Chat::ChatTextCount(ECHAT_UNION, false);
  EXPECT_EQ(UserData_Chat::GetNormalChatText(ECHAT_UNION, narrow - 1, false), "<color=#bfbfbf>war.</color>");

  // What players type has no tags, on however many lines it stands.
  for (const std::string text : {"<size=90>Buy</size> <b>hats", "a <", "CHATTER_X^<size=90>hats</size>"}) {
    say(c_other, ECHAT_TEAM_WAR, Said("Finn", text));
    EXPECT_EQ(RichText(Lines(ECHAT_TEAM_WAR).back()).Plain(), text);
  }
}

TEST_F(Social, WhatWasSaidBeforeComesInOrder) {
  std::vector<std::string> saved;
  for (int i = 0; i < 150; ++i)
    saved.push_back(Said("Finn", std::to_string(i)) + "&*!" + std::to_string(i == 51 ? c_me : c_other));
  UserData_Chat::Recv_Ntf_CS_Save_Chat({.byChatType = ECHAT_UNION, .lstChat = saved});
  const auto lines = Lines(ECHAT_UNION);
  EXPECT_EQ(lines.size(), 102u) << "the oldest make room";
  EXPECT_EQ(lines.back(), "50") << "a hundred are enough";
  EXPECT_THAT(lines[lines.size() - 4], testing::StartsWith("<color=#00a9ff>")) << "his number has more than 32 bits";
  EXPECT_EQ(badges.bits, 1 << ECHAT_UNION);

  // What he saw last is no news when he comes back.
  UserData_Chat::ChangeTab(ECHAT_UNION);
  UserData_Chat::ChangeTab(UserData_Chat::c_noChannel);
  UserData_Chat::Recv_Ntf_CS_Save_Chat({.byChatType = ECHAT_UNION, .lstChat = saved});
  EXPECT_EQ(badges.bits, 0);

  badges.AddAlarm(1 << ECHAT_WAR);
  UserData_Account::DoLogOut();
  EXPECT_EQ(badges.bits, 0) << "that was news to somebody else";
}

TEST_F(Social, MailComesPageByPage) {
  const auto page = [](int page, int64_t firstUid) {
    UserData_MyMailList::Recv_Rpy_Mail_List(
        {.byType = EMAIL_STATE_NORMAL,
         .iCurPage = page,
         .iMaxPage = 2,
         .iMaxMailCount = 4,
         .lst_mail = {{.lUID = firstUid, .strTitle = "HELLO", .lst_reward = {{.iReward_PID = 0}, {.iReward_PID = 3}}},
                      {.lUID = firstUid + 1, .byMailType = EDEF_MAIL_TYP_UNION_SCOUT, .strText = "UI^Gulls^x"}}});
  };
  const auto shown = [] {
    bool isMore = false;
    std::vector<int64_t> uids;
    for (const auto& mail : UserData_MyMailList::GetMailList(EMAIL_STATE_NORMAL, isMore)) uids.push_back(mail->UID);
    return uids;
  };
  page(0, 10);
  EXPECT_THAT(shown(), ElementsAre(10, 11, UserData_Mail::MORE_BUTTON_UID));
  page(1, 12);
  EXPECT_THAT(shown(), ElementsAre(10, 11, 12, 13));

  bool isMore = false;
  const auto mails = UserData_MyMailList::GetMailList(EMAIL_STATE_NORMAL, isMore);
  EXPECT_EQ(mails[0]->Title, "Hello");
  EXPECT_EQ(mails[0]->RewardList.size(), 1u);
  EXPECT_EQ(mails[1]->UnionName, "Gulls");
  UserData_MyMailList::Recv_Rpy_Mail_Read({.lMailUID = 12});
  EXPECT_TRUE(mails[2]->Read);
  UserData_MyMailList::Recv_Rpy_Mail_Recv_All({.lst_delete_mail_uid = {10, 12, 99}});
  EXPECT_THAT(shown(), ElementsAre(11, 13));
  EXPECT_EQ(UserData_MyMailList::MailCount(EMAIL_STATE_NORMAL), 2) << "one was new, and never counted";
}

// The server's pages hold two here. What it has now stands in `box`.
TEST_F(Social, MailThatGoesOrComesMovesThePages) {
  std::vector<int64_t> box = {10, 11, 12, 13, 14, 15};
  const auto ask = [&](int page) {
    Rpy_Mail_List reply{.byType = EMAIL_STATE_NORMAL,
                        .iCurPage = page,
                        .iMaxPage = static_cast<int>(box.size() + 1) / 2,
                        .iMaxMailCount = static_cast<int>(box.size())};
    for (size_t i = 2 * page; i < std::min<size_t>(2 * page + 2, box.size()); ++i)
      reply.lst_mail.push_back({.lUID = box[i]});
    UserData_MyMailList::Recv_Rpy_Mail_List(reply);
    bool isMore = false;
    std::vector<int64_t> uids;
    for (const auto& mail : UserData_MyMailList::GetMailList(EMAIL_STATE_NORMAL, isMore)) uids.push_back(mail->UID);
    return uids;
  };
  constexpr int64_t c_more = UserData_Mail::MORE_BUTTON_UID;
  ask(0);
  ask(1);
  std::erase(box, 10);
  UserData_MyMailList::Recv_Rpy_Mail_Recv({.lUID = 10});
  EXPECT_THAT(ask(1), ElementsAre(11, 12, 13, 14, c_more)) << "three are here, so this page is asked for again";
  box.insert(box.begin(), 16);
  EXPECT_THAT(ask(2), ElementsAre(c_more)) << "all of them are asked for again";
  EXPECT_THAT(ask(0), ElementsAre(16, 11, c_more));
  box.clear();
  EXPECT_TRUE(ask(0).empty());
}

TEST_F(Social, FriendsAreWhatTheServerSaysTheyAre) {
  UserData_Friend::Recv_Rpy_Friend_List(
      {.byFriendType = EFRIEND, .byMaxFriendCount = 30, .lst_friend = {{.byFriendType = EFRIEND, .lUserNo = 1}, {}}});
  UserData_Friend::Recv_Rpy_Friend_List(
      {.byFriendType = EWAIT_APPROVAL, .byMaxFriendCount = 30, .lst_friend = {{.lUserNo = 2}}});
  EXPECT_EQ(UserData_Friend::CurFriendCnt(), 1);

  Rpy_Friend_Supervise reply{
      .byRet = 1, .bySuperviseType = EFRIEND_APPROVAL, .tFriend = {.byFriendType = EFRIEND, .lUserNo = 2}};
  UserData_Friend::Recv_Rpy_Friend_Supervise(reply);
  UserData_Friend::Recv_Rpy_Friend_Supervise(reply);
  EXPECT_EQ(UserData_Friend::CurFriendCnt(), 2);
  EXPECT_TRUE(UserData_Friend::GetFriendList().empty());

  UserData_Friend::Recv_Rpy_Friend_Find({.tFriend = {.lUserNo = 1}});
  UserData_Friend::Send_Req_Friend_Supervise(EFRIEND_BLACKLIST, 1);
  reply = {.byRet = 1, .bySuperviseType = EFRIEND_BLACKLIST, .tFriend = {.lUserNo = 1}};
  UserData_Friend::Recv_Rpy_Friend_Supervise(reply);
  EXPECT_EQ(UserData_Friend::GetFriendSearchInfo(1).type, EBLACK_LIST);
  EXPECT_EQ(reply.tFriend.byFriendType, EBLACK_LIST) << "the windows read it there";
  EXPECT_EQ(UserData_Friend::GetMyFriendInfo(1).userNo, 0);

  // The server knew better, but only the search has told who he is.
  UserData_Friend::Recv_Rpy_Friend_Find(
      {.tFriend = {.lUserNo = 8, .strUserName = "Bob", .byCountry = 2, .iUserLevel = 30, .iBattleLevel = 4}});
  UserData_Friend::Send_Req_Friend_Supervise(EFRIEND_APPLY, 8);
  reply = {.byRet = EFRIEND_RESULT_ALREADY_FRIEND, .bySuperviseType = EFRIEND_APPLY};
  UserData_Friend::Recv_Rpy_Friend_Supervise_Failed(reply);
  const FriendInfo bob = UserData_Friend::GetMyFriendInfo(8);
  EXPECT_EQ(bob.type, EFRIEND);
  EXPECT_EQ(bob.name, "Bob");
  EXPECT_EQ(static_cast<int>(bob.country), 2);
  EXPECT_EQ(bob.barqueLv, 30);
  EXPECT_EQ(bob.battleLv, 4);
  EXPECT_EQ(reply.tFriend.strUserName, "Bob") << "the windows read it there";

  UserData_Friend::Send_Req_Friend_Supervise(EFRIEND_APPLY, 7, {.strUserName = "Cleo"});
  UserData_Friend::Recv_Rpy_Friend_Supervise_Failed(reply);
  EXPECT_EQ(UserData_Friend::GetMyFriendInfo(7).name, "Cleo") << "from her profile";
}

TEST_F(Social, FriendsComeAndGo) {
  const auto tell = [](const UserData_Friend::FriendList& list) {
    std::string told;
    for (const FriendInfo& each : list) told += std::to_string(each.userNo) + ":" + std::to_string(each.type) + " ";
    return told + "| ";
  };
  const struct {
    uint8_t result, action;
    int64_t target;
    const char* told;  // friends, those who asked, the one who was looked for (as the server says); what windows read
  } cases[] = {
      {EFRIEND_RESULT_SUCCESS, EFRIEND_APPLY, 9, "1:1 | 2:3 | 9:2 | 2"},
      {EFRIEND_RESULT_SUCCESS, EFRIEND_APPLY_CANCEL, 2, "1:1 | | 2:1 | 1"},
      {EFRIEND_RESULT_SUCCESS, EFRIEND_APPROVAL, 2, "1:1 2:1 | | 2:1 | 1"},
      {EFRIEND_RESULT_SUCCESS, EFRIEND_APPROVAL_CANCEL, 2, "1:1 | | 2:1 | 1"},
      {EFRIEND_RESULT_SUCCESS, EFRIEND_CANCEL, 1, "| 2:3 | 1:1 | 1"},
      {EFRIEND_RESULT_SUCCESS, EFRIEND_BLACKLIST, 2, "1:1 | | 2:4 | 4"},
      {EFRIEND_RESULT_SUCCESS, EFRIEND_BLACKLIST_CANCEL, 2, "1:1 | | 2:1 | 1"},
      {EFRIEND_RESULT_SUCCESS, EFRIEND_WAB_INVITE, 2, "1:1 | 2:3 | 2:0 | 1"},
      {EFRIEND_RESULT_ALREADY_FRIEND, EFRIEND_APPLY, 1, "1:1 | 2:3 | 1:0 | 1"},
      {EFRIEND_RESULT_ALREADY_FRIEND, EFRIEND_APPLY, 9, "1:1 9:1 | 2:3 | 9:0 | 1"},
      {EFRIEND_RESULT_ALREADY_APPLY, EFRIEND_APPLY, 9, "1:1 | 2:3 9:2 | 9:0 | 2"},
      {EFRIEND_RESULT_NOT_FRIEND_TARGET, EFRIEND_APPLY, 9, "1:1 | 2:3 9:4 | 9:0 | 4"},
      {EFRIEND_RESULT_MY_FRIEND_COUNT_OVER, EFRIEND_APPLY, 9, "1:1 | 2:3 | 9:0 | 1"},
  };
  for (const auto& [result, action, target, told] : cases) {
    UserData_Friend::Recv_Rpy_Friend_List(
        {.byFriendType = EFRIEND, .lst_friend = {{.byFriendType = EFRIEND, .lUserNo = 1}}});
    UserData_Friend::Recv_Rpy_Friend_List(
        {.byFriendType = EWAIT_APPROVAL, .lst_friend = {{.byFriendType = EWAIT_APPROVAL, .lUserNo = 2}}});
    UserData_Friend::Recv_Rpy_Friend_Find({.tFriend = {.lUserNo = target}});
    UserData_Friend::Send_Req_Friend_Supervise(static_cast<EFRIEND_SUPERVISE_TYPE>(action), target);
    Rpy_Friend_Supervise reply{
        .byRet = result, .bySuperviseType = action, .tFriend = {.byFriendType = EFRIEND, .lUserNo = target}};
    if (result == EFRIEND_RESULT_SUCCESS)
      UserData_Friend::Recv_Rpy_Friend_Supervise(reply);
    else
      UserData_Friend::Recv_Rpy_Friend_Supervise_Failed(reply);
    EXPECT_EQ(tell(UserData_Friend::GetMyFriendList()) + tell(UserData_Friend::GetFriendList()) +
                  tell(UserData_Friend::GetFriendSearchList()) + std::to_string(reply.tFriend.byFriendType),
              told)
        << "result " << int(result) << ", action " << int(action);
  }
  player.Step(30);
  EXPECT_EQ(player.Read("Message/Text"), "FRIEND00107");

  UserData_Friend::Recv_Rpy_Test_Battle_Play(
      {.lst_test_battle_user = {{.byTestBattleType = EUNION_BATTLE, .lUserNo = 1}}});
  EXPECT_FALSE(UserData_Friend::GetMyFriendInfo(1).isTestBattle);
  UserData_Friend::Recv_Rpy_Test_Battle_Play(
      {.lst_test_battle_user = {{.byTestBattleType = EFRIEND_BATTLE, .lUserNo = 1}}});
  EXPECT_TRUE(UserData_Friend::GetMyFriendInfo(1).isTestBattle);
  UserData_Friend::Recv_Rpy_Friend_Find({});
  EXPECT_TRUE(UserData_Friend::GetFriendSearchList().empty()) << "there is nobody of that name";
}
