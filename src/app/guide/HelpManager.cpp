#include "app/guide/HelpManager.h"

#include "app/guide/HelpWindows.h"
#include "data/GuideTables.h"
#include "framework/windows/NamedWindows.h"

REGISTER_SCENE_CLASS(HelpManager)

void HelpManager::openHelpBox(int helpPID) {
  using enum MasterData_TutorialPopup::POPUP_TYPE;
  const MasterData_TutorialPopup* help = MasterTable_TutorialPopup::GetData(helpPID);
  if (help && help->type == WEBVIEW)
    NamedWindows::Open("WinWebView", std::make_shared<WinWebViewOpenParam>(help->titleStr));
  if (help && help->type == POPUP_UI)
    NamedWindows::Open("WinTutorialPopup", std::make_shared<WinTutorialPopupOpenParam>(helpPID));
}
