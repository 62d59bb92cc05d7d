/*
 * Checks the game link, which stays connected, returns by itself after a break and sends again
 * what had no reply. The server of the fixture records requests but doesn't answer them; tests
 * play the reply by calling NetMsg_Pop on the NetBase that keeps the pending ones. LogIn puts the
 * player into the game, where a lost connection is first retried quietly. Tests that leave it out
 * show the time of signing in, when the player is asked at once.
 */
#include "framework/messages/WinMsgBox.h"
#include "net/links/LinkFixture.h"
#include "net/records/Card.h"
#include "net/records/Event.h"
#include "net/records/Login.h"

namespace {
using Requests = GameC2S::Common;

class GameLinkTest : public LinkTest {
 protected:
  GameLinkTest() {
    game.hears.P_Req_Card_Lock = [this](HostId, const ReceiveContext&, const _CommonHeader& header,
                                        const Req_Card_Lock& request) {
      heard += std::to_string(request.lCardUID) + ":" + std::to_string(header.iSeqNo) + " ";
      return true;
    };
    game.hears.P_Req_Member_Check = [this](HostId, const ReceiveContext&, const _CommonHeader& header,
                                           const Req_Member_Check&) {
      heard += "member:" + std::to_string(header.iSeqNo) + " ";
      return true;
    };
  }

  // Somebody who is in the game.
  void LogIn() {
    // The flags come last because connecting ends the login of the session. Process_SendPacket is
    // what lets ordinary requests go out; before it only steps of signing in are sent. The ASSERT
    // leaves just this helper, not the test that called it.
    NetGS::Connect_GS();
    Wait(0.2);
    ASSERT_TRUE(NetGS::IsConnected());
    NetGS::Process_SendPacket();
    session.isLoggedIn = session.isMemberChecked = true;
  }
  // Each header uses up a sequence number, even if the request has to wait before it is sent.
  static _CommonHeader Header(int id) { return {.iRmiNo = id, .iSeqNo = NetGS::GetSeqNo()}; }
  static void AskForCard(int64_t uid) {
    NetGS::instance()->m_c2sProxy.P_Req_Card_Lock(c_serverHost, {}, Header(Requests::P_Req_Card_Lock),
                                                  {.lCardUID = uid});
  }
  static void CheckMember() {
    NetGS::instance()->m_c2sProxy.P_Req_Member_Check(c_serverHost, {}, Header(Requests::P_Req_Member_Check), {});
  }
  static NetBase& Base() { return *NetGS::instance()->netbase; }

  std::string heard;  // "card:number" for each request that has arrived
};
}  // namespace

TEST_F(GameLinkTest, ASilentServerIsNoticedForEachRequest) {
  LogIn();
  AskForCard(1);
  Wait(4);
  AskForCard(2);
  // This takes away the oldest request of its kind. The second one was sent at second 4 and has
  // eight seconds of its own, so there is no message at 11.9 but one at 12.2. Had the first one
  // stayed, it would have come at about 8.
  Base().NetMsg_Pop(Requests::P_Req_Card_Lock);
  Wait(7.9);
  EXPECT_EQ(Message(), "");
  Wait(0.3);
  EXPECT_EQ(Message(), "NETMSG_00192");

  // A reply that comes in parts may take longer altogether. With the first one there is nothing left to ask.
  for (int part = 0; part < 3; ++part) {
    Base().NetMsg_Heard(Requests::P_Req_Card_Lock);
    Wait(5);
    EXPECT_EQ(Message(), "");
  }
}

