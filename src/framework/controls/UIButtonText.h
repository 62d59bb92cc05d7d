#pragma once

#include <string>
#include <vector>

#include "framework/base/BehaviourEx.h"
#include "framework/controls/Forward.h"
#include "framework/texts/Forward.h"
#include "util/Event.h"

// A button with a caption in the player's language.
class UIButtonText : public BehaviourEx {
 public:
  // With bConv the caption is the text with that id, else what is written.
  void SetNameTextCode(const std::string& textCode, bool bConv);
  void SetPrefix(const std::string& str);
  void SetPostfix(const std::string& str);
  void SetAttachedText(const std::string& str);
  void SetInteractable(bool bEnable);
  void SetValue(bool bEnable, const std::string& textCode, bool bConv);

  void Awake() override;
  virtual void OnButtonClick() {}

 private:
  Ref<ButtonEx> m_button;
  bool m_autoAddButtonEvent = true;
  Ref<UITextConverter> m_txtName;
  SCENE_FIELDS(BehaviourEx, m_button, m_autoAddButtonEvent, m_txtName)
  SCENE_HANDLERS(OnButtonClick)
};

// A button that says something else after each press, and begins again after the last.
class UIButtonTextState : public UIButtonText {
 public:
  Event<int> m_onStageChanged;

  void SetState(int idxState);

  void Awake() override;
  void OnButtonClick() override { SetState(m_stateIndex + 1); }

 private:
  std::vector<std::string> m_stateText;  // ids
  int m_stateIndex = -1;
  SCENE_FIELDS(UIButtonText, m_stateText, m_onStageChanged)
};
