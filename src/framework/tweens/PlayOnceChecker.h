#pragma once

#include <vector>

#include "framework/base/BehaviourEx.h"
#include "platform/animation/StateBehaviour.h"
#include "util/Event.h"

class ParticleSystem;

// An effect that plays once and says when it is over.
class IPlayOnce {
 public:
  virtual ~IPlayOnce() = default;
  virtual bool isValid() const = 0;  // there is something to wait for
  virtual void AddListener(Action fn) = 0;
  virtual void RemoveListener(const Action& fn) = 0;
};

// Begins to watch its effect whenever that is shown, and hides it when it is over.
class PlayOnceCheckerBase : public BehaviourEx, public IPlayOnce {
 public:
  Event<> m_onPlayStart, m_onPlayDone;

  void AddListener(Action fn) override { m_onPlayDone.Add(std::move(fn)); }
  void RemoveListener(const Action& fn) override { m_onPlayDone.Remove(fn); }
  void RemoveAllListener() { m_onPlayDone.RemoveAll(); }
  // Shows it, and tells only this once. Until then the player just looks on: he can touch nothing.
  void Play(Action onDone);

  void OnEnable() override;
  void OnDisable() override;

 protected:
  // Calls OnPlayDone in the end.
  virtual Routine StartWatchingPlayDone() = 0;
  void OnPlayDone();

 private:
  bool m_isAutoDisableWhenPlayDone = true;
  Action m_onThisPlayDone;
  SCENE_FIELDS(BehaviourEx, m_isAutoDisableWhenPlayDone, m_onPlayStart, m_onPlayDone)
};

// The first animator on its object or below.
class PlayOnceChecker_Animator : public PlayOnceCheckerBase {
 public:
  bool isValid() const override { return static_cast<bool>(m_anim); }

  void Awake() override;

 protected:
  Routine StartWatchingPlayDone() override;

 private:
  Ref<Animator> m_anim;
  SCENE_FIELDS(PlayOnceCheckerBase)
};

// All animators on its object and below. Those that are hidden or gone count as done.
class PlayOnceChecker_MultiAnimator : public PlayOnceCheckerBase {
 public:
  bool isValid() const override { return !m_animators.empty(); }

  void Awake() override;

 protected:
  Routine StartWatchingPlayDone() override;

 private:
  std::vector<Ref<Animator>> m_animators;
  SCENE_FIELDS(PlayOnceCheckerBase)
};

// All particles on its object and below, but not those that come without end.
class PlayOnceChecker_Particle : public PlayOnceCheckerBase {
 public:
  bool isValid() const override { return !m_particleSystems.empty(); }

  void Awake() override;

 protected:
  Routine StartWatchingPlayDone() override;

 private:
  std::vector<Ref<ParticleSystem>> m_particleSystems;
  SCENE_FIELDS(PlayOnceCheckerBase)
};

class PlayOnceChecker_Time : public PlayOnceCheckerBase {
 public:
  void SetTime(float playTime) { m_playTime = playTime; }  // for the next time it is shown
  bool isValid() const override { return true; }

 protected:
  Routine StartWatchingPlayDone() override;

 private:
  float m_playTime = 0;  // seconds
  bool m_isIgnoreTimeScale = true;
  SCENE_FIELDS(PlayOnceCheckerBase, m_playTime, m_isIgnoreTimeScale)
};

// Written inside a state of an animation: hides the animator's object when that state is over.
class PlayOnceChecker_AnimationState : public StateBehaviour, public IPlayOnce {
 public:
  bool isValid() const override { return true; }
  void AddListener(Action fn) override { m_onPlayDone.Add(std::move(fn)); }
  void RemoveListener(const Action& fn) override { m_onPlayDone.Remove(fn); }

  void OnStateUpdate(Animator& animator, const AnimatorState& state) override;

 private:
  Event<> m_onPlayDone;
  SCENE_FIELDS(StateBehaviour)
};
