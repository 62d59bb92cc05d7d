#include <gtest/gtest.h>

#include "framework/base/TimeEventManager.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/windows/WindowManager.h"
#include "net/links/LogWrite.h"
#include "support/GameTalk.h"
#include "util/Clock.h"

namespace {
using Replies = GameS2C::Proxy;

class Day : public PlayerContext {
 public:
  void CheckDayOver(int replyID) override { checked += std::to_string(replyID) + " "; }
  std::string checked;
};
class Badges : public BadgeContext {
 public:
  void SetServerAlarm(int32_t alarmBits) override { bits = alarmBits; }
  int32_t bits = 0;
};

class Frame : public testing::Test {
 protected:
  Frame() { player.Play(); }

  Day day;
  Badges badges;
  GameTalk player;
  GrantingServer& server = player.server;
  HeardReplies& game = player.game;
};
}  // namespace

TEST_F(Frame, EachReplyBringsTheTimeAndTheBadges) {
  SceneObject::Create("Clock").Add<TimeEventManager>();
  day.checked.clear();
  server.header = {.lServerTime = 1'545'000'000, .iAlarm = 0x108};
  server.replies.Put(Rpy_Mail_Read{.byRet = EMAIL_RESULT_MAIL_NOT_EXIST});
  NetManager_GS::Send_Req_Mail_Read({.lMailUID = 1});
  player.Step(3);
  EXPECT_EQ(badges.bits, 0x108);
  EXPECT_EQ(day.checked, "6081 ");
  EXPECT_EQ(TimeEventManager::serverTime().ticks,
            Clock::ToLocal(Clock::c_unixEpoch + 1'545'000'000 * Clock::c_ticksPerSecond));
}

TEST_F(Frame, EachRequestIsAwaitedByItself) {
  server.silentAbout = "Mail_List";
  NetManager_GS::Send_Req_Mail_List({});
  NetManager_GS::Send_Req_Mail_List({});
  player.Wait(6);
  NetManager_GS::Send_Req_Rank({});
  player.Step(3);
  EXPECT_EQ(game.Heard(), "Rank");
  EXPECT_TRUE(player.IsWaiting());
  server.header.iRmiNo = GameC2S::Common::P_Req_Mail_List;
  server.Tell(&Replies::P_Rpy_Mail_List, {.byRet = 1});
  player.Step(3);
  EXPECT_TRUE(player.IsWaiting());
  EXPECT_EQ(NetGS::instance()->netbase->PendingCount(), 1U);
  player.Wait(2);  // the second has waited for eight seconds
  EXPECT_EQ(player.Message(), "NETMSG_00192");
}

TEST_F(Frame, AMessageStaysUntilItIsRead) {
  WinMsgBox::OpenMessage({.idMsg = "Sail?"});
  NetManager_GS::Send_Req_Rank({});
  player.Step(3);
  EXPECT_EQ(player.Message(), "Sail?");

  // But a reply may bring one of its own.
  server.replies.Put(Rpy_Rank{.byRet = 151});
  NetManager_GS::Send_Req_Rank({});
  NetManager_GS::Send_Req_Quest_List();
  server.silentAbout = "Quest_List";
  player.Step(3);
  EXPECT_EQ(player.Message(), "NETMSG_00002");
  EXPECT_FALSE(player.IsWaiting());
  player.Press("First");
  EXPECT_TRUE(player.IsWaiting()) << "for the other one";
}

TEST_F(Frame, WhoHasHisRepliesNeedNotConnectAgain) {
  const auto answer = [&](uint8_t result) {
    server.header.iRmiNo = GameC2S::Common::P_Req_Rank;
    server.Tell(&Replies::P_Rpy_Rank, {.byRet = result});
    player.Step(3);
  };
  server.silentAbout = "Rank";
  NetManager_GS::Send_Req_Rank({});
  NetManager_GS::Send_Req_Rank({});
  player.Wait(8.5);
  EXPECT_EQ(player.Message(), "NETMSG_00192");
  answer(1);
  EXPECT_EQ(player.Message(), "NETMSG_00192") << "one is still missing";
  answer(151);
  EXPECT_EQ(player.Message(), "NETMSG_00002") << "the reply's own message stays";
  player.Press("First");

  NetManager_GS::Send_Req_Rank({});
  player.Wait(8.5);
  EXPECT_EQ(player.Message(), "NETMSG_00192");
  answer(1);
  EXPECT_EQ(player.Message(), "");
}

TEST_F(Frame, SomeAreTakenInPassing) {
  WinMsgBox::OpenMessage({.idMsg = "Sail?"});
  server.replies.Put(Rpy_C2S_Sync{.lServerTime = 77});
  const size_t pending = NetGS::instance()->netbase->PendingCount();
  NetManager_GS::Send_Rpy_C2S_Sync();
  NetManager_GS::Send_Ntf_Review_Popup();
  EXPECT_FALSE(player.IsWaiting());
  EXPECT_EQ(NetGS::instance()->netbase->PendingCount(), pending);
  player.Step(3);
  EXPECT_EQ(game.Heard(), "time 77");
  EXPECT_EQ(player.Message(), "Sail?");

  // A notice answers nothing, whatever its header says.
  server.silentAbout = "Rank";
  NetManager_GS::Send_Req_Rank({});
  player.Step(3);
  server.header.iRmiNo = GameC2S::Common::P_Req_Rank;
  server.Tell(&Replies::P_Ntf_Update_DeckSkill_List, {});
  player.Step(3);
  EXPECT_EQ(game.Heard(), "deck skills");
  EXPECT_EQ(NetGS::instance()->netbase->PendingCount(), pending + 1);
  EXPECT_EQ(player.Message(), "Sail?") << "he hasn't answered yet";
}

TEST_F(Frame, TheClockOfRequestsNeverGoesBack) {
  int64_t now = Clock::UtcNow();
  Clock::Replace([&] { return now; });
  int64_t last = 0;
  for (const int64_t step : {0, 0, 50, -1'000'000'000, 0}) {
    now += step;
    const int64_t time = NetManager_GS::GetHeader(5001).lPacketSendTime;
    EXPECT_GT(time, std::exchange(last, time));
  }
  Clock::Replace({});
}

TEST_F(Frame, NoticesOfTheServer) {
  struct Case {
    uint8_t type, isClose;
    const char *message, *button;
  };
  const Case cases[] = {
      {1, 0, "NETMSG_00179", "UI00262"}, {4, 1, "NETMSG_00194", "UI00262"},  {5, 1, "NETMSG_00193", "UI00262"},
      {6, 1, "NETMSG_00195", "UI00262"}, {7, 1, "NETMSG_00196", "UI00262"},  {8, 1, "NETMSG_00193", "UI00262"},
      {9, 1, "NETMSG_00270", "UI00262"}, {11, 0, "NETMSG_00323", "UI00381"}, {11, 1, "NETMSG_00323", "UI00381"},
      {3, 0, "NETMSG_00332", "UI00262"}, {99, 1, "NETMSG_00332", "UI00262"}};
  for (const Case& one : cases) {
    player.Play();
    NetManager_GS::Send_Req_Rank({});  // its reply comes right behind the notice
    server.Tell(&Replies::P_Ntf_Notice, {.byNoticeType = one.type, .byIsClose = one.isClose});
    player.Step(1);
    player.Step(2);
    if (one.isClose) EXPECT_EQ(player.Message(), one.message);
    if (one.isClose) EXPECT_EQ(player.Read("First"), one.button);
    EXPECT_EQ(NetGS::IsConnected(), !one.isClose);
    EXPECT_EQ(NetManager_GS::instance()->IsLoggedIn(), !one.isClose);
  }
  EXPECT_FALSE(player.app.WantsToQuit());
  player.Press("First");
  EXPECT_TRUE(player.app.WantsToQuit());
}

TEST_F(Frame, WhoHasToLogInAgainIsNobodyUntilThen) {
  server.Tell(&Replies::P_Ntf_Notice, {.byNoticeType = ESERVER_RE_CONNECT});
  player.Step(3);
  EXPECT_TRUE(NetManager_GS::instance()->IsLoggedIn());
  player.Press("First");
  EXPECT_FALSE(NetManager_GS::instance()->IsLoggedIn() || NetGS::IsConnected());
  player.Play();
  EXPECT_EQ(server.requests.Find<Req_Login>()->byLoginType, eLoginType_User);
}

TEST_F(Frame, NewsRunAcrossTheScreen) {
  server.Tell(&Replies::P_Ntf_Notice, {.byNoticeType = ESERVER_NOTICE_ROLLING_NOTICE, .strNotice = "Fair winds"});
  player.Step(5);
  EXPECT_TRUE(player.SeesText("Fair winds"));
  EXPECT_EQ(player.Message(), "");
  server.Tell(&Replies::P_Ntf_Notice, {.byNoticeType = ESERVER_NOTICE_ROLLING_NOTICE, .byIsClose = 1});
  player.Step(5);
  EXPECT_TRUE(player.app.WantsToQuit());
}
