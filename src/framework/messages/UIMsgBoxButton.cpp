#include "framework/messages/UIMsgBoxButton.h"

#include "framework/controls/UIButtonImage.h"
#include "framework/controls/UIMainButton.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UIMsgBoxButton)

void UIMsgBoxButton::SetButtonData(int i, const std::string& idName, Delegate<void(int)> fnClick,
                                   int idxSpecialButton) {
  const bool isSpecial = i == idxSpecialButton;
  m_buttonIndex = i;
  SetActive(true);
  SetName(idName);
  m_onClickButton = std::move(fnClick);
  if (m_btnImage) m_btnImage->SetButtonSprtie(isSpecial);
  if (Text* name = Owner().FindInChildren<Text>()) name->SetColor(isSpecial ? m_specialColor : m_color);
}

void UIMsgBoxButton::SetMain(bool isMain) {
  if (m_main) m_main->SetEnabled(isMain);
}
