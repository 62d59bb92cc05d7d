#include "framework/tweens/SimpleTweenKnotList.h"

#include <algorithm>

#include "platform/draw/CanvasGroup.h"

REGISTER_SCENE_CLASS(SimpleTweenAlphaKnotList)
REGISTER_SCENE_CLASS(SimpleTweenPosKnotList)
REGISTER_SCENE_CLASS(SimpleTweenScaleKnotList)
REGISTER_SCENE_CLASS(SimpleTweenAlphaList)
REGISTER_SCENE_CLASS(SimpleTweenPosList)

template <class V>
void SimpleTweenKnotListBase<V>::onAwake() {
  constexpr float c_shortest = 0.001f;
  float sum = 0;
  for (TweenKnot<V>& knot : m_linkedKnots) {
    if (knot.timeToNext <= 0) knot.timeToNext = c_shortest;
    sum += knot.timeToNext;
  }
  float share = 0;
  for (TweenKnot<V>& knot : m_linkedKnots) {
    knot.beginNormalizedTime = share;
    knot.endNormalizedTime = share += knot.timeToNext / sum;
  }
  SetOneWayTime(sum);
}

template <class V>
void SimpleTweenKnotListBase<V>::onRestart(bool bForward) {
  if (!m_linkedKnots.empty()) ApplyValue(bForward ? m_linkedKnots.front().value : m_linkedKnots.back().value);
}

template <class V>
void SimpleTweenKnotListBase<V>::doLerp(float t) {
  if (m_linkedKnots.size() < 2) return;
  if (t >= 1) return ApplyValue(m_linkedKnots.back().value);
  const auto last = std::prev(m_linkedKnots.end());
  const auto from = std::find_if(m_linkedKnots.begin(), last, [&](auto& knot) { return t <= knot.endNormalizedTime; });
  if (from == last) return ShowRest();
  const float length = from->endNormalizedTime - from->beginNormalizedTime;
  const float part = length > 0 ? std::max((t - from->beginNormalizedTime) / length, 0.0f) : 0;
  ApplyValue(from->value + (std::next(from)->value - from->value) * part);
}

void SimpleTweenAlphaKnotList::ApplyValue(float val) {
  if (m_alphaCtrl) m_alphaCtrl->SetAlpha(val);
}
