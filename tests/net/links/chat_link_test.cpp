/*
 * Checks what the chat link says at its login, how it passes on lines and notices, and when it
 * comes back after a break. The constructor connects the game link and marks the player as logged
 * in, since the chat link comes back only under these conditions; each test then calls Connect_CS.
 * Every login adds its byLoginType to logins, so "011" reads as one new login and two returns.
 */
#include "framework/messages/RollingMsg.h"
#include "net/links/LinkFixture.h"
#include "net/links/NetManager_CS.h"
#include "net/records/Chat.h"

namespace {
class ChatLinkTest : public LinkTest {
 protected:
  struct TestPlayer : PlayerContext {
    std::string GetNick() const override { return "Ada"; }
    int64_t GetUserNo() const override { return 7; }
  } who;
  struct TestChat : ChatContext {
    void TakeChat(const Ntf_CS_Chat& line) override { said += line.strMsg; }
    void TakeSavedChat(const Ntf_CS_Save_Chat& lines) override {
      for (const std::string& line : lines.lstChat) said += "(" + line + ")";
    }
    std::string said;
  } lines;

  ChatLinkTest() {
    chat.hears.P_Req_CS_Login = [this](HostId sender, const ReceiveContext&, const _CommonCSHeader& header,
                                       const Req_CS_Login& request) {
      logins += std::to_string(request.byLoginType);
      login = request;
      // The answer is read when the login arrives, so a test can change it between two
      // connections. Without one the login counts as handled but stays unanswered.
      return !answer || chat.says.P_Rpy_CS_Login(sender, {}, header, *answer);
    };
    chat.hears.P_Ntf_CS_TimeStamp = [this](HostId, const auto&, const auto&, const auto&) { return ++timeStamps; };
    chat.hears.P_Ntf_CS_Chat = [this](HostId, const ReceiveContext&, const _CommonCSHeader& header,
                                      const Ntf_CS_Chat& line) {
      heard += line.strMsg + "@" + std::to_string(header.iChannelNo_CS);
      return true;
    };
    // NetManager_CS is used through static functions, so what an earlier test left there is
    // cleared first.
    NetManager_CS::NetDisconnect();
    NetManager_CS::SetUserInfo({});
    NetGS::Connect_GS();
    Wait(0.2);
    // This has to follow Connect_GS, which ends the login of the session.
    session.isLoggedIn = session.isMemberChecked = true;
  }
  void Say(const std::string& line) { chat.says.P_Ntf_CS_Chat(chat.client, {}, {}, {.strMsg = line}); }

  std::optional<Rpy_CS_Login> answer = Rpy_CS_Login{.byRet = 1, .iChannelNo = 5};
  Req_CS_Login login;
  std::string logins, heard;
  int timeStamps = 0;
};
}  // namespace

TEST_F(ChatLinkTest, SaysWhoComesAndIntoWhichRooms) {
  NetManager_CS::SetUserInfo(
      {.byCountry = 1, .lJoinWarUID = 2, .lUnionNo = 3, .lJoinTeamWarUID = 4, .byJoinTeamWarCountry = 5});
  NetCS::Connect_CS();
  Wait(0.5);
  EXPECT_TRUE(login == (Req_CS_Login{.lUserNo = 7,
                                     .lUnionNo = 3,
                                     .strUserName = "Ada",
                                     .lJoinWarUID = 2,
                                     .byCountry = 1,
                                     .lJoinTeamWarUID = 4,
                                     .byJoinTeamWarCountry = 5}));
  NetManager_CS::Send_Ntf_CS_Chat(7, ECHAT_WAR, "Ahoy");
  Wait(0.2);
  // The number after the sign is the channel from the login's answer; the link puts it into the
  // header of what it sends.
  EXPECT_EQ(heard, "Ahoy@5");

  answer->iChannelNo = 6;
  answer->byRet = 2;  // a refusal, whatever its name says
  NetCS::Connect_CS();
  Wait(0.5);
  // The refused login offered channel 6, but the link keeps 5, and the player isn't told.
  EXPECT_EQ(NetManager_CS::GetChannelNo(), 5);
  EXPECT_EQ(Message(), "");
}

