/*
 * Carries windows across page changes and loads them in the background. OnPageChange saves the
 * open windows under the old page's guid, drops all entries, and hands the new page's saved
 * windows to the LoadingManager, which calls restorePageWindow for them. That notes the wish to
 * open before it starts a load, and the load's callback makes the window and ends the wait.
 * m_stackPrevPageWindowInfoRef points into the map of saved stacks, and the WinRestoreStack
 * methods work on the stack that it points to.
 */
#include <utility>

#include "framework/assets/ResourceLoader.h"
#include "framework/base/ExtensionSceneObject.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/LoadingManager.h"
#include "framework/pages/PageBase.h"
#include "framework/windows/ModalScreen.h"
#include "framework/windows/WinLoadInfo.h"
#include "framework/windows/WindowManager.h"

// The windows of the page before go; those that were saved when this page was left last come back. A message that
// nobody has answered yet goes along.
void WindowManager::OnPageChange(PageBase* prevPage, PageBase* currPage) {
  WindowManager* self = instance();
  if (!self) return;
  // Taken off the stack before SaveWindows, so it isn't saved with the page. Its arguments are
  // kept because the window itself goes with the others and a new one is opened from them.
  WinBase* message = GetOpenedWindowAs<WinMsgBox>();
  const WinOpenArgs unanswered = message ? message->openArgs() : nullptr;
  self->m_stackVisibleWindow.Remove(message);
  auto& saved = self->m_dicPageRestoreWinInfo;
  const auto isRestored = [](const PageBase* page) {
    return page && page->isNeedToRestoreOpendWindows() && !page->guidPage().empty();
  };

  self->m_stackPrevPageWindowInfoRef = nullptr;
  if (isRestored(prevPage)) {
    // Entries of a std::map stay where they are when others are added, so this pointer holds until
    // its own entry is erased.
    self->m_stackPrevPageWindowInfoRef = &saved[prevPage->guidPage()];
    self->SaveWindows(*self->m_stackPrevPageWindowInfoRef);
  }
  self->m_stackVisibleWindow.Clear();
  // The list is emptied before anybody who waits is told, so a load that ends later no longer
  // finds its entry.
  for (const LoadInfo& info : std::exchange(self->m_dicLoadedWindowInfo, {})) info->Release();
  ExtensionTrasform::RemoveChildren(self->Owner(), ModalScreen::OnPageChange());
  // Has to follow the removal of the children, or the new message would be removed, too.
  if (unanswered) OpenWindow<WinMsgBox>(unanswered);

  // A plain lookup, so a page without saved windows gets no empty entry.
  const auto toRestore = isRestored(currPage) ? saved.find(currPage->guidPage()) : saved.end();
  if (toRestore == saved.end()) return;
  // With A below B, SaveWindows pops B, then A, and leaves A on top of the saved stack. A is
  // therefore handed over first and B after it, which gives the old order again.
  while (toRestore->second.Count() > 0)
    LoadingManager::Push({self, &WindowManager::restorePageWindow}, toRestore->second.Pop());
}

void WindowManager::SaveWindows(RestoreStack& saved) {
  saved.Clear();
  while (const Ref<WinBase> top = m_stackVisibleWindow.Pop()) {
    saved.Push(std::make_shared<WinRestoreInfo>(&top->Class(), top->winPath(), top->openArgs()));
    top->SetActive(false);
  }
}

std::shared_ptr<AsyncOperation> WindowManager::restorePageWindow(const OpenArgs& args) {
  const auto saved = std::dynamic_pointer_cast<WinRestoreInfo>(args);
  if (!saved) return nullptr;
  LoadInfo info = FindInfo(saved->winPath);
  const bool isNew = !info;
  if (isNew) info = AddInfo(saved->winPath);
  // Before the load starts, so that the window opens even if the load ends at once. For a window
  // that is there already, this opens it directly.
  info->OpenOnRestorePage(saved->openArgs);
  if (isNew) LoadInBackground(info);
  return info;
}

