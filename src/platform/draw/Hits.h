#pragma once

#include <vector>

#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"

// What touches may hit at a point.
struct Hit {
  Graphic* graphic;
  Canvas* canvas;  // the nearest above the graphic
  Camera* camera;  // the one that shows it there
  int sortOrder;
};

// Everything under a screen point, what the player sees on top first: by the cameras' depth, then by sort order, then
// by the order of drawing. What masks cut away and what lets touches through is left out; whether somebody handles them
// is another question.
std::vector<Hit> HitsAt(Vec2 screenPoint);
