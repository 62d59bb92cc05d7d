#include "framework/messages/LogOutMsgScreen.h"

#include "framework/pages/AppMain.h"
#include "framework/windows/UIManager.h"

REGISTER_SCENE_CLASS(LogOutMsgScreen)

void LogOutMsgScreen::ValidateLogOutMsgScreen() {
  if (!instance() && AppData::instance())
    SetActive(UIManager::LoadOverlay(AppData::instance()->GetLogOutMsgScreenPath()), false);
}

// Its own button lies on a layer that locks don't reach.
void LogOutMsgScreen::Open() {
  ValidateLogOutMsgScreen();
  if (!instance()) return;
  SetActive(instance(), true);
  UIManager::SetEnableTouchUI(*instance(), false);
}

void LogOutMsgScreen::OnClickLogOut() {
  SetActive(this, false);
  UIManager::SetEnableTouchUI(*this, true);
  AppMain::DoLogOut(false);
}
