#pragma once

#include <string>

#include "framework/base/BehaviourEx.h"
#include "platform/draw/Forward.h"

// Asks the player for his device's storage before anything else begins, on devices where that is his to give. No text
// table is there yet, so it brings its texts along in each language.
class UIPermissionPopup : public BehaviourEx {
 public:
  using Answered = Delegate<void(bool isAccepted)>;

  // Answers at once when there is nothing to ask.
  void Open(Answered fnAnswered);
  void OnClickButton1();  // asks the device; after a refusal for good it ends the game
  void OnClickButton2();  // leads to the device's settings

 private:
  void OpenCancelPopup();
  void OpenAppSetting();
  void Accept();
  Routine RequestPermission();
  Routine WaitForAppSetting();

  Ref<Text> m_title, m_text, m_btnText;
  Ref<SceneObject> m_btn2;
  Ref<Text> m_btnText2;
  std::string m_textTitleKR, m_textTitleEN, m_textTitleJP;
  std::string m_textKR, m_textEN, m_textJP;
  std::string m_text2KR, m_text2EN, m_text2JP;  // after a refusal
  std::string m_btnTextKR, m_btnTextEN, m_btnTextJP;
  // Once he has refused for good: the message, and both buttons.
  std::string m_cancelTextKR, m_cancelTextEN, m_cancelTextJP;
  std::string m_btn1TextKR, m_btn1TextEN, m_btn1TextJP;
  std::string m_btn2CancelTextKR, m_btn2CancelTextEN, m_btn2CancelTextJP;

  bool m_bCancel = false;  // the last request was refused
  Answered m_onAcceptPermission;
  SCENE_FIELDS(BehaviourEx, m_title, m_text, m_btnText, m_btn2, m_btnText2, m_textTitleKR, m_textTitleEN, m_textTitleJP,
               m_textKR, m_textEN, m_textJP, m_text2KR, m_text2EN, m_text2JP, m_btnTextKR, m_btnTextEN, m_btnTextJP,
               m_cancelTextKR, m_cancelTextEN, m_cancelTextJP, m_btn1TextKR, m_btn1TextEN, m_btn1TextJP,
               m_btn2CancelTextKR, m_btn2CancelTextEN, m_btn2CancelTextJP)
  SCENE_HANDLERS(OnClickButton1, OnClickButton2)
};
