#pragma once

#include "framework/base/BehaviourEx.h"

// Fills the screen with a picture of another shape: its parts keep their proportions, and what is too much of them lies
// outside.
class UIBackdrop : public BehaviourEx {
 public:
  void OnEnable() override { Fit(); }
  void OnRectChanged() override { Fit(); }

 private:
  void Fit();

  Ref<SceneObject> m_picture;
  SCENE_FIELDS(BehaviourEx, m_picture)
};
