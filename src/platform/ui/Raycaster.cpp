#include "platform/ui/Raycaster.h"

#include "platform/draw/Camera.h"
#include "platform/draw/Canvas.h"
#include "platform/draw/Graphic.h"
#include "platform/draw/Hits.h"
#include "platform/ui/Dispatch.h"
#include "platform/ui/EventHandlers.h"

REGISTER_SCENE_CLASS(Raycaster)

bool Raycaster::TakesTouches(const Graphic& graphic) {
  return graphic.RaycastTarget().value_or(dispatch::FindHandler<IPointerHandler>(&graphic.Owner()) != nullptr);
}

PointerHit Raycaster::HitAt(Vec2 screenPoint) {
  for (const Hit& hit : HitsAt(screenPoint)) {
    if (!TakesTouches(*hit.graphic)) continue;
    Raycaster* raycaster = hit.canvas->Get<Raycaster>();
    if (raycaster && raycaster->IsActiveAndEnabled()) return {hit.graphic->Owner(), raycaster, hit.camera};
  }
  return {};
}
