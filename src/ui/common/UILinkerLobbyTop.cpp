/*
 * Ties a window to the lobby top: falls back on a default path when the base finds none, passes
 * along linker and owner, and forwards the back key.
 */
#include "ui/common/UILinkerLobbyTop.h"

#include "app/CloudbarqueData.h"
#include "app/LobbyContext.h"

REGISTER_SCENE_CLASS(UILinkerLobbyTop)

std::string UILinkerLobbyTop::convGuidToPath(const std::string& guid) {
  const std::string path = UILinkerLobbyTopBase::convGuidToPath(guid);
  return path.empty() ? CloudbarqueData::GetUILobbyTopPath() : path;
}

bool UILinkerLobbyTop::IsValidDoLink() {
  // NoChange links only while the lobby is open.
  return m_openType != eOpenType::NoChange || LobbyContext::Current().IsOpen();
}

WinOpenArgs UILinkerLobbyTop::GetLinkWinOpenParam(WinBase* winOwner) {
  return std::make_shared<WinLobbyTopOpenParam>(this, winOwner);
}

bool UILinkerLobbyTop::OnBackKey() {
  return linkedWindow() && linkedWindow()->OnBackKey();
}
