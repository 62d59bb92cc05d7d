#include <gtest/gtest.h>

#include "framework/settings/SystemLanguage.h"
#include "net/links/NetCS.h"
#include "net/links/NetManager_CS.h"
#include "support/ExpectedExceptions.h"
#include "support/GameTalk.h"
#include "support/LogLines.h"

namespace {
constexpr auto c_lists =
    "CardBook_List, Card_List, CardStack_List, Item_List, DeckSkill_List, DeckList, Friend_List, Stage_List";

class Known : public PlayerContext {
 public:
  std::string GetUserSerial() const override { return "serial-77"; }
  int64_t GetLastLoginTime() const override { return 1234; }
};

class SignIn : public testing::Test {
 protected:
  void LogIn() {
    player.Connect();
    NetManager_GS::Send_Req_Login();
    player.Step(20);
  }
  // The line breaks, and the link comes back by itself.
  void Break() {
    player.server.server.BreakConnection(player.server.client);
    player.Wait(4);
  }
  const Req_Login& Login() const { return *player.server.requests.Find<Req_Login>(); }

  Known known;
  GameTalk player;
  GrantingServer& server = player.server;
  HeardReplies& game = player.game;
  const NetManager_GS& session = *NetManager_GS::instance();
};
}  // namespace

TEST_F(SignIn, GoesStepByStepToTheLastList) {
  const LogLines log;
  player.Connect();
  EXPECT_EQ(server.Asked(), "Login_Check, Member_Check");
  EXPECT_EQ(game.Heard(), "member");
  const auto& member = *server.requests.Find<Req_Member_Check>();
  EXPECT_EQ(member.strUserID.Get(), "serial-77");
  EXPECT_EQ(member.iDLL_MainVer * 100 + member.iDLL_SubVer, 1201);
  EXPECT_EQ(member.byLanguage, static_cast<uint8_t>(SystemLanguage::English));
  EXPECT_TRUE(session.IsMemberChecked());
  player.Wait(30);
  EXPECT_EQ(server.Asked(), "");

  server.replies.Put(Rpy_Login{.byRet = 1, .lUnionNo = 3, .byCountry = 2, .lJoinWarUID = 4});
  server.replies.Put(Rpy_CardStack_List{.byRet = 1, .lst_cardstack = std::vector<TCard_Stack>(2)});
  NetManager_GS::Send_Req_Login();
  player.Step(20);
  EXPECT_EQ(server.Asked(), std::string("Login, ") + c_lists);
  EXPECT_EQ(game.Heard(),
            "in, lists:, CardBook_List, last cards, CardStack_List, Item_List, DeckSkill_List, DeckList, Friend_List, "
            "Stage_List");
  EXPECT_EQ(game.records.Find<Rpy_CardStack_List>()->lst_cardstack.size(), 2U);
  EXPECT_EQ(server.requests.Find<Req_Friend_List>()->byFriendType, EFRIEND);
  EXPECT_EQ(Login().byLoginType, eLoginType_User);
  EXPECT_TRUE(session.IsLoggedIn() && session.IsLoginAnswered());
  EXPECT_FALSE(player.IsWaiting());
  EXPECT_TRUE(NetCS::instance()->IsEnabled());  // the chat begins
  const ChatUserInfo& chat = NetManager_CS::GetUserInfo();
  EXPECT_EQ(chat.byCountry * 100 + chat.lUnionNo * 10 + chat.lJoinWarUID, 234);

  for (const std::string& line : log.all) EXPECT_EQ(line.find("serial-77"), line.npos) << line;

  int32_t seqNo = 0;
  int64_t sent = 0;
  for (const _CommonHeader& header : server.headers) {
    if (seqNo == 2) ++seqNo;  // a sign of life while the player made up his mind
    EXPECT_EQ(header.iSeqNo, ++seqNo);
    EXPECT_LT(std::exchange(sent, header.lPacketSendTime), header.lPacketSendTime);
    EXPECT_EQ(header.iLoginVersion * 1000 + header.byPhone, 20011);
    EXPECT_EQ(header.lLastLoginTime, 1234);
  }
}

