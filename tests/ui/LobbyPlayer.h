/*
 * Brings a player from the start of the app to a signed-in account, so that tests of windows can
 * begin at the lobby. The constructor merges its own config and scene files with those of the
 * test, lets the base class load the tables, creates the managers and the account, connects, and
 * then delivers the login record itself. Link places a linker for the lobby and runs it. WinOther
 * and WinOtherPage are blank windows for the entries that a test adds to the config.
 */
#pragma once

#include <gtest/gtest.h>

#include "app/guide/HelpWindows.h"
#include "app/notices/AlarmManager.h"
#include "data/LiveContentTables.h"
#include "framework/base/TimeEventManager.h"
#include "framework/base/TimeUtil.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/windows/WinKinds.h"
#include "model/account/LevelUpWindows.h"
#include "model/account/UserData_Account.h"
#include "model/content/UserData_Attendance.h"
#include "model/content/UserData_Notice.h"
#include "net/records/Login.h"
#include "support/GameTalk.h"
#include "support/TablesPlayer.h"
#include "ui/common/UILinkerLobbyTop.h"
#include "ui/lobby/WinLobbyTop.h"

// Stands in for a window that the lobby leads to, under whatever name a test gives it.
class WinOther : public WinPopupBase {
 public:
  const char* question = nullptr;
  const char* QuestionBeforeLeaving() override { return question; }
  void Close(bool bCallByCloseAll) override {
    // Taken before the base class closes the window, so that the parameter is still held when its
    // event is called afterwards. With other arguments the cast gives null and nothing is called.
    const auto rank = std::dynamic_pointer_cast<WinWarRankUpOpenParam>(openArgs());
    WinPopupBase::Close(bCallByCloseAll);
    if (rank) rank->closeEvent();
  }

 private:
  SCENE_FIELDS(WinPopupBase)
};
class WinOtherPage : public WinPageBase {
  SCENE_FIELDS(WinPageBase)
};

// Somebody of the second nation who has signed in and stands before the lobby. The server grants him everything.
class LobbyPlayer : public TablesPlayer {
 public:
  explicit LobbyPlayer(const std::string& moreWindows = {},
                       const Rpy_Login& login = {.lUserNo = 12,
                                                 .strNickname = "Wren",
                                                 .lUserExp = 150,
                                                 .iPP = 12'480,
                                                 .iForce = 20,
                                                 .iNormalGP = 350,
                                                 .byCountry = 2},
                       const Files& others = {})
      : TablesPlayer(With(others, {{"config/windows.xml",
                                    "<AppDataWindow><toastMsg guid='Toast' path='overlay/toast'/>"
                                    "<objectData guid='Message' path='window/message' type='WinMsgBox'/>"
                                    "<objectData guid='Lobby' path='window/lobby' type='WinLobbyTop'/>" +
                                        moreWindows + "</AppDataWindow>"},
                                   {"window/other.xml", "<WinOther name='Other' rect='fill'/>"},
                                   {"window/rank.xml", "<WinOther name='Rank' rect='fill'/>"},
                                   {"window/page.xml", "<WinOtherPage name='OtherPage' rect='fill'/>"}}),
                     "<AppMain appDataPath='config/game'/>") {
    SceneObject::Create("Clock").Add<TimeEventManager>();
    server.header.lServerTime = TimeUtil::DateTimeToUnixTimestamp();
    server.Open(*this);
    AlarmManager::Create();
    UserData_Attendance::Create();
    UserData_Notice::Create();
    UserData_Account::Create("guest");
    UserData_Account::CreateIncludeTableData();
    // Empties the queue once more, so that nothing queued since the base class did so is still
    // loading when the login starts.
    LoadingManager::BackGroundLoadingStart();
    while (!LoadingManager::IsLoadingQueueEmpty()) Step();
    NetGS::Connect_GS();
    Step(6);
    NetManager_GS::Send_Req_Login();
    Step(20);
    // Drops the requests noted up to here, so that they don't turn up in a test's own Asked.
    server.Asked();
    // The record goes straight to its receivers and not through the server, so the account starts
    // with the numbers of the parameter, such as an iPP of 12480.
    UserData_Account::Recv_Rpy_GS_Login(login);
    MasterTable_HomeMsg::Recv_Rpy_GS_Login(login);
    MasterTable_TextBase::ReloadTable(SystemLanguage::English);
  }
  ~LobbyPlayer() {
    // In the reverse order of their creation, while server and game still exist: members go only
    // after this body.
    UserData_Account::Release();
    UserData_Notice::Release();
    UserData_Attendance::Release();
    AlarmManager::Release();
  }

  // As the page of the lobby or a window does.
  UILinkerLobbyTop& Link(const std::string& fields = "openType='LobbyMain' contentsMoney='Force, GP'") {
    // Fields from a caller replace the default as a whole, so one who changes contentsMoney has to
    // give openType again.
    UILinkerLobbyTop& linker = *Place("<UILinkerLobbyTop guidObj='Lobby' " + fields + "/>").Get<UILinkerLobbyTop>();
    linker.DoLink();
    return linker;
  }

  GrantingServer server;
  HeardReplies game;

 private:
  static Files With(Files others, Files own) {
    // merge keeps the entries that own already has, so a test can't replace config/windows.xml
    // through others, only extend it with moreWindows.
    own.merge(others);
    return own;
  }
};
