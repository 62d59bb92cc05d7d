#pragma once

#include <string>

#include "framework/base/OpenParam.h"
#include "framework/windows/WinBaseWithCanvas.h"
#include "util/SharedValue.h"  // what windows are told

// Base of every window. The window manager makes one when it is first opened, hides it when it is closed, and shows the
// same one again the next time. A hook that fails leaves a window that can still be closed.
class WinBase : public WinBaseWithCanvas {
 public:
  const std::string& winPath() const { return m_winPath; }
  const WinOpenArgs& openArgs() const { return m_openArgs; }  // none while it is closed
  bool isOpen() const { return m_isOpen; }                    // also while another one covers it
  int winTag = 0;                                             // by which tutorials know it

  virtual bool isFullScreen() const = 0;
  virtual int helpPID() const = 0;  // 0 when there is no help

  // For the window manager.
  void OnCreated(const std::string& path);
  void Open(const WinOpenArgs& args, bool bOnRestorePage);
  void applyOpenArgs(const WinOpenArgs& args, bool bOnRestorePage);
  void SetArgs(const WinOpenArgs& args);  // of a window that may be open already
  virtual void Close(bool bCallByCloseAll);
  void OnRestoreFocus(WinBase* winLoseFocus);
  void OnLoseFocus(WinBase* winGetFocus);
  virtual void OnFadeInDone() {}  // a full-screen window can be seen now
  virtual bool CheckHasBGM([[maybe_unused]] bool bPlayBgmIfExist) { return false; }
  virtual bool OnBackKey() { return true; }  // true: close the window
  // While something here would be lost: what the player is asked before he is taken elsewhere, a text's id. Else null.
  virtual const char* QuestionBeforeLeaving() { return nullptr; }

  virtual void OnClickClose() { Close(false); }
  void OnClickHome();
  void OnClickHelp();

  void OnDestroy() override;

 protected:
  virtual void onCreated() {}
  // A window that is opened again with its page skips what only greets.
  virtual void onSetOpenArgs([[maybe_unused]] const WinOpenArgs& args, [[maybe_unused]] bool bOnRestorePage) {}
  virtual void onClosed() {}
  virtual void onRestoreFocus() {}
  virtual void onLoseFocus() {}
  // Whenever the player comes to the window, for the first time or back from another one: shows amounts, prices and
  // locks as they are now. What he has typed or chosen stays.
  virtual void onRefresh() {}

 private:
  void RefreshIfOpen();

  std::string m_winPath;
  WinOpenArgs m_openArgs;
  bool m_isOpen = false;
  SCENE_FIELDS(WinBaseWithCanvas, winTag)
  SCENE_HANDLERS(OnClickClose, OnClickHelp, OnClickHome)
};
