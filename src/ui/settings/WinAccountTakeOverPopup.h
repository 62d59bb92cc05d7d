#pragma once

#include "app/signin/AccountTakeOverParams.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "platform/draw/Forward.h"
#include "platform/ui/Forward.h"

// On the old device the player thinks of a password and gets an id for it; on the new one he types both.
class WinAccountTakeOverPopup : public WinPopupBase {
 public:
  void OnClickOK();
  void OnClickCopy();

  void OnClickClose() override;
  void OnDisable() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRestoreFocus() override;

 private:
  using STEP = WinAccountTakeOverPopupOpenParam::STEP;

  void ShowStep();
  void StartTyping();

  Ref<UITextConverter> m_title, m_topMessage1, m_topMessage2, m_btnOKText;
  Ref<InputField> m_inputMakePassword, m_inputID, m_inputPassword;
  Ref<SceneObject> m_rootIDPassword, m_btnOK, m_btnCancel, m_btnCopy, m_bottomMessage;
  STEP m_currStep = STEP::MAKE_PASSWORD;
  SCENE_FIELDS(WinPopupBase, m_title, m_topMessage1, m_topMessage2, m_btnOKText, m_inputMakePassword, m_inputID,
               m_inputPassword, m_rootIDPassword, m_btnOK, m_btnCancel, m_btnCopy, m_bottomMessage)
  SCENE_HANDLERS(OnClickOK, OnClickCopy)
};

// Which of two accounts does the player want to keep?
class WinAccountTakeOverDataSelectPopup : public WinPopupBase {
 public:
  void OnClickLoad();
  void OnClickNotLoad();

  void OnClickClose() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  Ref<ImageEx> m_newCountry, m_curCountry;
  Ref<Text> m_newLevel, m_newName, m_curLevel, m_curName;
  std::shared_ptr<WinAccountTakeOverDataSelectPopupOpenParam> m_accounts;
  SCENE_FIELDS(WinPopupBase, m_newCountry, m_curCountry, m_newLevel, m_newName, m_curLevel, m_curName)
  SCENE_HANDLERS(OnClickLoad, OnClickNotLoad)
};

// The account that is about to come: is it the right one?
class WinAccountTakeOverDataPopup : public WinPopupBase {
 public:
  void OnClickOK();

  void OnClickClose() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  Ref<SceneObject> m_rootUserNo, m_rootCountry;
  Ref<Text> m_userNo, m_country, m_playerName, m_barqueLevel, m_gp, m_gpPlus;
  EAS_CONNECT_TYPE m_asConnectType = ECONNECT_CHANGE_ACCOUNT_GUEST_TO_OS;
  SCENE_FIELDS(WinPopupBase, m_rootUserNo, m_rootCountry, m_userNo, m_country, m_playerName, m_barqueLevel, m_gp,
               m_gpPlus)
  SCENE_HANDLERS(OnClickOK)
};