TEST_F(ChatLinkTest, HearsLinesAndNotices) {
  NetCS::Connect_CS();
  Wait(0.5);
  Say("a");
  chat.says.P_Ntf_CS_Save_Chat(chat.client, {}, {}, {.lstChat = {"b", "c"}});
  chat.says.P_Ntf_CS_Notice(chat.client, {}, {}, {.byNoticeType = 1, .byIsClose = 1, .strNotice = "never seen"});
  Wait(0.2);
  EXPECT_EQ(lines.said, "a(b)(c)");
  EXPECT_FALSE(RollingMsg::IsVisible());
  chat.says.P_Ntf_CS_Notice(chat.client, {}, {}, {.byNoticeType = 2, .strNotice = "Storm ahead"});
  Wait(0.5);
  EXPECT_TRUE(player.SeesText("Storm ahead"));
}

// After a break the link waits about eight seconds: nothing after 7.5, a login of type 1 after
// 8.5. Without a login, or while the game link is down, it stays away.
TEST_F(ChatLinkTest, ComesBackOnlyWhileThePlayerIsInTheGame) {
  NetCS::Connect_CS();
  Wait(0.5);
  chat.core.BreakConnection(chat.client);
  Wait(7.5);
  EXPECT_EQ(logins, "0");
  Wait(1);
  EXPECT_EQ(logins, "01");

  // An attempt that fails is repeated.
  chat.core.Stop();
  // Long enough for one attempt to fail while the server is down. The next one comes about eight
  // seconds after that.
  Wait(12);
  chat.core.Start(chat.port);
  Wait(8.5);
  EXPECT_EQ(logins, "011");

  session.isLoggedIn = false;
  chat.core.BreakConnection(chat.client);
  Wait(20);
  EXPECT_EQ(logins, "011");
  session.isLoggedIn = true;
  game.core.Stop();
  Wait(1);
  EXPECT_EQ(logins, "011");

  game.core.Start(game.port);
  // The game link needs three seconds to return, and the chat link follows at once, as its own
  // waiting time is long over.
  Wait(4);
  EXPECT_EQ(logins, "0111");
  // A disconnect by the player's side is final, but the channel number is kept.
  NetManager_CS::NetDisconnect();
  Wait(20);
  EXPECT_EQ(chat.core.ClientCount(), 0U);
  EXPECT_EQ(NetManager_CS::GetChannelNo(), 5);
  NetCS::Connect_CS();
  Wait(0.5);
  EXPECT_EQ(logins, "01110") << "after a logout he comes as a new one";
  EXPECT_EQ(Message(), "");
}

TEST_F(ChatLinkTest, ASilentServerIsLeftAndAskedAgain) {
  NetCS::Connect_CS();
  Wait(0.5);
  NetManager_CS::Send_Ntf_CS_Chat(7, ECHAT_NORMAL, "Hello?");
  Wait(4);
  chat.says.P_Ntf_CS_Save_Chat(chat.client, {}, {}, {});  // this proves nothing
  // Altogether 7.9 seconds since the line was sent. The saved lines in between didn't start the
  // time anew, so the link gives up shortly after and logs in again.
  Wait(3.9);
  EXPECT_EQ(logins, "0");
  Wait(0.5);
  EXPECT_EQ(logins, "01");

  // Anybody's line shows that lines are passed on.
  NetManager_CS::Send_Ntf_CS_Chat(7, ECHAT_NORMAL, "Hello?");
  Wait(4);
  Say("Hello yourself");
  Wait(8);
  EXPECT_EQ(logins, "01");

  // Now the login itself stays unanswered. Connect_CS adds one login, still of type 1 as there was
  // no disconnect, and the silence adds another after eight seconds.
  answer.reset();
  NetCS::Connect_CS();
  Wait(9);
  EXPECT_EQ(logins, "0111");
}

TEST_F(ChatLinkTest, GivesASignOfLifeEveryTwentySeconds) {
  NetCS::Connect_CS();
  Wait(19.5);
  EXPECT_EQ(timeStamps, 0);
  // 40.5 seconds in all, so the signs at twenty and forty have been sent.
  Wait(21);
  EXPECT_EQ(timeStamps, 2);
}
