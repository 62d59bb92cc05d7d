#pragma once

#include <string>

#include "framework/controls/Forward.h"
#include "framework/windows/UILinkerByGUID.h"
#include "platform/ui/Forward.h"

// A button of the menu that leads to a window of the game, from some level on. Without that window there is no button.
class UILobbyMenuButton : public UILinkerWindow {
 public:
  bool interactable() const;
  void SetInteractable(bool bInteractable);
  // One of those within this part of the menu has a window.
  static bool IsAnyIn(const SceneObject* part);

  void DoLink() override;

  void Awake() override;
  void OnEnable() override;
  void OnDestroy() override;

 private:
  bool LeadsSomewhere();
  void validateRuntimeValues();
  std::string contentPath();
  bool IsOnTop() const;
  void CheckOpenedContents();

  std::string m_objType;  // the window's class; it finds the window where no link does
  Ref<Button> m_button;
  Ref<ButtonExState> m_buttonState;
  int m_limitLevel = 0;  // of the ship

  bool m_initInteractable = true;
  const ClassInfo* m_winType = nullptr;
  bool m_isLock = false;
  SCENE_FIELDS(UILinkerWindow, m_objType, m_button, m_buttonState, m_limitLevel)
};

// One that leads to a page of the web.
class UILobbyMenuWebButton : public BehaviourEx {
 public:
  enum class WEB_OPEN_TYPE { WEBVIEW, WEB_BROWSER };

  void DoLink();

 private:
  std::string m_linkURL;
  WEB_OPEN_TYPE m_webOpenType = WEB_OPEN_TYPE::WEBVIEW;
  SCENE_FIELDS(BehaviourEx, m_linkURL, m_webOpenType)
  SCENE_HANDLERS(DoLink)
};
ENUM_NAMES(UILobbyMenuWebButton::WEB_OPEN_TYPE, WEBVIEW, WEB_BROWSER)
