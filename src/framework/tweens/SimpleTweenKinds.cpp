#include "framework/tweens/SimpleTweenKinds.h"

#include <algorithm>
#include <cmath>

#include "platform/draw/CanvasGroup.h"

REGISTER_SCENE_CLASS(SimpleTweenAlpha)
REGISTER_SCENE_CLASS(SimpleTweenPos)
REGISTER_SCENE_CLASS(SimpleTweenPosMulti)
REGISTER_SCENE_CLASS(SimpleTweenRot)
REGISTER_SCENE_CLASS(SimpleTweenScale)
REGISTER_SCENE_CLASS(SimpleTweenSizeTargetUI)

void SimpleTweenAlpha::doLerp(float t) {
  if (m_alphaCtrl) m_alphaCtrl->SetAlpha(std::lerp(m_from, m_to, std::clamp(t, 0.0f, 1.0f)));
}

void SimpleTweenPos::onAwake() {
  if (!m_tweenTarget) m_tweenTarget = Get<SimpleTweenPosTarget>();
}

void SimpleTweenPos::doLerp(float t) {
  if (m_tweenTarget) m_tweenTarget->LerpPosition(t);
}

void SimpleTweenPosMulti::SetTweenTargets(std::vector<Ref<SimpleTweenPosTarget>> lstTargets) {
  m_tweenTargets = std::move(lstTargets);
  checkEnableOrNot();
}

void SimpleTweenPosMulti::AddTweenTarget(SimpleTweenPosTarget& t) {
  if (std::ranges::find(m_tweenTargets, &t) == m_tweenTargets.end()) m_tweenTargets.emplace_back(t);
  checkEnableOrNot();
}

void SimpleTweenPosMulti::RemoveTweenTarget(SimpleTweenPosTarget& t) {
  std::erase(m_tweenTargets, &t);
  checkEnableOrNot();
}

void SimpleTweenPosMulti::checkEnableOrNot() {
  const bool isValid = isValidTweenState();
  SetEnabled(isValid);
  if (isValid && !isPlaying()) Play(true);
  if (!isValid && isPlaying()) Stop(false);
}

void SimpleTweenPosMulti::onRestart(bool bForward) {
  for (const Ref<SimpleTweenPosTarget>& target : m_tweenTargets)
    if (target) target->ResetPos(bForward);
}

void SimpleTweenPosMulti::doLerp(float t) {
  for (const Ref<SimpleTweenPosTarget>& target : m_tweenTargets)
    if (target) target->LerpPosition(t);
}
