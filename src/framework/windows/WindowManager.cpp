/*
 * Takes windows from their templates to the top of the stack, and keeps the windows beneath and
 * the page in step as they come and go. OpenWindow and OpenAlone look a path up in
 * m_dicLoadedWindowInfo and load it when it is unknown; then the window opens at once, when its
 * loading ends, or behind a fade. The windows report back through the Notify methods, which change
 * the stack, the focus and the page's visibility. The stack holds what is open, bottom first; the
 * list holds what is made or being made, so a closed window that still exists is in the list
 * alone.
 */
#include "framework/windows/WindowManager.h"

#include <algorithm>

#include "framework/assets/ResourceLoader.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/PageBase.h"
#include "framework/sound/SoundManager.h"
#include "framework/windows/EventSystemEx.h"
#include "framework/windows/ModalScreen.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/WinKinds.h"
#include "framework/windows/WinLoadInfo.h"

REGISTER_SCENE_CLASS(WindowManager)

namespace {
// Used for the way out and the way in, so a change behind the fade takes at least 0.5 + 0.5 = 1,
// plus the loading between them.
constexpr float c_fadeTime = 0.5f;
}

void WindowManager::OnDestroy() {
  // Release marks each entry as done, so a routine or page that still waits for one isn't left
  // waiting.
  for (const LoadInfo& info : m_dicLoadedWindowInfo) info->Release();
  BehaviourExSingleton::OnDestroy();
}

WindowManager::LoadInfo WindowManager::FindInfo(const std::string& path) const {
  const auto found = std::ranges::find(m_dicLoadedWindowInfo, path, &WinLoadInfo::path);
  return found == m_dicLoadedWindowInfo.end() ? nullptr : *found;
}

// Doesn't look for an entry with the same path: callers ask FindInfo first, or the path would be
// listed twice.
WindowManager::LoadInfo WindowManager::AddInfo(const std::string& path) {
  return m_dicLoadedWindowInfo.emplace_back(std::make_shared<WinLoadInfo>(path));
}

WindowManager::LoadInfo WindowManager::LoadNow(const std::string& path) {
  const auto loaded = ResourceLoader::Load<Template>(path);
  if (!loaded) return nullptr;
  // The entry is listed before the window is made, so a call for the same path from within
  // OnCreated finds it and makes no second window. A missing template leaves no entry and is tried
  // again next time; a template without a window leaves one that is done and empty.
  const LoadInfo info = AddInfo(path);
  info->SetLoaded(MakeWindow(path, loaded.get()));
  return info;
}

// Null when there is no such template, or no window in it. Nobody in it hears that it is shown before it opens, or what
// is asked of the server then would be asked twice.
WinBase* WindowManager::MakeWindow(const std::string& path, const Template* from) {
  if (!from || !from->Root().Get<WinBase>()) return nullptr;
  auto object = from->Root().CloneDetached();
  object->OnlyWake();
  const Ref<WinBase> made = Owner().Take(std::move(object)).Get<WinBase>();
  made->OnCreated(path);
  SetActive(made, false);
  return made.Get();
}

WinBase* WindowManager::OpenWindow(const std::string& path, const WinOpenArgs& args) {
  WindowManager* self = instance();
  if (!self || path.empty()) return nullptr;
  LoadInfo info = self->FindInfo(path);
  const bool isNew = !info;
  if (isNew) info = self->LoadNow(path);
  if (!info) return nullptr;

  // An open window just gets the new arguments and is raised. While nothing is made yet, the path
  // tells whether the window will fill the screen. A full-screen window is returned before it has
  // opened, since Open runs only after the fade out.
  const Ref<WinBase> win = info->win();
  if (win && !isNew && win->activeSelf()) {
    win->SetArgs(args);
    if (win) self->Raise(*win);
  } else if (win ? win->isFullScreen() : !info->IsDone() && AppData::CheckWinTypeByPath<WinPageBase>(path)) {
    self->OpenBehindFade(info, args, eOthers::Stay);
  } else if (win) {
    win->Open(args, false);
  } else if (!info->IsDone()) {
    info->OpenOnRestorePage(args);
  }
  return win.Get();
}

void WindowManager::OpenAlone(const std::string& path, const WinOpenArgs& args) {
  WindowManager* self = instance();
  LoadInfo info = self ? self->FindInfo(path) : nullptr;
  if (self && !info) info = self->LoadNow(path);
  if (info) self->OpenBehindFade(info, args, eOthers::Close);
}

// One that is open already, maybe below others.
void WindowManager::Raise(WinBase& win) {
  if (m_stackVisibleWindow.Peek() == &win) return;
  // A WinSubBase gets no further than this, unless something else has stacked it, because
  // NotifyWinOpened keeps that kind off the stack.
  win.SetTopWindow(true);
  if (!m_stackVisibleWindow.Contains(&win)) return;
  m_stackVisibleWindow.SetTop(&win);
  ModalScreen::NotifyPopupActive(&win);
  // With [A, B, message], raising A gives [B, message, A]; this call then makes it [B, A,
  // message]. The message's own Raise comes here again, finds it on top and ends.
  RaiseMessage();
}

// It is answered first, whatever has opened meanwhile.
void WindowManager::RaiseMessage() {
  if (WinBase* message = GetOpenedWindowAs<WinMsgBox>()) Raise(*message);
}

// The touches are held from here to the end of the fade.
bool WindowManager::IsOpeningPage() {
  return instance() && TouchLock::IsHeldBy(*instance());
}

