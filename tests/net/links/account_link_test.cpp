/*
 * Checks which question the account link sends for each kind of connection and what it does with
 * an answer, a refusal, silence or a lost server. Serve installs a handler that records the
 * request's id and fields and answers if it has something to say. A test then calls Connect_AS,
 * lets time pass, and compares the record with what TestReplies noted and what the player sees.
 * The last test does without the fixture and uses a TLS transport in real time, to check the
 * pinned key.
 */
#include <gmock/gmock.h>

#include <thread>

#include "framework/messages/WinMsgBox.h"
#include "net/links/LinkFixture.h"
#include "net/records/AccountServer.h"
#include "platform/net/TlsTransport.h"
#include "support/LogLines.h"
#include "util/Format.h"
#include "util/Json.h"

namespace {
using Answers = AccountS2C::Proxy;

class AccountLinkTest : public LinkTest {
 protected:
  struct TestSignIn : SignInContext {
    Member GetLastLogin() const override { return {.id = "me", .type = 2, .token = "t0ken"}; }
  } signIn;
  // The current and the new member have different values in all fields, so a request that mixes
  // them up shows in its JSON.
  struct TestTakeOver : TakeOverContext {
    std::string GetTakeOverID() const override { return "id"; }
    std::string GetTakeOverPassword() const override { return "pass"; }
    SignInContext::Member GetCurMember() const override { return {.id = "guest", .type = 2, .token = "old"}; }
    SignInContext::Member GetNewMember() const override { return {.id = "new", .type = 4, .token = "fresh"}; }
  } takeOver;
  struct TestReplies : AccountReplies {
    void Recv_Rpy_AS_Version_Check(const Rpy_AS_Version_Check& reply) override { Note("version " + reply.strCdnPath); }
    void Recv_Rpy_AS_Login(const Rpy_AS_Login& reply) override { Note("login " + std::to_string(reply.byRet)); }
    void Recv_Rpy_AS_Find_TakeOver_Account(const Rpy_AS_Find_TakeOver_Account&) override { Note("found"); }
    void Recv_Rpy_AS_Account_Change(const Rpy_AS_Account_Change&) override { Note("moved"); }
    void Recv_Rpy_AS_InGame_Change_Account(const Rpy_AS_InGame_Change_Account&) override { Note("guest moved"); }
    void Recv_Rpy_AS_New_Account_Use(const Rpy_AS_New_Account_Use&) override { Note("other account"); }
    // The suffix appears if the link is still connected while it hands over a reply. The tests
    // compare the whole text, so they also prove that the connection is given up first. The
    // callback runs last, when the reply is already noted.
    void Note(const std::string& what) {
      said += what + (NetAS::IsConnected() ? " (still connected)" : "");
      then();
    }
    std::string said;
    std::function<void()> then = [] {};
  } replies;

  // The server notes the questions of this kind, and answers them if it has an answer.
  template <class Question, class Answer>
  void Serve(MessageSlot<_CommonASHeader, Question>& slot,
             bool (Answers::*method)(HostId, const SendContext&, const _CommonASHeader&, const Answer&),
             std::optional<Answer> answer) {
    // The answer is captured by value, and a later Serve for the same slot replaces the handler.
    // That is how a test changes the server's mind halfway.
    slot = [this, method, answer](HostId sender, const ReceiveContext&, const _CommonASHeader& header,
                                  const Question& question) {
      EXPECT_EQ(header.iLoginVersion, 20);
      EXPECT_EQ(header.byPhone, 11);
      asked += std::to_string(header.iRmiID) + " ";
      last = Json::Write(question);
      // Without an answer the handler still reports the question as handled. To the link this is a
      // server that is connected but silent.
      if (answer) (account.says.*method)(sender, {}, header, *answer);
      return true;
    };
  }
// One name yields the request, the reply, the slot and the proxy's method, so they can't be paired
// wrongly. The variadic part is needed because the preprocessor splits a braced answer at its
// commas.
#define SERVE(Name, ...) Serve<Req_##Name, Rpy_##Name>(account.hears.P_Req_##Name, &Answers::P_Rpy_##Name, __VA_ARGS__)

