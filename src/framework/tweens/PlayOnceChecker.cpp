#include "framework/tweens/PlayOnceChecker.h"

#include "framework/base/ExtensionSceneObject.h"
#include "framework/base/TouchLock.h"
#include "platform/animation/ParticleSystem.h"

REGISTER_SCENE_CLASS(PlayOnceCheckerBase)
REGISTER_SCENE_CLASS(PlayOnceChecker_Animator)
REGISTER_SCENE_CLASS(PlayOnceChecker_MultiAnimator)
REGISTER_SCENE_CLASS(PlayOnceChecker_Particle)
REGISTER_SCENE_CLASS(PlayOnceChecker_Time)
REGISTER_SCENE_CLASS(PlayOnceChecker_AnimationState)

namespace {
bool HasPlayed(const Ref<Animator>& animator) {
  return !animator || ExtensionAnimator::IsPlayDone(*animator, eLoops::EndAfterARound);
}
}  // namespace

void PlayOnceCheckerBase::OnEnable() {
  if (!isValid()) return OnPlayDone();
  if (m_onThisPlayDone) TouchLock::SetEnable(*this, false);
  m_onPlayStart.Raise();
  StartRoutine(StartWatchingPlayDone());
}

void PlayOnceCheckerBase::OnDisable() {
  StopAllRoutines();
  TouchLock::SetEnable(*this, true);
}

void PlayOnceCheckerBase::Play(Action onDone) {
  SetActive(false);  // one that was cut off begins anew
  m_onThisPlayDone = std::move(onDone);
  SetActive(true);
}

void PlayOnceCheckerBase::OnPlayDone() {
  const Action onThisDone = std::exchange(m_onThisPlayDone, {});
  TouchLock::SetEnable(*this, true);
  if (m_isAutoDisableWhenPlayDone) SetActive(false);
  m_onPlayDone.Raise();
  onThisDone();
}

void PlayOnceChecker_Animator::Awake() {
  m_anim = Owner().FindInChildren<Animator>(eInactive::Include);
}

Routine PlayOnceChecker_Animator::StartWatchingPlayDone() {
  while (!HasPlayed(m_anim)) co_await NextFrame();
  OnPlayDone();
}

void PlayOnceChecker_MultiAnimator::Awake() {
  for (Animator* animator : Owner().FindAllInChildren<Animator>(eInactive::Include)) m_animators.emplace_back(animator);
}

Routine PlayOnceChecker_MultiAnimator::StartWatchingPlayDone() {
  const auto isDone = [](const Ref<Animator>& animator) {
    return HasPlayed(animator) || !animator->Owner().IsActive();
  };
  auto playing = m_animators;
  while (!playing.empty()) {
    co_await NextFrame();
    std::erase_if(playing, isDone);
  }
  OnPlayDone();
}

void PlayOnceChecker_Particle::Awake() {
  for (ParticleSystem* particles : Owner().FindAllInChildren<ParticleSystem>(eInactive::Include))
    if (!particles->IsLooping()) m_particleSystems.emplace_back(particles);
}

// Some come later than others: only what has been seen playing can be over.
Routine PlayOnceChecker_Particle::StartWatchingPlayDone() {
  const auto isOver = [](const Ref<ParticleSystem>& particles) { return !particles || !particles->IsPlaying(); };
  auto waiting = m_particleSystems;
  std::vector<Ref<ParticleSystem>> playing;
  while (!waiting.empty() || !playing.empty()) {
    co_await NextFrame();
    std::erase(waiting, nullptr);
    const auto begun = std::partition(waiting.begin(), waiting.end(), isOver);
    playing.insert(playing.end(), begun, waiting.end());
    waiting.erase(begun, waiting.end());
    std::erase_if(playing, isOver);
  }
  OnPlayDone();
}

Routine PlayOnceChecker_Time::StartWatchingPlayDone() {
  if (m_playTime > 0) {
    if (m_isIgnoreTimeScale)
      co_await RealSeconds(m_playTime);
    else
      co_await Seconds(m_playTime);
  }
  OnPlayDone();
}

void PlayOnceChecker_AnimationState::OnStateUpdate(Animator& animator, const AnimatorState& state) {
  if (state.normalizedTime < 1) return;
  animator.Owner().SetActive(false);
  m_onPlayDone.Raise();
}
