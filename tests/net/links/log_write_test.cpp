#include "framework/pages/AppMain.h"
#include "net/links/LinkFixture.h"

using LogWriteTest = LinkTest;

TEST_F(LogWriteTest, ARefusalIsReadWhileSomethingElseIsAwaited) {
  NetIndicatorScreen::Open(1);
  LogWrite::SendLogMessage("No wind.");
  Wait(0.1);
  EXPECT_EQ(Message(), "No wind.");
  EXPECT_FALSE(IsWaitShown());
  player.Key(eKey::Back);
  EXPECT_EQ(Message(), "");
  EXPECT_TRUE(IsWaitShown());
  EXPECT_FALSE(player.app.WantsToQuit());
}

TEST_F(LogWriteTest, AnnouncementsEndTheGameOrTheLogin) {
  NetGS::Connect_GS();
  Wait(0.2);
  session.isLoggedIn = true;
  LogWrite::SendLogNoticeMessage("Nothing", false, false, false);
  Wait(0.1);
  EXPECT_EQ(Message(), "");

  LogWrite::SendLogNoticeMessage("Come back", true, true, true);
  Wait(0.1);
  player.Key(eKey::Back);
  EXPECT_EQ(Message(), "Come back") << "this must be answered";
  EXPECT_TRUE(session.isLoggedIn);
  player.Press("First");
  Wait(1);
  EXPECT_TRUE(player.Sees("Login"));
  EXPECT_FALSE(session.isLoggedIn || NetGS::IsConnected());

  LogWrite::SendLogNoticeMessage("The harbour closes", true, true, false);
  Wait(0.1);
  EXPECT_FALSE(player.app.WantsToQuit());
  player.Press("First");
  EXPECT_TRUE(player.app.WantsToQuit());
}

TEST_F(LogWriteTest, WhatEndsAllOutlivesThePage) {
  LogWrite::SendLogNoticeMessage("Come back", true, true, true);
  AppMain::ChangePage(ClassInfo::Find("PageLogin"), true, {});
  Wait(1);
  EXPECT_TRUE(player.Sees("Login"));
  EXPECT_EQ(Message(), "Come back");
  player.Press("First");
  Wait(1);
  EXPECT_EQ(Message(), "");
}

TEST_F(LogWriteTest, WithoutABoxTheGameEndsAtOnce) {
  LogWrite::SendLogNoticeMessage("", false, true, false);
  EXPECT_TRUE(player.app.WantsToQuit());
}
