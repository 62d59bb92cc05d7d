#pragma once

#include "framework/base/BehaviourEx.h"
#include "platform/core/Geometry.h"

// Black bars beside the game where the display has a notch. They take the touches there.
class UIScreenClampForNotch : public BehaviourEx {
 public:
  // Over the whole canvas, with this place in the drawing order.
  static UIScreenClampForNotch& Create(SceneObject& mainCanvas, int order);
  void OnDeviceRotated(const Insets& add);  // how wide they are; 0 for none

 private:
  // Along the edge of its parent between two anchors.
  void Place(Ref<SceneObject>& bar, const char* screenName, Vec2 from, Vec2 to, float width);
  static SceneObject& CreateClampScreen(SceneObject& parent, const char* screenName);

  Ref<SceneObject> m_left, m_right, m_top, m_bottom;
  SCENE_FIELDS(BehaviourEx)
};
