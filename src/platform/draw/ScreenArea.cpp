#include "platform/draw/ScreenArea.h"

#include <algorithm>
#include <limits>

#include "platform/core/SceneObject.h"
#include "platform/draw/Camera.h"
#include "platform/draw/Canvas.h"
#include "platform/draw/DrawnScene.h"

const Camera* CameraShowing(const SceneObject& object) {
  const Canvas* uppermost = nullptr;
  int layer = 0;  // the nearest that isn't 0
  for (const SceneObject* above = &object; above; above = above->Parent()) {
    if (const Canvas* canvas = above->Get<Canvas>()) uppermost = canvas;
    if (!layer) layer = above->Layer();
  }
  if (uppermost && uppermost->GetCamera()) return uppermost->GetCamera();
  const auto& views = DrawnScene::Current().Views();
  const auto sees = [&](const auto& view) { return view.camera->SeenLayers().Has(layer); };
  const auto found = std::find_if(views.rbegin(), views.rend(), sees);
  return found == views.rend() ? nullptr : found->camera;
}

Rect ScreenArea(const SceneObject& object) {
  const Camera* camera = CameraShowing(object);
  if (!camera) return {};
  constexpr float c_far = std::numeric_limits<float>::max();
  Rect area{{c_far, c_far}, {-c_far, -c_far}};
  for (const Vec3& corner : object.GetTransform().WorldCorners()) {
    const auto at = camera->WorldToScreen(corner);
    if (!at) return {};
    area.min = {std::min(area.min.x, at->x), std::min(area.min.y, at->y)};
    area.max = {std::max(area.max.x, at->x), std::max(area.max.y, at->y)};
  }
  return area;
}
