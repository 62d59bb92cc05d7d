#include "net/links/LogWrite.h"

#include "framework/messages/NetIndicatorScreen.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/AppMain.h"
#include "framework/tutorial/DialogManager.h"
#include "framework/windows/WindowManager.h"
#include "net/links/NetGS.h"

REGISTER_SCENE_CLASS(LogWrite)

void LogWrite::SendLogMessage(const std::string& strLog) {
  if (!instance()) return;
  WinMsgBox::OpenErrorMessage(strLog);
}

void LogWrite::SendSignInMessage(const std::string& strLog) {
  SendLogNoticeMessage(strLog, true, true, true);
}

void LogWrite::SendLogNoticeMessage(const std::string& strLog, bool bMsgBox, bool bClose, bool reconnect) {
  if (!instance()) return;
  if (bMsgBox) {
    instance()->StopAllRoutines();
    OpenNotice(strLog, reconnect);
    if (bClose) instance()->StartRoutine(KeepNotice(strLog, reconnect));
  } else if (bClose) {
    AppMain::GameQuit();
  }
}

void LogWrite::OpenNotice(const std::string& strLog, bool reconnect) {
  reconnect ? WinMsgBox::OpenErrorMessageLogin(strLog, BeginAnew)
            : WinMsgBox::OpenErrorMessageQuit(strLog, AppMain::GameQuit);
}

// The end of a battle closes all windows, but without this one the player would never learn why nothing goes on.
Routine LogWrite::KeepNotice(std::string strLog, bool reconnect) {
  while (true) {
    co_await NextFrame();
    if (!WindowManager::IsOpenWindow<WinMsgBox>()) OpenNotice(strLog, reconnect);
  }
}

void LogWrite::BeginAnew() {
  if (instance()) instance()->StopAllRoutines();
  NetGS::Net_Disconnect();
  WindowManager::CloseAllWindows();
  DialogManager::CloseAllDialogObjects();  // whoever tells a story can't go on here
  NetIndicatorScreen::ForceClose();
  AppMain::ChangePage(ClassInfo::Find("PageLogin"), true, {});
}
