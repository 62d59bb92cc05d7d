#include "framework/settings/AppData.h"
#include "framework/windows/UILinkerByGUID.h"
#include "framework/windows/WinKinds.h"
#include "framework/windows/WindowManager.h"

REGISTER_SCENE_CLASS(UILinkerWindow)
REGISTER_SCENE_CLASS(UILinkerLobbyTopBase)

std::string UILinkerWindow::convGuidToPath(const std::string& guid) {
  m_isLinkedWindowFullScreen = AppData::CheckWinTypeByGuid<WinPageBase>(guid);
  return AppData::GetWindowPath(guid);
}

void UILinkerWindow::doLink(const std::string& path, const OpenArgs& args) {
  m_linkedWindow = WindowManager::OpenWindow(path, std::dynamic_pointer_cast<IWinOpenParam>(args));
}

void UILinkerWindow::CloseLinkedWindow() {
  const Ref<WinBase> closing = m_linkedWindow;
  if (!closing || !closing->isOpen() || !closing->activeSelf()) return;
  closing->Close(false);
  m_linkedWindow = nullptr;
}

void UILinkerWindow::SetTopWindow(bool bAdjCanvasDepth) {
  if (m_linkedWindow) m_linkedWindow->SetTopWindow(bAdjCanvasDepth);
}

std::shared_ptr<AsyncOperation> UILinkerWindow::Preload(bool bLoadAsync) {
  return WindowManager::PreloadWindow(linkedObjectPath(), bLoadAsync);
}

bool UILinkerWindow::ReserveDoLink(bool bCloseAllPrevWin, const ClassInfo* winType, WinOpenArgs args) {
  if (!isValidLinker()) return false;
  WindowManager::WinRestoreStackPush(bCloseAllPrevWin, winType, linkedObjectPath(), std::move(args));
  return true;
}

void UILinkerLobbyTopBase::SetOwnerWindow(WinBase* winOwner) {
  m_winOwner = winOwner;
}

void UILinkerLobbyTopBase::DoLink() {
  if (IsValidDoLink()) DoLinkWithArgs(GetLinkWinOpenParam(m_winOwner.Get()));
}
