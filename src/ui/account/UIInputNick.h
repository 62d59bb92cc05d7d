#pragma once

#include <string>

#include "framework/base/BehaviourEx.h"
#include "framework/messages/WinMsgBox.h"
#include "platform/ui/Forward.h"

// Asks a new player what he is called.
class UIInputNick : public BehaviourEx {
 public:
  using NickOK = Delegate<void(const std::string& nickname)>;

  void Init(NickOK onNickOK) { m_onNickOK = std::move(onNickOK); }
  void OnClickConfirmNickName();

  void OnEnable() override { StartWriting(); }

 private:
  void Refuse(const std::string& idMsg, eMsgBoxButton button);
  void StartWriting();

  Ref<InputField> m_inputNick;
  NickOK m_onNickOK;
  SCENE_FIELDS(BehaviourEx, m_inputNick)
  SCENE_HANDLERS(OnClickConfirmNickName)
};
