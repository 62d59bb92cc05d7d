/*
 * Declares the field for the name; its owner learns the confirmed name through the delegate.
 */
#pragma once

#include <string>

#include "framework/base/BehaviourEx.h"
#include "platform/ui/Forward.h"

// Asks a new player what he is called.
class UIInputNick : public BehaviourEx {
 public:
  using NickOK = Delegate<void(const std::string& nickname)>;

  // The delegate is called without a check, so this must come before the first confirmation.
  void Init(NickOK onNickOK) { m_onNickOK = std::move(onNickOK); }
  void OnClickConfirmNickName();

  void OnEnable() override { StartWriting(); }
  void Update() override;

 private:
  void StartWriting();

  Ref<InputField> m_inputNick;
  bool m_isCovered = false;
  NickOK m_onNickOK;
  SCENE_FIELDS(BehaviourEx, m_inputNick)
  SCENE_HANDLERS(OnClickConfirmNickName)
};
