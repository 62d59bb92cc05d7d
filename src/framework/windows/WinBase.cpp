#include "framework/windows/WinBase.h"

#include "framework/pages/PageBase.h"
#include "framework/tutorial/EventCheckSystem.h"
#include "framework/windows/ReceiverOnInstantiateEvent.h"
#include "framework/windows/WindowManager.h"

REGISTER_SCENE_CLASS(WinBase)
REGISTER_SCENE_CLASS(ReceiverOnInstantiateEvent)

void WinBase::OnCreated(const std::string& path) {
  m_winPath = path;
  CreateCanvas(true, true);
  Guarded(Class().name, [this] { onCreated(); });
  for (ReceiverOnInstantiateEvent* receiver : Owner().FindAllInChildren<ReceiverOnInstantiateEvent>(eInactive::Include))
    receiver->OnInstantiate();
}

void WinBase::OnDestroy() {
  WindowManager::NotifyWinDestroyed(*this);
  WinBaseWithCanvas::OnDestroy();
}

void WinBase::Open(const WinOpenArgs& args, bool bOnRestorePage) {
  m_isOpen = true;
  SetActive(true);
  WindowManager::NotifyWinOpened(*this, bOnRestorePage);
  applyOpenArgs(args, bOnRestorePage);
}

void WinBase::applyOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  m_openArgs = args;
  Guarded(Class().name, [&] { onSetOpenArgs(args, bOnRestorePage); });
  RefreshIfOpen();
}

// One that has found nothing to show has closed itself.
void WinBase::RefreshIfOpen() {
  if (m_isOpen) Guarded(Class().name, [this] { onRefresh(); });
}

void WinBase::SetArgs(const WinOpenArgs& args) {
  if (!m_isOpen || !activeSelf()) return Open(args, false);
  doSetTopWindow();
  applyOpenArgs(args, false);
}

// The window that gets the focus may open this one again.
void WinBase::Close(bool bCallByCloseAll) {
  m_isOpen = false;
  m_openArgs = nullptr;
  Guarded(Class().name, [this] { onClosed(); });
  if (!bCallByCloseAll) WindowManager::NotifyWinClosed(*this);
  if (!m_isOpen) SetActive(false);
}

void WinBase::OnLoseFocus(WinBase* winGetFocus) {
  if (winGetFocus && winGetFocus->isFullScreen()) SetActive(false);
  Guarded(Class().name, [this] { onLoseFocus(); });
}

void WinBase::OnRestoreFocus(WinBase* winLoseFocus) {
  if (!winLoseFocus || winLoseFocus->isFullScreen()) SetActive(true);
  Guarded(Class().name, [this] { onRestoreFocus(); });
  RefreshIfOpen();
}

void WinBase::OnClickHome() {
  PageBase::OnClickHomeButton();
}

void WinBase::OnClickHelp() {
  HelpManagerBase::OpenHelpBox(helpPID());
}
