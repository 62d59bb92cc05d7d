#pragma once

#include "platform/core/Component.h"
#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"
#include "platform/ui/Forward.h"

struct PointerHit;

// Beside a canvas: lets touches reach the graphics of that canvas, but not those of canvases inside it. While it is
// disabled, touches go to what lies behind.
class Raycaster : public Component {
 public:
  static bool TakesTouches(const Graphic& graphic);
  // What a finger at this point of the screen touches: the topmost of all that may be touched.
  static PointerHit HitAt(Vec2 screenPoint);

 private:
  SCENE_FIELDS(Component)
};
