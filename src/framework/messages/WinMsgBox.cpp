#include "framework/messages/WinMsgBox.h"

#include <algorithm>

#include "framework/base/Parts.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/messages/UIMsgBoxButton.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/WindowManager.h"

REGISTER_SCENE_CLASS(WinMsgBox)

namespace {
constexpr int DEFAULT_CANCEL_BUTTON_INDEX = 1;
constexpr int EMPTY_CANCEL_BUTTON_INDEX = -1;

bool IsNoButton(const MsgBoxButtonData& data) {
  return data.buttonType == eMsgBoxButton::None && data.buttonName.empty();
}
}  // namespace

const MsgBoxData* WinMsgBox::Shown() {
  return s_shown && s_shown->m_msgBoxData ? &*s_shown->m_msgBoxData : nullptr;
}

void WinMsgBox::OpenMessage(MsgBoxData data) {
  UIManager::LeaveDark();  // whoever must answer must see it
  if (Shown() && Shown()->isFinal) return;
  std::erase_if(data.buttonData, IsNoButton);
  if (!data.idxSpecialButton && data.buttonData.size() == 2) data.idxSpecialButton = 0;
  WindowManager::OpenWindow<WinMsgBox>(std::make_shared<WinMsgBoxOpenParam>(std::move(data)));
}

void WinMsgBox::Withdraw(const std::string& idMsg) {
  if (Shown() && Shown()->idMsg == idMsg) s_shown->Close(false);
}

void WinMsgBox::OpenError(const std::string& idMsg, eMsgBoxButton button, Action fnClick, int idxCancelButton) {
  UIManager::LeaveDark();
  if (!UIManager::IsEnableTouch()) UIManager::ForceSetEnableTouchUI(true);
  OpenMessage({.idMsg = idMsg,
               .buttonData = {{button, std::move(fnClick)}},
               .idxCancelButton = idxCancelButton,
               .isErrorMsg = true});
}
void WinMsgBox::OpenErrorMessage(const std::string& idMsg, Action fnClose) {
  OpenError(idMsg, eMsgBoxButton::Close, std::move(fnClose), DEFAULT_CANCEL_BUTTON_INDEX);
}
void WinMsgBox::OpenErrorMessageQuit(const std::string& idMsg, Action fnQuit) {
  OpenError(idMsg, eMsgBoxButton::Quit, std::move(fnQuit), EMPTY_CANCEL_BUTTON_INDEX);
}
void WinMsgBox::OpenErrorMessageLogin(const std::string& idMsg, Action fnQuit) {
  OpenError(idMsg, eMsgBoxButton::Login, std::move(fnQuit), EMPTY_CANCEL_BUTTON_INDEX);
}

void WinMsgBox::OnEnable() {
  WinPopupBase::OnEnable();
  s_shown = this;
  NetIndicatorScreen::OnMessage();
}

void WinMsgBox::OnDisable() {
  if (s_shown == this) s_shown = nullptr;
  NetIndicatorScreen::OnMessage();
  WinPopupBase::OnDisable();
}

void WinMsgBox::onCreated() {
  WinPopupBase::onCreated();
  SetFixedDepth(UIManager::SORT_ORDER_WIN_MSG_BOX);
  m_errorSound.InitSoundData();
}

void WinMsgBox::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  const auto param = std::dynamic_pointer_cast<WinMsgBoxOpenParam>(args);
  if (!param) return Close(false);
  m_msgBoxData = param->msgBoxData;
  SetConvCode(m_txtTitle, m_msgBoxData->idTitle.empty() ? m_defaultTitle : m_msgBoxData->idTitle);
  SetConvCode(m_txtMsg, m_msgBoxData->idMsg, m_msgBoxData->argsMsg);
  ShowButtons();
  if (m_msgBoxData->isErrorMsg) m_errorSound.Play();
}

void WinMsgBox::ShowButtons() {
  const auto& shown = m_msgBoxData->buttonData;
  const int idxSpecial = m_msgBoxData->idxSpecialButton.value_or(-1);
  for (size_t i = 0; i < m_buttons.size(); ++i) {
    UIMsgBoxButton* button = m_buttons[i].Get();
    if (!button) continue;
    const auto index = static_cast<int>(i);
    if (i < shown.size())
      button->SetButtonData(index,
                            shown[i].buttonName.empty() ? GetButtonName(shown[i].buttonType) : shown[i].buttonName,
                            {this, &WinMsgBox::OnClickButton}, idxSpecial);
    else
      button->SetActive(false);
    button->SetMain(index == idxSpecial || shown.size() == 1);
  }
  SetActive(m_rootButtons, !shown.empty() && !m_buttons.empty());
}

std::string WinMsgBox::GetButtonName(eMsgBoxButton type) const {
  static constexpr std::string WinMsgBox::* s_names[] = {&WinMsgBox::m_btnName_OK,    &WinMsgBox::m_btnName_Cancel,
                                                         &WinMsgBox::m_btnName_Yes,   &WinMsgBox::m_btnName_No,
                                                         &WinMsgBox::m_btnName_Close, &WinMsgBox::m_btnName_Update,
                                                         &WinMsgBox::m_btnName_Quit,  &WinMsgBox::m_btnName_Title};
  return type == eMsgBoxButton::None ? "" : this->*s_names[static_cast<size_t>(type) - 1];
}

// The button's work may open the next message.
void WinMsgBox::OnClickButton(int idxButton) {
  Action onClick;
  if (m_msgBoxData && idxButton >= 0 && idxButton < std::ssize(m_msgBoxData->buttonData))
    onClick = m_msgBoxData->buttonData[static_cast<size_t>(idxButton)].onClick;
  Close(false);
  onClick();
}

void WinMsgBox::OnClickCancel() {
  if (m_msgBoxData && m_msgBoxData->idxCancelButton >= 0) OnClickButton(m_msgBoxData->idxCancelButton);
}

// Some messages have to be answered: then the key does nothing.
bool WinMsgBox::OnBackKey() {
  OnClickCancel();
  return false;
}

void WinMsgBox::onClosed() {
  m_msgBoxData.reset();
  for (const Ref<UIMsgBoxButton>& button : m_buttons)
    if (button) button->OnMsgBoxClosed();
  if (UIManager::IsForceEnableTouchUI()) UIManager::ForceSetDisableTouchUI();
  WinPopupBase::onClosed();
}
