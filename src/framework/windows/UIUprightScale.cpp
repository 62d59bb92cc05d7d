#include "framework/windows/UIUprightScale.h"

#include <algorithm>

REGISTER_SCENE_CLASS(UIUprightScale)

void UIUprightScale::Fit() {
  constexpr float c_narrowest = 720;
  const SceneObject* parent = Owner().Parent();
  const Vec2 room = parent ? parent->GetTransform().Size() : Vec2();
  if (room.x <= 0 || room.y <= 0) return;
  const float scale = std::max(std::min(room.y / room.x, room.x / c_narrowest), 1.0f);
  SetScale(scale);
  GetTransform().SetSizeDelta(room * (1 / scale - 1));
}
