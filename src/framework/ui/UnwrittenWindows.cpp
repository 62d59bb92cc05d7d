// Everything here is still to be built; whoever does so deletes it.
#include "framework/core/Unwritten.h"
#include "framework/ui/LogOutMsgScreen.h"
#include "framework/ui/ModalScreen.h"
#include "framework/ui/NetIndicatorScreen.h"
#include "framework/ui/ReceiverOnInstantiateEvent.h"
#include "framework/ui/RollingMsg.h"
#include "framework/ui/ToastMsg.h"
#include "framework/ui/WinBase.h"
#include "framework/ui/WinBaseWithCanvas.h"
#include "framework/ui/WinKinds.h"
#include "framework/ui/WinMsgBox.h"
#include "framework/ui/WindowManager.h"

REGISTER_SCENE_CLASS(CanvasForWin)
REGISTER_SCENE_CLASS(WinBaseWithCanvas)
REGISTER_SCENE_CLASS(WinBase)
REGISTER_SCENE_CLASS(WinMainBase)
REGISTER_SCENE_CLASS(WinPageBase)
REGISTER_SCENE_CLASS(WinMenuPageBase)
REGISTER_SCENE_CLASS(WinPopupBase)
REGISTER_SCENE_CLASS(WinSubBase)
REGISTER_SCENE_CLASS(WindowManager)
REGISTER_SCENE_CLASS(WinMsgBox)
REGISTER_SCENE_CLASS(ModalScreen)
REGISTER_SCENE_CLASS(NetIndicatorScreen)
REGISTER_SCENE_CLASS(LogOutMsgScreen)
REGISTER_SCENE_CLASS(ToastMsg)
REGISTER_SCENE_CLASS(RollingMsg)
REGISTER_SCENE_CLASS(ReceiverOnInstantiateEvent)

CanvasForWin& CanvasForWin::Create(SceneObject& go, bool, bool) {
  Unwritten();
  return go.GetOrAdd<CanvasForWin>();
}
void CanvasForWin::OnDestroy() {
  Unwritten();
}
void CanvasForWin::applySortOrder(int) {
  Unwritten();
}
void WinBaseWithCanvas::SetActive(bool) {
  Unwritten();
}
void WinBaseWithCanvas::SetTopWindow(bool) {
  Unwritten();
}
void WinBaseWithCanvas::SetOverWindow(WinBase*, bool) {
  Unwritten();
}
void WinBaseWithCanvas::SetDepth(int) {
  Unwritten();
}
void WinBaseWithCanvas::SetFixedDepth(int) {
  Unwritten();
}
void WinBaseWithCanvas::CreateCanvas(bool, bool) {
  Unwritten();
}

void WinBase::OnCreated(const std::string&, SceneObject&) {
  Unwritten();
}
void WinBase::Open(const WinOpenArgs&, bool) {
  Unwritten();
}
void WinBase::SetArgs(const WinOpenArgs&) {
  Unwritten();
}
void WinBase::Close(bool) {
  Unwritten();
}
void WinBase::OnRestoreFocus(WinBase*) {
  Unwritten();
}
void WinBase::OnLoseFocus(WinBase*) {
  Unwritten();
}
void WinBase::OnClickHome() {
  Unwritten();
}
void WinBase::OnClickHelp() {
  Unwritten();
}

void WinMainBase::ShowLobbyTopInfo() {
  Unwritten();
}
void WinMainBase::HideLobbyTopInfo() {
  Unwritten();
}
bool WinMainBase::OnBackKey() {
  return Unwritten();
}
void WinMainBase::SetTopWindow(bool) {
  Unwritten();
}
void WinMainBase::onCreated() {
  Unwritten();
}
bool WinPageBase::CheckHasBGM(bool) {
  return Unwritten();
}
void WinPageBase::onCreated() {
  Unwritten();
}
void WinPageBase::onSetOpenArgs(const WinOpenArgs&, bool) {
  Unwritten();
}
void WinPopupBase::onSetOpenArgs(const WinOpenArgs&, bool) {
  Unwritten();
}

