/*
 * Takes a new nickname, checks it on the spot and sends it to the server. The field is emptied at
 * opening and put into editing, and gets editing back when the popup regains focus. A name that
 * fails a check leads to a message instead of a request.
 */
#include "ui/social/profile/WinNickNameChange.h"

#include "data/CBDefine.h"
#include "data/MasterTable_ForbiddenText.h"
#include "framework/messages/WinMsgBox.h"
#include "model/account/UserData_Account.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Login.h"
#include "platform/ui/InputField.h"
#include "util/Text16.h"

REGISTER_SCENE_CLASS(WinNickNameChange)

void WinNickNameChange::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  m_inputNickName->SetText({});
  m_inputNickName->StartEditing();
}

// A message has said why the name won't do.
void WinNickNameChange::onRestoreFocus() {
  WinPopupBase::onRestoreFocus();
  m_inputNickName->StartEditing();
}

void WinNickNameChange::OnClickConfirmNickName() {
  const std::string& name = m_inputNickName->GetText();
  const size_t length = Text16::Length(name);
  // The first check that applies picks the message: a name both too short and forbidden gets
  // MAKE00004. A null result means that none of the three applied.
  const char* wrong = length < CBDefine::NAME_LENGTH_MIN                                ? "MAKE00004"
                      : MasterTable_ForbiddenText::ContainsForbiddenText_NickName(name) ? "NETMSG_00186"
                      : name == UserData_Account::Nick()                                ? "NETMSG_00181"
                                                                                        : nullptr;
  if (wrong) return WinMsgBox::OpenMessage({.idMsg = wrong, .buttonData = {eMsgBoxButton::Close}});
  if (length <= CBDefine::NAME_LENGTH_MAX) NetManager_GS::Send_Req_Change_NickName({.strNewName = name});
}
