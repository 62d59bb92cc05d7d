#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/sound/UISlideOpenSound.h"
#include "ui/lobby/Forward.h"

class Toggle;

// The smaller things of the menu, on a panel that folds away.
class WinRightMenu : public BehaviourEx {
 public:
  using BehaviourEx::SetActive;
  void SetActive(bool bActive) override;
  void SetToggleButtonOn(bool bOn);
  bool IsEmpty() const;
  bool OnBackKey();  // true when it was open

  void OnClickToggleOpen(bool bOpen);
  void OnClickCloseWinRightMenu();

  void Awake() override;

 private:
  Ref<Toggle> m_toggleOpen;
  Ref<SceneObject> m_objPanel;
  Ref<SceneObject> m_btnClose;  // all around the panel
  UISlideOpenSound m_soundOpenClose;
  SCENE_FIELDS(BehaviourEx, m_toggleOpen, m_objPanel, m_btnClose, m_soundOpenClose)
  SCENE_HANDLERS(OnClickToggleOpen, OnClickCloseWinRightMenu)
};

// All that the player can go to from the lobby. Other pages have it, too, folded away behind a button.
class UILobbyMenuContents : public BehaviourEx {
 public:
  // Shows or hides the buttons; those that do so stay.
  using BehaviourEx::SetActive;
  void SetActive(bool bActive) override;
  bool IsShown() const;

  void OnOpenLobbyTop(const UILinkerLobbyTop* linker, bool bLobbyMain, bool bNotMoneyOnly);
  bool OnBackKey();
  void ShowTransparentScreen(bool bShow);

  void OnClickToggleMenuButton(bool bOpen);
  void OnClickHomeButton();
  void OnClickGacha();
  void OnClickUnionInfo();
  void OnClickEvent();

 private:
  Routine co_openSummonGachaWindow();

  Ref<SceneObject> m_objMenu;
  Ref<SceneObject> m_btnHome, m_btnMenu;
  Ref<SceneObject> m_objTransparentScreen;  // behind the menu where it was unfolded
  Ref<WinRightMenu> m_rightMenu;
  bool m_isEnableExpandContentMenu = false;
  RoutineHandle m_openingSummons;
  SCENE_FIELDS(BehaviourEx, m_objMenu, m_btnHome, m_btnMenu, m_objTransparentScreen, m_rightMenu)
  SCENE_HANDLERS(OnClickToggleMenuButton, OnClickHomeButton, OnClickGacha, OnClickUnionInfo, OnClickEvent,
                 ShowTransparentScreen)
};
