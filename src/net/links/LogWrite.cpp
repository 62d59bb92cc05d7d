#include "net/links/LogWrite.h"

#include "framework/messages/NetIndicatorScreen.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/AppMain.h"
#include "framework/windows/WindowManager.h"
#include "net/links/NetGS.h"

REGISTER_SCENE_CLASS(LogWrite)

void LogWrite::SendLogMessage(const std::string& strLog) {
  if (!instance()) return;
  WinMsgBox::OpenErrorMessage(strLog);
  NetIndicatorScreen::ForceClose();
}

void LogWrite::SendSignInMessage(const std::string& strLog) {
  SendLogNoticeMessage(strLog, true, false, true);
}

void LogWrite::SendLogNoticeMessage(const std::string& strLog, bool bMsgBox, bool bClose, bool reconnect) {
  if (!instance()) return;
  if (bMsgBox) {
    reconnect ? WinMsgBox::OpenErrorMessageLogin(strLog, BeginAnew)
              : WinMsgBox::OpenErrorMessageQuit(strLog, AppMain::GameQuit);
    NetIndicatorScreen::ForceClose();
  } else if (bClose) {
    AppMain::GameQuit();
  }
}

void LogWrite::BeginAnew() {
  NetGS::Net_Disconnect();
  WindowManager::CloseAllWindows();
  AppMain::ChangePage(ClassInfo::Find("PageLogin"), true, {});
}
