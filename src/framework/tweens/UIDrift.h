#pragma once

#include "framework/base/BehaviourEx.h"
#include "platform/core/Geometry.h"

// Moves with the wind. The wind doesn't care for pages: whatever the next one shows again goes on where it was.
class UIDrift : public BehaviourEx {
 public:
  void Awake() override;
  void Update() override { Move(); }

 private:
  void Move();

  Vec2 m_way;                // from where it stands in the template
  float m_turn = 0;          // degrees to either side
  float m_seconds = 1;       // for the whole round
  bool m_isSwaying = false;  // there and back; or else it begins anew, as a pattern may that repeats itself

  static inline double s_began = -1;
  Vec2 m_from;
  SCENE_FIELDS(BehaviourEx, m_way, m_turn, m_seconds, m_isSwaying)
};