TEST_F(SignIn, WaitsForItsTurnWhileTheGameGoesOn) {
  for (const int64_t wait : {0, -5, 1500}) {
    server.replies.Put(Rpy_Login_Check{.byRet = 1, .lWaitTime = wait});
    player.Connect();
    EXPECT_EQ(server.Asked(), wait > 0 ? "Login_Check" : "Login_Check, Member_Check") << wait;
  }
  EXPECT_TRUE(player.IsWaiting());
  player.Wait(1.3);
  EXPECT_EQ(server.Asked(), "");
  player.Wait(0.3);
  EXPECT_EQ(server.Asked(), "Member_Check");
  EXPECT_FALSE(player.IsWaiting());

  // The wait ends with its connection.
  player.Connect();
  NetGS::Net_Disconnect();
  player.Wait(2);
  EXPECT_EQ(server.Asked(), "Login_Check");
  EXPECT_FALSE(player.IsWaiting());
}

TEST_F(SignIn, LeadsToWhatIsMissingOfAnAccount) {
  struct Case {
    uint8_t byRet;
    const char *heard, *message;
  };
  const Case cases[] = {{1, "member", ""},      {2, "nick?", ""},         {3, "nation? Ada1", ""},
                        {4, "cards? Ada2", ""}, {5, "battle? Ada2", ""},  {0, "", "EMEMBER_CHECK_FAILED"},
                        {6, "", "default"},     {151, "", "NETMSG_00002"}};
  for (const Case& one : cases) {
    server.replies.Put(
        Rpy_Member_Check{.byRet = one.byRet, .byRecommendCountry = 1, .strUserName = "Ada", .byMyCountry = 2});
    player.Connect();
    EXPECT_EQ(game.Heard(), one.heard);
    EXPECT_EQ(player.Message(), one.message);
    EXPECT_EQ(NetGS::IsConnected(), !*one.message);
  }
}

// Whoever is refused reads why, and nothing that still comes can close it; then the login page begins anew.
TEST_F(SignIn, ARefusedStepEndsIt) {
  server.replies.Put(Rpy_Login_Check{.byRet = eLOGIN_FAILED_INVALID_ID});
  player.Connect();
  EXPECT_EQ(player.Message(), "NETMSG_00011");
  EXPECT_FALSE(player.IsWaiting());
  player.Key(eKey::Back);
  player.Press("First");
  EXPECT_EQ(player.Message(), "");

  server.replies.Put(Rpy_Login_Check{.byRet = 1});
  server.replies.Put(Rpy_Login{.byRet = eLOGIN_FAILED});
  LogIn();
  EXPECT_EQ(player.Message(), "NETMSG_00007");
  EXPECT_FALSE(session.IsLoginAnswered() || NetGS::IsConnected());
  EXPECT_EQ(server.Asked(), "Login_Check, Login_Check, Member_Check, Login");
  player.Press("First");

  // The page asks for the login itself, again.
  player.Connect();
  EXPECT_EQ(server.Asked(), "Login_Check, Member_Check");
}

TEST_F(SignIn, WhoWasInTheGameComesBackToIt) {
  player.Play();
  server.silentAbout = "Card_Lock";
  NetManager_GS::Send_Req_Card_Lock({.lCardUID = 5});
  player.Step(3);
  server.Asked();
  const _CommonHeader first = server.headers.back();

  server.silentAbout.clear();
  Break();
  EXPECT_EQ(server.Asked(), "Login_Check, Member_Check, Login, Card_Lock");
  EXPECT_EQ(game.Heard(), "back, Card_Lock");
  EXPECT_EQ(Login().byLoginType, eLoginType_User_ReConnect);
  const _CommonHeader again = server.headers.back();
  EXPECT_EQ(again.lPacketSendTime, first.lPacketSendTime);
  EXPECT_EQ(again.iSeqNo, first.iSeqNo + 4);
  EXPECT_FALSE(player.IsWaiting());
}

TEST_F(SignIn, AStepWithoutAnswerIsTakenAgain) {
  player.Play();
  for (const char* step : {"Login_Check", "Member_Check", "Login"}) {
    server.silentAbout = step;
    Break();
    EXPECT_TRUE(player.IsWaiting()) << step;
    server.silentAbout.clear();
    Break();
    EXPECT_FALSE(player.IsWaiting()) << step;
    EXPECT_TRUE(session.IsLoginAnswered()) << step;
  }
}

