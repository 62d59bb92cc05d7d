#include "framework/windows/UIUprightPlaces.h"

REGISTER_SCENE_CLASS(UIUprightPlaces)

void UIUprightPlaces::Fit() {
  const Vec2 size = GetTransform().Size();
  SetOther(m_fromHeight > 0 ? size.y >= m_fromHeight : size.y > size.x);
}
