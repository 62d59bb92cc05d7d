#pragma once

#include <string>
#include <vector>

#include "framework/base/BehaviourEx.h"
#include "platform/draw/Forward.h"
#include "util/RichText.h"

// Lets a text appear letter by letter, as people speak it.
class UITyppingText : public BehaviourEx {
 public:
  // Another text that is still being typed is given up, and its callback is not called. So it is with this one when the
  // component is disabled.
  void SetTyppingText(Text* label, std::string text, Action fnDone);
  void SetTyppingDone();  // the rest at once
  bool isTyppingDone() const { return m_typpingDone; }
  void StopTyppingRoutine() { StopAllRoutines(); }  // leaves it half said

  void Awake() override;
  void OnDisable() override;

 private:
  Routine Typping();
  void Finish();

  int m_charsPerSecond = 20;
  float m_talkWordTyppingCycle = 0.1f;  // seconds
  Ref<Text> m_applyLabel;
  std::string m_questTalkText;
  RichText m_typpedText{""};
  std::vector<size_t> m_steps;  // how much of it is seen after each, in 16-bit units
  Action m_onTyppingDone;
  bool m_typpingDone = true;
  SCENE_FIELDS(BehaviourEx, m_charsPerSecond)
};