void WindowManager::OpenBehindFade(const LoadInfo& info, const WinOpenArgs& args, eOthers others) {
  NetIndicatorScreen::Open(NetIndicatorScreen::c_NetIndicatorID_WaitWindowOpen);
  // The hold belongs to this manager and EndFade gives it back, as it does the indicator. So the
  // routine has to reach the fade in even without a window.
  UIManager::SetEnableTouchUI(*this, false);
  // The capture copies info and args, since the caller's references may be gone when the fade
  // ends. Loading goes on meanwhile.
  UIManager::SetFadeOut({this, [=, this] { StartRoutine(WaitWindowLoadingDone(info, args, others)); }}, c_fadeTime);
}

// There is no window in the end when it can't be made, or when the page has changed meanwhile.
Routine WindowManager::WaitWindowLoadingDone(LoadInfo info, WinOpenArgs args, eOthers others) {
  co_await Done(info);
  const Ref<WinBase> win = info->win();
  if (win) {
    // Before Open, or the new window would be on the stack and be closed with the others.
    if (others == eOthers::Close) EmptyStack();
    win->Open(args, false);
    co_await NextFrame();
  }
  UIManager::SetFadeIn({this, [=, this] { EndFade(win); }}, c_fadeTime);
}

void WindowManager::EndFade(Ref<WinBase> win) {
  NetIndicatorScreen::Close(NetIndicatorScreen::c_NetIndicatorID_WaitWindowOpen);
  UIManager::SetEnableTouchUI(*this, true);
  // The window may have gone during the fade; the touches and the indicator are released before
  // this test for that reason.
  if (!win) return;
  Guarded(win->Class().name, [&] { win->OnFadeInDone(); });
  m_windowOpenEvent.Raise(win);
}

// From the top down to the first that fills the screen.
std::vector<Ref<WinBase>> WindowManager::WindowsInSight() const {
  // The result starts with the top window, and only its last one can fill the screen. With popup
  // A, full-screen B and popup C from the bottom up, it is {C, B}.
  std::vector<Ref<WinBase>> inSight;
  for (int i = m_stackVisibleWindow.Count() - 1; i >= 0; --i) {
    inSight.push_back(m_stackVisibleWindow[i]);
    if (inSight.back()->isFullScreen()) break;
  }
  return inSight;
}

void WindowManager::NotifyWinOpened(WinBase& win, bool bOnRestorePage) {
  WindowManager* self = instance();
  if (!self || dynamic_cast<WinSubBase*>(&win)) return;
  EventSystemEx::Select(nullptr);
  self->m_stackVisibleWindow.Remove(&win);  // it may have been left below a full-screen window

  // Taken before the new window is pushed, so it holds just the others. Say full-screen P lies
  // below popup Q and full-screen R opens: Q loses the focus, P is switched off and the page is
  // hidden. A message is left out, as it stays in view and is raised again below.
  auto covered = self->WindowsInSight();
  if (win.isFullScreen()) std::erase(covered, Ref<WinBase>(GetOpenedWindowAs<WinMsgBox>()));
  const bool showsPage = !win.isFullScreen() && (covered.empty() || PageBase::IsShowPageVIsibleObjects());
  if (!covered.empty()) covered[0]->OnLoseFocus(&win);
  if (win.isFullScreen())
    for (size_t i = 1; i < covered.size(); ++i) SetActive(covered[i], false);

  PageBase::ShowPageVisibleObjects(showsPage);
  ModalScreen::NotifyPopupActive(&win);
  self->m_stackVisibleWindow.Push(&win);
  self->RaiseMessage();
  // Full-screen windows raise the event in EndFade, restored ones through OnPageLoadingDone once
  // the page is ready.
  if (!win.isFullScreen() && !bOnRestorePage) self->m_windowOpenEvent.Raise(&win);
}

void WindowManager::NotifyWinClosed(WinBase& win) {
  WindowManager* self = instance();
  // A window that is off the stack already changes nothing here. EmptyStack relies on this to
  // close many without waking those beneath.
  if (!self || !self->m_stackVisibleWindow.Remove(&win)) return;

  const auto uncovered = self->WindowsInSight();
  // Closing a popup leaves the page as it was, unless no window is left. Closing a full-screen
  // window shows the page when the lowest window now in sight doesn't fill the screen.
  bool showsPage = uncovered.empty() || PageBase::IsShowPageVIsibleObjects();
  if (win.isFullScreen() && !uncovered.empty()) {
    showsPage = !uncovered.back()->isFullScreen();
    // Runs from the lowest up and leaves out index 0: with three windows it takes 2, then 1. The
    // top one comes last, so it ends above the others and gets the focus.
    for (size_t i = uncovered.size(); i-- > 1;)  // each comes to the top
      if (uncovered[i]) uncovered[i]->OnRestoreFocus(nullptr);
  }
  if (!uncovered.empty() && uncovered[0]) {
    uncovered[0]->OnRestoreFocus(&win);
    self->m_windowOpenEvent.Raise(uncovered[0]);
  }
  PageBase::ShowPageVisibleObjects(showsPage);
  // Asked anew, since the calls above may have opened or closed windows.
  ModalScreen::NotifyPopupActive(GetTopWindow());
  SoundManager::PlayValidBGM();
}

void WindowManager::NotifyWinDestroyed(WinBase& win) {
  WindowManager* self = instance();
  if (!self) return;
  // Nobody beneath gets the focus back here; that is left to NotifyWinClosed. Without its entry,
  // the path is loaded afresh when it is opened next.
  self->m_stackVisibleWindow.Remove(&win);
  std::erase_if(self->m_dicLoadedWindowInfo, [&](const LoadInfo& info) { return info->win() == &win; });
}
