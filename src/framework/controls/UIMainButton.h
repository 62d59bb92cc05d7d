#pragma once

#include <vector>

#include "framework/base/BehaviourEx.h"

// On a button that does what the player most likely wants here. The Enter key presses it, as a finger would.
class UIMainButton : public BehaviourEx {
 public:
  // Nothing when there are several in reach, or none.
  static void PressByKey();

  void OnEnable() override { s_shown.emplace_back(*this); }
  void OnDisable() override { std::erase(s_shown, this); }

 private:
  bool IsInReach() const;  // it can be used, nothing lies above it, and no lock keeps touches away

  static inline std::vector<Ref<UIMainButton>> s_shown;
  SCENE_FIELDS(BehaviourEx)
};
