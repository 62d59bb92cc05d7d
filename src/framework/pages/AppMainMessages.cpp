#include "framework/messages/RollingMsg.h"
#include "framework/messages/ToastMsg.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/AppMain.h"
#include "framework/windows/UIManager.h"
#include "platform/device/Device.h"

// Without settings there are no texts either, and these are shown as they stand.
std::string AppMain::GetAppQuitMessageText() const {
  return m_appData ? m_appData->GetAppQuitMessageText() : "Quit Game?";
}
std::string AppMain::GetUpdateMessageText() const {
  return m_appData ? m_appData->GetUpdateMessageText() : "need update";
}

void AppMain::OpenMarket() const {
  Device::Current().OpenAddress(GetMarketPathString());
}

void AppMain::OpenToastMsg(const std::string& idMsg) {
  if (!instance()) return;
  ToastMsg::Validate(instance()->m_appData.get());
  ToastMsg::SetMessage(idMsg);
}

void AppMain::OpenRollingMsg(const std::string& noticeMsg) {
  if (!instance()) return;
  RollingMsg::Validate(instance()->m_appData.get());
  RollingMsg::SetMessage(noticeMsg);
}

void AppMain::OpenNetDisconnectedMsgBox(const std::string& idMsg, Action fnOK) {
  AppMain* app = instance();
  if (!app) return;
  UIManager::ForceSetEnableTouchUI(true);
  WinMsgBox::OpenMessage(
      {.idMsg = idMsg,
       .buttonData = {{eMsgBoxButton::Yes, std::move(fnOK)}, {eMsgBoxButton::No, {app, &AppMain::OpenLogOutMsgBox}}},
       .isErrorMsg = true});
}

// The box before has locked touches again as it closed, if they were.
void AppMain::OpenLogOutMsgBox() {
  UIManager::ForceSetEnableTouchUI(true);
  WinMsgBox::OpenMessage(
      {.idMsg = "NETMSG_00332", .buttonData = {{eMsgBoxButton::OK, [] { DoLogOut(false); }}}, .idxCancelButton = -1});
}

void AppMain::QuitAppMsgBox() {
  AppMain* app = instance();
  if (!app) return;
  WinMsgBox::OpenMessage({.idMsg = app->GetAppQuitMessageText(),
                          .buttonData = {{eMsgBoxButton::Yes, {app, &AppMain::QuitApp}}, {eMsgBoxButton::No}}});
}

void AppMain::OpenAppUpdateMsgBox(Action fnMarketOpened) {
  AppMain* app = instance();
  if (!app) return;
  const Action update(app, [app, fnMarketOpened] {
    app->OpenMarket();
    fnMarketOpened();
  });
  WinMsgBox::OpenMessage(
      {.idMsg = app->GetUpdateMessageText(),
       .buttonData = {{eMsgBoxButton::Update, update}, {eMsgBoxButton::Quit, {app, &AppMain::QuitApp}}}});
}
