#pragma once

#include "framework/base/BehaviourEx.h"

// Is told once when its window has been made.
class ReceiverOnInstantiateEvent : public BehaviourEx {
 public:
  virtual void OnInstantiate() = 0;

 private:
  SCENE_FIELDS(BehaviourEx)
};
