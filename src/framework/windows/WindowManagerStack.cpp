/*
 * Finds and closes windows on the visible stack, and answers the back, home and help keys and
 * requests to leave. Most queries hand a predicate to FindTopmost, which searches the stack from
 * the top, or to FindLoaded, which searches the made windows, hidden ones included. Closing
 * collects the windows first and then closes them one by one, since a window that closes takes
 * itself off the stack. Leave and LeaveSoon ask the player first when FindUnsaved names a window.
 */
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/PageBase.h"
#include "framework/settings/AppData.h"
#include "framework/tutorial/EventCheckSystem.h"
#include "framework/windows/ModalScreen.h"
#include "framework/windows/WinKinds.h"
#include "framework/windows/WinLoadInfo.h"
#include "framework/windows/WindowManager.h"

namespace {
// Compares the class itself, so a derived window doesn't match; IsKindOf is the one that lets
// derived ones count.
auto IsExactly(const ClassInfo* type) {
  return [type](const WinBase& win) { return &win.Class() == type; };
}
auto IsKindOf(const ClassInfo* type) {
  return [type](const WinBase& win) { return win.Class().DerivesFrom(*type); };
}
}  // namespace

WinBase* WindowManager::GetTopWindow() {
  return instance() ? instance()->m_stackVisibleWindow.Peek().Get() : nullptr;
}

WinBase* WindowManager::FindVisibleWindow(const Matches& predicate) {
  if (!instance()) return nullptr;
  return instance()->m_stackVisibleWindow.Find([&](const Ref<WinBase>& win) { return predicate(*win); }).Get();
}

WinBase* WindowManager::FindTopmost(const Matches& matches) {
  if (!instance()) return nullptr;
  const auto& visible = instance()->m_stackVisibleWindow;
  // The index goes straight into the stack without a test for a miss, so this depends on the stack
  // giving a null reference for an index outside it.
  return visible[visible.FindLastIndex([&](const Ref<WinBase>& win) { return matches(*win); })].Get();
}

WinBase* WindowManager::GetOpenedWindow(const ClassInfo* type) {
  return FindTopmost(IsExactly(type));
}

WinBase* WindowManager::GetOpenedWindowAs(const ClassInfo* type) {
  return FindTopmost(IsKindOf(type));
}

WinBase* WindowManager::GetWindowIfLoaded(const ClassInfo* type) {
  return FindLoaded(IsKindOf(type));
}

// Shown or hidden, the one that was made first.
WinBase* WindowManager::FindLoaded(const Matches& matches) {
  // Entries that are still loading, or whose window couldn't be made, have no window and are
  // passed over.
  if (instance())
    for (const LoadInfo& info : instance()->m_dicLoadedWindowInfo)
      if (info->win() && matches(*info->win())) return info->win();
  return nullptr;
}

bool WindowManager::IsFullScreenWindow(const ClassInfo* type) {
  const WinBase* loaded = FindLoaded(IsExactly(type));
  // A window that exists is asked itself; otherwise its path decides, just as in OpenWindow.
  return loaded ? loaded->isFullScreen() : AppData::CheckWinTypeByPath<WinPageBase>(AppData::GetWindowPath(type));
}

void WindowManager::PushVisibleWindowStackIfLoaded(const ClassInfo* type) {
  const Ref<WinBase> loaded = FindLoaded(IsExactly(type));
  if (!loaded) return;
  // Removed first so that it isn't stacked twice. This only changes the order: the window isn't
  // opened, and nobody loses or gets the focus.
  instance()->m_stackVisibleWindow.Remove(loaded);
  instance()->m_stackVisibleWindow.Push(loaded);
}

// Closing one may close others.
void WindowManager::Close(const std::vector<Ref<WinBase>>& windows) {
  for (const Ref<WinBase>& win : windows)
    if (win) win->Close(false);
}

void WindowManager::CloseWindow(const ClassInfo* type) {
  Close({GetOpenedWindow(type)});
}

int WindowManager::CloseAll(const Matches& matches) {
  if (!instance()) return 0;
  // A copy, as closing changes the stack. The number returned is of those that matched at the
  // start, even if one of them was closed by another.
  const auto closing = instance()->m_stackVisibleWindow.FindAll([&](const Ref<WinBase>& win) { return matches(*win); });
  Close(closing);
  return static_cast<int>(closing.size());
}

bool WindowManager::CloseOverWindows(const ClassInfo* type) {
  const Ref<WinBase> lowest = GetOpenedWindow(type);
  if (!lowest || lowest == GetTopWindow()) return false;
  const auto& visible = instance()->m_stackVisibleWindow;
  std::vector<Ref<WinBase>> above;
  // Ends without a bounds check because the window is known to be on the stack and not on top.
  // With [A, B, C] and A as the lowest, C is closed and then B.
  for (int i = visible.Count() - 1; visible[i] != lowest; --i) above.push_back(visible[i]);
  Close(above);
  return true;
}

