#include "framework/windows/UIUprightPlaces.h"

REGISTER_SCENE_CLASS(UIUprightPlaces)

void UIUprightPlaces::Fit() {
  const Vec2 size = GetTransform().Size();
  SetOther(size.y > size.x);
}
