/*
 * Closes the popup on the server's reply and not on confirming, so the typed name stays in view
 * while the request is under way.
 */
#pragma once

#include "framework/windows/WinKinds.h"
#include "platform/ui/Forward.h"

// Gives the player another name.
class WinNickNameChange : public WinPopupBase {
 public:
  void OnClickConfirmNickName();
  void Recv_Rpy_Change_NickName() { Close(false); }

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRestoreFocus() override;

 private:
  Ref<InputField> m_inputNickName;
  SCENE_FIELDS(WinPopupBase, m_inputNickName)
  SCENE_HANDLERS(OnClickConfirmNickName, Recv_Rpy_Change_NickName)
};
