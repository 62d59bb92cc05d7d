#include "framework/lists/UIScrollContentSimple.h"

#include <algorithm>

#include "framework/base/ExtensionRectTransform.h"

REGISTER_SCENE_CLASS(UIScrollContentSimple)

void UIScrollContentSimple::onAwake() {
  UIScrollContentBase::onAwake();
  Transform& place = GetTransform();
  const Vec2 size = place.Size();
  const int across = 1 - scrollAxis();
  const bool isStretched = place.AnchorMin()[across] != place.AnchorMax()[across];
  ExtensionRectTransform::SetAnchorLeftTop(place, size);
  if (!isStretched) return;
  // The view may get another size, as on a phone that is turned.
  Vec2 begin = place.AnchorMin(), end = begin;
  begin[across] = 0;
  end[across] = 1;
  place.SetAnchors(begin, end);
  place.SetSize(size);
}

float UIScrollContentSimple::ScrollLength() const {
  const int axis = scrollAxis();
  return std::max(GetTransform().Size()[axis] - viewSize()[axis], 0.0f);
}

void UIScrollContentSimple::OnValueChanged() {
  constexpr float c_sliver = 0.5f;
  Arrows().SetPrevActive(scrollPos() > c_sliver);
  Arrows().SetNextActive(scrollPos() < ScrollLength() - c_sliver);
  SetScrollBarAutoHide();
}

void UIScrollContentSimple::SetScrollRate(float scrollRate) {
  if (isInitialized()) SetScrollPos(std::clamp(scrollRate, 0.0f, 1.0f) * ScrollLength());
}

void UIScrollContentSimple::MoveBy(float rate) {
  if (ScrollLength() > 0) SetScrollRate(scrollPos() / ScrollLength() + rate);
}

void UIScrollContentSimple::SetFirstVisibleCell(const SceneObject& cell) {
  int active = 0;
  for (size_t i = 0; i < Owner().ChildCount(); ++i) active += Owner().Child(i).IsActiveSelf() ? 1 : 0;
  if (active < 2 || ScrollLength() <= 0) return SetScrollRate(0);
  const Transform& place = cell.GetTransform();
  const Vec2 corner = place.LocalPosition().XY() + Vec2{place.LocalRect().min.x, place.LocalRect().max.y};
  SetScrollRate((scrollAxis() == 0 ? corner.x : -corner.y) / ScrollLength());
}
