#include "framework/tweens/SimpleTweenGroup.h"

#include <algorithm>

REGISTER_SCENE_CLASS(SimpleTweenGroup)

SimpleTweenGroup& SimpleTweenGroup::Validate(SceneObject& go, Ref<SimpleTweenGroup>& twg) {
  if (!twg) twg = go.GetOrAdd<SimpleTweenGroup>();
  twg->Init();
  return *twg;
}

void SimpleTweenGroup::Init() {
  if (m_isInitialized) return;
  m_isInitialized = true;
  for (SimpleTweenBase* tween : Owner().FindAllInChildren<SimpleTweenBase>(eInactive::Include)) {
    m_lstTween.emplace_back(tween);
    tween->Init();
    tween->AddPlayDoneListener({this, [this, tween](bool isCanceled) { OnTweenDone(*tween, isCanceled); }});
  }
  m_isDoneAwaited = true;
  if (m_hideWhenPlayDone) Stop(false);
}

float SimpleTweenGroup::GetPlayTime() const {
  float longest = 0;
  for (const Ref<SimpleTweenBase>& tween : m_lstTween)
    if (tween && tween->activeSelf() && tween->IsEnabled()) longest = std::max(longest, tween->GetPlayTime());
  return longest;
}

void SimpleTweenGroup::PlayTween(bool playForward) {
  m_isPlayForward = playForward;
  m_isDoneAwaited = false;
  for (const Ref<SimpleTweenBase>& tween : m_lstTween)
    if (tween && tween->activeInHierarchy()) tween->Play(playForward);
  m_isDoneAwaited = true;
  if (!IsAnyPlaying(true)) OnPlayDone(false);
}

void SimpleTweenGroup::Stop(bool bForceStopAtFrom) {
  const bool wasAwaited = std::exchange(m_isDoneAwaited, false);
  for (const Ref<SimpleTweenBase>& tween : m_lstTween) {
    if (tween && tween->isPlaying())
      tween->Stop(bForceStopAtFrom);
    else if (tween && bForceStopAtFrom)
      tween->SetForceFrom(true);
  }
  if (wasAwaited) OnPlayDone(true);
}

bool SimpleTweenGroup::IsAnyPlaying(bool bWithEndless) const {
  return std::ranges::any_of(m_lstTween, [&](const Ref<SimpleTweenBase>& tween) {
    return tween && tween->isPlaying() && (bWithEndless || !tween->isLoop());
  });
}

// Endless ones keep nobody waiting, unless there are no others.
void SimpleTweenGroup::OnTweenDone(const SimpleTweenBase& tween, bool isCanceled) {
  if (m_isDoneAwaited && !IsAnyPlaying(tween.isLoop())) OnPlayDone(isCanceled);
}

void SimpleTweenGroup::OnPlayDone(bool isCanceled) {
  m_isDoneAwaited = false;
  if (m_hideWhenPlayDone) SetActive(false);
  SimpleTweenAniBase::OnPlayDone(isCanceled);
}