  std::string asked, last;
};
}  // namespace

// Every case uses a connection of its own: twelve calls of Connect_AS lead to six joins, and no
// client is left at the end.
TEST_F(AccountLinkTest, AsksOneQuestionForEachConnection) {
  const LogLines log;
  SERVE(AS_Login, Rpy_AS_Login{.byRet = 1});
  // The link goes on with the address from this answer, so it has to lead back to this same
  // server, or the five cases after it would find nobody.
  SERVE(AS_Version_Check, (Rpy_AS_Version_Check{.byRet = 1, .strASIPAdress = "localhost", .wASTCPPort = 11451}));
  SERVE(AS_Find_TakeOver_Account, Rpy_AS_Find_TakeOver_Account{.byRet = 1});
  SERVE(AS_Account_Change, Rpy_AS_Account_Change{.byRet = 1});
  SERVE(AS_InGame_Change_Account, Rpy_AS_InGame_Change_Account{.byRet = 1});
  SERVE(AS_New_Account_Use, Rpy_AS_New_Account_Use{.byRet = 1});
  const char* bothSignIns =
      R"({"byNewMemberType":4,"strNewMemberID":"new","byCurMemberType":2,"strCurMemberID":"guest","strAuthToken":"fresh"})";
  struct Case {
    EAS_CONNECT_TYPE type;
    const char *asked, *fields, *said;
  };
  const Case cases[] = {
      {ECONNECT_VERSION_CHECK, "7002 ", R"({"byPlatform":11,"strAppVersion":"1"})", "version "},
      {ECONNECT_LOGIN, "7001 ", R"({"strMemberID":"me","byMemberType":2,"strAuthToken":"t0ken"})", "login 1"},
      {ECONNECT_FIND_ACCOUNT, "7003 ", R"({"strTakeoverID":"id","strTakeoverPassword":"pass"})", "found"},
      {ECONNECT_CHANGE_ACCOUNT_OS_TO_OS, "7004 ",
       R"({"strTakeoverID":"id","strTakeoverPassword":"pass","byNewMemberType":2,"strNewMemberID":"guest","strAuthToken":"old"})",
       "moved"},
      {ECONNECT_CHANGE_ACCOUNT_GUEST_TO_OS, "7005 ", bothSignIns, "guest moved"},
      {ECONNECT_CHANGE_ACCOUNT_NEW_LOGIN, "7006 ", bothSignIns, "other account"},
  };
  for (const Case& one : cases) {
    asked.clear();
    replies.said.clear();
    NetAS::Connect_AS(one.type);
    NetAS::Connect_AS(ECONNECT_LOGIN);  // comes too early, and is dropped
    Wait(0.5);
    EXPECT_EQ(asked, one.asked);
    EXPECT_EQ(last, one.fields);
    EXPECT_EQ(replies.said, one.said);
    EXPECT_FALSE(IsWaitShown());
  }
  EXPECT_EQ(account.joins, 6);
  EXPECT_EQ(account.core.ClientCount(), 0U);
  // These tokens, the password and the guest's id were all part of the requests above, yet no
  // logged line may contain them.
  for (const std::string& line : log.all)
    for (const char* secret : {"t0ken", "pass", "fresh", "guest"}) EXPECT_EQ(line.find(secret), line.npos) << line;
}

