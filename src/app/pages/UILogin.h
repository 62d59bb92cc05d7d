#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/texts/Forward.h"
#include "platform/ui/Forward.h"

// Lets developers sign in under any name that they type. It exists in their builds only.
class UILogin : public BehaviourEx {
 public:
  static constexpr int c_minCountID = 3, c_maxCount = 16;

  void Open(bool isMakeAccount, Action fnOnClickBack);
  void OnClickBack();
  void OnClickLogin();

  void Awake() override;

 private:
  Ref<UITextConverter> m_title;
  Ref<InputField> m_inputID;
  Ref<UITextConverter> m_descID, m_confirmButtonText;

  Action m_onClickBack;
  SCENE_FIELDS(BehaviourEx, m_title, m_inputID, m_descID, m_confirmButtonText)
  SCENE_HANDLERS(OnClickBack, OnClickLogin)
};
