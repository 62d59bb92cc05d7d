#pragma once

#include "framework/base/BehaviourExSingleton.h"

// Tells the player that he has to start again, and lets him do nothing else.
class LogOutMsgScreen : public BehaviourExSingleton<LogOutMsgScreen> {
 public:
  static void Open();
  static void ValidateLogOutMsgScreen();

  void OnClickLogOut();

 private:
  SCENE_FIELDS(BehaviourExSingleton<LogOutMsgScreen>)
  SCENE_HANDLERS(OnClickLogOut)
};
