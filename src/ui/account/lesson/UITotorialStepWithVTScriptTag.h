#pragma once

#include "framework/base/BehaviourEx.h"

// Something that only a step of a tutorial shows. What is seen of it lies in an inner object, so that steps find it
// also while it is hidden.
class UITotorialStepWithVTScriptTag : public BehaviourEx {
 public:
  using BehaviourEx::SetActive;
  void SetActive(bool bActive) override;

 private:
  Ref<SceneObject> m_innerRoot;
  SCENE_FIELDS(BehaviourEx, m_innerRoot)
};