// The same number means something different to a login and to a change of account, so each is sent
// for both: 2 gives NETMSG_00017 for the first and NETMSG_00234 for the second. Numbers without a
// text of their own share one: 255 reads like 13 at a login, and from 7 on all changes of account
// give NetworkMsg325.
TEST_F(AccountLinkTest, WhatIsRefusedIsExplained) {
  struct Case {
    uint8_t byRet;
    const char *login, *takeOver;
  };
  const Case cases[] = {
      {0, "NETMSG_00007", "NETMSG_00221"},   {2, "NETMSG_00017", "NETMSG_00234"},
      {3, "NETMSG_00012", "NETMSG_00235"},   {4, "NETMSG_00291", "NETMSG_00236"},
      {5, "NETMSG_00011", "NETMSG_00249"},   {6, "NETMSG_00179", "NETMSG_00250"},
      {7, "NETMSG_00180", "NetworkMsg325"},  {8, "NETMSG_00294", "NetworkMsg325"},
      {9, "NETMSG_00295", "NetworkMsg325"},  {10, "NETMSG_00195", "NetworkMsg325"},
      {11, "NETMSG_00247", "NetworkMsg325"}, {12, "NETMSG_00296", "NetworkMsg325"},
      {13, "NETMSG_00293", "NetworkMsg325"}, {255, "NETMSG_00293", "NetworkMsg325"},
  };
  for (const Case& one : cases) {
    SERVE(AS_Login, Rpy_AS_Login{.byRet = one.byRet});
    NetAS::Connect_AS(ECONNECT_LOGIN);
    Wait(0.3);
    EXPECT_EQ(Message(), one.login);
    SERVE(AS_New_Account_Use, Rpy_AS_New_Account_Use{.byRet = one.byRet});
    NetAS::Connect_AS(ECONNECT_CHANGE_ACCOUNT_NEW_LOGIN);
    Wait(0.3);
    EXPECT_EQ(Message(), one.takeOver);
    EXPECT_FALSE(IsWaitShown());
  }
  // Refused logins are passed on to the replies, refused changes of account are not. Otherwise
  // "other account" would stand between "login 0" and "login 2".
  EXPECT_THAT(replies.said, testing::StartsWith("login 0login 2login 3"));
}

// Otherwise he stands before a page without buttons.
TEST_F(AccountLinkTest, WhoIsNotLetInBeginsAnew) {
  struct Case {
    Rpy_AS_Version_Check reply;
    const char* message;
  };
  // byRet 2 comes twice: a text sent by the server takes the place of NETMSG_00179.
  const Case cases[] = {
      {{.byRet = 0}, "LOGIN00019"},
      {{.byRet = 2}, "NETMSG_00179"},
      {{.byRet = 2, .strServerCheckMsg = "Back at noon."}, "Back at noon."},
      {{.byRet = 3}, "NETMSG_00195"},
      {{.byRet = 4}, "NetworkMsg325"},
  };
  for (const Case& one : cases) {
    SERVE(AS_Version_Check, one.reply);
    NetAS::Connect_AS(ECONNECT_VERSION_CHECK);
    Wait(0.3);
    EXPECT_EQ(Message(), one.message);
    // A refusal must leave the known address alone, or the next case wouldn't reach the server.
    EXPECT_EQ(Net_Address::instance().NET_ACCOUNT_SERVER_ADDR, "localhost");
    EXPECT_FALSE(player.Sees("Login"));
    player.Press("First");
    Wait(1);
    EXPECT_TRUE(player.Sees("Login"));
    // The page is removed so that the next case can again check that it isn't there before the
    // button is pressed.
    player.Find("Login").Destroy();
  }
  // A refused version check ends with the message and the way back to the login page; unlike a
  // refused login it isn't passed on.
  EXPECT_EQ(replies.said, "");
}

