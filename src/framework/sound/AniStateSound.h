#pragma once

#include "framework/sound/SimpleSound.h"
#include "platform/animation/StateBehaviour.h"

// The sound of an animation, once for each round of it.
class AniStateSound : public StateBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorState& state) override;
  void OnStateUpdate(Animator& animator, const AnimatorState& state) override;

 private:
  SimpleSoundUI m_sound;
  float m_nextPlayNormalizedTime = 1;
  SCENE_FIELDS(StateBehaviour, m_sound)
};
