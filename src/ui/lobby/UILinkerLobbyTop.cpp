/*
 * Links to the lobby's top window, falling back on that window's own path where the link names
 * none.
 */
#include "ui/lobby/UILinkerLobbyTop.h"

#include "framework/settings/AppData.h"
#include "ui/lobby/WinLobbyTop.h"

REGISTER_SCENE_CLASS(UILinkerLobbyTop)

std::string UILinkerLobbyTop::convGuidToPath(const std::string& guid) {
  const std::string path = UILinkerLobbyTopBase::convGuidToPath(guid);
  return path.empty() ? AppData::GetWindowPath(&WinLobbyTop::StaticClass()) : path;
}

bool UILinkerLobbyTop::IsValidDoLink() {
  // A linker that changes nothing about the lobby window is of use only while there is one.
  return m_openType != eOpenType::NoChange || WinLobbyTop::instance();
}

WinOpenArgs UILinkerLobbyTop::GetLinkWinOpenParam(WinBase* winOwner) {
  return std::make_shared<WinLobbyTopOpenParam>(this, winOwner);
}

bool UILinkerLobbyTop::OnBackKey() {
  return linkedWindow() && linkedWindow()->OnBackKey();
}
