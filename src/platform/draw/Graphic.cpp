/*
 * A ray hits where it meets the graphic's plane inside its shape, tested in local coordinates;
 * subclasses may narrow the shape from the full rectangle. Without a meeting point it misses.
 */
#include "platform/draw/Graphic.h"

#include "platform/core/SceneObject.h"
#include "platform/draw/Camera.h"
#include "platform/draw/DrawnScene.h"

REGISTER_SCENE_CLASS(Graphic)

bool Graphic::IsHitBy(const Ray& ray) const {
  const auto point = ray.Meet(GetTransform());
  return point && IsInShape(GetTransform().PointFromWorld(*point).XY());
}

bool Graphic::IsInShape(Vec2 localPoint) const {
  return GetTransform().LocalRect().Contains(localPoint);
}

void Graphic::Draw(const DrawContext& context, DrawnScene& scene) {
  scene.Add(*this, this, context);
}
