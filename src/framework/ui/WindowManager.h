#pragma once

#include <functional>
#include <string>

#include "framework/core/AppData.h"
#include "framework/core/BehaviourExSingleton.h"
#include "framework/ui/WinBase.h"

// Opens, stacks and closes the windows of the current page, and brings them back when the page is shown again. Where a
// class is given as a value, it must be exactly that one; where it stands in angle brackets, derived ones count, except
// where the name of the operation says otherwise.
class WindowManager : public BehaviourExSingleton<WindowManager> {
 public:
  // Null while a window is still loading; it opens once it is there.
  static WinBase* OpenWindow(const std::string& path, const WinOpenArgs& args = {});
  template <class T>
  static T* OpenWindow(const WinOpenArgs& args = {}) {
    return dynamic_cast<T*>(OpenWindow(AppData::GetWindowPath(&T::StaticClass()), args));
  }

  static WinBase* GetTopWindow();
  // From the bottom up.
  static WinBase* FindVisibleWindow(const std::function<bool(const WinBase&)>& predicate);
  static WinBase* GetOpenedWindow(const ClassInfo* type);  // the topmost
  template <class T>
  static T* GetOpenedWindow() {  // exactly of that class
    return static_cast<T*>(GetOpenedWindow(&T::StaticClass()));
  }
  template <class T>
  static T* GetOpenedWindowAs() {
    return dynamic_cast<T*>(FindTopmost([](const WinBase& win) { return dynamic_cast<const T*>(&win) != nullptr; }));
  }
  template <class T>
  static T* GetWindowIfLoaded() {  // shown or hidden
    return dynamic_cast<T*>(FindLoaded([](const WinBase& win) { return dynamic_cast<const T*>(&win) != nullptr; }));
  }
  static bool IsOpenWindow(const ClassInfo* type) { return GetOpenedWindow(type) != nullptr; }
  template <class T>
  static bool IsOpenWindow() {
    return GetOpenedWindowAs<T>() != nullptr;
  }
  static bool IsFullScreenWindow(const ClassInfo* type);

  static void CloseWindow(const ClassInfo* type);  // the topmost
  template <class T>
  static void CloseWindow() {  // exactly of that class
    CloseWindow(&T::StaticClass());
  }
  template <class T>
  static int CloseSortOfWindows() {
    return CloseAll([](const WinBase& win) { return dynamic_cast<const T*>(&win) != nullptr; });
  }
  static bool CloseOverWindows(const ClassInfo* type);
  static bool CloseTopWindowIf(const ClassInfo* type);
  static void CloseTopMostWindow();
  static void CloseAllWindows();

  static SceneObject* GetTransform();  // the parent of all windows
  static int GetTopWindowCanvasDepth();
  static void PushVisibleWindowStackIfLoaded(const ClassInfo* type);
  static bool IsExistWindowHasBGM(bool bPlayWinBgmIfExist);
  // A window has come to the top.
  static void AddListenerWindowOpenEvent(Delegate<void(Ref<WinBase>)> listener);
  static void RemoveListenerWindowOpenEvent(const Delegate<void(Ref<WinBase>)>& listener);

  static bool OnBackKey();  // true when there was a window to handle it
  static void OnHomeKey();
  static void OnHelp();

  // From windows and their canvases.
  static void NotifyWinOpened(WinBase& win, bool bOnRestorePage);
  static void NotifyWinClosed(WinBase& win);
  static void PushWindowCanvas(CanvasForWin* canvas, bool bAdjCanvasDepth);
  static void InsertWindowCanvas(CanvasForWin* insertCanvas, CanvasForWin* targetCanvas, bool bAdjCanvasDepth);
  static void PopWindowCanvas(CanvasForWin* canvas);

  // Page changes. A page's windows are saved by its guid.
  static void OnPageChange(PageBase* prevPage, PageBase* currPage);
  static void OnPageLoadingDone(PageBase* currPage);
  static void OnUserLogOut();
  // Opens a window when a page is shown again: the one that was left last, or that of a guid.
  static void WinRestoreStackPush(bool bCloseAllPrevWin, const ClassInfo* winType, const std::string& path,
                                  WinOpenArgs args);
  static void WinRestoreStackPush(const std::string& guidPage, bool bCloseAllPrevWin, const ClassInfo* winType,
                                  const std::string& path, WinOpenArgs args);
  static bool WinRestoreStackPopIfTop(const ClassInfo* winType);
  static void WinRestoreStackClearAll();
  static bool IsEmptyWinRestoreStack();

  // Makes a window before it is needed. Null when there is nothing to wait for.
  static std::shared_ptr<AsyncOperation> PreloadWindow(const std::string& path, bool bLoadAsync);
  template <class T>
  static std::shared_ptr<AsyncOperation> PreloadWindow(bool bLoadAsync) {
    return PreloadWindow(AppData::GetWindowPath(&T::StaticClass()), bLoadAsync);
  }
  static void PreloadWindowByLoadingManager(const ClassInfo* type);

 private:
  using Matches = std::function<bool(const WinBase&)>;
  static WinBase* FindTopmost(const Matches& matches);
  static WinBase* FindLoaded(const Matches& matches);
  static int CloseAll(const Matches& matches);

  SCENE_FIELDS(BehaviourExSingleton<WindowManager>)
};
