/*
 * Shows or hides a button by whether it has a name, and sets its caption and usability.
 */
#include "framework/controls/UINamedButton.h"

#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "platform/ui/Button.h"

REGISTER_SCENE_CLASS(UINamedButton)

bool UINamedButton::SetButton(const std::string& idName, bool bAllowEmptyName) {
  const bool isShown = bAllowEmptyName || !idName.empty();
  SetActive(isShown);
  // A hidden button keeps its old caption. An empty name is only set when bAllowEmptyName lets it
  // be shown.
  if (isShown) SetName(idName);
  return isShown;
}

void UINamedButton::SetName(const std::string& idName) {
  SetConvCode(m_txtName, idName);
}

void UINamedButton::SetInteractive(bool interactable) {
  SetInteractable(m_button, interactable);
}
