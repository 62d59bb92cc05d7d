#pragma once

#include <string>

#include "framework/base/BehaviourEx.h"
#include "platform/ui/Forward.h"

// Keeps what is typed, or set by the game, from getting too long.
class InputTextLengthChecker : public BehaviourEx {
 public:
  void CheckTextLength(std::string text);

  void Awake() override;

 private:
  Ref<InputField> m_inputField;  // when none is set, the one on the same object
  int m_limitCount = 10;         // in 16-bit units
  SCENE_FIELDS(BehaviourEx, m_inputField, m_limitCount)
  SCENE_HANDLERS(CheckTextLength)
};
