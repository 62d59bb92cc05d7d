/*
 * Lays a line between two points by putting its image halfway, turning it and stretching it to
 * their distance.
 */
#include "war/map/UIWarBaseLineGradient.h"

#include <cmath>
#include <numbers>

REGISTER_SCENE_CLASS(UIWarBaseLineGradient)

void UIWarBaseLineGradient::SetPosition(Vec3 left, Vec3 right) {
  const Vec2 way = right.XY() - left.XY();
  GetTransform().SetPosition({(left.x + right.x) / 2, (left.y + right.y) / 2, -1});
  // The angle is added to the turn the line already has, so the result depends on how it stood
  // before.
  GetTransform().SetLocalEuler(GetTransform().LocalEuler() + Vec3{0, 0, GetAngle(left, right)});
  m_lineImg->GetTransform().SetSize({std::hypot(way.x, way.y), m_lineHeight});
}

// From (0, 0) to (5, 5) this gives 45, and straight down gives -90.
float UIWarBaseLineGradient::GetAngle(Vec3 from, Vec3 to) {
  return std::atan2(to.y - from.y, to.x - from.x) * 180 / std::numbers::pi_v<float>;
}

void UIWarBaseLineGradient::ChangeLineColor(Color left, Color right) {
  m_lineImg->EditMaterial().SetColor("_Color", left);
  m_lineImg->EditMaterial().SetColor("_Color2", right);
}
