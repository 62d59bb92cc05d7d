#pragma once

#include "framework/controls/UITab.h"
#include "framework/texts/Forward.h"
#include "platform/draw/Forward.h"

// Who has signed in, and how his account gets to another device.
class UITabContent_Account : public UITabContent {
 public:
  void OnClickChangeAccountGuestToOS();
  void OnClickLogout();
  void OnClickTakeOverAccount();

  void Awake() override;

 private:
  Ref<Text> m_txtUserNo;
  Ref<UITextConverter> m_loginState, m_transferHint;
  Ref<SceneObject> m_btnTransfer;                                    // where other devices find the account
  Ref<SceneObject> m_btnGoogleLink, m_btnPlatformLink, m_btnLogout;  // where there are such accounts
  SCENE_FIELDS(UITabContent, m_txtUserNo, m_loginState, m_transferHint, m_btnTransfer, m_btnGoogleLink,
               m_btnPlatformLink, m_btnLogout)
  SCENE_HANDLERS(OnClickChangeAccountGuestToOS, OnClickLogout, OnClickTakeOverAccount)
};
