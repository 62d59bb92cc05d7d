#include "ui/settings/UITabContent_Account.h"

#include "app/signin/AccountTakeOverManager.h"
#include "app/signin/AuthManager.h"
#include "framework/base/Parts.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/AppMain.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "net/links/ServerAccess.h"
#include "platform/device/Device.h"
#include "platform/draw/Text.h"
#include "ui/settings/WinAccountTakeOverPopup.h"

REGISTER_SCENE_CLASS(UITabContent_Account)

void UITabContent_Account::Awake() {
  UITabContent::Awake();
  const DEF_USER_TYPE type = AuthManager::MemberType();
  const bool isGuest = type == DEF_USER_TYPE_GUEST;
  const std::string platform = Device::Current().PlatformName();
  SetText(m_txtUserNo, std::to_string(UserData_Account::userNo()));
  SetConvCode(m_loginState, isGuest                            ? "DATACONNECT00100"
                            : type == DEF_USER_TYPE_GOOGLEPLUS ? "DATACONNECT00101"
                            : type == DEF_USER_TYPE_GAMECENTER ? "DATACONNECT00102"
                                                               : "Develope Account");
  SetActive(m_btnGoogleLink, isGuest && platform == "Android");
  SetActive(m_btnPlatformLink, isGuest && platform == "iOS");
  SetActive(m_btnLogout, !isGuest);
  const bool canMove = !ServerAccess::Current().isAtHome;
  SetConvCode(m_transferHint, canMove ? "SET_TRANSFER_HINT" : "SET_TRANSFER_NONE");
  SetActive(m_btnTransfer, canMove);
}

void UITabContent_Account::OnClickChangeAccountGuestToOS() {
  AccountTakeOverManager::StartChangeAccountGuestToOS();
}

void UITabContent_Account::OnClickLogout() {
  WinMsgBox::OpenMessage(
      {.idMsg = "SET00017", .buttonData = {{eMsgBoxButton::Yes, [] { AppMain::DoLogOut(true); }}, eMsgBoxButton::No}});
}

// A new password ends what the last one was good for.
void UITabContent_Account::OnClickTakeOverAccount() {
  const auto open = [] {
    WindowManager::OpenWindow<WinAccountTakeOverPopup>(
        std::make_shared<WinAccountTakeOverPopupOpenParam>(WinAccountTakeOverPopupOpenParam::STEP::MAKE_PASSWORD));
  };
  if (!UserData_Account::IsExsitAccountTakeOverInfo()) return open();
  WinMsgBox::OpenMessage({.idTitle = "DATACONNECT00012",
                          .idMsg = "DATACONNECT00013",
                          .buttonData = {{"UI00378", open}, {std::string("UI00004")}}});
}
