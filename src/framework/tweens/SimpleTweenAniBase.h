#pragma once

#include "framework/base/BehaviourEx.h"
#include "util/Event.h"

// A movement, a fade or a group of them that can be played forward and backward.
class SimpleTweenAniBase : public BehaviourEx {
 public:
  Event<> m_onPlayStart;
  Event<bool> m_onPlayDone;  // whether it was broken off
  // Not for what was broken off, nor for what goes on without end.
  Event<> m_onPlayForwardDone, m_onPlayBackwardDone;

  bool isPlaying() const { return m_isPlaying; }
  // From its beginning, and shows the object for it. Nothing when there is nothing to move.
  void Play(bool playForward);
  void AddPlayDoneListener(Delegate<void(bool isCanceled)> fnPlayDone) { m_onPlayDone.Add(std::move(fnPlayDone)); }
  void RemoveAllPlayDoneListeners() { m_onPlayDone.RemoveAll(); }
  void SetHide() { SetActive(false); }

  virtual bool isValidTweenState() const = 0;
  virtual bool isLoop() const = 0;  // without end
  virtual bool isPlayForward() const = 0;
  virtual float GetPlayTime() const = 0;
  virtual void Stop(bool bForceStopAtFrom) = 0;

  // Beyond the end the way counts twice: it shoots further over its aim than the rate says.
  template <class V>
  static V TweenLerp(V a, V b, float t) {
    const V way = b - a;
    const V at = a + way * t;
    return t > 1 ? at + way * (t - 1) : at;
  }

 protected:
  virtual void PlayTween(bool playForward) = 0;
  virtual void OnPlayStart();
  virtual void OnPlayDone(bool isCanceled);

  bool m_isPlaying = false;

 private:
  SCENE_FIELDS(BehaviourEx, m_onPlayStart, m_onPlayDone, m_onPlayForwardDone, m_onPlayBackwardDone)
};
