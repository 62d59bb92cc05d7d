#pragma once

#include "platform/core/Transform.h"

enum class eEdgeSide { Inside, Outside };

// Puts rectangles into the usual places of their parent. What a name doesn't speak of stays as it is.
namespace ExtensionRectTransform {
// All of the parent.
void SetAnchorStretchAll(Transform& rt);
// A strip along an edge of the parent, inside or outside.
void SetAnchorStretchLeft(Transform& rt, eEdgeSide side, float width);
void SetAnchorStretchRight(Transform& rt, eEdgeSide side, float width);
void SetAnchorStretchTop(Transform& rt, eEdgeSide side, float height);
void SetAnchorStretchBottom(Transform& rt, eEdgeSide side, float height);
// In a corner.
void SetAnchorLeftTop(Transform& rt, Vec2 size);
void SetAnchorRightTop(Transform& rt, Vec2 size);
// Before the middle of an edge, inside the parent; at the top, outside.
void SetAnchorLeftCenter(Transform& rt, Vec2 size);
void SetAnchorRightCenter(Transform& rt, Vec2 size);
void SetAnchorTopCenter(Transform& rt, Vec2 size);
void SetAnchorBottomCenter(Transform& rt, Vec2 size);
void SetAnchorMiddleCenter(Transform& rt, Vec2 size);

// Scales the rectangle to look this large. An axis on which either has no length keeps its scale.
void AdjustScale(Transform& rt, Vec2 size);
// Another height, and the width that goes with it.
void SetSizeEqualAspectRatio(Transform& rt, float height);
}  // namespace ExtensionRectTransform
