#pragma once

#include "framework/controls/Forward.h"
#include "framework/controls/UINamedButton.h"
#include "platform/core/Geometry.h"

// One of the buttons of a message.
class UIMsgBoxButton : public UINamedButton {
 public:
  void SetButtonData(int i, const std::string& idName, Delegate<void(int index)> fnClick, int idxSpecialButton);
  void SetMain(bool isMain);  // whether the Enter key presses it
  void OnClickButton() { m_onClickButton(m_buttonIndex); }
  void OnMsgBoxClosed() { m_onClickButton = {}; }

 private:
  Ref<UIButtonImage> m_btnImage;  // its second picture is that of the main button
  Ref<UIMainButton> m_main;
  Color m_color, m_specialColor;  // of the name
  int m_buttonIndex = -1;
  Delegate<void(int)> m_onClickButton;
  SCENE_FIELDS(UINamedButton, m_btnImage, m_main, m_color, m_specialColor)
  SCENE_HANDLERS(OnClickButton)
};
