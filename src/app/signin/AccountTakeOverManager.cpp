#include "app/signin/AccountTakeOverManager.h"

#include "app/signin/AccountTakeOverParams.h"
#include "app/signin/AuthManager.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/AppMain.h"
#include "framework/settings/AppData.h"
#include "framework/windows/NamedWindows.h"
#include "model/account/PlayerPrefManager.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Login.h"
#include "platform/device/Device.h"
#include "util/Format.h"

namespace {
constexpr int c_waitForSignIn = NetIndicatorScreen::c_NetIndicatorID_PlatformAuthentication;

SignInContext::Member SignedIn() {
  return {AuthManager::MemberID(), AuthManager::MemberType(), AuthManager::AuthToken()};
}

std::string Warning(const char* idText) {
  return Format("<color=red>{0}</color>", AppData::GetLanguageText(idText));
}
}  // namespace

void AccountTakeOverManager::StartChangeAccountGuestToOS() {
  Create();
  instance()->m_cur = SignedIn();
  instance()->step = CHANGE_ACCOUNT_STEP::CHANGE_GUEST_TO_OS;
  instance()->SignIn();
}

void AccountTakeOverManager::StartChangeAccountOSToOS() {
  Create();
  instance()->step = CHANGE_ACCOUNT_STEP::CHANGE_OS_TO_OS;
  WinMsgBox::OpenMessage({.idTitle = "LOGIN00001",
                          .idMsg = AppData::GetLanguageText("DATACONNECT00034") + "\n\n" + Warning("DATACONNECT00035") +
                                   "\n\n" + Warning("DATACONNECT00036") + "\n",
                          .buttonData = {{eMsgBoxButton::OK, {instance(), &AccountTakeOverManager::SignIn}}}});
}

// Where no other company signs players in, accounts move from guest to guest.
void AccountTakeOverManager::SignIn() {
  const bool isGuest = step == CHANGE_ACCOUNT_STEP::CHANGE_OS_TO_OS && Device::Current().PlatformName() != "Android";
  NetIndicatorScreen::Open(c_waitForSignIn);
  AuthManager::Authentication(isGuest ? DEF_USER_TYPE_GUEST : DEF_USER_TYPE_GOOGLEPLUS,
                              {this, &AccountTakeOverManager::OnSignedIn});
}

void AccountTakeOverManager::OnSignedIn(bool isSuccess) {
  NetIndicatorScreen::Close(c_waitForSignIn);
  if (step == CHANGE_ACCOUNT_STEP::CHANGE_OS_TO_OS) {
    if (!isSuccess) return;
    m_cur = SignedIn();
    NamedWindows::Open("WinAccountTakeOverPopup", std::make_shared<WinAccountTakeOverPopupOpenParam>(
                                                      WinAccountTakeOverPopupOpenParam::STEP::INPUT_ID_PASSWORD));
  } else if (isSuccess) {
    m_new = SignedIn();
    NetManager_GS::Send_Req_Check_AccountChange({.byNewMemberType = m_new.type, .strNewMemberID = m_new.id});
  } else {
    OnFailedChangeGuestToOS();
    WinMsgBox::OpenMessage({.idMsg = "NETMSG_00242", .buttonData = {{eMsgBoxButton::OK}}});
  }
}

void AccountTakeOverManager::Recv_Rpy_Check_AccountChnage(const Rpy_Check_AccountChange& reply) {
  if (!instance()) return;
  auto both = std::make_shared<WinAccountTakeOverDataSelectPopupOpenParam>();
  both->newAccount_Country = reply.byNewAccount_Country;
  both->newAccount_UserLevel = reply.byNewAccount_UserLevel;
  both->newAccount_UserName = reply.strNewAccountUserName;
  both->newAccount_FreeGP = reply.iNewAccount_FreeGP;
  both->newAccount_ChargeGP = reply.iNewAccount_ChargeGP;
  both->curAccount_Country = reply.byCurAccount_Country;
  both->curAccount_UserLevel = reply.byCurAccount_UserLevel;
  both->curAccount_UserName = reply.strCurAccountUserName;
  both->curAccount_FreeGP = reply.iCurAccount_FreeGP;
  both->curAccount_ChargeGP = reply.iCurAccount_ChargeGP;
  NamedWindows::Open("WinAccountTakeOverDataSelectPopup", both);
}

void AccountTakeOverManager::OnFailedChangeGuestToOS() {
  if (!instance()) return;
  if (AuthManager::MemberType() != DEF_USER_TYPE_GUEST) AuthManager::Logout();
  AuthManager::Authentication(DEF_USER_TYPE_GUEST, {});
}

// The new identity signs in at the next start. The logout releases this manager, and forgets the last login.
void AccountTakeOverManager::FinishAccountTakeOver() {
  if (!instance()) return;
  const bool isByUser = instance()->step == CHANGE_ACCOUNT_STEP::CHANGE_GUEST_TO_OS;
  const auto remember = [now = SignedIn()] { PlayerPrefManager::SaveLastLoginData(now.id, now.type); };
  remember();  // he may close the game instead of the message
  const auto restart = [isByUser, remember] {
    AppMain::DoLogOut(isByUser);
    remember();
  };
  WinMsgBox::OpenMessage({.idTitle = "DATACONNECT00022",
                          .idMsg = "DATACONNECT00027",
                          .buttonData = {{eMsgBoxButton::OK, restart}},
                          .idxCancelButton = 0});
}

void AccountTakeOverManager::SetTakeOverID(const std::string& id) {
  if (instance()) instance()->m_takeOverID = id;
}
void AccountTakeOverManager::SetTakeOverPassword(const std::string& password) {
  if (instance()) instance()->m_takeOverPassword = password;
}
