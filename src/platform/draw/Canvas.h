#pragma once

#include "platform/core/Geometry.h"
#include "platform/draw/DrawPart.h"

// A sheet that graphics are drawn on, with a place of its own in the drawing order when it wants one.
//
// The uppermost canvas of a tree, when it has a camera, hangs before that one and fills its screen; only that camera
// shows what is on it, whatever the layers. Without a camera it stands in the world like any other object.
class Canvas : public DrawPart {
 public:
  // Higher orders are drawn above lower ones. Inside another canvas or a sorting group it has its own order only when
  // it overrides, else it is drawn at its place among the others.
  int SortOrder() const { return m_sortOrder; }
  void SetSortOrder(int order);
  bool OverridesSorting() const { return m_overrideSorting; }
  void SetOverrideSorting(bool overrides);

  Canvas* Parent() const;  // the nearest above, or null
  Camera* GetCamera() const { return m_camera.Get(); }
  void SetCamera(Camera* camera, float planeDistance);

  // Takes place and size from camera, screen and scaler. Setters do it at once, the frame whenever one has changed.
  void Fit();

  void Awake() override { Fit(); }
  void LateUpdate() override { Fit(); }
  void Frame(DrawContext& context, DrawnScene& scene) override;

 private:
  bool m_overrideSorting = false;
  int m_sortOrder = 0;
  Ref<Camera> m_camera;
  float m_planeDistance = 100;
  SCENE_FIELDS(DrawPart, m_overrideSorting, m_sortOrder, m_camera, m_planeDistance)
};

// Beside an uppermost canvas: the canvas always has room for the reference size, whatever the screen's shape. Lengths
// on it are in units of that size.
class CanvasScaler : public Component {
 public:
  Vec2 ReferenceSize() const { return m_referenceSize; }
  void SetReferenceSize(Vec2 size);
  // Pixels for each unit.
  float Scale() const;

  void Awake() override;

 private:
  Vec2 m_referenceSize{1280, 720};
  SCENE_FIELDS(Component, m_referenceSize)
};
