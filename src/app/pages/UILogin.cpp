/*
 * Takes an ID of letters and digits and sends it to be checked as a developer's account, or tells
 * how long it must be. One form serves both signing in and making an account: Open changes the
 * labels and decides whether the last ID is filled in.
 */
#include "app/pages/UILogin.h"

#include "app/CloudbarqueMain.h"
#include "framework/base/Parts.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/PlayerPrefManager.h"
#include "net/records/Common.h"
#include "platform/ui/InputField.h"

REGISTER_SCENE_CLASS(UILogin)

void UILogin::Awake() {
  m_inputID->SetCharacters(eCharacters::LettersAndDigits);
  m_inputID->SetCharacterLimit(c_maxCount);
  SetConvCode(m_descID, "LOGIN00014", {c_minCountID, c_maxCount});
}

void UILogin::Open(bool isMakeAccount, Action fnOnClickBack) {
  m_onClickBack = std::move(fnOnClickBack);
  const char* idText = isMakeAccount ? "LOGIN00010" : "LOGIN00011";
  for (const Ref<UITextConverter>& label : {m_title, m_confirmButtonText})
    if (label) label->SetConvCode(idText);
  // A new account gets no old ID, and text that is already there is kept.
  if (isMakeAccount || !m_inputID->GetText().empty()) return;
  std::string memberID;
  uint8_t memberType = 0;
  PlayerPrefManager::LoadLastLoginData(memberID, memberType);
  if (memberType == DEF_USER_TYPE_VT_DEVELOP) m_inputID->SetText(memberID);  // a guest's is a secret
}

void UILogin::OnClickLogin() {
  const std::string id = m_inputID->GetText();
  // Two characters bring the message, three are sent. The field itself keeps to the upper limit,
  // set in Awake.
  if (std::ssize(id) >= c_minCountID) return CloudbarqueMain::SendMemberCheck(id, DEF_USER_TYPE_VT_DEVELOP);
  WinMsgBox::OpenMessage({.idMsg = "LOGIN00017", .argsMsg = {c_minCountID}, .buttonData = {{eMsgBoxButton::Yes}}});
}

void UILogin::OnClickBack() {
  // Emptied, so that the next Open can fill in the last ID again.
  SetText(m_inputID, "");
  m_onClickBack();
}
