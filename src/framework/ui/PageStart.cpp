/*
 * Passes the page's back key on to AppMain::QuitAppMsgBox, nothing more.
 */
#include "framework/ui/PageStart.h"

#include "framework/core/AppMain.h"

REGISTER_SCENE_CLASS(PageStart)

void PageStart::doBackKey() {
  AppMain::QuitAppMsgBox();
}
