#pragma once

#include <vector>

#include "framework/base/BehaviourEx.h"

// A panel that lies over a part of its window. What it covers is gone meanwhile, so that nobody presses it:
//
//   <Frame use="widget/panel" active="false"><add.UICover covered="@List @Buttons"/>…</Frame>
class UICover : public BehaviourEx {
 public:
  void OnEnable() override { SetActive(m_covered, false); }
  void OnDisable() override { SetActive(m_covered, true); }

 private:
  std::vector<Ref<SceneObject>> m_covered;
  SCENE_FIELDS(BehaviourEx, m_covered)
};