WinBase* WindowManager::OpenWindow(const std::string&, const WinOpenArgs&) {
  return Unwritten();
}
WinBase* WindowManager::GetTopWindow() {
  return Unwritten();
}
WinBase* WindowManager::FindVisibleWindow(const std::function<bool(const WinBase&)>&) {
  return Unwritten();
}
WinBase* WindowManager::GetOpenedWindow(const ClassInfo*) {
  return Unwritten();
}
bool WindowManager::IsFullScreenWindow(const ClassInfo*) {
  return Unwritten();
}
void WindowManager::CloseWindow(const ClassInfo*) {
  Unwritten();
}
bool WindowManager::CloseOverWindows(const ClassInfo*) {
  return Unwritten();
}
bool WindowManager::CloseTopWindowIf(const ClassInfo*) {
  return Unwritten();
}
void WindowManager::CloseTopMostWindow() {
  Unwritten();
}
void WindowManager::CloseAllWindows() {
  Unwritten();
}
SceneObject* WindowManager::GetTransform() {
  return Unwritten();
}
int WindowManager::GetTopWindowCanvasDepth() {
  return Unwritten();
}
void WindowManager::PushVisibleWindowStackIfLoaded(const ClassInfo*) {
  Unwritten();
}
bool WindowManager::IsExistWindowHasBGM(bool) {
  return Unwritten();
}
void WindowManager::AddListenerWindowOpenEvent(Delegate<void(Ref<WinBase>)>) {
  Unwritten();
}
void WindowManager::RemoveListenerWindowOpenEvent(const Delegate<void(Ref<WinBase>)>&) {
  Unwritten();
}
bool WindowManager::OnBackKey() {
  return Unwritten();
}
void WindowManager::OnHomeKey() {
  Unwritten();
}
void WindowManager::OnHelp() {
  Unwritten();
}
void WindowManager::NotifyWinOpened(WinBase&, bool) {
  Unwritten();
}
void WindowManager::NotifyWinClosed(WinBase&) {
  Unwritten();
}
void WindowManager::PushWindowCanvas(CanvasForWin*, bool) {
  Unwritten();
}
void WindowManager::InsertWindowCanvas(CanvasForWin*, CanvasForWin*, bool) {
  Unwritten();
}
void WindowManager::PopWindowCanvas(CanvasForWin*) {
  Unwritten();
}
void WindowManager::OnPageChange(PageBase*, PageBase*) {
  Unwritten();
}
void WindowManager::OnPageLoadingDone(PageBase*) {
  Unwritten();
}
void WindowManager::OnUserLogOut() {
  Unwritten();
}
void WindowManager::WinRestoreStackPush(bool, const ClassInfo*, const std::string&, WinOpenArgs) {
  Unwritten();
}
void WindowManager::WinRestoreStackPush(const std::string&, bool, const ClassInfo*, const std::string&, WinOpenArgs) {
  Unwritten();
}
bool WindowManager::WinRestoreStackPopIfTop(const ClassInfo*) {
  return Unwritten();
}
void WindowManager::WinRestoreStackClearAll() {
  Unwritten();
}
bool WindowManager::IsEmptyWinRestoreStack() {
  return Unwritten();
}
std::shared_ptr<AsyncOperation> WindowManager::PreloadWindow(const std::string&, bool) {
  return Unwritten();
}
void WindowManager::PreloadWindowByLoadingManager(const ClassInfo*) {
  Unwritten();
}
WinBase* WindowManager::FindTopmost(const Matches&) {
  return Unwritten();
}
WinBase* WindowManager::FindLoaded(const Matches&) {
  return Unwritten();
}
int WindowManager::CloseAll(const Matches&) {
  return Unwritten();
}

void WinMsgBox::OpenMessage(MsgBoxData) {
  Unwritten();
}
void WinMsgBox::OpenErrorMessage(const std::string&, Action) {
  Unwritten();
}
void WinMsgBox::OpenErrorMessageQuit(const std::string&, Action) {
  Unwritten();
}
void WinMsgBox::OpenErrorMessageLogin(const std::string&, Action) {
  Unwritten();
}

void ModalScreen::NotifyPopupActive(WinBase*) {
  Unwritten();
}
SceneObject* ModalScreen::OnPageChange() {
  return Unwritten();
}

void NetIndicatorScreen::Open(int) {
  Unwritten();
}
void NetIndicatorScreen::Close(int) {
  Unwritten();
}
void NetIndicatorScreen::ForceClose() {
  Unwritten();
}

void LogOutMsgScreen::Open() {
  Unwritten();
}

void ToastMsg::OpenToastMessage(const std::string&) {
  Unwritten();
}
void ToastMsg::OpenToastMessageFormat(const std::string&, const TextArgs&) {
  Unwritten();
}
void ToastMsg::Validate(AppData*) {
  Unwritten();
}
void ToastMsg::SetMessage(const std::string&) {
  Unwritten();
}

void RollingMsg::OpenRollingMsg(const std::string&) {
  Unwritten();
}
void RollingMsg::Validate(AppData*) {
  Unwritten();
}
void RollingMsg::SetMessage(const std::string&) {
  Unwritten();
}

REGISTER_SCENE_CLASS(UILinkerWindow)
REGISTER_SCENE_CLASS(UILinkerLobbyTopBase)

void UILinkerWindow::CloseLinkedWindow() {
  Unwritten();
}
void UILinkerWindow::SetTopWindow(bool) {
  Unwritten();
}
std::shared_ptr<AsyncOperation> UILinkerWindow::Preload(bool) {
  return Unwritten();
}
bool UILinkerWindow::ReserveDoLink(bool, const ClassInfo*, WinOpenArgs) {
  return Unwritten();
}
std::string UILinkerWindow::convGuidToPath(const std::string&) {
  return Unwritten();
}
void UILinkerWindow::doLink(const std::string&, const OpenArgs&) {
  Unwritten();
}
void UILinkerLobbyTopBase::SetOwnerWindow(WinBase* winOwner) {
  m_winOwner = winOwner;
}
void UILinkerLobbyTopBase::DoLink() {
  Unwritten();
}
