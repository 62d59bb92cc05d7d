#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "framework/base/BehaviourExSingleton.h"
#include "framework/pages/Forward.h"
#include "framework/settings/AppData.h"
#include "framework/windows/Forward.h"
#include "framework/windows/WinBase.h"
#include "util/Event.h"
#include "util/FlexibleCollection.h"

class WinLoadInfo;

// Opens, stacks and closes the windows of the current page, and brings them back when the page is shown again. A class
// means just that one, unless derived ones are said to count, too.
class WindowManager : public BehaviourExSingleton<WindowManager> {
 public:
  // Null while a window is still loading; it opens once it is there.
  static WinBase* OpenWindow(const std::string& path, const WinOpenArgs& args = {});
  template <class T>
  static T* OpenWindow(const WinOpenArgs& args = {}) {
    return dynamic_cast<T*>(OpenWindow(AppData::GetWindowPath(&T::StaticClass()), args));
  }

  // A window that fills the screen, in place of all others: they close behind the fade, and the page below stays
  // hidden.
  static void OpenAlone(const std::string& path, const WinOpenArgs& args);
  static bool IsOpeningPage();  // one that fills the screen is on its way

  static WinBase* GetTopWindow();
  // From the bottom up.
  static WinBase* FindVisibleWindow(const std::function<bool(const WinBase&)>& predicate);
  static WinBase* GetOpenedWindow(const ClassInfo* type);  // the topmost
  template <class T>
  static T* GetOpenedWindow() {
    return static_cast<T*>(GetOpenedWindow(&T::StaticClass()));
  }
  static WinBase* GetOpenedWindowAs(const ClassInfo* type);  // or derived
  template <class T>
  static T* GetOpenedWindowAs() {
    return dynamic_cast<T*>(FindTopmost([](const WinBase& win) { return dynamic_cast<const T*>(&win) != nullptr; }));
  }
  static WinBase* GetWindowIfLoaded(const ClassInfo* type);  // or derived; shown or hidden
  template <class T>
  static T* GetWindowIfLoaded() {
    return dynamic_cast<T*>(FindLoaded([](const WinBase& win) { return dynamic_cast<const T*>(&win) != nullptr; }));
  }
  static bool IsOpenWindow(const ClassInfo* type) { return GetOpenedWindow(type) != nullptr; }
  template <class T>
  static bool IsOpenWindow() {  // or derived
    return GetOpenedWindowAs<T>() != nullptr;
  }
  static bool IsFullScreenWindow(const ClassInfo* type);

  static void CloseWindow(const ClassInfo* type);  // the topmost
  template <class T>
  static void CloseWindow() {
    CloseWindow(&T::StaticClass());
  }
  template <class T>
  static int CloseSortOfWindows() {  // derived ones, too
    return CloseAll([](const WinBase& win) { return dynamic_cast<const T*>(&win) != nullptr; });
  }
  static bool CloseOverWindows(const ClassInfo* type);
  static bool CloseTopWindowIf(const ClassInfo* type);
  static void CloseTopMostWindow();
  static void CloseAllWindows();

  static SceneObject* GetTransform();  // the parent of all windows
  static int GetTopWindowCanvasDepth();
  static bool IsCovered(const SceneObject& object);  // another window lies over the one that it is in, or over the page
  static void PushVisibleWindowStackIfLoaded(const ClassInfo* type);
  static bool IsExistWindowHasBGM(bool bPlayWinBgmIfExist);
  // A window has come to the top.
  static void AddListenerWindowOpenEvent(Delegate<void(Ref<WinBase>)> listener);
  static void RemoveListenerWindowOpenEvent(const Delegate<void(Ref<WinBase>)>& listener);

  // Takes the player elsewhere: home, to another page. Where something would be lost, he may stay.
  static void Leave(const Action& leave);
  // The same when he can't stay for good, as after the end of a war: he leaves once he has saved his work or given it
  // up.
  static void LeaveSoon(const Action& leave);
  static WinBase* FindUnsaved();  // the topmost in which something would be lost

  static bool OnBackKey();  // true when there was a window to handle it
  static void OnHomeKey();
  static void OnHelp();

  // From windows and their canvases.
  static void NotifyWinOpened(WinBase& win, bool bOnRestorePage);
  static void NotifyWinClosed(WinBase& win);
  static void NotifyWinDestroyed(WinBase& win);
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

  void OnDestroy() override;

 private:
  using Matches = std::function<bool(const WinBase&)>;
  using LoadInfo = std::shared_ptr<WinLoadInfo>;

  // Opens a window again.
  struct WinRestoreInfo : IOpenParam {
    WinRestoreInfo(const ClassInfo* type, std::string path, WinOpenArgs args)
        : winType(type), winPath(std::move(path)), openArgs(std::move(args)) {}
    const ClassInfo* winType;
    std::string winPath;
    WinOpenArgs openArgs;
  };
  // The window that lay lowest is on top, since it is the first to open.
  using RestoreStack = FlexibleStack<std::shared_ptr<WinRestoreInfo>>;

  static WinBase* FindTopmost(const Matches& matches);
  static WinBase* FindLoaded(const Matches& matches);
  static int CloseAll(const Matches& matches);
  static void Close(const std::vector<Ref<WinBase>>& windows);
  void EmptyStack();

  LoadInfo FindInfo(const std::string& path) const;
  LoadInfo AddInfo(const std::string& path);
  LoadInfo LoadNow(const std::string& path);
  void LoadInBackground(const LoadInfo& info);
  WinBase* MakeWindow(const std::string& path, const Template* from);

  void Raise(WinBase& win);
  void RaiseMessage();
  enum class eOthers { Stay, Close };
  void OpenBehindFade(const LoadInfo& info, const WinOpenArgs& args, eOthers others);
  Routine WaitWindowLoadingDone(LoadInfo info, WinOpenArgs args, eOthers others);
  Routine LeaveAfter(Ref<WinBase> unsaved, Action leave);
  void EndFade(Ref<WinBase> win);
  std::vector<Ref<WinBase>> WindowsInSight() const;

  void doAdjustWindowCanvasDepth();

  void SaveWindows(RestoreStack& saved);
  std::shared_ptr<AsyncOperation> restorePageWindow(const OpenArgs& args);

  std::vector<LoadInfo> m_dicLoadedWindowInfo;
  FlexibleStack<Ref<WinBase>> m_stackVisibleWindow;
  std::vector<Ref<CanvasForWin>> m_lstCanvasForWin;  // as they are drawn
  std::map<std::string, RestoreStack> m_dicPageRestoreWinInfo;
  RestoreStack* m_stackPrevPageWindowInfoRef = nullptr;
  Event<Ref<WinBase>> m_windowOpenEvent;

  SCENE_FIELDS(BehaviourExSingleton<WindowManager>)
};
