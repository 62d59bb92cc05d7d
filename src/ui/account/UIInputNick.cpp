/*
 * Checks the name that a new player has typed and hands it to the delegate given in Init. A name
 * that is too short, or that holds a forbidden text, is answered with a message. Once no window
 * covers the field, writing starts again.
 */
#include "ui/account/UIInputNick.h"

#include "data/CBDefine.h"
#include "data/MasterTable_ForbiddenText.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/windows/WindowManager.h"
#include "platform/ui/InputField.h"
#include "util/Text16.h"

REGISTER_SCENE_CLASS(UIInputNick)

namespace {
void Refuse(const std::string& idMsg, eMsgBoxButton button) {
  WinMsgBox::OpenMessage({.idMsg = idMsg, .buttonData = {{button}}});
}
}  // namespace

void UIInputNick::OnClickConfirmNickName() {
  const std::string nickname = m_inputNick->GetText();
  const int length = static_cast<int>(Text16::Length(nickname));
  if (length < CBDefine::NAME_LENGTH_MIN) return Refuse("MAKE00004", eMsgBoxButton::Close);
  if (MasterTable_ForbiddenText::ContainsForbiddenText_NickName(nickname))
    return Refuse("NETMSG_00186", eMsgBoxButton::OK);
  if (length <= CBDefine::NAME_LENGTH_MAX) m_onNickOK(nickname);
}

// Any message ends his writing, also one from the server. Once he has read it, he writes on.
void UIInputNick::Update() {
  const bool isCovered = WindowManager::IsCovered(Owner());
  // The exchange yields the state of the frame before, so this fires once when the cover goes, not
  // in each frame.
  if (std::exchange(m_isCovered, isCovered) && !isCovered) StartWriting();
}

void UIInputNick::StartWriting() {
  m_inputNick->StartEditing();
}
