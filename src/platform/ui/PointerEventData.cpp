#include "platform/ui/PointerEventData.h"

#include "platform/draw/Camera.h"

std::optional<Vec2> PointerEventData::PointOn(const SceneObject& rectangle) const {
  const Transform& place = rectangle.GetTransform();
  const auto point = pressCamera ? pressCamera->ScreenToPlane(position, place) : std::nullopt;
  return point ? std::optional(place.PointFromWorld(*point).XY()) : std::nullopt;
}
