#pragma once

#include <string>

#include "framework/base/BehaviourEx.h"
#include "platform/draw/Forward.h"
#include "platform/ui/Forward.h"

// Tells how many characters have been typed and how many there may be: "(3/10)".
class UIInputFieldCount : public BehaviourEx {
 public:
  void OnValueChanged_InputField(std::string str);

  void Awake() override;
  void OnEnable() override { Refresh(); }

 private:
  void Refresh();

  Ref<Text> m_text;         // when none is set, the one on the same object
  Ref<InputField> m_input;  // when none is set, the one on the parent
  int m_maxCount = 0;       // 0: as many as the input field takes
  SCENE_FIELDS(BehaviourEx, m_text, m_input, m_maxCount)
  SCENE_HANDLERS(OnValueChanged_InputField)
};