// The patch and the making of an account have no login yet, but their requests are answered.
TEST_F(SignIn, BeforeTheLoginNobodyIsLoggedIn) {
  server.replies.Put(Rpy_Member_Check{.byRet = EMEMBER_CHECK_FIRST_LOGIN});
  player.Connect();
  server.silentAbout = "UserCreate";
  NetManager_GS::Send_Req_UserCreate({.strUserNickName = "Ada"});
  player.Step(3);
  server.Asked();
  server.silentAbout.clear();
  server.replies.Put(Rpy_UserCreate{.byRet = 1, .byRecommend_Country = 3});
  Break();
  EXPECT_EQ(server.Asked(), "Login_Check, Member_Check, UserCreate");
  EXPECT_EQ(game.Heard(), "nick?, nick?, created 3");
  EXPECT_EQ(server.requests.Find<Req_UserCreate>()->strUserNickName, "Ada");
  EXPECT_EQ(server.requests.Find<Req_UserCreate>()->strUserID.Get(), "serial-77");

  // A page that asks while the line is down gets its login later.
  server.replies.Put(Rpy_Member_Check{.byRet = 1});
  server.server.BreakConnection(server.client);
  player.Step(5);
  NetManager_GS::Send_Req_Login();
  player.Wait(4);
  EXPECT_EQ(server.Asked(), std::string("Login_Check, Member_Check, Login, ") + c_lists);
}

TEST_F(SignIn, ABrokenLineBeginsTheListsAnew) {
  server.silentAbout = "Item_List";
  LogIn();
  EXPECT_FALSE(session.IsLoggedIn());
  server.silentAbout.clear();
  server.Asked();
  Break();
  EXPECT_EQ(server.Asked(), std::string("Login_Check, Member_Check, Login, ") + c_lists);
  EXPECT_EQ(Login().byLoginType, eLoginType_User);
  EXPECT_TRUE(session.IsLoggedIn());
  EXPECT_FALSE(player.IsWaiting());
}

// The player notices and tries again, or the line breaks, and the link comes back by itself.
TEST_F(SignIn, WhicheverReplyIsLostHeGetsToTheLastList) {
  for (const bool isNoticed : {true, false})
    for (const char* lost : {"Login_Check", "Member_Check", "Login", "CardBook_List", "Card_List", "CardStack_List",
                             "Item_List", "DeckSkill_List", "DeckList", "Friend_List", "Stage_List"}) {
      SCOPED_TRACE(lost);
      server.silentAbout = lost;
      LogIn();
      EXPECT_TRUE(player.IsWaiting());
      if (isNoticed) player.Wait(8.5);
      EXPECT_EQ(player.Message(), isNoticed ? "NETMSG_00192" : "");
      server.silentAbout.clear();
      game.Heard();
      isNoticed ? player.Press("First") : Break();
      player.Step(30);
      EXPECT_TRUE(game.Heard().ends_with("Stage_List"));
      EXPECT_TRUE(session.IsLoggedIn());
      EXPECT_FALSE(player.IsWaiting());
      EXPECT_EQ(player.Message(), "");
    }
}

// Without one of them there is no game: after the reason the player is asked whether to try again, however he closed
// the first message.
TEST_F(SignIn, ARefusedListBeginsThemAllAnew) {
  const auto refuse = [&]<class Rpy>(Rpy refusal, const std::string& text) {
    server.replies.Put(refusal);
    LogIn();
    EXPECT_EQ(player.Message(), text);
    player.Key(eKey::Back);
    player.Step(2);
    EXPECT_EQ(player.Message(), "NETMSG_00192") << text;
    refusal.byRet = 1;
    server.replies.Put(refusal);
    server.Asked();
    player.Press("First");
    player.Step(30);
    EXPECT_EQ(server.Asked(), std::string("Login_Check, Member_Check, Login, ") + c_lists) << text;
    EXPECT_TRUE(session.IsLoggedIn()) << text;
    EXPECT_EQ(player.Message(), "");
  };
  refuse(Rpy_CardBook_List{.byRet = ECARD_LIST_INVALID_CARD_INFO}, "NETMSG_00025");
  refuse(Rpy_Card_List{.byRet = ECARD_LIST_FAILED}, "NETMSG_00022");
  refuse(Rpy_CardStack_List{.byRet = ECARD_LIST_NOT_HAVE_CARD}, "NETMSG_00024");
  refuse(Rpy_Item_List{.byRet = EITEM_LIST_FAILED}, "NETMSG_00037");
  refuse(Rpy_DeckSkill_List{.byRet = 0}, "EDECK_SKILL_RESULT_FAILED");
  refuse(Rpy_DeckList{.byRet = 0}, "NETMSG_00053");
  refuse(Rpy_Friend_List{.byRet = EFRIEND_RESULT_FAILED}, "NETMSG_00292");
  refuse(Rpy_Stage_List{.byRet = EINGAME_RESULT_FAILED}, "NETMSG_00079");
}

