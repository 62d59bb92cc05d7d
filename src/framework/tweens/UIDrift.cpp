/*
 * Places the object by the clock and not by summed frame times; all instances share one start, so
 * those with equal m_seconds keep step.
 */
#include "framework/tweens/UIDrift.h"

#include <cmath>
#include <numbers>

#include "platform/core/Time.h"

REGISTER_SCENE_CLASS(UIDrift)

void UIDrift::Awake() {
  if (s_began < 0) s_began = Time::RealNow();
  m_from = GetTransform().AnchoredPosition();
  Move();
}

void UIDrift::Move() {
  const double rounds = (Time::RealNow() - s_began) / m_seconds;
  double part = rounds - std::floor(rounds);
  // A quarter of the round gives 0.5, half of it 1, and its end 0 again, without a jump.
  if (m_isSwaying) part = (1 - std::cos(part * 2 * std::numbers::pi)) / 2;
  GetTransform().SetAnchoredPosition(m_from + m_way * static_cast<float>(part));
  if (m_turn != 0) GetTransform().SetEuler({0, 0, m_turn * static_cast<float>(2 * part - 1)});
}
