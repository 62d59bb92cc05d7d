#include "ui/account/UIInputNick.h"

#include "data/CBDefine.h"
#include "data/MasterTable_ForbiddenText.h"
#include "framework/messages/WinMsgBox.h"
#include "platform/ui/InputField.h"
#include "util/Text16.h"

REGISTER_SCENE_CLASS(UIInputNick)

void UIInputNick::OnClickConfirmNickName() {
  if (!m_inputNick) return;
  const std::string nickname = m_inputNick->GetText();
  const int length = static_cast<int>(Text16::Length(nickname));
  if (length < CBDefine::NAME_LENGTH_MIN)
    return WinMsgBox::OpenMessage({.idMsg = "MAKE00004", .buttonData = {{eMsgBoxButton::Close}}});
  if (MasterTable_ForbiddenText::ContainsForbiddenText_NickName(nickname))
    return WinMsgBox::OpenMessage({.idMsg = "NETMSG_00186", .buttonData = {{eMsgBoxButton::OK}}});
  if (length <= CBDefine::NAME_LENGTH_MAX) m_onNickOK(nickname);
}
