#pragma once

#include "framework/sound/BgmSoundLinkerBase.h"
#include "framework/windows/Forward.h"
#include "framework/windows/UILinkerByGUID.h"
#include "framework/windows/WinBase.h"

// A window that may show the bar with title and purse above itself.
class WinMainBase : public WinBase {
 public:
  UILinkerLobbyTopBase* winLobbyTopLinker() const { return m_lobbyTopLinker.Get(); }
  WinBase* winLobbyTop() const { return m_lobbyTopLinker ? m_lobbyTopLinker->linkedWindow() : nullptr; }
  bool isUseLobbyTop() const { return m_isUseLobbyTopLinker && m_lobbyTopLinker; }
  void ShowLobbyTopInfo();
  void HideLobbyTopInfo();

  bool OnBackKey() override;
  void SetTopWindow(bool bAdjCanvasDepth) override;
  void OnDisable() override { HideLobbyTopInfo(); }

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs&, bool) override { ShowLobbyTopInfo(); }
  void onRestoreFocus() override { ShowLobbyTopInfo(); }
  void onClosed() override { HideLobbyTopInfo(); }
  virtual void AdjustLobbyTopInfo([[maybe_unused]] UILinkerLobbyTopBase& linker) {}

  bool m_isUseLobbyTopLinker = true;

 private:
  Ref<UILinkerLobbyTopBase> m_lobbyTopLinker;
  SCENE_FIELDS(WinBase, m_lobbyTopLinker, m_isUseLobbyTopLinker)
};

// A window that fills the screen and may have its own music.
class WinPageBase : public WinMainBase {
 public:
  bool isFullScreen() const override { return true; }
  int helpPID() const override { return 0; }
  bool CheckHasBGM(bool bPlayBgmIfExist) override;

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  Ref<BgmSoundLinkerBase> m_bgmSoundLinker;
  SCENE_FIELDS(WinMainBase, m_bgmSoundLinker)
};

class WinMenuPageBase : public WinPageBase {
  SCENE_FIELDS(WinPageBase)
};

// What lies between a popup and the rest of the screen, which can't be touched meanwhile.
enum class eModalScreen { None, Transparent, Opaque };
ENUM_NAMES(eModalScreen, None, Transparent, Opaque)

// A window above others.
class WinPopupBase : public WinMainBase {
 public:
  bool isFullScreen() const override { return false; }
  int helpPID() const override { return 0; }
  eModalScreen modalScreenType() const { return m_modalScreenType; }
  bool isModal() const { return m_modalScreenType != eModalScreen::None; }

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

  eModalScreen m_modalScreenType = eModalScreen::Opaque;

 private:
  SCENE_FIELDS(WinMainBase, m_modalScreenType)
};

// A part of another window. The back key and the order of windows pass it by.
class WinSubBase : public WinBase {
 public:
  bool isFullScreen() const override { return false; }
  int helpPID() const override { return 0; }
  bool OnBackKey() override { return false; }

 private:
  SCENE_FIELDS(WinBase)
};
