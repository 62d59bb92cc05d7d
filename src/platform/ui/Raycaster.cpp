#include "platform/ui/Raycaster.h"

#include "platform/draw/Camera.h"
#include "platform/draw/Canvas.h"
#include "platform/draw/Graphic.h"
#include "platform/draw/Hits.h"
#include "platform/ui/PointerEventData.h"

REGISTER_SCENE_CLASS(Raycaster)

PointerHit Raycaster::HitAt(Vec2 screenPoint) {
  for (const Hit& hit : HitsAt(screenPoint)) {
    Raycaster* raycaster = hit.canvas->Get<Raycaster>();
    if (raycaster && raycaster->IsActiveAndEnabled()) return {hit.graphic->Owner(), raycaster, hit.camera};
  }
  return {};
}
