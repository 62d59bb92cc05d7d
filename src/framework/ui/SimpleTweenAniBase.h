#pragma once

#include "framework/core/BehaviourEx.h"
#include "framework/util/Event.h"

// A movement, a fade or a group of them that can be played forward and backward.
class SimpleTweenAniBase : public BehaviourEx {
 public:
  Event<> m_onPlayStart;
  Event<bool> m_onPlayDone;  // whether it was broken off
  Event<> m_onPlayForwardDone, m_onPlayBackwardDone;

  bool isPlaying() const { return m_isPlaying; }
  // From its beginning, and shows the object for it. Nothing when there is nothing to move.
  void Play(bool playForward);
  void AddPlayDoneListener(Delegate<void(bool isCanceled)> fnPlayDone) { m_onPlayDone.Add(std::move(fnPlayDone)); }
  void RemoveAllPlayDoneListeners() { m_onPlayDone.RemoveAll(); }
  void SetHide() { SetActive(false); }

  virtual bool isValidTweenState() const = 0;
  virtual bool isLoop() const = 0;
  virtual bool isPlayForward() const = 0;
  virtual float GetPlayTime() const = 0;
  virtual void Stop(bool bForceStopAtFrom) = 0;

 protected:
  virtual void PlayTween(bool playForward) = 0;
  virtual void OnPlayStart();
  virtual void OnPlayDone(bool isCanceled);

  bool m_isPlaying = false;

 private:
  SCENE_FIELDS(BehaviourEx, m_onPlayStart, m_onPlayDone, m_onPlayForwardDone, m_onPlayBackwardDone)
};
