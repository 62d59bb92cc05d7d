/*
 * Turns an anchor's name and up to four numbers into a Transform's anchors, size delta and
 * anchored position. Each axis is handled by itself: it stretches where the anchor's min and max
 * differ and gets a fixed size where they are equal. What a number means depends on which axes
 * stretch, so PlaceRect hands them out differently in each branch.
 */
#include "platform/core/RectText.h"

#include <array>

#include "platform/core/NumberText.h"

namespace {
struct AnchorName {
  std::string_view name;
  Vec2 min, max;
};

constexpr AnchorName c_anchors[] = {
    {"top-left", {0, 1}, {0, 1}},    {"top", {0.5f, 1}, {0.5f, 1}},          {"top-right", {1, 1}, {1, 1}},
    {"left", {0, 0.5f}, {0, 0.5f}},  {"center", {0.5f, 0.5f}, {0.5f, 0.5f}}, {"right", {1, 0.5f}, {1, 0.5f}},
    {"bottom-left", {0, 0}, {0, 0}}, {"bottom", {0.5f, 0}, {0.5f, 0}},       {"bottom-right", {1, 0}, {1, 0}},
    {"fill", {0, 0}, {1, 1}},        {"top-fill", {0, 1}, {1, 1}},           {"middle-fill", {0, 0.5f}, {1, 0.5f}},
    {"bottom-fill", {0, 0}, {1, 0}}, {"left-fill", {0, 0}, {0, 1}},          {"center-fill", {0.5f, 0}, {0.5f, 1}},
    {"right-fill", {1, 0}, {1, 1}},
};

// Along one axis: a box of some size, `inward` from its anchored edge or beside a centre.
void PlaceAxis(int axis, float anchor, float inward, float size, float pivot, Vec2& position, Vec2& delta) {
  delta[axis] = size;
  // At anchor 1 inward counts downwards: 24 with size 160 and pivot 0.5 gives -24 - 80 = -104, so
  // the box spans -184 to -24.
  if (anchor == 0)
    position[axis] = inward + size * pivot;
  else if (anchor == 1)
    position[axis] = -inward - size * (1 - pivot);
  else
    position[axis] = inward + size * (pivot - 0.5f);
}

void StretchAxis(int axis, float low, float high, float pivot, Vec2& position, Vec2& delta) {
  // Insets of 0 below and 16 above with pivot 0.5 give a delta of -16 and a position of -8.
  delta[axis] = -low - high;
  position[axis] = low * (1 - pivot) - high * pivot;
}
}  // namespace

bool PlaceRect(std::string_view text, Transform& transform) {
  const size_t end = text.find(' ');
  const AnchorName* anchor = nullptr;
  for (const AnchorName& one : c_anchors)
    if (one.name == text.substr(0, end)) anchor = &one;
  if (!anchor) return false;

  std::array<float, 4> n{};
  if (end != text.npos && ReadNumbers(text.substr(end), n) < 0) return false;

  // Both refusals come before this line, so a text that is no placement leaves the transform as it
  // was.
  transform.SetAnchors(anchor->min, anchor->max);
  const Vec2 pivot = transform.Pivot();
  const bool fillsX = anchor->min.x != anchor->max.x, fillsY = anchor->min.y != anchor->max.y;
  Vec2 position, delta;
  if (fillsX && fillsY) {
    StretchAxis(0, n[0], n[1], pivot.x, position, delta);
    // The text names top before bottom, but low is the bottom, hence n[3] before n[2].
    StretchAxis(1, n[3], n[2], pivot.y, position, delta);
  } else if (fillsX) {
    StretchAxis(0, n[0], n[1], pivot.x, position, delta);
    PlaceAxis(1, anchor->min.y, n[2], n[3], pivot.y, position, delta);
  } else if (fillsY) {
    StretchAxis(1, n[1], n[0], pivot.y, position, delta);
    PlaceAxis(0, anchor->min.x, n[2], n[3], pivot.x, position, delta);
  } else {
    PlaceAxis(0, anchor->min.x, n[0], n[2], pivot.x, position, delta);
    PlaceAxis(1, anchor->min.y, n[1], n[3], pivot.y, position, delta);
  }
  transform.SetSizeDelta(delta);
  transform.SetAnchoredPosition(position);
  return true;
}
