#pragma once

#include <vector>

#include "data/ScenarioTables.h"
#include "framework/base/BehaviourEx.h"
#include "platform/core/Geometry.h"

// Looks after one kind of things on the stage of a story, and says when what it was asked for has been done.
class UIScenarioEfxManagerBase : public BehaviourEx {
 public:
  using EFFECT = ScenarioSteps::EFFECT;

  struct Position {
    Vec2 anchoredPos, anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f};
    SCENE_RECORD(anchoredPos, anchorMin, anchorMax)

    void Place(Transform& transform) const;
  };
  static constexpr size_t c_positions = 3;  // centre, right, left

  virtual void Init(Action onFinishEffect) { m_onFinishEffectCallback = std::move(onFinishEffect); }

 protected:
  void Report() const { m_onFinishEffectCallback(); }
  Position PositionAt(size_t index) const { return index < m_arrPos.size() ? m_arrPos[index] : Position(); }

 private:
  std::vector<Position> m_arrPos;
  Action m_onFinishEffectCallback;
  SCENE_FIELDS(BehaviourEx, m_arrPos)
};
