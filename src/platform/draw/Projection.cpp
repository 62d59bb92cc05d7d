/*
 * Takes points to pixels with three rows, x, y and w, each with an offset; the pixel is x and y
 * divided by w. Orthographic leaves w at 1, Perspective makes it the depth along the camera's z.
 * Multiplying by an object's place folds its axes and origin into the rows, so local points go
 * straight to the screen.
 */
#include "platform/draw/Projection.h"

#include <algorithm>

namespace {
Vec3 RowX(const Matrix& m) {
  return {m.x.x, m.y.x, m.z.x};
}
Vec3 RowY(const Matrix& m) {
  return {m.x.y, m.y.y, m.z.y};
}
Vec3 RowZ(const Matrix& m) {
  return {m.x.z, m.y.z, m.z.z};
}
}  // namespace

Projection Projection::Orthographic(const Matrix& worldToCamera, Vec2 center, float pixelsPerUnit) {
  Projection p;
  p.m_x = RowX(worldToCamera) * pixelsPerUnit;
  p.m_y = RowY(worldToCamera) * pixelsPerUnit;
  p.m_x0 = worldToCamera.origin.x * pixelsPerUnit + center.x;
  p.m_y0 = worldToCamera.origin.y * pixelsPerUnit + center.y;
  return p;
}

Projection Projection::Perspective(const Matrix& worldToCamera, Vec2 center, float pixelsPerUnit, float near) {
  Projection p;
  p.m_w = RowZ(worldToCamera);
  p.m_w0 = worldToCamera.origin.z;
  // The call divides by w, so the centre is multiplied by it here: with centre 640, a point
  // straight ahead at depth 5 gives 3200 / 5 = 640.
  p.m_x = RowX(worldToCamera) * pixelsPerUnit + p.m_w * center.x;
  p.m_y = RowY(worldToCamera) * pixelsPerUnit + p.m_w * center.y;
  p.m_x0 = worldToCamera.origin.x * pixelsPerUnit + p.m_w0 * center.x;
  p.m_y0 = worldToCamera.origin.y * pixelsPerUnit + p.m_w0 * center.y;
  p.m_near = near;
  return p;
}

std::optional<Vec2> Projection::operator()(Vec3 point) const {
  const float distance = Distance(point);
  // Without perspective the distance is 1 and m_near 0, so no point is refused.
  if (distance <= m_near) return std::nullopt;
  return Vec2{(Dot(m_x, point) + m_x0) / distance, (Dot(m_y, point) + m_y0) / distance};
}

bool Projection::IsUpright() const {
  const float tolerance = 1e-4f * m_x.x;
  return !HasPerspective() && m_x.x > 0 && m_y.y > 0 && std::abs(m_x.y) <= tolerance && std::abs(m_y.x) <= tolerance;
}

bool Projection::IsAslant() const {
  // Mirrored axes and quarter turns still count as along the pixels; only the size of the smaller
  // part matters.
  const auto isAlong = [](float along, float across) { return std::abs(across) <= 1e-4f * std::abs(along); };
  return HasPerspective() ||
         !((isAlong(m_x.x, m_x.y) && isAlong(m_y.y, m_y.x)) || (isAlong(m_x.y, m_x.x) && isAlong(m_y.x, m_y.y)));
}

float Projection::PixelsPerUnit() const {
  // On the way into the depth everything gets nearer to the middle of the picture, too.
  const float x = m_x0 / m_w0, y = m_y0 / m_w0;
  // The slope of x / w and y / w at the local origin, which must not lie at depth 0. Without
  // perspective only the axes' own lengths remain.
  const Vec2 across{m_x.x - x * m_w.x, m_y.x - y * m_w.x}, up{m_x.y - x * m_w.y, m_y.y - y * m_w.y};
  return std::max(across.Length(), up.Length()) / m_w0;
}

Projection operator*(const Projection& projection, const Matrix& place) {
  const auto row = [&](Vec3 v) { return Vec3{Dot(v, place.x), Dot(v, place.y), Dot(v, place.z)}; };
  Projection p = projection;
  p.m_x = row(projection.m_x);
  p.m_y = row(projection.m_y);
  p.m_w = row(projection.m_w);
  // Offsets need the rows from before the change, so they are read from `projection`, not from
  // `p`.
  p.m_x0 += Dot(projection.m_x, place.origin);
  p.m_y0 += Dot(projection.m_y, place.origin);
  p.m_w0 += Dot(projection.m_w, place.origin);
  return p;
}
