#include "framework/windows/UIBackdrop.h"

#include <algorithm>

REGISTER_SCENE_CLASS(UIBackdrop)

void UIBackdrop::Fit() {
  const Vec2 room = GetTransform().Size();
  const Vec2 size = m_picture ? m_picture->GetTransform().Size() : Vec2();
  if (room.x <= 0 || room.y <= 0 || size.x <= 0 || size.y <= 0) return;
  const float scale = std::max(room.x / size.x, room.y / size.y);
  m_picture->GetTransform().SetLocalScale({scale, scale, 1});
}
