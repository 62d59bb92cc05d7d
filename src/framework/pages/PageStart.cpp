#include "framework/pages/PageStart.h"

#include "framework/pages/AppMain.h"

REGISTER_SCENE_CLASS(PageStart)

void PageStart::doBackKey() {
  AppMain::QuitAppMsgBox();
}
