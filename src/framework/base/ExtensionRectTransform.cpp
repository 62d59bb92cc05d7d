#include "framework/base/ExtensionRectTransform.h"

namespace {
void Strip(Transform& rt, Vec2 anchorMin, Vec2 anchorMax, Vec2 pivot, Vec2 size) {
  rt.SetAnchors(anchorMin, anchorMax);
  rt.SetPivot(pivot);
  rt.SetSizeDelta(size);
}

void Corner(Transform& rt, Vec2 corner, Vec2 size) {
  Strip(rt, corner, corner, corner, size);
  rt.SetAnchoredPosition({0, 0});
}

// `from` is the lower left corner, in parts of the size and seen from the anchor.
void Hang(Transform& rt, Vec2 anchor, Vec2 from, Vec2 size) {
  rt.SetAnchors(anchor, anchor);
  rt.SetOffsetMin(size * from);
  rt.SetOffsetMax(size * (from + Vec2{1, 1}));
}
}  // namespace

namespace ExtensionRectTransform {

void SetAnchorStretchAll(Transform& rt) {
  rt.SetAnchors({0, 0}, {1, 1});
  rt.SetOffsetMin({0, 0});
  rt.SetOffsetMax({0, 0});
}

void SetAnchorStretchLeft(Transform& rt, eEdgeSide side, float width) {
  Strip(rt, {0, 0}, {0, 1}, {side == eEdgeSide::Inside ? 0.0f : 1.0f, 0.5f}, {width, 0});
}
void SetAnchorStretchRight(Transform& rt, eEdgeSide side, float width) {
  Strip(rt, {1, 0}, {1, 1}, {side == eEdgeSide::Inside ? 1.0f : 0.0f, 0.5f}, {width, 0});
}
void SetAnchorStretchTop(Transform& rt, eEdgeSide side, float height) {
  Strip(rt, {0, 1}, {1, 1}, {0.5f, side == eEdgeSide::Inside ? 1.0f : 0.0f}, {0, height});
}
void SetAnchorStretchBottom(Transform& rt, eEdgeSide side, float height) {
  Strip(rt, {0, 0}, {1, 0}, {0.5f, side == eEdgeSide::Inside ? 0.0f : 1.0f}, {0, height});
}

void SetAnchorLeftTop(Transform& rt, Vec2 size) {
  Corner(rt, {0, 1}, size);
}
void SetAnchorRightTop(Transform& rt, Vec2 size) {
  Corner(rt, {1, 1}, size);
}

void SetAnchorLeftCenter(Transform& rt, Vec2 size) {
  Hang(rt, {0, 0.5f}, {0, -0.5f}, size);
}
void SetAnchorRightCenter(Transform& rt, Vec2 size) {
  Hang(rt, {1, 0.5f}, {-1, -0.5f}, size);
}
void SetAnchorTopCenter(Transform& rt, Vec2 size) {
  Hang(rt, {0.5f, 1}, {-0.5f, 0}, size);
}
void SetAnchorBottomCenter(Transform& rt, Vec2 size) {
  Hang(rt, {0.5f, 0}, {-0.5f, 0}, size);
}
void SetAnchorMiddleCenter(Transform& rt, Vec2 size) {
  Hang(rt, {0.5f, 0.5f}, {-0.5f, -0.5f}, size);
}

void AdjustScale(Transform& rt, Vec2 size) {
  Vec3 scale = rt.LocalScale();
  const Vec2 own = rt.Size();
  if (size.x > 0 && own.x > 0 && scale.x != 0) scale.x = size.x / own.x;
  if (size.y > 0 && own.y > 0 && scale.y != 0) scale.y = size.y / own.y;
  rt.SetLocalScale(scale);
}

void SetSizeEqualAspectRatio(Transform& rt, float height) {
  const Vec2 own = rt.Size();
  if (own.y > 0) rt.SetSize({own.x / own.y * height, height});
}

}  // namespace ExtensionRectTransform
