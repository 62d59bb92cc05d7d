/*
 * Fits an uppermost canvas to its camera's view and settles camera and order for drawing. Fit runs
 * on waking, at each late update and after a change of camera or reference size, and asks a
 * CanvasScaler on the same object for its scale. Frame enters the results in the draw context,
 * where canvases further in find them.
 */
#include "platform/draw/Canvas.h"

#include <algorithm>

#include "platform/core/SceneObject.h"
#include "platform/draw/Camera.h"
#include "platform/draw/Screen.h"

REGISTER_SCENE_CLASS(Canvas)
REGISTER_SCENE_CLASS(CanvasScaler)

void Canvas::SetSortOrder(int order) {
  if (order == m_sortOrder) return;
  m_sortOrder = order;
  SceneObject::TreeChanged();
}

void Canvas::SetOverrideSorting(bool overrides) {
  if (overrides == m_overrideSorting) return;
  m_overrideSorting = overrides;
  SceneObject::TreeChanged();
}

Canvas* Canvas::Parent() const {
  const SceneObject* above = Owner().Parent();
  return above ? above->FindInParents<Canvas>() : nullptr;
}

void Canvas::SetCamera(Camera* camera, float planeDistance) {
  m_camera = camera;
  m_planeDistance = planeDistance;
  SceneObject::TreeChanged();
  Fit();
}

void Canvas::Fit() {
  const Camera* camera = m_camera.Get();
  if (!camera || Parent()) return;
  const CanvasScaler* scaler = Get<CanvasScaler>();
  const Vec2 screen = Screen::Size();
  const Vec2 size = screen * (1 / (scaler ? scaler->Scale() : 1));
  const Vec3 bottom = camera->ScreenToWorld({0, 0}, m_planeDistance);
  const Vec3 top = camera->ScreenToWorld({0, screen.y}, m_planeDistance);
  const float unit = (top - bottom).Length() / size.y;

  Transform& place = GetTransform();
  const SceneObject* above = Owner().Parent();
  // The local scale is multiplied by the parent's, so that one is divided out to leave exactly
  // `unit` in the world.
  const float frame = above ? above->GetTransform().ToWorld().y.Length() : 1;
  place.SetRotation(camera->GetTransform().Rotation());
  place.SetLocalScale(Vec3{1, 1, 1} * (unit / frame));
  place.SetPosition(camera->ScreenToWorld(screen * 0.5f, m_planeDistance));
  place.SetSize(size);
}

void Canvas::Frame(DrawContext& context, DrawnScene&) {
  // Must be read before context.canvas is set below. Inner canvases leave the camera in the
  // context as it is.
  const bool isUppermost = !context.canvas;
  if (isUppermost) context.camera = m_camera.Get();
  if (m_overrideSorting || (isUppermost && !context.isSorted)) {
    context.order = m_sortOrder;
    context.isSorted = false;
  }
  context.canvas = this;
}

void CanvasScaler::SetReferenceSize(Vec2 size) {
  if (size == m_referenceSize) return;
  m_referenceSize = size;
  if (Canvas* canvas = Get<Canvas>()) canvas->Fit();
}

float CanvasScaler::Scale() const {
  const Vec2 screen = Screen::Size();
  // The smaller ratio keeps the whole reference size visible: a screen of 1600 by 720 against 1280
  // by 720 gives min(1.25, 1) = 1, and Fit makes the canvas 1600 wide.
  return std::min(screen.x / m_referenceSize.x, screen.y / m_referenceSize.y);
}

void CanvasScaler::Awake() {
  // A fit made without a scaler took a scale of 1, so it is done again here.
  if (Canvas* canvas = Get<Canvas>()) canvas->Fit();
}
