#include "app/CloudbarqueMain.h"
#include "app/notices/AttributionManager.h"
#include "app/pictures/UserData_Banner.h"
#include "app/replies/ReplyRouting.h"
#include "app/replies/Tell.h"
#include "app/signin/AccountTakeOverManager.h"
#include "app/signin/AccountTakeOverParams.h"
#include "data/LiveContentTables.h"
#include "model/account/PlayerPrefManager.h"
#include "model/account/UserData_Account.h"
#include "net/protocol/GameRecords.h"
#include "net/records/AccountServer.h"

// From the login page to the lobby, for old players and new ones. Pages that aren't there any more hear nothing.

void ReplyRouting::Recv_Rpy_AS_Version_Check(const Rpy_AS_Version_Check& reply) {
  TellPage("Recv_Rpy_AS_Version_Check")("PageLogin", reply);
}

// Who was refused chooses anew how he signs in.
void ReplyRouting::Recv_Rpy_AS_Login(const Rpy_AS_Login& reply) {
  CloudbarqueMain::HideNetIndicator();
  if (reply.byRet != EAS_LOGIN_RESULT_SUCCESS) return PlayerPrefManager::ClearLastLoginData();
  UserData_Account::Recv_Rpy_AS_Login(reply);
  TellPage("Recv_Rpy_AS_Login")("PageLogin", reply);
}

// On any other page he was logged in before, and the talk with the server logs him in again by itself.
void ReplyRouting::Recv_Rpy_Member_Check() {
  CloudbarqueMain::HideNetIndicator();
  TellPage("Recv_Rpy_Member_Check")("PageLogin");
}

void ReplyRouting::Recv_Rpy_NeedCreateNick() {
  TellPage("Recv_Rpy_NeedCreateNick")("PageLogin");
}

void ReplyRouting::Recv_Rpy_NeedSelectNation(const std::string& userName, uint8_t recommendCountry) {
  TellPage("Recv_Rpy_NeedSelectNation")("PageLogin", userName, recommendCountry);
}

void ReplyRouting::Recv_Rpy_NeedSelectCard(const std::string& userName, uint8_t myCountry) {
  TellPage("Recv_Rpy_NeedSelectCard")("PageLogin", userName, myCountry);
}

void ReplyRouting::Recv_Rpy_NeedInGameBattle(const std::string& userName, uint8_t myCountry) {
  TellPage("Recv_Rpy_NeedInGameBattle")("PageLogin", userName, myCountry);
}

void ReplyRouting::Recv_Rpy_UserCreate(uint8_t recommendCountry) {
  AttributionManager::CreateAccountEvent();
  TellPage("Recv_Rpy_UserCreate")("PageMakeAccount", recommendCountry);
}

void ReplyRouting::Recv_Rpy_Country_Pick(Rpy_Country_Pick& reply) {
  if (FindPage("PageMakeAccount")) UserData_Account::Recv_Rpy_Country_Pick(reply.byCountry);
  TellPage("Recv_Rpy_Country_Pick")("PageMakeAccount", reply);
}

void ReplyRouting::Recv_Rpy_Card_Pick(Rpy_Card_Pick& reply) {
  TellPage("Recv_Rpy_Card_Pick")("PageMakeAccount", reply.lst_Reward);
}

// After a lost connection he stays where he is.
void ReplyRouting::Recv_Rpy_GS_Login(Rpy_Login& reply, bool bReconnect) {
  CloudbarqueMain::HideNetIndicator();
  UserData_Account::Recv_Rpy_GS_Login(reply);
  UserData_Banner::Recv_Rpy_Login(reply.lst_banner);
  MasterTable_HomeMsg::Recv_Rpy_GS_Login(reply);
  if (bReconnect) return;
  const TellPage tell("Recv_Rpy_GS_Login");
  tell("PageLogin") || tell("PageMakeAccount");
}

void ReplyRouting::Recv_Rpy_AS_Find_TakeOver_Account(const Rpy_AS_Find_TakeOver_Account& reply) {
  WinAccountTakeOverDataPopupOpenParam found;
  found.asConnectType = ECONNECT_CHANGE_ACCOUNT_OS_TO_OS;
  found.userNo = reply.lUserNo;
  found.playerName = reply.strUserNickName;
  found.barqueLv = reply.iUserLevel;
  found.gp = reply.iFreeGP;
  found.gp_Plus = reply.iChargeGP;
  OpenWith<WinAccountTakeOverDataPopupOpenParam>("WinAccountTakeOverDataPopup", std::move(found));
}

void ReplyRouting::Recv_Rpy_AS_Account_Change(const Rpy_AS_Account_Change&) {
  AccountTakeOverManager::FinishAccountTakeOver();
}
void ReplyRouting::Recv_Rpy_AS_InGame_Change_Account(const Rpy_AS_InGame_Change_Account&) {
  AccountTakeOverManager::FinishAccountTakeOver();
}
void ReplyRouting::Recv_Rpy_AS_New_Account_Use(const Rpy_AS_New_Account_Use&) {
  AccountTakeOverManager::FinishAccountTakeOver();
}