bool WindowManager::CloseTopWindowIf(const ClassInfo* type) {
  WinBase* top = GetTopWindow();
  if (!top || &top->Class() != type) return false;
  top->Close(false);
  return true;
}

void WindowManager::CloseTopMostWindow() {
  Close({GetTopWindow()});
}

void WindowManager::EmptyStack() {
  const auto closing = m_stackVisibleWindow.ToArray();
  // Cleared before the windows close, so NotifyWinClosed no longer finds them and doesn't bring
  // back the next one beneath each time. It returns before its music call then, too, which is why
  // the page's music is started here.
  m_stackVisibleWindow.Clear();
  for (const Ref<WinBase>& win : closing)
    if (win) win->Close(true);
  PageBase::PlayCurrentPageBGM();
}

void WindowManager::CloseAllWindows() {
  if (!GetTopWindow()) return;
  instance()->EmptyStack();
  // EmptyStack leaves the page as it is, because OpenAlone needs it hidden; here nothing is left
  // to cover it.
  PageBase::ShowPageVisibleObjects(true);
  ModalScreen::NotifyPopupActive(nullptr);
}

bool WindowManager::IsExistWindowHasBGM(bool bPlayWinBgmIfExist) {
  // Stops at the first window from the top that has music, so those below it aren't asked. The
  // cast is needed because the search hands out const windows and CheckHasBGM isn't const.
  return FindTopmost([&](const WinBase& win) { return const_cast<WinBase&>(win).CheckHasBGM(bPlayWinBgmIfExist); });
}

SceneObject* WindowManager::GetTransform() {
  return instance() ? &instance()->Owner() : nullptr;
}

void WindowManager::AddListenerWindowOpenEvent(Delegate<void(Ref<WinBase>)> listener) {
  if (instance()) instance()->m_windowOpenEvent.Add(std::move(listener));
}

void WindowManager::RemoveListenerWindowOpenEvent(const Delegate<void(Ref<WinBase>)>& listener) {
  if (instance()) instance()->m_windowOpenEvent.Remove(listener);
}

WinBase* WindowManager::FindUnsaved() {
  if (!instance()) return nullptr;
  const auto& visible = instance()->m_stackVisibleWindow;
  return visible[visible.FindLastIndex([](const Ref<WinBase>& win) { return win->QuestionBeforeLeaving() != nullptr; })]
      .Get();
}

void WindowManager::Leave(const Action& leave) {
  WinBase* unsaved = FindUnsaved();
  // With nothing to lose he leaves before this returns; otherwise leave runs only on Yes, and No
  // drops it.
  if (!unsaved) return leave();
  WinMsgBox::OpenMessage(
      {.idMsg = unsaved->QuestionBeforeLeaving(), .buttonData = {{eMsgBoxButton::Yes, leave}, eMsgBoxButton::No}});
}

void WindowManager::LeaveSoon(const Action& leave) {
  const Ref<WinBase> unsaved = FindUnsaved();
  if (!unsaved) return leave();
  // Yes closes the unsaved window here instead of leaving. After No he can go on working, and the
  // routine below leaves once that window has closed, whichever way it does.
  Leave({unsaved.Get(), &WinBase::OnClickClose});
  instance()->StartRoutine(instance()->LeaveAfter(unsaved, leave));
}

Routine WindowManager::LeaveAfter(Ref<WinBase> unsaved, Action leave) {
  // A window that has been destroyed ends the wait as well. Both parameters are held by value, as
  // the routine outlives the call that started it.
  while (unsaved && unsaved->isOpen()) {
    co_await NextFrame();
  }
  leave();
}

bool WindowManager::OnBackKey() {
  const Ref<WinBase> top = GetTopWindow();
  if (!top) return false;
  // True from the window means that it wants to be closed as by a click; false means that it has
  // dealt with the key itself. It is tested again because its own handler may have removed it. The
  // key counts as handled either way.
  if (top->OnBackKey() && top) top->OnClickClose();
  return true;
}

void WindowManager::OnHomeKey() {
  // Otherwise the windows saved for a page would come back when it is shown again.
  WinRestoreStackClearAll();
  CloseAllWindows();
}

// The window's own help, or that of the lowest window that has any.
void WindowManager::OnHelp() {
  const WinBase* top = GetTopWindow();
  // A helpPID of 0 means no help. With 3, 7 and 0 from the bottom up, the box opens for 3. When no
  // window has any, top becomes null and nothing opens.
  if (top && top->helpPID() == 0) top = FindVisibleWindow([](const WinBase& win) { return win.helpPID() > 0; });
  if (top) HelpManagerBase::OpenHelpBox(top->helpPID());
}
