#pragma once

#include <atomic>

#include "platform/core/Component.h"

// The player's ears: without an active one in the scene nothing is heard.
class AudioListener : public Component {
 public:
  static bool IsThere() { return s_count > 0; }  // from any thread

 private:
  void OnEnable() override { ++s_count; }
  void OnDisable() override { --s_count; }

  static inline std::atomic<int> s_count = 0;

  SCENE_FIELDS(Component)
};
