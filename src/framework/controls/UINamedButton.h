#pragma once

#include <string>

#include "framework/base/BehaviourEx.h"
#include "framework/texts/Forward.h"
#include "platform/ui/Forward.h"

// A button that is only there when it has a name.
class UINamedButton : public BehaviourEx {
 public:
  // Answers whether it is shown.
  bool SetButton(const std::string& idName, bool bAllowEmptyName);
  void SetName(const std::string& idName);  // a text's id
  void SetInteractive(bool interactable);

 private:
  Ref<Button> m_button;
  Ref<UITextConverter> m_txtName;
  SCENE_FIELDS(BehaviourEx, m_button, m_txtName)
};
