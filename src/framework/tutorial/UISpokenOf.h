#pragma once

#include "framework/base/BehaviourEx.h"

// What whoever explains the game may speak of: his words leave it free. <add.UISpokenOf/>
class UISpokenOf : public BehaviourEx {
 public:
  static bool IsAnyShown() { return s_shown > 0; }

  void OnEnable() override { ++s_shown; }
  void OnDisable() override { --s_shown; }

 private:
  static inline int s_shown = 0;
  SCENE_FIELDS(BehaviourEx)
};
