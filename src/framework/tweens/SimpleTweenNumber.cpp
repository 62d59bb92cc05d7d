/*
 * Play enables the component, Update moves the shown number on by each frame's time, and Set ends
 * the count on the exact target and disables the component again.
 */
#include "framework/tweens/SimpleTweenNumber.h"

#include "platform/core/Time.h"
#include "platform/draw/Text.h"
#include "util/MathUtil.h"

REGISTER_SCENE_CLASS(SimpleTweenNumber)

// It is enabled only while it counts.
void SimpleTweenNumber::Awake() {
  Set(m_to);
}

void SimpleTweenNumber::Set(int val) {
  m_from = m_to = val;
  SetEnabled(false);
  RefreshNumber(val);
}

void SimpleTweenNumber::Play(int valFrom, int valTo) {
  // A count needs an active object for its Update and a time above zero to divide by; otherwise
  // the target is shown at once.
  if (!activeInHierarchy() || valFrom == valTo || m_playTime <= 0) return Set(valTo);
  m_from = valFrom;
  m_to = valTo;
  m_accumTime = 0;
  SetEnabled(true);
  RefreshNumber(valFrom);
}

void SimpleTweenNumber::RefreshNumber(int val) {
  m_shown = val;
  m_onRefreshNumber.Raise(m_number, val);
}

void SimpleTweenNumber::Update() {
  m_accumTime += m_isIgnoreTimeScale ? Time::UnscaledDelta() : Time::Delta();
  if (m_accumTime >= m_playTime) return Set(m_to);
  // Taken as double, for the difference may not fit an int: from -2000000000 to 2000000000 is
  // 4000000000.
  const double way = static_cast<double>(m_to) - m_from;
  RefreshNumber(static_cast<int>(m_from + MathUtil::RoundHalfEven(way * (m_accumTime / m_playTime))));
}