TEST_F(GameLinkTest, ComesBackByItselfAndSendsAgainWhatHadNoReply) {
  LogIn();
  AskForCard(1);
  AskForCard(2);
  Wait(0.2);
  EXPECT_EQ(heard, "1:1 2:2 ");
  Base().NetMsg_Pop(Requests::P_Req_Card_Lock);
  game.core.BreakConnection(game.client);
  Wait(1);
  EXPECT_FALSE(NetGS::IsConnected());
  AskForCard(3);

  // The fixture's session sends nothing on its own when it is connected, so this plays the first
  // step of signing in.
  session.onConnected = CheckMember;
  Wait(2);
  // Three seconds after the break it is still away; the attempt follows right after.
  EXPECT_EQ(game.joins, 1);
  Wait(0.5);
  EXPECT_EQ(game.joins, 2);
  AskForCard(4);
  Wait(9);
  EXPECT_EQ(heard, "1:1 2:2 member:4 ") << "steps of signing in don't wait for their turn, the others do";
  EXPECT_EQ(Message(), "NETMSG_00192");
  Base().NetMsg_Pop(Requests::P_Req_Member_Check);

  // Numbers 1 to 5 went to card 1, card 2, card 3, the member check and card 4. Card 1 and the
  // check were popped, so cards 2, 3 and 4 go out in their old order with the new numbers 6, 7 and
  // 8.
  heard.clear();
  NetGS::Process_SendPacket();
  Wait(0.1);
  EXPECT_EQ(heard, "2:6 3:7 4:8 ");
  EXPECT_EQ(Base().PendingCount(), 3U);
}

TEST_F(GameLinkTest, WhatNobodyWaitsForIsAskedOnceAtMost) {
  LogIn();
  // A request made inside Quietly doesn't show the wait indicator, and NetMsg_Pop reports it as
  // Aside.
  const auto ask = [](int64_t uid) { Base().Quietly([uid] { AskForCard(uid); }); };
  ask(1);
  EXPECT_FALSE(IsWaitShown());
  AskForCard(2);
  EXPECT_TRUE(IsWaitShown());
  EXPECT_EQ(Base().NetMsg_Pop(Requests::P_Req_Card_Lock), eSent::Aside);
  EXPECT_EQ(Base().NetMsg_Pop(Requests::P_Req_Card_Lock), eSent::Request);
  ask(3);
  game.core.BreakConnection(game.client);
  Wait(4);
  ask(4);
  AskForCard(5);
  // Card 3 was asked quietly before the break, card 4 after the return but before requests may go
  // out. Neither may come ahead of 5, the first one somebody waits for.
  heard.clear();
  NetGS::Process_SendPacket();
  Wait(0.1);
  EXPECT_TRUE(heard.starts_with("5:")) << heard;
}

TEST_F(GameLinkTest, ASentAgainRequestDiffersByItsNumberOnly) {
  _CommonHeader last;
  Req_Card_Enhance body;
  game.hears.P_Req_Card_Enhance = [&](HostId, const ReceiveContext&, const _CommonHeader& header,
                                      const Req_Card_Enhance& request) {
    last = header, body = request;
    return true;
  };
  LogIn();
  const _CommonHeader sent{.iLoginVersion = 20,
                           .byPhone = 11,
                           .iChannelNo_CS = 3,
                           .lLastLoginTime = 4,
                           .lPacketSendTime = 5,
                           .iRmiNo = Requests::P_Req_Card_Enhance,
                           .iSeqNo = NetGS::GetSeqNo()};
  const Req_Card_Enhance request{.lst_source_card = {{}, {}}};
  NetGS::instance()->m_c2sProxy.P_Req_Card_Enhance(c_serverHost, {}, sent, request);
  game.core.BreakConnection(game.client);
  Wait(4);
  // Cleared, so that the comparison can't be met by the first sending, should that have arrived
  // before the break.
  last = {}, body = {};
  NetGS::Process_SendPacket();
  Wait(0.1);
  _CommonHeader expected = sent;
  // The first sending had number 1. The times, the channel and the body with its two cards must
  // come through unchanged.
  expected.iSeqNo = 2;
  EXPECT_TRUE(last == expected);
  EXPECT_TRUE(body == request);
}

TEST_F(GameLinkTest, AfterThreeTriesThePlayerIsAsked) {
  LogIn();
  game.core.Stop();
  double waited = 0;
  // Three seconds pass before the first try and after each of the three, which makes 4 * 3 = 12.
  // The limit of 30 only keeps a failure from running on forever.
  for (; Message().empty() && waited < 30; waited += 0.1) Wait(0.1);
  EXPECT_NEAR(waited, 12, 1) << "three tries, three seconds before and after each";
  EXPECT_EQ(Message(), "NETMSG_00192");

  // Another message may have taken the place of this one.
  player.Press("Second");
  WinMsgBox::OpenErrorMessage("The sea is rough.");
  Wait(0.1);
  EXPECT_EQ(Message(), "The sea is rough.");
  // As long as the link is down the question returns once the other message is closed.
  player.Press("First");
  Wait(0.1);
  EXPECT_EQ(Message(), "NETMSG_00192");

  game.core.Start(game.port);
  player.Press("First");
  Wait(0.2);
  EXPECT_TRUE(NetGS::IsConnected());
  EXPECT_EQ(Message(), "");
}