// What arrives after its page has gone is dropped.
void WindowManager::LoadInBackground(const LoadInfo& info) {
  // If the callback runs before LoadAsync returns, the entry is done by then and SetLoad ignores
  // the operation.
  info->SetLoad(ResourceLoader::LoadAsync<Template>(
      info->path(), {this, [this, info](const std::string& path, const std::shared_ptr<Template>& loaded) {
                       // Compares the entry, not just the path: after a page change the same path
                       // may have a new entry, and an old load must not fill it.
                       if (FindInfo(path) != info) return;
                       // A failed load comes here with null and still ends the wait, without a
                       // window.
                       info->SetLoaded(MakeWindow(path, loaded.get()));
                     }}));
}

// A window that is there already stays as it is.
std::shared_ptr<AsyncOperation> WindowManager::PreloadWindow(const std::string& path, bool bLoadAsync) {
  WindowManager* self = instance();
  // An entry that is still loading gives null as well, so its second caller gets nothing to wait
  // for.
  if (!self || path.empty() || self->FindInfo(path)) return nullptr;
  if (bLoadAsync) {
    const LoadInfo info = self->AddInfo(path);
    self->LoadInBackground(info);
    return info;
  }
  self->LoadNow(path);
  return nullptr;
}

void WindowManager::PreloadWindowByLoadingManager(const ClassInfo* type) {
  LoadingManager::Push([type](const OpenArgs&) { return PreloadWindow(AppData::GetWindowPath(type), true); });
}

void WindowManager::OnPageLoadingDone(PageBase*) {
  // Restored windows raise no event as they open; it is raised here for the top one alone.
  if (GetTopWindow()) instance()->m_windowOpenEvent.Raise(GetTopWindow());
}

void WindowManager::OnUserLogOut() {
  if (!instance()) return;
  WinRestoreStackClearAll();
  // With an empty stack, the next page change finds no windows of this user to save.
  instance()->m_stackVisibleWindow.Clear();
}

void WindowManager::WinRestoreStackClearAll() {
  if (!instance()) return;
  // Reset first, because it points into the map that is cleared next.
  instance()->m_stackPrevPageWindowInfoRef = nullptr;
  instance()->m_dicPageRestoreWinInfo.clear();
}

// Below all that are saved already.
void WindowManager::WinRestoreStackPush(bool bCloseAllPrevWin, const ClassInfo* winType, const std::string& path,
                                        WinOpenArgs args) {
  RestoreStack* saved = instance() ? instance()->m_stackPrevPageWindowInfoRef : nullptr;
  if (!saved) return;
  if (bCloseAllPrevWin) saved->Clear();
  saved->Push(std::make_shared<WinRestoreInfo>(winType, path, std::move(args)));
}

// From now on that page counts as the one left last. Its windows go in any case.
void WindowManager::WinRestoreStackPush(const std::string& guidPage, bool, const ClassInfo* winType,
                                        const std::string& path, WinOpenArgs args) {
  if (!instance() || guidPage.empty()) return;
  auto& all = instance()->m_dicPageRestoreWinInfo;
  const auto found = all.find(guidPage);
  // Only a page that has been left before has an entry. For another guid the pointer becomes null
  // and the push below does nothing.
  instance()->m_stackPrevPageWindowInfoRef = found == all.end() ? nullptr : &found->second;
  WinRestoreStackPush(true, winType, path, std::move(args));
}

bool WindowManager::WinRestoreStackPopIfTop(const ClassInfo* winType) {
  if (IsEmptyWinRestoreStack()) return false;
  RestoreStack& saved = *instance()->m_stackPrevPageWindowInfoRef;
  // The bottom of the saved stack is the window that lay on top, as SaveWindows pushes from the
  // top down. With A below B on the page, B is the one compared and removed.
  return saved.GetBottom()->winType == winType && saved.Remove(saved.GetBottom());
}

bool WindowManager::IsEmptyWinRestoreStack() {
  const RestoreStack* saved = instance() ? instance()->m_stackPrevPageWindowInfoRef : nullptr;
  return !saved || saved->Count() == 0;
}
