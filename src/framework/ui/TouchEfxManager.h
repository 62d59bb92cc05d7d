#pragma once

#include "framework/core/BehaviourExSingleton.h"

// A small sparkle wherever the player touches the screen.
class TouchEfxManager : public BehaviourExSingleton<TouchEfxManager> {
 public:
  static void Create(SceneObject& parent);

 private:
  SCENE_FIELDS(BehaviourExSingleton<TouchEfxManager>)
};
