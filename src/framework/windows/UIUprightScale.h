#pragma once

#include "framework/base/BehaviourEx.h"

// On a screen that is held upright the whole design is so small that nobody can read it. What lies in this object,
// which fills its parent, is drawn larger there; it has to fit into a width of 720.
class UIUprightScale : public BehaviourEx {
 public:
  void OnEnable() override { Fit(); }
  void OnRectChanged() override { Fit(); }

 private:
  void Fit();
  SCENE_FIELDS(BehaviourEx)
};
