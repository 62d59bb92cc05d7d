#pragma once

#include "framework/base/Forward.h"
#include "framework/tweens/SimpleTweenAniBase.h"
#include "framework/tweens/SimpleTweenValue.h"

// Moves one thing between two states in a given time. By itself it starts when it is shown, and goes to and fro without
// end; <tweenValue/> in a template says otherwise.
class SimpleTweenBase : public SimpleTweenAniBase {
 public:
  bool isAutoStart() const { return m_tweenValue.IsAutoStart(); }
  bool isLoop() const override { return m_tweenValue.isLoop(); }
  bool isPlayForward() const override { return m_tweenValue.IsPlayForward(); }
  float GetPlayTime() const override { return m_tweenValue.GetPlayTime(); }

  void SetValues(bool bAutoStart, bool bLoop, float playTime, bool ignoreTimeScale,
                 Delegate<void(bool isCanceled)> fnPlayDone);
  void SetOneWayTime(float playTime) { m_tweenValue.SetOneWayTime(playTime); }

  using BehaviourEx::SetActive;
  void SetActive(bool bActive) override;
  void Init();  // what is done when it wakes, for those who need it earlier
  // Puts it where it would rest after a play, or at its beginning.
  void Stop(bool bForceStopAtFrom) override;
  void SetForceFrom(bool bSetForceFrom);  // at its beginning or its end, without playing
  void MakeForcePlayDone();

  void Awake() override { Init(); }
  void OnEnable() override;
  void OnDisable() override;

 protected:
  void PlayTween(bool playForward) override;
  virtual void onAwake() {}
  virtual void onRestart(bool bForward) = 0;  // show the beginning or the end
  virtual void doLerp(float t) = 0;

 private:
  bool StartsByItself() const { return isValidTweenState() && isAutoStart(); }
  Routine UpdateTween();

  SimpleTweenValue m_tweenValue;
  // One that doesn't start by itself shows its end when it is enabled.
  bool m_OnEnableForceSetValue = true;
  bool m_isInitialized = false;
  RoutineHandle m_update;
  SCENE_FIELDS(SimpleTweenAniBase, m_tweenValue, m_OnEnableForceSetValue)
};
