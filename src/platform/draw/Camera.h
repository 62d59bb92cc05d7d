#pragma once

#include <optional>

#include "platform/core/Geometry.h"
#include "platform/core/Layers.h"
#include "platform/draw/DrawPart.h"
#include "platform/draw/Projection.h"

// DepthOnly draws over what cameras of lower depth have drawn.
enum class eCameraClear { DepthOnly, SolidColor };
ENUM_NAMES(eCameraClear, DepthOnly, SolidColor)

// A line of sight; its direction has the length 1.
struct Ray {
  Vec3 origin, direction;
  // Where it meets the plane of a rectangle, in the world. None when the plane is seen from its edge or lies behind.
  std::optional<Vec3> Meet(const Transform& rectangle) const;
  bool Hits(const Transform& rectangle) const;
};

// Looks at the scene from its object, along its z axis, and shows what it sees on the whole screen. Screen points are
// in pixels from the lower left corner.
class Camera : public DrawPart {
 public:
  void SetOrthographic(bool orthographic) { m_orthographic = orthographic; }
  // Half the height of what an orthographic camera sees, in world units.
  float OrthographicSize() const { return m_orthographicSize; }
  void SetOrthographicSize(float size) { m_orthographicSize = size; }
  // The vertical angle of a perspective camera, in degrees.
  float FieldOfView() const { return m_fieldOfView; }
  void SetFieldOfView(float degrees) { m_fieldOfView = degrees; }
  float Aspect() const;  // width by height, the screen's

  float Near() const { return m_near; }
  float Far() const { return m_far; }
  void SetNearAndFar(float near, float far);
  // Cameras draw in the order of their depth, the greatest on top.
  float Depth() const { return m_depth; }
  void SetDepth(float depth);
  eCameraClear Clear() const { return m_clear; }
  void SetClear(eCameraClear clear) { m_clear = clear; }
  Color Background() const { return m_background; }
  void SetBackground(Color color) { m_background = color; }
  LayerMask SeenLayers() const { return m_layers; }
  void SetSeenLayers(LayerMask layers);

  // None for what lies behind a perspective camera.
  std::optional<Vec2> WorldToScreen(Vec3 world) const { return WorldToPixels()(world); }
  // The point at this distance before the camera.
  Vec3 ScreenToWorld(Vec2 screen, float distance = 0) const;
  Ray ScreenToRay(Vec2 screen) const;
  // The point of a rectangle's plane under a screen point, in the world; see Ray::Meet.
  std::optional<Vec3> ScreenToPlane(Vec2 screen, const Transform& rectangle) const;
  Projection WorldToPixels() const;

  void Draw(const DrawContext& context, DrawnScene& scene) override;

 private:
  float PixelsPerUnit() const;  // in perspective at distance 1

  bool m_orthographic = false;
  float m_orthographicSize = 5;
  float m_fieldOfView = 60;
  float m_near = 0.3f;
  float m_far = 1000;
  float m_depth = 0;
  eCameraClear m_clear = eCameraClear::SolidColor;
  Color m_background{0, 0, 0, 1};
  LayerMask m_layers;
  SCENE_FIELDS(DrawPart, m_orthographic, m_orthographicSize, m_fieldOfView, m_near, m_far, m_depth, m_clear,
               m_background, m_layers)
};
