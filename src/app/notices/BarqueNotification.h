#pragma once

#include "framework/base/BehaviourExSingleton.h"

// Tells the player on his device what has happened while he was away.
class BarqueNotification : public BehaviourExSingleton<BarqueNotification> {
 public:
  // When each kind of strength is full again: planned when he leaves, taken back when he returns.
  static void SendContentsStaminaMaxNotification();
  static void SetCancelNotification();

 private:
  SCENE_FIELDS(BehaviourExSingleton<BarqueNotification>)
};
