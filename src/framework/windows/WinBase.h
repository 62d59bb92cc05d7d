#pragma once

#include <string>

#include "framework/base/OpenParam.h"
#include "framework/windows/WinBaseWithCanvas.h"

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
  // The player wants to leave for another window; false keeps him here.
  virtual bool OnClickContentsButton([[maybe_unused]] const ClassInfo* type, [[maybe_unused]] const std::string& path,
                                     [[maybe_unused]] const WinOpenArgs& args) {
    return true;
  }

  virtual void OnClickClose() { Close(false); }
  virtual void OnClickHome();
  void OnClickHelp();

  void OnDestroy() override;

 protected:
  virtual void onCreated() {}
  // A window that is opened again with its page skips what only greets.
  virtual void onSetOpenArgs([[maybe_unused]] const WinOpenArgs& args, [[maybe_unused]] bool bOnRestorePage) {}
  virtual void onClosed() {}
  virtual void onRestoreFocus() {}
  virtual void onLoseFocus() {}

 private:
  std::string m_winPath;
  WinOpenArgs m_openArgs;
  bool m_isOpen = false;
  SCENE_FIELDS(WinBaseWithCanvas, winTag)
  SCENE_HANDLERS(OnClickClose, OnClickHelp, OnClickHome)
};
