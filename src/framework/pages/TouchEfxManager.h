#pragma once

#include <array>

#include "framework/base/BehaviourExSingleton.h"

// A small sparkle wherever the player touches the screen.
class TouchEfxManager : public BehaviourExSingleton<TouchEfxManager> {
 public:
  static void Create(SceneObject& parent);

  void Awake() override;
  void Update() override;

 private:
  SceneObject& FreeOne() const;

  std::array<Ref<SceneObject>, 5> m_efxArray;  // each hides itself when it is over
  SCENE_FIELDS(BehaviourExSingleton<TouchEfxManager>)
};
