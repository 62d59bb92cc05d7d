#pragma once

#include "framework/base/BehaviourExSingleton.h"

// Lets the device take messages from our servers while the game isn't running. The device shows them itself.
class PushMessagingHook : public BehaviourExSingleton<PushMessagingHook> {
 public:
  void Awake() override;

 private:
  SCENE_FIELDS(BehaviourExSingleton<PushMessagingHook>)
};