// The answer names only the account server. The balance server is taken to be on the same host, at
// its own port 13451, which doesn't come from the answer.
TEST_F(AccountLinkTest, TheVersionCheckTellsWhereToGoOn) {
  SERVE(AS_Version_Check,
        (Rpy_AS_Version_Check{.byRet = 1, .strASIPAdress = "10.0.0.7", .wASTCPPort = 50000, .strCdnPath = "cdn"}));
  NetAS::Connect_AS(ECONNECT_VERSION_CHECK);
  Wait(0.3);
  const Net_Address& known = Net_Address::instance();
  EXPECT_EQ(known.NET_ACCOUNT_SERVER_ADDR, "10.0.0.7");
  EXPECT_EQ(known.NET_ACCOUNT_SERVER_PORT, 50000);
  EXPECT_EQ(known.NET_LOADBALANCE_SERVER_ADDR, "10.0.0.7");
  EXPECT_EQ(known.NET_LOADBALANCE_SERVER_PORT, 13451);
  EXPECT_EQ(replies.said, "version cdn");
}

// The second question is asked from within the handler of the first reply. It must not be dropped
// like the early call in the first test, so the link has to be free again before it hands over a
// reply.
TEST_F(AccountLinkTest, AnAnswerMayLeadToTheNextQuestion) {
  SERVE(AS_Version_Check, (Rpy_AS_Version_Check{.byRet = 1, .strASIPAdress = "localhost", .wASTCPPort = 11451}));
  SERVE(AS_Login, Rpy_AS_Login{.byRet = 1});
  replies.then = [&] {
    replies.then = [] {};
    NetAS::Connect_AS(ECONNECT_LOGIN);
  };
  NetAS::Connect_AS(ECONNECT_VERSION_CHECK);
  Wait(0.5);
  EXPECT_EQ(replies.said, "version login 1");
}

// The waits fit a silence of a little over eight seconds for each try. The second question would
// be due before second ten, but the open message holds it back until it is closed. The third
// follows about eight seconds later, and after as many again the player is asked, within the
// seventeenth second.
TEST_F(AccountLinkTest, AfterThreeQuestionsWithoutAnswerThePlayerIsAsked) {
  SERVE(AS_Login, std::nullopt);
  NetAS::Connect_AS(ECONNECT_LOGIN);
  EXPECT_TRUE(IsWaitShown());
  Wait(8);
  EXPECT_EQ(asked, "7001 ");
  WinMsgBox::OpenErrorMessage("Not now.");
  Wait(2);
  EXPECT_EQ(asked, "7001 ") << "not behind a message";
  player.Press("First");
  // Small steps check the indicator between the tries as well, where a gap during the reconnect
  // would show.
  for (double waited = 0; waited < 16; waited += 0.1) {
    Wait(0.1);
    EXPECT_TRUE(IsWaitShown()) << "while it connects anew, too";
  }
  EXPECT_EQ(asked, "7001 7001 7001 ");
  Wait(1);
  EXPECT_EQ(Message(), "NETMSG_00192");
  // While the message is open nothing more is sent, however long the player takes.
  Wait(20);
  EXPECT_EQ(asked, "7001 7001 7001 ");
  EXPECT_EQ(account.core.ClientCount(), 0U) << "an answer would come too late";

  player.Press("First");
  Wait(9);
  EXPECT_EQ(Message(), "") << "it asks three times again";
  // The server begins to answer only during the second round, so the reply belongs to a repeated
  // question.
  SERVE(AS_Login, Rpy_AS_Login{.byRet = 1});
  Wait(9);
  EXPECT_EQ(replies.said, "login 1");
  EXPECT_FALSE(IsWaitShown());
  // An answered question must not stay among the pending ones.
  EXPECT_EQ(NetAS::instance()->netbase->PendingCount(), 0U);
}