// Before he is in the game, nobody else would notice.
TEST_F(GameLinkTest, WhoIsSigningInIsAskedAtOnce) {
  struct Case {
    const char* what;
    std::function<void()> happens;
    double after;
  };
  // The last number is the time by which the message must be up: fifteen seconds for a server that
  // doesn't complete the join, about eight for a question without a reply, almost none for the
  // others.
  const Case cases[] = {
      {"the attempt is refused on the spot", [&] { transport->SetRefusing(true); }, 0.2},
      {"nobody is there", [&] { game.core.Stop(); }, 0.2},
      {"the server doesn't open", [&] { game.core.SetJoinFault(eJoinFault::NoAnswer); }, 15.2},
      {"the server sends him away", [&] { game.core.SetJoinFault(eJoinFault::Refused); }, 0.3},
      {"the first question has no answer", [&] { session.onConnected = CheckMember; }, 8.5},
      {"the connection breaks", [&] { session.onConnected = [this] { game.core.BreakConnection(game.client); }; }, 0.5},
  };
  for (const Case& one : cases) {
    SCOPED_TRACE(one.what);
    one.happens();
    NetGS::Connect_GS();
    Wait(one.after);
    EXPECT_EQ(Message(), "NETMSG_00192");
    EXPECT_FALSE(IsWaitShown());

    // All faults are undone, whichever the case caused, so that the button leads to a working
    // connection.
    transport->SetRefusing(false);
    game.core.SetJoinFault(eJoinFault::None);
    game.core.Start(game.port);
    session.onConnected = [] {};
    player.Press("First");
    Wait(0.3);
    EXPECT_TRUE(NetGS::IsConnected());
    EXPECT_EQ(Message(), "");
  }
}

// isMemberChecked without isLoggedIn doesn't count as being in the game: the message is there
// after 0.2 seconds, not after twelve.
TEST_F(GameLinkTest, WhoSignsInOnceMoreIsAskedAtOnceToo) {
  session.isMemberChecked = true;
  game.core.Stop();
  NetGS::Connect_GS();
  Wait(0.2);
  EXPECT_EQ(Message(), "NETMSG_00192");
}

// The connection itself is fine here. Once the other message is closed, the session's isStuck
// brings up the question. Agreeing connects anew, and OnConnecting clears the flag, so the
// question doesn't return.
TEST_F(GameLinkTest, WhoIsStuckIsAskedWhetherToBeginAgain) {
  LogIn();
  session.isStuck = true;
  WinMsgBox::OpenErrorMessage("No cards came.");
  Wait(0.1);
  player.Press("First");
  Wait(0.1);
  EXPECT_EQ(Message(), "NETMSG_00192");
  player.Press("First");
  Wait(0.5);
  EXPECT_EQ(game.joins, 2);
  EXPECT_EQ(Message(), "");
}

TEST_F(GameLinkTest, WhatOnePlayerWaitedForIsNeverAskedForAnother) {
  LogIn();
  AskForCard(1);
  Wait(0.1);
  heard.clear();
  NetGS::Net_Disconnect();
  EXPECT_FALSE(session.isLoggedIn);
  Wait(20);
  EXPECT_EQ(game.joins, 1) << "nobody comes back after a logout";

  LogIn();
  AskForCard(2);
  Wait(0.1);
  // Card 2 has number 1, and card 1, which was still pending at the logout, isn't sent.
  EXPECT_EQ(heard, "2:1 ") << "and the numbers begin anew";

  // He may also come from the login page without a logout.
  session.isLoggedIn = true;
  NetGS::Connect_GS();
  EXPECT_FALSE(session.isLoggedIn);
  Wait(0.2);
  // Card 2 was pending too. Connecting from the login page has dropped it, so this has nothing to
  // send.
  NetGS::Process_SendPacket();
  Wait(0.2);
  EXPECT_EQ(heard, "2:1 ");
}

