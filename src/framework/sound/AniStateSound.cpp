/*
 * Plays a sound when an animation state is entered and again at each new round, judged by the
 * normalized time, whose whole part counts the finished rounds.
 */
#include "framework/sound/AniStateSound.h"

#include <cmath>

REGISTER_SCENE_CLASS(AniStateSound)

void AniStateSound::OnStateEnter(Animator&, const AnimatorState&) {
  m_sound.InitSoundData();
  m_sound.Play();
  m_nextPlayNormalizedTime = 1;
}

void AniStateSound::OnStateUpdate(Animator&, const AnimatorState& state) {
  if (!state.isLoop || state.normalizedTime < m_nextPlayNormalizedTime) return;
  // At 2.3 the next sound is due at 3. Rounds skipped within one long update give one sound, not
  // several.
  m_nextPlayNormalizedTime = std::floor(state.normalizedTime) + 1;
  m_sound.Play();
}
