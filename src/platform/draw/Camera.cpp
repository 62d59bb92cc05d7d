/*
 * Converts between world and screen points and follows lines of sight into the scene.
 * PixelsPerUnit is the one scale that both directions share, WorldToPixels towards the screen and
 * ScreenToWorld back. ScreenToRay draws a line through two such points, and Meet finds where it
 * crosses a rectangle's plane.
 */
#include "platform/draw/Camera.h"

#include <algorithm>
#include <numbers>

#include "platform/core/SceneObject.h"
#include "platform/draw/DrawnScene.h"
#include "platform/draw/Screen.h"

REGISTER_SCENE_CLASS(Camera)

float Camera::Aspect() const {
  const Vec2 screen = Screen::Size();
  return screen.x / screen.y;
}

void Camera::SetNearAndFar(float near, float far) {
  m_near = near;
  m_far = far;
}

void Camera::SetDepth(float depth) {
  m_depth = depth;
  SceneObject::TreeChanged();
}

void Camera::SetSeenLayers(LayerMask layers) {
  m_layers = layers;
  SceneObject::TreeChanged();
}

float Camera::PixelsPerUnit() const {
  // On a screen 720 high, an orthographic size of 5 gives 360 / 5 = 72 pixels; a field of view of
  // 90 degrees gives 360, as half of it has the tangent 1.
  const float halfHeight =
      m_orthographic ? m_orthographicSize : std::tan(m_fieldOfView * 0.5f * std::numbers::pi_v<float> / 180);
  return Screen::Size().y * 0.5f / halfHeight;
}

Projection Camera::WorldToPixels() const {
  const Transform& place = GetTransform();
  // The object's own scale is left out, so it can't zoom the view.
  const Matrix toCamera = Matrix::Place(place.Position(), place.Rotation(), {1, 1, 1}).Inverse();
  const Vec2 center = Screen::Size() * 0.5f;
  return m_orthographic ? Projection::Orthographic(toCamera, center, PixelsPerUnit())
                        : Projection::Perspective(toCamera, center, PixelsPerUnit(), std::max(m_near, 1e-3f));
}

Vec3 Camera::ScreenToWorld(Vec2 screen, float distance) const {
  const Vec2 across = (screen - Screen::Size() * 0.5f) * ((m_orthographic ? 1 : distance) / PixelsPerUnit());
  return GetTransform().Position() + GetTransform().Rotation().Rotate({across, distance});
}

Ray Camera::ScreenToRay(Vec2 screen) const {
  const Vec3 origin = m_orthographic ? ScreenToWorld(screen, m_near) : GetTransform().Position();
  // In perspective the point at distance 0 is the camera itself, so rays spread out from there.
  // Orthographic points differ only along the camera's z axis, which makes all rays parallel.
  const Vec3 ahead = ScreenToWorld(screen, 1) - ScreenToWorld(screen, 0);
  return {origin, ahead * (1 / ahead.Length())};
}

std::optional<Vec3> Ray::Meet(const Transform& rectangle) const {
  const Matrix& plane = rectangle.ToWorld();
  const Vec3 normal = Cross(plane.x, plane.y);
  const float slope = Dot(normal, direction);
  // The normal's length depends on the rectangle's scale, so the limit is multiplied by it and
  // really tests a cosine. A rectangle scaled to nothing has no normal and ends here too.
  if (std::abs(slope) <= 1e-5f * normal.Length()) return std::nullopt;
  const float distance = Dot(normal, plane.origin - origin) / slope;
  if (distance < 0) return std::nullopt;
  return origin + direction * distance;
}

bool Ray::Hits(const Transform& rectangle) const {
  const auto point = Meet(rectangle);
  return point && rectangle.LocalRect().Contains(rectangle.PointFromWorld(*point).XY());
}

std::optional<Vec3> Camera::ScreenToPlane(Vec2 screen, const Transform& rectangle) const {
  return ScreenToRay(screen).Meet(rectangle);
}

void Camera::Draw(const DrawContext&, DrawnScene& scene) {
  scene.AddCamera(*this);
}