TEST_F(SignIn, AListThatTheGameCantTakeBeginsThemAllAnew) {
  const ExpectedExceptions expected;
  for (const char* list : {"in", "Item_List", "last cards", "Friend_List"}) {
    game.failsAt = list;
    LogIn();
    EXPECT_EQ(player.Message(), "NETMSG_00192") << list;
    player.Press("First");
    player.Step(30);
    EXPECT_TRUE(session.IsLoggedIn()) << list;
  }
  game.failsAt = "back";
  Break();
  EXPECT_EQ(player.Message(), "NETMSG_00192");
  player.Press("First");
  player.Step(30);
  EXPECT_TRUE(session.IsLoggedIn());
  EXPECT_EQ(expected.Texts().size(), 5U);
}

TEST_F(SignIn, CardsComeInPages) {
  server.silentAbout = "Card_List";
  LogIn();
  game.Heard();
  server.Asked();
  const auto page = [&](int page) {
    player.Wait(6);
    server.header.iRmiNo = GameC2S::Common::P_Req_Card_List;
    server.Tell(&GameS2C::Proxy::P_Rpy_Card_List, Rpy_Card_List{.byRet = 1, .iPageCurCnt = page, .iPageMaxCnt = 3});
    player.Step(2);
  };
  page(0);
  page(1);
  page(1);
  EXPECT_EQ(game.Heard(), "cards, cards");
  EXPECT_EQ(server.Asked(), "");
  EXPECT_TRUE(player.IsWaiting());
  EXPECT_EQ(player.Message(), "");  // though it has taken 18 seconds
  page(2);
  player.Step(20);
  EXPECT_TRUE(game.Heard().starts_with("last cards, CardStack_List"));
  EXPECT_TRUE(session.IsLoggedIn());
  EXPECT_FALSE(player.IsWaiting());
}

TEST_F(SignIn, ALostPageOfCardsBeginsTheListsAnew) {
  server.replies.Put(Rpy_Card_List{.byRet = 1, .iPageCurCnt = 1, .iPageMaxCnt = 2});
  LogIn();
  EXPECT_EQ(player.Message(), "NETMSG_00192");
  server.replies.Put(Rpy_Card_List{.byRet = 1, .iPageMaxCnt = 1});
  player.Press("First");
  player.Step(30);
  EXPECT_TRUE(session.IsLoggedIn());
}

TEST_F(SignIn, WhatComesTwiceCountsOnce) {
  server.copies = 2;
  LogIn();
  EXPECT_EQ(server.Asked(), std::string("Login_Check, Member_Check, Login, ") + c_lists);
  EXPECT_TRUE(game.Heard().starts_with("member, in, lists:, CardBook_List, last cards, CardStack_List, Item_List"));
  EXPECT_TRUE(session.IsLoggedIn());
}

TEST_F(SignIn, NothingIsLeftForTheNextPlayer) {
  player.Play();
  server.silentAbout = "Shop_Buy";
  NetManager_GS::Send_Req_Shop_Buy({.lShopUID = 1});
  NetManager_GS::Send_Req_Tournament_Cancel({.lTournamentUID = 1});
  player.Step(3);
  NetGS::Net_Disconnect();
  EXPECT_FALSE(session.IsLoggedIn());
  NetManager_GS::Send_Req_Quest_List();  // a timer has run out
  EXPECT_FALSE(player.IsWaiting());
  server.Asked();
  LogIn();
  player.Wait(3);
  EXPECT_EQ(server.Asked(), std::string("Login_Check, Member_Check, Login, ") + c_lists);
  EXPECT_EQ(Login().byLoginType, eLoginType_User);
}
