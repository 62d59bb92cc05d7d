#include "ui/account/UIInputNick.h"

#include "data/CBDefine.h"
#include "data/MasterTable_ForbiddenText.h"
#include "platform/ui/InputField.h"
#include "util/Text16.h"

REGISTER_SCENE_CLASS(UIInputNick)

void UIInputNick::OnClickConfirmNickName() {
  if (!m_inputNick) return;
  const std::string nickname = m_inputNick->GetText();
  const int length = static_cast<int>(Text16::Length(nickname));
  if (length < CBDefine::NAME_LENGTH_MIN) return Refuse("MAKE00004", eMsgBoxButton::Close);
  if (MasterTable_ForbiddenText::ContainsForbiddenText_NickName(nickname))
    return Refuse("NETMSG_00186", eMsgBoxButton::OK);
  if (length <= CBDefine::NAME_LENGTH_MAX) m_onNickOK(nickname);
}

void UIInputNick::Refuse(const std::string& idMsg, eMsgBoxButton button) {
  WinMsgBox::OpenMessage({.idMsg = idMsg, .buttonData = {{button, {this, &UIInputNick::StartWriting}}}});
}

void UIInputNick::StartWriting() {
  if (m_inputNick) m_inputNick->StartEditing();
}
