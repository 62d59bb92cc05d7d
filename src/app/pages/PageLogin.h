#pragma once

#include <string>

#include "framework/pages/PageBase.h"
#include "net/records/Common.h"
#include "platform/draw/Forward.h"

class UILogin;
struct PageLoginOpenParam;
struct Rpy_AS_Login;
struct Rpy_AS_Version_Check;

// Where the player says who he is. The page comes twice: first it signs him in, and sends him to the patch; with what
// the server has said of him it is opened again, and lets him into the game or has him make an account.
class PageLogin : public PageBase {
 public:
  void OnClickGuestLogin();
  void OnClickGoogleLogin() { SignIn(DEF_USER_TYPE_GOOGLEPLUS); }
  void OnClickGameCenterLogin() { SignIn(DEF_USER_TYPE_GAMECENTER); }
  void OnClickAccountChange();
  void OnClickTouchToStart();
  // For developers.
  void OnClickTourchToStartTest();
  void OnSelectLogin() { OpenLoginForm(false); }
  void OnSelectMakeAccount() { OpenLoginForm(true); }

  // From the main controller.
  void Recv_Rpy_AS_Version_Check(const Rpy_AS_Version_Check& reply);
  void Recv_Rpy_AS_Login(const Rpy_AS_Login& reply);
  void Recv_Rpy_Member_Check();
  void Recv_Rpy_NeedCreateNick();
  void Recv_Rpy_NeedSelectNation(const std::string& userName, uint8_t recommendCountry);
  void Recv_Rpy_NeedInGameBattle(const std::string& userName, uint8_t myCountry);
  void Recv_Rpy_NeedSelectCard(const std::string& userName, uint8_t myCountry);
  void Recv_Rpy_GS_Login() { DoLink(); }

  void SetArgs(const PageOpenArgs& args) override;
  void Awake() override;

 protected:
  void onLoadingDone() override;
  void doBackKey() override;

 private:
  void InitLoginUI();
  void SetLoginButton(bool isShown);
  void SignIn(DEF_USER_TYPE type);
  Routine Co_WaitFinishASDisconnect();
  void GoToPatch(const PageLoginOpenParam& next);
  void OpenMakeAccountPage();
  void OpenLoginForm(bool isMakeAccount);
  void ShowLoginForm(bool isShown);

  Ref<Text> m_txtVersion;
  Ref<SceneObject> m_rootSelecType;  // all ways of signing in
  Ref<SceneObject> m_guestLoginButton, m_googleLoginButton, m_gameCenterLoginButton, m_takeOverBtn;
  Ref<SceneObject> m_touchToStart;
  Ref<UILinkerPage> m_pagePrologue, m_pageMakeAccount, m_pagePatch;
  // Only in a build for developers.
  Ref<SceneObject> m_rootDevLoginButtons, m_touchToStartTest;
  Ref<UILogin> m_loginPopup;

  std::shared_ptr<PageLoginOpenParam> m_param;  // none at the first visit
  SCENE_FIELDS(PageBase, m_txtVersion, m_rootSelecType, m_guestLoginButton, m_googleLoginButton,
               m_gameCenterLoginButton, m_takeOverBtn, m_touchToStart, m_pagePrologue, m_pageMakeAccount, m_pagePatch,
               m_rootDevLoginButtons, m_touchToStartTest, m_loginPopup)
  SCENE_HANDLERS(OnClickGuestLogin, OnClickGoogleLogin, OnClickGameCenterLogin, OnClickAccountChange,
                 OnClickTouchToStart, OnClickTourchToStartTest, OnSelectLogin, OnSelectMakeAccount,
                 Recv_Rpy_AS_Version_Check, Recv_Rpy_AS_Login, Recv_Rpy_Member_Check, Recv_Rpy_NeedCreateNick,
                 Recv_Rpy_NeedSelectNation, Recv_Rpy_NeedInGameBattle, Recv_Rpy_NeedSelectCard, Recv_Rpy_GS_Login)
};
