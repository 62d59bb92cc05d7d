#pragma once

#include "platform/core/Geometry.h"
#include "util/EnumNames.h"

enum class eAlignment {
  UpperLeft,
  UpperCenter,
  UpperRight,
  MiddleLeft,
  MiddleCenter,
  MiddleRight,
  LowerLeft,
  LowerCenter,
  LowerRight
};
ENUM_NAMES(eAlignment, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft,
           LowerCenter, LowerRight)

// How much of the free room lies to the left, and how much above: 0, a half or 1.
constexpr Vec2 RoomBefore(eAlignment alignment) {
  const int index = static_cast<int>(alignment);
  return {static_cast<float>(index % 3) / 2, static_cast<float>(index / 3) / 2};
}
