/*
 * Turns frame times into a rate between the two ends of a tween. TweenStart must come first, as it
 * clears the clocks and sets the direction; then UpdateRate, once a frame, takes the time, works
 * out the way and passes the result through the curve.
 */
#include "framework/tweens/SimpleTweenValue.h"

#include <algorithm>

#include "platform/core/Time.h"
#include "util/Log.h"
#include "util/MathUtil.h"

void SimpleTweenValue::SetValues(bool bAutoStart, bool bLoop, float playTime, bool ignoreTimeScale) {
  m_autoStart = bAutoStart;
  m_isLoop = bLoop;
  m_oneWayTime = playTime;
  m_isIgnoreTimeScale = ignoreTimeScale;
}

float SimpleTweenValue::GetPlayTime() const {
  if (!m_isLoop) return m_startDelay + m_oneWayTime;
  // The delay counts once, not for each way: 0.2 of delay and three ways of 0.5 make 1.7.
  return m_loopCount < 1 ? 0 : m_startDelay + m_oneWayTime * static_cast<float>(m_loopCount);
}

void SimpleTweenValue::TweenStart(bool playForward) {
  m_accumStartDelay = 0;
  m_accumPlayTime = 0;
  m_remainLoopCount = m_loopCount;
  m_isPlayForward = playForward;
}

void SimpleTweenValue::TakeFrameTime() {
  float time = std::min(m_isIgnoreTimeScale ? Time::UnscaledDelta() : Time::Delta(), c_maxDeltaTime);
  // The frame that ends the delay gives its surplus to the way: with a delay of 0.5 and 0.4
  // waited, a frame of 0.3 leaves 0.2.
  if (m_accumStartDelay < m_startDelay) {
    m_accumStartDelay += time;
    time = std::max(m_accumStartDelay - m_startDelay, 0.0f);
  }
  m_accumPlayTime += time;
}

float SimpleTweenValue::CalcRate() const {
  const float rate = m_accumPlayTime / m_oneWayTime;
  return Directed(m_isConstVelocity ? rate : MathUtil::ConvToSinRate(rate));
}

SimpleTweenValue::Rate SimpleTweenValue::UpdateRate() {
  TakeFrameTime();
  const Rate rate = m_isLoop ? UpdateLoop() : UpdateOneWay();
  // The direction is already in the rate, so a way back reads the same curve from 1 down to 0.
  return {m_curve.At(rate.value), rate.isDone};
}

SimpleTweenValue::Rate SimpleTweenValue::UpdateOneWay() {
  // A time of zero is done at once and never reaches the division in CalcRate.
  if (m_accumPlayTime < m_oneWayTime) return {CalcRate(), false};
  return {EndRate(), true};
}

// A counted one comes to rest where it began. A frame in which it got there and back changes neither its direction nor
// the count.
SimpleTweenValue::Rate SimpleTweenValue::UpdateLoop() {
  if (m_oneWayTime <= 0) {
    Log::Error("SimpleTweenValue.UpdateLoop m_oneWayTime is zero");
    return {Directed(0), true};
  }
  if (m_accumPlayTime < m_oneWayTime) return {CalcRate(), false};

  // Landing exactly on an end counts as one way. With ways of 0.1 and 0.25 on the clock, two are
  // gone and 0.05 is left, in the same direction.
  const double waysGone = std::max(std::ceil(static_cast<double>(m_accumPlayTime) / m_oneWayTime) - 1, 1.0);
  m_accumPlayTime = std::max(static_cast<float>(m_accumPlayTime - waysGone * m_oneWayTime), 0.0f);
  bool isDone = false;
  if (std::fmod(waysGone, 2) != 0) {
    m_isPlayForward = !m_isPlayForward;
    // An endless one has m_loopCount 0, so the remaining count isn't touched.
    isDone = m_loopCount >= 1 && --m_remainLoopCount <= 0;
    if (isDone) m_accumPlayTime = m_loopCount % 2 != 0 ? m_oneWayTime : 0;
  }
  return {CalcRate(), isDone};
}