TEST_F(GameLinkTest, ALogoutEndsAllLinks) {
  LogIn();
  NetAS::Connect_AS(ECONNECT_LOGIN);
  NetLS::Connect_LS();
  NetCS::Connect_CS();
  Wait(0.3);
  NetGS::Net_Disconnect();
  // Longer than the eight seconds after which a link would ask again or come back.
  Wait(9);
  for (const NetServer* server : {&account.core, &balance.core, &game.core, &chat.core})
    EXPECT_EQ(server->ClientCount(), 0U);
  EXPECT_EQ(Message(), "");
}

// A disconnect can be called while the link is connecting or already down. Its effect must be over
// before the next login, or it would close the new connection a moment later.
TEST_F(GameLinkTest, ADisconnectNeverMeetsTheNextConnection) {
  NetGS::Connect_GS();
  NetGS::Net_Disconnect();  // while it is connecting
  LogIn();
  Wait(1);
  EXPECT_TRUE(NetGS::IsConnected());

  game.core.Stop();
  Wait(0.2);
  NetGS::Net_Disconnect();  // while it is down
  game.core.Start(game.port);
  LogIn();
  Wait(1);
  EXPECT_TRUE(NetGS::IsConnected());
  EXPECT_EQ(Message(), "");
}

TEST_F(GameLinkTest, NothingCountsAfterTheEnd) {
  int replies = 0;
  session.replies->P_Ntf_Notice = [&](HostId, const ReceiveContext&, const _CommonHeader&, const Ntf_Notice&) {
    ++replies;
    NetGS::Net_Disconnect();
    return true;
  };
  LogIn();
  // The three notices arrive together, and the handler of the first ends the connection. The other
  // two must then be dropped, though they were sent before the end.
  for (int i = 0; i < 3; ++i) game.says.P_Ntf_Notice(game.client, {}, {}, {});
  Wait(0.2);
  EXPECT_EQ(replies, 1);
}

TEST_F(GameLinkTest, GivesASignOfLifeEveryTwentySeconds) {
  LogIn();
  Wait(15);
  // Starts the twenty seconds anew at second 15, so the signs are due at 35 and 55: none by 34.5,
  // two by 55.5.
  NetGS::SetTimeStamp();
  Wait(19.5);
  EXPECT_EQ(session.timeStamps, 0);
  Wait(21);
  EXPECT_EQ(session.timeStamps, 2);
}

// Some questions aren't worth asking twice, and steps of signing in are asked anew by themselves.
TEST_F(GameLinkTest, KeepsWhatMustBeAskedAgain) {
  LogIn();
  GameC2S::Proxy& server = NetGS::instance()->m_c2sProxy;
  server.P_Ntf_TimeStamp(c_serverHost, {}, {}, {});
  server.P_Ntf_Review_Popup(c_serverHost, {}, {}, {});
  server.P_Req_C2S_Sync(c_serverHost, {}, {}, {});
  EXPECT_EQ(Base().PendingCount(), 0U);
  // Asked twice, the member check is kept once. Equal card requests are both kept, which makes 1 +
  // 2 = 3.
  CheckMember();
  CheckMember();
  EXPECT_EQ(Base().PendingCount(), 1U);
  AskForCard(1);
  AskForCard(1);
  EXPECT_EQ(Base().PendingCount(), 3U);
}

TEST_F(GameLinkTest, RoutinesOnItEndWithTheConnection) {
  struct Waiting {
    // The pointer is a parameter, so the coroutine holds its own copy when it resumes. What it
    // points to must outlive the routine.
    static Routine Then(int* done) {
      co_await Seconds(2);
      ++*done;
    }
  };
  int done = 0;
  LogIn();
  NetGS::instance()->StartRoutine(Waiting::Then(&done));
  Wait(2.5);
  EXPECT_EQ(done, 1);
  NetGS::instance()->StartRoutine(Waiting::Then(&done));
  game.core.BreakConnection(game.client);
  // The break ends the routine for good: its two seconds are over here, but done stays at 1.
  Wait(2.5);
  EXPECT_EQ(done, 1);
}
