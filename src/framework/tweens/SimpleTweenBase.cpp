#include "framework/tweens/SimpleTweenBase.h"

REGISTER_SCENE_CLASS(SimpleTweenBase)

void SimpleTweenBase::SetValues(bool bAutoStart, bool bLoop, float playTime, bool ignoreTimeScale,
                                Delegate<void(bool isCanceled)> fnPlayDone) {
  m_tweenValue.SetValues(bAutoStart, bLoop, playTime, ignoreTimeScale);
  AddPlayDoneListener(std::move(fnPlayDone));
}

void SimpleTweenBase::SetActive(bool bActive) {
  SimpleTweenAniBase::SetActive(bActive);
  if (bActive && StartsByItself()) SetEnabled(true);
}

void SimpleTweenBase::Init() {
  if (m_isInitialized) return;
  m_isInitialized = true;
  onAwake();
  if (StartsByItself()) return;
  m_isPlaying = IsEnabled();  // so that whoever waits for it hears that it rests
  Stop(true);
}

void SimpleTweenBase::OnEnable() {
  if (m_update.IsRunning()) return;
  if (StartsByItself())
    Play(true);
  else if (m_OnEnableForceSetValue)
    Stop(false);
}

void SimpleTweenBase::OnDisable() {
  m_update.Stop();
  if (m_isPlaying) OnPlayDone(true);
}

void SimpleTweenBase::PlayTween(bool playForward) {
  m_update.Stop();
  m_tweenValue.TweenStart(playForward);
  doLerp(playForward ? 0 : 1);
  m_update = StartRoutine(UpdateTween());
}

// The last value is seen for a frame before anybody hears of the end.
Routine SimpleTweenBase::UpdateTween() {
  co_await NextFrame();
  for (bool isDone = false; !isDone;) {
    const SimpleTweenValue::Rate rate = m_tweenValue.UpdateRate();
    isDone = rate.isDone;
    doLerp(rate.value);
    co_await NextFrame();
  }
  m_update = {};
  OnPlayDone(false);
}

void SimpleTweenBase::Stop(bool bForceStopAtFrom) {
  m_update.Stop();
  SetForceFrom(bForceStopAtFrom || m_tweenValue.isStopAtFrom());
  if (m_isPlaying) OnPlayDone(true);
}

void SimpleTweenBase::SetForceFrom(bool bSetForceFrom) {
  if (isValidTweenState()) onRestart(bSetForceFrom);
}

void SimpleTweenBase::MakeForcePlayDone() {
  m_update.Stop();
  if (!m_isPlaying) return;
  doLerp(m_tweenValue.EndRate());
  OnPlayDone(false);
}
