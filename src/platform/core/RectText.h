#pragma once

#include <string_view>

#include "platform/core/Transform.h"

// Places a rectangle as templates write it: an anchor, then numbers.
//   "top-right 24 16 160 40"  x and y inward from the anchored edges, right and up from a centre; width, height
//   "fill 8 8 16 0"           insets left, right, top, bottom
//   "top-fill 8 8 16 40"      insets left, right; y, height (also bottom-fill, middle-fill)
//   "left-fill 8 8 16 40"     insets top, bottom; x, width (also right-fill, center-fill)
// Left-out numbers are 0. False when the text is none of these.
bool PlaceRect(std::string_view text, Transform& transform);