TEST_F(AccountLinkTest, ThePlayerIsAskedWhenTheServerIsGone) {
  struct Case {
    const char* what;
    std::function<void()> happens;
    double after;
  };
  // The last number is the time by which the message has to be up. A refused attempt shows it
  // almost at once, while a server that never completes the join is given fifteen seconds.
  const Case cases[] = {
      {"the attempt is refused on the spot", [&] { transport->SetRefusing(true); }, 0.2},
      {"nobody is there", [&] { account.core.Stop(); }, 0.2},
      {"the server doesn't open", [&] { account.core.SetJoinFault(eJoinFault::NoAnswer); }, 15.2},
      {"the connection breaks before the answer",
       [&] {
         // The server breaks the connection when the question has arrived, so the link loses it
         // while it waits for the reply.
         account.hears.P_Req_AS_Login = [this](HostId client, const auto&, const auto&, const auto&) {
           account.core.BreakConnection(client);
           return true;
         };
       },
       0.5},
  };
  for (const Case& one : cases) {
    SCOPED_TRACE(one.what);
    replies.said.clear();
    one.happens();
    NetAS::Connect_AS(ECONNECT_LOGIN);
    Wait(one.after);
    EXPECT_EQ(Message(), "NETMSG_00192");
    EXPECT_FALSE(IsWaitShown());

    // Each case undoes all the faults, whichever it caused, so that the next attempt can succeed.
    transport->SetRefusing(false);
    account.core.SetJoinFault(eJoinFault::None);
    account.core.Start(account.port);
    SERVE(AS_Login, Rpy_AS_Login{.byRet = 1});
    // Nobody calls Connect_AS again: the button itself must repeat the question that failed.
    player.Press("First");
    Wait(0.3);
    EXPECT_EQ(replies.said, "login 1");
    EXPECT_EQ(Message(), "");
  }
}

// Whoever else stands at that address can't send us anywhere.
TEST(ServerAccessTest, OnlyAServerWhoseKeyIsKnownIsHeard) {
  const TlsIdentity identity = TlsIdentity::Create();
  TlsTransport network({});
  network.ServeAs(identity);
  const Guid version("00112233445566778899aabbccddeeff");
  // With port 0 the system picks a free one. The settings below therefore ask server.core.Port()
  // for it, since server.port stays 0.
  TestServer<AccountC2S::Stub, AccountS2C::Proxy> server(network, {.port = 0, .version = version});
  server.hears.P_Req_AS_Version_Check = [&](HostId client, const auto&, const auto&, const auto&) {
    return server.says.P_Rpy_AS_Version_Check(client, {}, {}, {.byRet = 1, .strASIPAdress = "there"});
  };
  for (const bool isKnown : {true, false}) {
    // The server keeps its identity in both rounds. In the second one the player's settings hold
    // the pin of another, freshly made identity.
    const KeyPin pin = isKnown ? identity.Pin() : TlsIdentity::Create().Pin();
    GamePlayer player({{"config/servers.xml", Format("<ServerSettings signInHost='localhost' knownServers='{0}'>"
                                                     "<account port='{1}' version='{2}'/></ServerSettings>",
                                                     pin.ToText(), server.core.Port(), version.ToText())}});
    // This comes after the GamePlayer of this round, whose servers.xml holds the pin, the port and
    // the version to use.
    ServerAccess::Use({});
    Net_Address::instance().SetAddr();
    SceneObject::Create("Network").Add<NetAS>();
    NetAS::Connect_AS(ECONNECT_VERSION_CHECK);
    const auto isDone = [&] { return player.Sees("Message") || NetAS::instance()->IsEnabled() == false; };
    // This transport runs in real time, so each round sleeps a millisecond. The loop ends once a
    // message is shown or the link is disabled, and after 5000 rounds at the latest, so a failure
    // can't hang the test.
    for (int i = 0; i < 5000 && !isDone(); ++i) {
      server.core.Pump();
      player.app.Step(0.001);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    // With the wrong pin the answer must have no effect: the address stays "localhost", and the
    // player reads why.
    EXPECT_EQ(Net_Address::instance().NET_ACCOUNT_SERVER_ADDR, isKnown ? "there" : "localhost");
    EXPECT_EQ(player.Sees("Message"), !isKnown);
    if (!isKnown) EXPECT_EQ(player.Read("Message/Text"), "WRONG_KEY");
  }
  ServerAccess::Use({});
}
