#pragma once

#include <optional>

#include "platform/core/Geometry.h"

// Takes points to pixels of the screen, (0, 0) at its lower left. A camera has one for the world; times the place of an
// object it is the one for what that object shows:
//   list.Add({.mesh = &mesh, .place = camera.WorldToPixels() * object.ToWorld()});
class Projection {
 public:
  Projection() = default;  // points are pixels already
  // The camera looks along z; `center` is the pixel it looks at.
  static Projection Orthographic(const Matrix& worldToCamera, Vec2 center, float pixelsPerUnit);
  // `pixelsPerUnit` at a distance of 1. Nothing nearer than `near` is seen.
  static Projection Perspective(const Matrix& worldToCamera, Vec2 center, float pixelsPerUnit, float near);

  // None for what is behind or too near.
  std::optional<Vec2> operator()(Vec3 point) const;
  // What the pixels are divided by, 1 without perspective.
  float Distance(Vec3 point) const { return Dot(m_w, point) + m_w0; }
  bool HasPerspective() const { return m_w != Vec3(); }
  // x goes to the right and y up, as on the screen.
  bool IsUpright() const;
  // Whether edges along x and y run across the screen's pixels.
  bool IsAslant() const;
  // How many pixels a unit along x or y covers where the space begins, whichever is more: what turns away from the
  // camera keeps its size.
  float PixelsPerUnit() const;

  friend Projection operator*(const Projection& projection, const Matrix& place);
  friend bool operator==(const Projection&, const Projection&) = default;

 private:
  Vec3 m_x{1, 0, 0}, m_y{0, 1, 0}, m_w;
  float m_x0 = 0, m_y0 = 0, m_w0 = 1, m_near = 0;
};
