#include "framework/tweens/SimpleTweenAniBase.h"

REGISTER_SCENE_CLASS(SimpleTweenAniBase)

void SimpleTweenAniBase::Play(bool playForward) {
  if (!isValidTweenState()) return;
  SetActive(true);
  OnPlayStart();
  PlayTween(playForward);
}

void SimpleTweenAniBase::OnPlayStart() {
  m_isPlaying = true;
  m_onPlayStart.Raise();
}

// Whoever hears of the end may play the next way at once.
void SimpleTweenAniBase::OnPlayDone(bool isCanceled) {
  const bool wasForward = isPlayForward();
  m_isPlaying = false;
  m_onPlayDone.Raise(isCanceled);
  if (!isCanceled && !isLoop()) (wasForward ? m_onPlayForwardDone : m_onPlayBackwardDone).Raise();
}
